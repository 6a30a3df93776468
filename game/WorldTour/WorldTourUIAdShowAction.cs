namespace Festival.Game.WorldTour;

/// <summary>An invitation that costs an advert.</summary>
public sealed class WorldTourUIAdShowAction : WorldTourUIActionBase
{
    public Text TextFameRequirement = null!;

    private AdShowActionModel? _show;

    public void SetData(AdShowActionModel? show, bool isAnimated)
    {
        _show = show;
        SetShown(show != null, isAnimated);
        if (show != null)
            TextFameRequirement.Value = FormatUtility.FormatMoney(show.FameRequirement);
    }

    protected override void OnClick() => WorldTourShowActionPage.Open(_show!, isModal: true);
}
