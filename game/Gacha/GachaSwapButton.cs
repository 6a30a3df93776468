namespace Festival.Game.Gacha;

/// <summary>Leads to where the pieces of old friends are swapped, and catches new ones.</summary>
public sealed class GachaSwapButton : Component
{
    public Button shopMusicianClipBtn = null!;
    public SceneObject showMusicianClipTips = null!;
    public SceneObject showMusicianClipShiny = null!;
    public Sequence showMusicianClipAniController = null!;

    /// <summary>The musicians' pages are open, and this one with them.</summary>
    private static bool IsOpen => App.Instance.MusicianManager.IsBaseFunctionValid;

    public void Refresh()
    {
        shopMusicianClipBtn.SetActive(IsOpen);
        bool canSwap = IsOpen && App.Instance.MusicianManager.CheckPlayerFragmentIsExchange();
        showMusicianClipTips.SetActive(canSwap);
        showMusicianClipShiny.SetActive(canSwap);
        if (!canSwap)
            showMusicianClipAniController.Reset();
        else if (!showMusicianClipAniController.IsPlaying)
            showMusicianClipAniController.Restart();
    }

    /// <summary>Somebody whom the player knew has left a piece.</summary>
    public void Receive(SceneObject from, int musicianId)
    {
        if (!IsOpen)
            return;
        var piece = App.Instance.MusicianManager.GetMusicianModel(musicianId)!.QualityType switch
        {
            MusicianQualityType.C => FlyEffectsType.MusicianFragmentC,
            MusicianQualityType.B => FlyEffectsType.MusicianFragmentB,
            MusicianQualityType.A => FlyEffectsType.MusicianFragmentA,
            _ => FlyEffectsType.MusicianFragmentS,
        };
        App.Instance.FlyItemHelper.FlyItem(piece, from, shopMusicianClipBtn.Object);
    }

    protected override void Awake() => shopMusicianClipBtn.OnTap(OnClick);

    private static void OnClick() => App.Instance.UIManager.OpenPage(UIPageId.MusicianClipExchangePopPage);
}
