namespace Festival.Game.Gacha;

/// <summary>Above a candidate: new here or with the player already, and what comes along.</summary>
public sealed class GachaSlotMark : Component
{
    private const float Height = 2.3f;

    public SceneObject imgNew = null!;
    public SceneObject imgCheckMark = null!;
    public Image ImgExtraRewardIcon = null!;
    public Text textExtraRewardValue = null!;
    public SceneObject rectExtraRewardUnit = null!;

    public void Follow(SceneObject candidate)
    {
        var anchor = Object.GetOrAddComponent<WorldAnchor>();
        (anchor.Camera, anchor.Target, anchor.Place) = (App.Instance.MainCamera, candidate, new(0, Height, 0));
    }

    public void Show(GachaSlotCinematicData candidate, GameCurrencyNum? extra)
    {
        imgNew.SetActive(candidate is { IsNew: true, IsClaimed: false });
        imgCheckMark.SetActive(candidate.IsClaimed);
        rectExtraRewardUnit.SetActive(extra != null && !candidate.IsClaimed);
        if (extra == null)
            return;
        ImgExtraRewardIcon.Source = RewardManager.GetRewardIconPath(extra.Type, extra.Num);
        textExtraRewardValue.Value = $"x{extra.FormatValue()}";
    }
}
