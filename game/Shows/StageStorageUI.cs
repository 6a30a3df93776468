namespace Festival.Game.Shows;

/// <summary>A jar over a stage. A tap takes what is in it to the encores.</summary>
public sealed class StageStorageUI : StorageBubble
{
    /// <summary>Even a spoonful can be seen.</summary>
    private const float LeastFill = 0.3f;

    public SceneObject RectNormalDvStyleUnit = null!;
    public Image ImgNormalDvProgress = null!;
    public Image ImgNormalDvProgressFull = null!;
    public SceneObject RectAdvancedDvStyleUnit = null!;
    public Image ImgAdvancedDvProgress = null!;
    public Image ImgAdvancedDvProgressFull = null!;
    public SceneObject ImgOutline = null!;
    public Button BtnGetDv = null!;

    private StageModel _refStageModel = null!;
    private DvType _storageDvType;

    protected override Button Button => BtnGetDv;

    public void SetData(StageModel stageModel, DvType storageDvType)
    {
        (_refStageModel, _storageDvType) = (stageModel, storageDvType);
        BtnGetDv.Object.GetOrAddComponent<TutorialUiRef>().RegisterId($"StageStorageUI_{stageModel.Id}_{storageDvType}");
        RectNormalDvStyleUnit.SetActive(storageDvType == DvType.NormalDv);
        RectAdvancedDvStyleUnit.SetActive(storageDvType == DvType.AdvancedDv);
        Refresh();
    }

    protected override void Awake()
    {
        base.Awake();
        this.Listen<StageStorageAddDvEvent>(OnAdded);
        this.Listen<StageStorageRemoveDvEvent>(OnRemoved);
    }

    protected override void OnClick()
    {
        if (App.Instance.StageManager.StageDVStorageToOrderStorage(_refStageModel.Id, _storageDvType))
            App.Instance.FlyItemHelper.FlyItem(_storageDvType == DvType.NormalDv ? FlyEffectsType.NormalDV : FlyEffectsType.AdvancedDV, BtnGetDv.Object);
    }

    private void OnAdded(StageStorageAddDvEvent e) => OnChanged(e.StageId, e.AddDvData);
    private void OnRemoved(StageStorageRemoveDvEvent e) => OnChanged(e.StageId, e.RemoveDvData);

    private void OnChanged(int stageId, DvDataSet change)
    {
        if (stageId == _refStageModel.Id && (_storageDvType == DvType.NormalDv ? change.NormalDv : change.AdvancedDv) > 0)
            Refresh();
    }

    private void Refresh()
    {
        var (count, capacity, progress, full) = _storageDvType == DvType.NormalDv
            ? (_refStageModel.NormalDvStorageCount, _refStageModel.MaxNormalDVStorage, ImgNormalDvProgress, ImgNormalDvProgressFull)
            : (_refStageModel.AdvancedDvStorageCount, _refStageModel.MaxAdvancedDVStorage, ImgAdvancedDvProgress, ImgAdvancedDvProgressFull);
        bool isFull = count >= capacity;
        progress.FillAmount = Math.Max(LeastFill, (float)count / Math.Max(1, capacity));
        progress.SetActive(!isFull);
        full.SetActive(isFull);
        ImgOutline.SetActive(isFull);
        TextNumber.Value = FormatUtility.FormatMoney(count);
        if (count > 0)
            ShowFull();
        else
            ShowEmpty();
    }
}
