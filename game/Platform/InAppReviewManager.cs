namespace Festival.Game.Platform;

/// <summary>Asks players of the first map, when they have come far, whether they like it.</summary>
public sealed class InAppReviewManager
{
    private const int FirstMap = 1;

    /// <summary>It is time to ask, once nothing else is going on.</summary>
    public bool IsInAppReviewReady { get; set; }

    private static List<int> Levels => AccountConfig.Instance.InAppReviewPopLevelList;
    private static int Level => App.Instance.AccountManager.GlobalPlayerLevel;

    public void Init()
    {
        if (App.Instance.SimManager.TargetLevelId == FirstMap && Levels is [.., var last] && Level < last)
            MessageSystem.Register<GlobalPlayerLevelChangeEvent>(OnLevelChange);
    }

    public void Update()
    {
        if (!IsInAppReviewReady || !SingerUIUtility.IsFreeForNews)
            return;
        IsInAppReviewReady = false;
        GameMessageManager.OpenMessageDialogPage(new()
        {
            Title = UiUtility.GetText("Evaluation_title"),
            Content = UiUtility.GetText("Evaluation_txt"),
            ConfirmText = UiUtility.GetText("Evaluation_btn1"),
            CancelText = UiUtility.GetText("Evaluation_btn2"),
            IsShowCancel = true,
            OnConfirm = Accept,
            OnCancel = Refuse,
        });
    }

    private void OnLevelChange(GlobalPlayerLevelChangeEvent e) => IsInAppReviewReady |= Levels.Contains(Level);

    private void Accept()
    {
        Stop();
        SdkAppManager.RequestStoreReview();
    }

    private void Refuse()
    {
        if (Level >= Levels[^1])
            Stop();
    }

    private void Stop() => MessageSystem.UnRegister<GlobalPlayerLevelChangeEvent>(OnLevelChange);
}
