namespace Festival.Game.Progression;

/// <summary>The door of Wilma's fridge, where the odd jobs hang.</summary>
public sealed class QuestPage : UIPage
{
    private const float RefreshSeconds = 1;
    private const int MostBesidePhotos = 2;

    public Button BtnBgClose = null!;
    public Button BtnClose = null!;
    public SceneObject RectQuests = null!;
    public List<QuestCell> NormalQuestCells = [];
    public SceneObject TextNoQuest = null!;
    public SceneObject Photos = null!;
    public AdsQuestCell AdsQuestCell = null!;

    private static QuestManager Quests => App.Instance.QuestManager;

    protected override void Awake()
    {
        CloseBy(BtnBgClose, BtnClose);
        Object.RefreshEvery(RefreshSeconds, RefreshRadio);
        this.Listen<AdsQuestRefreshEvent>(OnChanged);
        this.Listen<QuestModel.QuestProgressUpdateEvent>(OnChanged);
        this.Listen<QuestCompleteEvent>(OnChanged);
    }

    protected override void OnOpenBefore() => RefreshData();

    private void OnChanged<T>(T e) => RefreshData();

    private void RefreshData()
    {
        var quests = Quests.GetAllQuestModel();
        RectQuests.SetActive(quests.Count > 0);
        TextNoQuest.SetActive(quests.Count == 0);
        Photos.SetActive(quests.Count <= MostBesidePhotos);
        for (int i = 0; i < NormalQuestCells.Count; i++)
        {
            NormalQuestCells[i].Object.SetActive(i < quests.Count);
            if (i < quests.Count)
                NormalQuestCells[i].SetData(quests[i]);
        }
        RefreshRadio();
    }

    private void RefreshRadio() => AdsQuestCell.Show(Quests.AdsQuests);
}
