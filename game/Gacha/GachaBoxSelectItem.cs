namespace Festival.Game.Gacha;

/// <summary>A pool to choose.</summary>
public sealed class GachaBoxSelectItem : Component
{
    public Button btnSelect = null!;
    public SceneObject Select = null!;
    public SceneObject RedPoint = null!;
    public Image bg = null!;
    public Text BoxName = null!;

    private GachaPoolModel _pool = null!;

    public void Show(GachaPoolModel pool)
    {
        _pool = pool;
        bg.Source = GachaSystemConfig.Instance.GachaIconDict[pool.Info.GachaBoxType].Address;
    }

    public void Refresh(GachaPoolModel selected)
    {
        Select.SetActive(_pool == selected);
        RedPoint.SetActive(_pool.haveRedPoint);
        bg.Grey = _pool.IsMeetUnlockCondition ? 0 : 1;
        BoxName.Value = UiUtility.GetText(_pool.Info.NameIdt);
    }
}
