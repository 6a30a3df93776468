namespace Festival.Game.TimedEvents;

/// <summary>A slice of the wheel, with a bulb on the rim. Neighbouring bulbs blink in turns, faster while the wheel turns.</summary>
public sealed class TurntableWheelRewardItem : Component
{
    private const float TurningSeconds = 0.1f, RestingSeconds = 1;

    /// <summary>Stays upright while the wheel turns.</summary>
    public Widget Plate = null!;
    public Image icon = null!;
    public Text numText = null!;
    public SceneObject BigReward = null!;
    public SceneObject Light = null!;
    public SceneObject Dark = null!;

    private TurntableWheelSubPage? _wheel;
    private float _elapsedTime;

    public void SetData(TurntableWheelSubPage wheel, TurntableItemInfo item)
    {
        _wheel = wheel;
        icon.Scale = Vector2.One;
        icon.Source = item.Icon;
        (icon.Width, icon.Height) = (item.IconSize[0], item.IconSize[1]);
        icon.At = new(item.IconPos[0], item.IconPos[1]);
        numText.Value = RewardManager.GetRewardStringFormatValue(item.RewardType, item.RewardValue);
        BigReward.SetActive(item.IsBig == 1);
        Light.SetActive(item.Id % 2 == 0);
        Dark.SetActive(item.Id % 2 != 0);
    }

    protected override void Update()
    {
        _elapsedTime += Time.UnscaledDelta;
        if (_wheel == null || _elapsedTime < (_wheel.IsTurning ? TurningSeconds : RestingSeconds))
            return;
        _elapsedTime = 0;
        bool isLight = Light.ActiveSelf;
        Light.SetActive(!isLight);
        Dark.SetActive(isLight);
    }
}
