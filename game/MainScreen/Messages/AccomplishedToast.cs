namespace Festival.Game.MainScreen;

/// <summary>Tells that a quest is done.</summary>
public sealed class AccomplishedToast : GameMessageUi
{
    /// <summary>Each text comes by its key or, without one, as it is.</summary>
    public readonly record struct Info(string? TitleIdt = null, string? Title = null, string? DescriptionIdt = null, string? Description = null);

    /// <summary>On full pages it comes in so much lower, below their heads.</summary>
    public float PageHead;

    public Text TitleText = null!;
    public Text DescriptionText = null!;

    private Info _info;
    private Vector2 _place;

    public void Show(Info info)
    {
        _info = info;
        Object.Widget!.At = SingerUIUtility.IsStayInMainPage ? _place : _place - new Vector2(0, PageHead);
        PlayEnterAnimation();
    }

    protected override void Awake()
    {
        base.Awake();
        _place = Object.Widget!.At;
        GameMessageManager.AccomplishedToast = this;
    }

    protected override float GetMessageExistTime() => GameMessageConfig.Instance.AccomplishedToast_ExistTime;

    protected override void Refresh()
    {
        TitleText.Value = TextOf(_info.TitleIdt, _info.Title);
        DescriptionText.Value = TextOf(_info.DescriptionIdt, _info.Description);
    }
}
