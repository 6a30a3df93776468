namespace Festival.Game.Management;

/// <summary>The count-down over a building site. It goes away by itself when the work is done.</summary>
public sealed class DevZoneUpgradeTime : WorldUIElement
{
    /// <summary>High enough for the scaffolding to be seen.</summary>
    private const float Height = 4;

    /// <summary>Over a stage it stays below the jars.</summary>
    private const float StageHeight = 1.2f;

    public ProgressBar UpgradeProgress = null!;
    public Text UpgradeTimeText = null!;

    private DevZone? _area;
    private ShownSeconds _shownSeconds;

    public void SetData(DevZone devZone)
    {
        (_area, _shownSeconds) = (devZone, default);
        offset = devZone.FocusBox.Object.Position + new Vector3(0, devZone.Info.Type == DevZoneType.Stage ? StageHeight : Height, 0);
        Update();
    }

    protected override void Update()
    {
        if (!IsOpen || _area == null)
            return;
        if (!_area.Exists() || !_area.IsUpgrading)
        {
            _area = null;
            App.Instance.UIManager.CloseWorldUI(this);
            return;
        }
        UpgradeProgress.Value = _area.GetUpgradeProgress();
        if (_shownSeconds.Follow(_area.GetUpgradeRemainingTime(), out int seconds))
            UpgradeTimeText.Value = FormatUtility.FormatTime(seconds);
    }
}
