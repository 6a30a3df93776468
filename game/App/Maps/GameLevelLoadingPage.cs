namespace Festival.Game;

/// <summary>What a traveller sees between two maps.</summary>
public sealed class GameLevelLoadingPage : DataPage<GameLevelLoadingPage, GameLeveMapModel>
{
    private const float DotSwitchSpeed = 0.3f;

    public Image ImageBg = null!;
    public Text mapName = null!;
    public Text mapDesc = null!;
    public List<Panel> dots = [];

    private int _curLightIndex;
    private float _dotSwitchTimer;

    protected override void OnOpenBefore()
    {
        var row = Data.LevelDataInfo!;
        ImageBg.Source = row.ImageRound;
        mapName.Value = UiUtility.GetText(row.NameIdt);
        mapDesc.Value = UiUtility.GetText(row.DescIdt);
        LightDot(0);
    }

    protected override void Update()
    {
        _dotSwitchTimer += Time.UnscaledDelta;
        if (_dotSwitchTimer <= DotSwitchSpeed)
            return;
        _dotSwitchTimer = 0;
        LightDot((_curLightIndex + 1) % dots.Count);
    }

    private void LightDot(int index)
    {
        _curLightIndex = index;
        for (int i = 0; i < dots.Count; i++)
            dots[i].State = i == index ? "selected" : "";
    }
}
