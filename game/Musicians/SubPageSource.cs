namespace Festival.Game.Musicians;

/// <summary>Where somebody can be met: the auditions he comes to, and the pieces that buy him.</summary>
public sealed class SubPageSource : Component
{
    /// <summary>One for each pool, and the last one for the pieces.</summary>
    public List<MusicianSourceRow> Rows = [];

    public void SetData(MusicianModel model)
    {
        var pools = App.Instance.GachaManager.PoolsWith(model);
        for (int i = 0; i < Rows.Count - 1; i++)
        {
            Rows[i].Object.SetActive(i < pools.Count);
            if (i < pools.Count)
                Show(Rows[i], pools[i]);
        }

        var musicians = App.Instance.MusicianManager;
        var price = TableManager.Tables.TMusicianClipExchangeConfig.GetOrDefault(model.QualityType)?.ExchangeValue;
        Rows[^1].Object.SetActive(price != null);
        if (price == null)
            return;
        int pieces = musicians.GetMusicianFragmentAmount(model.QualityType);
        Rows[^1].SetData($"fragment{model.QualityType}", UiUtility.GetText("MusicianClipExchangePopPage_Title"), $"{pieces}/{price.Value}", pieces >= price.Value,
            () => musicians.FragmentExchangeMusician(model.Id, model.QualityType, price.Value));
    }

    private static void Show(MusicianSourceRow row, GachaPoolModel pool)
    {
        string detail = pool.IsMeetUnlockCondition ? UiUtility.GetText("Entry_Draw") : UiUtility.GetLevelLabel(pool.Info.UnlockPlayerLevel);
        row.SetData(GachaSystemConfig.Instance.GachaIconDict[pool.Info.GachaBoxType].Address, UiUtility.GetText(pool.Info.NameIdt), detail, pool.IsMeetUnlockCondition,
            () => App.Instance.GachaManager.Enter(pool));
    }
}
