namespace Festival.Game.Gacha;

/// <summary>What came out of a box together with a musician.</summary>
public sealed class GachaBoxSettlement : Component
{
    public Image ExtraIcon = null!;
    public Text ExtraValue = null!;
    public Panel settlementQuality = null!;
    public Image settlementMusician = null!;
    public Image settlementQualityClip = null!;
    public Text settlementMusicianNaem = null!;
    public Image settlementExtraIcon = null!;
    public Text settlementClipText = null!;
    public SceneObject StarLight = null!;
    public SceneObject settlementRoot = null!;

    private Sequence _move = null!;
    private bool _hasExtra;

    public void Prepare(MusicianModel musician, GachaBoxMusicianInfo info)
    {
        _move ??= Sequence.On(Object.Parent!, "drawExtra");
        _move.Reset();
        StarLight.SetActive(false);
        settlementRoot.SetActive(false);
        _hasExtra = info.ObtainedExtraReward != null;
        if (info.ObtainedExtraReward is not { } extra)
            return;
        ExtraIcon.Source = settlementExtraIcon.Source = RewardManager.GetRewardIconPath(extra.Type, extra.Num);
        ExtraValue.Value = settlementClipText.Value = $"x{extra.FormatValue()}";
        settlementQuality.Style = musician.QualityStyle;
        settlementMusician.Source = musician.AvatarImagePath;
        settlementMusician.SetActive(info.isNew);
        settlementQualityClip.Source = $"fragment{musician.QualityType}";
        settlementQualityClip.SetActive(!info.isNew);
        settlementMusicianNaem.Value = UiUtility.GetText(musician.Name);
    }

    public void Play()
    {
        if (!_hasExtra)
            return;
        StarLight.SetActive(true);
        _move.Restart();
    }
}
