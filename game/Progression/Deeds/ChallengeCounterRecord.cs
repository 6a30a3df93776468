using System.Runtime.CompilerServices;

namespace Festival.Game.Progression;

/// <summary>What the player has done since a list of tasks began. Each list counts a few things of its own besides.</summary>
public abstract class ChallengeCounterRecord
{
    public int LoginGameDays;
    public int WatchAdsCount;
    public int OpenGachaBoxCount;
    public int CostDiamondsCount;
    public int UpgradeSimBuildingCount;
    public int WorldTourFinishCount;
    public int GetMusicianBCount;
    public int GetMusicianACount;
    public int GetMusicianSCount;
    public int IAPPurchaseCount;
    public int MainQuestFinishCount;

    /// <summary>No task of the list asks about them.</summary>
    private int _others;

    /// <summary>Tasks that run on can ask for it.</summary>
    public bool Counts(Deed deed) => !Unsafe.AreSame(ref Find(deed, 1), ref _others);

    /// <param name="quality">Of musicians: 1 is B, 3 is S.</param>
    internal int Of(Deed deed, int quality) => Find(deed, quality);

    internal void Count(in DeedEvent done)
    {
        ref int counter = ref Find(done.Deed, done.Subject + 1);
        counter = (int)Math.Min(counter + AmountOf(done), int.MaxValue);
    }

    internal ChallengeCounterRecord Copy() => (ChallengeCounterRecord)MemberwiseClone();

    /// <summary>Where the list counts what only some lists ask for.</summary>
    protected virtual ref int FindOwn(Deed deed) => ref _others;

    protected virtual long AmountOf(in DeedEvent done) => done.Amount;

    private ref int Find(Deed deed, int quality)
    {
        switch (deed)
        {
            case Deed.WatchAds:
                return ref WatchAdsCount;
            case Deed.OpenGachaBox:
                return ref OpenGachaBoxCount;
            case Deed.CostDiamonds:
                return ref CostDiamondsCount;
            case Deed.UpgradeFacility:
                return ref UpgradeSimBuildingCount;
            case Deed.FinishWorldTour:
                return ref WorldTourFinishCount;
            case Deed.GainMusician when quality == 1:
                return ref GetMusicianBCount;
            case Deed.GainMusician when quality == 2:
                return ref GetMusicianACount;
            case Deed.GainMusician when quality == 3:
                return ref GetMusicianSCount;
            case Deed.PurchaseCount:
                return ref IAPPurchaseCount;
            case Deed.MainQuestFinishCount:
                return ref MainQuestFinishCount;
            default:
                return ref FindOwn(deed);
        }
    }
}
