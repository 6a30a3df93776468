namespace Festival.Game.Shows;

/// <summary>Two jars over a stage, one for each kind of mood. They go with the map.</summary>
public sealed class StageStorageController : Component
{
    public SceneObject UIRoot_NormalDV = null!;
    public SceneObject UIRoot_AdvancedDV = null!;

    private readonly List<WorldUIElement> _jars = [];

    /// <summary>Null until the map's stages are known.</summary>
    public StageModel? RefStageModel { get; private set; }
    public int StageId => Object.GetComponentInParent<DevZone>()!.DevZoneId;
    public bool IsEmpty => RefStageModel is not ({ NormalDvStorageCount: > 0 } or { AdvancedDvStorageCount: > 0 });

    public void Init(StageModel stageModel)
    {
        RefStageModel = stageModel;
        if (_jars.Count > 0)
            return;
        Open(UIRoot_NormalDV, DvType.NormalDv);
        Open(UIRoot_AdvancedDV, DvType.AdvancedDv);
    }

    protected override void OnDestroy()
    {
        foreach (var jar in _jars)
            App.Instance.UIManager.CloseWorldUI(jar, needAnim: false);
    }

    private void Open(SceneObject place, DvType kind)
    {
        if (App.Instance.UIManager.OpenWorldUI(WorldUIId.StageStorageUI, place) is not StageStorageUI jar)
            return;
        jar.SetData(RefStageModel!, kind);
        _jars.Add(jar);
    }
}
