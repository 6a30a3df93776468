namespace Festival.Game.MainScreen;

/// <summary>To the shop. Its cart shines and rattles while something waits there.</summary>
public sealed class ShopEntryUI : MajorFunctionEntryUI
{
    public Sequence AnimIcon = null!;
    public ShineEffect Shine = null!;

    protected override IFeature Feature => App.Instance.ShopManager;

    public override void Refresh()
    {
        base.Refresh();
        if (Shine.IsPlaying == RectHintDot.ActiveSelf)
            return;
        if (RectHintDot.ActiveSelf)
        {
            Shine.Play();
            AnimIcon.Restart();
        }
        else
        {
            Shine.Stop();
            AnimIcon.Reset();
        }
    }
}
