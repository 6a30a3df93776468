namespace Festival.Game.Sim;

// The stars that lie where visitors were served. They last only while the map is open.
public sealed partial class SimManager
{
    private readonly List<BattlePassStar> _battlePassStars = [];

    /// <summary>Leaves a star where a visitor has finished, unless enough lie in that area.</summary>
    /// <param name="isLesson">A guide shows how to pick one up: it gets its own, however many lie there.</param>
    /// <returns>Null when there is none.</returns>
    public BattlePassStar? SpawnStar(Upgradable target, bool isLesson = false)
    {
        int area = target is Facility facility ? facility.OwnerDevZone.DevZoneId : ((DevZone)target).DevZoneId;
        if (GetBattlePassOpenState() != BattlePassOpenState.Opening || !isLesson && CountStars(area) >= (TableManager.Tables.TbBattlePassStarDevZoneConfig.GetOrDefault(area)?.MaxStar ?? 0))
            return null;
        // They keep a little distance from each other.
        var offset = new Vector3(GameUtility.RandomFloat(-1, 1), GameUtility.RandomFloat(0, 1), GameUtility.RandomFloat(-1, 1));
        if (App.Instance.UIManager.OpenWorldUI(WorldUIId.BattlePassStar, target.StarDropTransform, offset: offset) is not BattlePassStar star)
            return null;
        star.DevZoneId = area;
        _battlePassStars.Add(star);
        return star;
    }

    public void OnStarClicked(BattlePassStar star)
    {
        if (!_battlePassStars.Remove(star))
            return;
        var config = StoreConfig.Instance;
        AddBattlePassExp(config.BattlePassBaseExp * (IsBattlePassDoubleExp ? config.BattlePassIAPExpRatio : 1), isDelayMessage: true);
        App.Instance.FlyItemHelper.FlyItem(FlyEffectsType.Star, star.Object, onEffectFinish: OnStarArrived);
        App.Instance.UIManager.CloseWorldUI(star);
    }

    /// <summary>Before builders move in, the player gets the stars that lie where they will work.</summary>
    internal void PickUpStars(DevZone area)
    {
        for (int i = _battlePassStars.Count - 1; i >= 0; i--)
            if (_battlePassStars[i].DevZoneId == area.DevZoneId)
                OnStarClicked(_battlePassStars[i]);
    }

    private static void OnStarArrived()
    {
        AudioManager.PlaySound(AudioClipName.SeasonPassStarHit);
        MessageSystem.Send(new BattlePassAddExpEvent());
    }

    private int CountStars(int area)
    {
        int count = 0;
        foreach (var star in _battlePassStars)
            count += star.DevZoneId == area ? 1 : 0;
        return count;
    }

    private void DespawnAllStar()
    {
        foreach (var star in _battlePassStars)
            App.Instance.UIManager.CloseWorldUI(star, needAnim: false);
        _battlePassStars.Clear();
    }
}
