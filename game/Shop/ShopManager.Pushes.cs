namespace Festival.Game.Shop;

// Some packs open by themselves at a moment when they would help.
public sealed partial class ShopManager
{
    /// <summary>Pop-ups of packs are numbered from here.</summary>
    private const int PopupId = 6060;

    /// <summary>A gift right after a gift would be in the way.</summary>
    private const double SecondsBetween = 10 * 60;

    // Here the player misses something on a page of its own, and would not go back for it.
    private static readonly IReadOnlyList<Type> AnywhereTimings =
        [typeof(ShopPackPushTiming_NotEnoughFameForWorldTour), typeof(ShopPackPushTiming_NotEnoughFragmentWhenRankUpMusician), typeof(ShopPackPushTiming_NotEnoughExpWhenLevelUpMusician)];

    private readonly Dictionary<int, Queue<ShopPack>> _waitingPushes = [];

    /// <summary>
    /// The player has just run short of something, or has come to a point where a pack helps. One pack opens; others that
    /// fit as well wait for the next time, which is not at once.
    /// </summary>
    public void TriggerShopPackPushTiming(int pushTimingTypeId)
    {
        // In the shop the packs stand before him already.
        if (HasJustPushed || App.Instance.UIManager.IsPageOpen(UIPageId.ShopPage))
            return;
        if (!_waitingPushes.TryGetValue(pushTimingTypeId, out var waiting))
            _waitingPushes[pushTimingTypeId] = waiting = [];
        if (waiting.Count == 0)
            foreach (var pack in _packs)
                if (CanPush(pack) && TimingOf(pack, pushTimingTypeId) != null)
                    waiting.Enqueue(pack);
        while (waiting.TryDequeue(out var next))
            if (CanPush(next))
            {
                Push(next, TimingOf(next, pushTimingTypeId)!);
                return;
            }
    }

    private bool HasJustPushed => _pushRecords.Values.Any(static pushed => SavedMoment.Since(ref pushed.LastPushTimeStamp) < SecondsBetween);

    private static ShopPackPushTiming? TimingOf(ShopPack pack, int typeId) => pack.Info.PresetPushTiming.Find(timing => timing.GetTypeId() == typeId
        && (timing is not ShopPackPushTiming_ReachPlayerLevel growth || growth.TargetLevel <= App.Instance.AccountManager.GlobalPlayerLevel));

    private bool CanPush(ShopPack pack)
    {
        if (!pack.Info.NeedPackPush || pack.Info.Page == null || !pack.IsDisplayed)
            return false;
        if (!_pushRecords.TryGetValue(pack.Id, out var pushed))
            return true;
        return pushed.PushedTimes < pack.Info.PushTimes && SavedMoment.Since(ref pushed.LastPushTimeStamp) >= pack.Info.PushCoolDown * TimeSpan.SecondsPerMinute;
    }

    private void Push(ShopPack pack, ShopPackPushTiming timing) => App.Instance.FullScreenPopupManager.AddPopupEventRuntime(new()
    {
        Id = PopupId + pack.Id,
        TargetPage = pack.Info.Page!.Value,
        Sort = pack.Info.PushPriority,
        CanPopOutsideMainPage = AnywhereTimings.Contains(timing.GetType()),
    }, () => !HasJustPushed && _packs.Exists(offered => offered.Id == pack.Id && offered.IsAvailable), () => RecordPush(pack));

    private void RecordPush(ShopPack pack)
    {
        using var save = new RecordTransaction(ETransactionName.ShopPackChange);
        int times = _pushRecords.GetValueOrDefault(pack.Id).PushedTimes;
        _pushRecords[pack.Id] = new() { PackId = pack.Id, PushedTimes = times + 1, LastPushTimeStamp = AppTimeUtil.GetNow() };
    }
}
