namespace Festival.Game.Musicians;

/// <summary>The roster, and what the player has made of it.</summary>
public sealed class MusicianManager : IRecorderHandler
{
    public readonly record struct MusicianUnlockEvent(int MusicianId);

    public void Init() { }
    public void EnterGameLevel() { }
    public bool IsUnlocked(int musicianId) => false;
    public void UnlockMusician(int musicianId) { }
    public void UnlockMusician(int musicianId, int defaultLevel) { }
    public List<int> GetMusicianCurrentHave() => [];
    public int GetMusicianFragmentAmount(MusicianQualityType qualityType) => 0;
    public void AddMusicianFragment(MusicianQualityType qualityType, int count) { }
    public void CostMusicianFragment(MusicianQualityType qualityType, int count) { }
    public void Load(GameRecord record) { }
    public void Save(GameRecord record) { }
}
