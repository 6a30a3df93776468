namespace Festival.Game.Musicians;

/// <summary>The roster, and what the player has made of it.</summary>
public sealed partial class MusicianManager : IRecorderHandler, IFeature
{
    public readonly record struct MusicianUnlockEvent(int MusicianId);
    public readonly record struct MusicianClearNewFlagEvent(int MusicianId);

    private readonly Dictionary<int, MusicianModel> _musicianModelDic = [];
    private readonly List<MusicianModel> _musicianModelList = [];
    private readonly Dictionary<int, MusicianArchive> _musicianArchiveDict = [];
    private bool _hasNewMusicianAvailable;

    public bool IsBaseFunctionValid { get; private set; }
    public bool IsSkinFunctionValid { get; private set; }
    public bool IsStoryFunctionValid { get; private set; }

    public int UnlockedMusicianCount => _musicianArchiveDict.Count;
    public int TotalMusicianCount => _musicianModelList.Count;

    /// <summary>The red dot of the musicians' entry.</summary>
    public bool HasNewMusicianAvailable
    {
        get => _hasNewMusicianAvailable;
        set
        {
            _hasNewMusicianAvailable = value;
            MessageSystem.Send(new MusicianUIAttentionMarkEventData());
        }
    }

    public bool MainPageEntryAttentionEnable => _hasNewMusicianAvailable;

    public void Init()
    {
        var table = TableManager.Tables.TbMusicianInfo;
        foreach (int id in _musicianArchiveDict.Keys.Where(id => table.GetOrDefault(id) == null).ToList())
            _musicianArchiveDict.Remove(id);
        foreach (var row in table.DataList)
        {
            var model = new MusicianModel(this, row);
            _musicianModelDic.Add(row.Id, model);
            _musicianModelList.Add(model);
        }
        int favourite = AccountConfig.Instance.DefaultUnlockMusicianId;
        if (_musicianModelDic.ContainsKey(favourite) && !_musicianArchiveDict.ContainsKey(favourite))
            UnlockMusician(favourite);
        GameConsole.AddDebug("歌手", new MusicianDebugPanel(this).Draw);
        OpenGates();
        MessageSystem.Register<GlobalPlayerLevelChangeEvent>(OnPlayerLevelChange);
    }

    public void EnterGameLevel() { }

    public bool IsMusicianUnlocked(int id) => GetMusicianLevel(id) > 0;
    public int GetMusicianLevel(int id) => _musicianArchiveDict.GetValueOrDefault(id)?.Level ?? 0;
    public int GetRank(int id) => _musicianArchiveDict.GetValueOrDefault(id)?.Rank ?? 0;
    public bool GetMusicianIsNew(int id) => _musicianArchiveDict.GetValueOrDefault(id)?.IsNew ?? false;

    public MusicianModel? GetMusicianModel(int id) => _musicianModelDic.GetValueOrDefault(id);
    public List<MusicianModel> GetMusicianModel(IEnumerable<int> ids) => [.. ids.Select(GetMusicianModel).OfType<MusicianModel>()];
    public List<MusicianModel> GetAllMusicianModel() => _musicianModelList;
    public List<MusicianModel> GetMusicianCurrentHave() => _musicianModelList.FindAll(static musician => musician.IsUnlocked);
    public bool CheckMusiciansTotalFame(int targetFame, IEnumerable<int> ids) => GetMusicianModel(ids).Sum(musician => musician.Fame) >= targetFame;
    public void ValidateMusicianIds(ref List<int> ids) => ids.RemoveAll(id => !_musicianModelDic.ContainsKey(id));

    public void ClearMusicianNewFlag(int id)
    {
        if (!_musicianArchiveDict.TryGetValue(id, out var archive))
            return;
        archive.IsNew = false;
        _musicianModelDic[id].UpdateIsNew();
        MessageSystem.Send(new MusicianClearNewFlagEvent(id));
    }

    private void OnPlayerLevelChange(GlobalPlayerLevelChangeEvent e) => OpenGates();

    /// <summary>What has opened once stays open.</summary>
    private void OpenGates()
    {
        var config = MusicianSystemConfig.Instance;
        int level = App.Instance.AccountManager.GlobalPlayerLevel;
        if (!IsBaseFunctionValid && level >= config.UnlockPlayerLevel)
        {
            IsBaseFunctionValid = true;
            MessageSystem.Send(new MusicianSystemUnlockEventData());
        }
        if (!IsSkinFunctionValid && level >= config.SkinUnlockLevel)
        {
            IsSkinFunctionValid = true;
            MessageSystem.Send(new MusicianSkinUnlockEventData());
        }
        if (!IsStoryFunctionValid && level >= config.StoryUnlockLevel)
        {
            IsStoryFunctionValid = true;
            MessageSystem.Send(new MusicianStoryUnlockEventData());
        }
    }
}
