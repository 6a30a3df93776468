namespace Festival.Game.Management;

/// <summary>Stands over a fan fence and counts its likes. A tap leads there.</summary>
public sealed class LikesCollectorStorageUI : StorageBubble
{
    private const int FirstFence = 1012;

    public Image ImgProgressFill = null!;
    public Button BtnMain = null!;

    private LikesCollector? _refLikesCollector;

    protected override Button Button => BtnMain;

    public void SetData(LikesCollector collector)
    {
        _refLikesCollector = collector;
        if (collector.DevZoneId == FirstFence)
            BtnMain.Object.GetOrAddComponent<TutorialUiRef>().RegisterId("LikesCollectorStorageUI_2908_GR");
        TextNumber.Value = FormatUtility.FormatMoney(collector.CurrentLikesCount);
        ShowFull();
    }

    protected override void Update()
    {
        if (_refLikesCollector is { } collector)
            ImgProgressFill.FillAmount = collector.IsFull ? 1 : collector.GenerateProgress;
    }

    protected override void OnClick() => SimManager.Instance.DevZoneMap[_refLikesCollector!.DevZoneId].OpenSelectedUi(reopen: false, isPlaySound: true);
}
