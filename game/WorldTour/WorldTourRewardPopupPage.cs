namespace Festival.Game.WorldTour;

/// <summary>A band is back, and has brought something.</summary>
public sealed class WorldTourRewardPopupPage : DataPage<WorldTourRewardPopupPage, ShowActionModel>
{
    public Text TextTitle = null!;
    public Button BtnGet = null!;
    public TourRewards Rewards = null!;

    protected override void Awake() => BtnGet.OnTap(OnGetClick);

    protected override void OnOpenBefore()
    {
        TextTitle.Value = UiUtility.GetText(Data.NameIdt);
        Rewards.Show(Data);
    }

    private void OnGetClick()
    {
        App.Instance.WorldTourManager.CompleteAction(Data, isDoubleReward: false, Rewards.Object);
        Close();
    }
}
