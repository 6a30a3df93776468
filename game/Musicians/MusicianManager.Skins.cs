namespace Festival.Game.Musicians;

// What musicians wear. It is only for show: nobody plays better in it.
public sealed partial class MusicianManager
{
    public int GetSkin(int id) => _musicianArchiveDict.GetValueOrDefault(id)?.Skin ?? 0;

    /// <param name="skin">Null: his own clothes, which everybody has.</param>
    public bool HasSkin(int id, MusicianSkinItem? skin) => skin == null || _musicianArchiveDict.GetValueOrDefault(id)?.Skins.Contains(skin.SkinId) == true;

    public void WearSkin(int id, MusicianSkinItem? skin)
    {
        if (!HasSkin(id, skin) || !_musicianArchiveDict.TryGetValue(id, out var archive))
            return;
        using var save = new RecordTransaction(ETransactionName.MusicianSkinChange);
        archive.Skin = skin?.SkinId ?? 0;
        _musicianModelDic[id].UpdateSkin();
        MessageSystem.Send(new MusicianSkinChangeEvent(id));
    }

    /// <summary>It is worn at once.</summary>
    public void BuySkin(int id, MusicianSkinItem skin)
    {
        int price = CostUtility.AmountOf(skin.Price[0]);
        if (HasSkin(id, skin) || !_musicianArchiveDict.TryGetValue(id, out var archive))
            return;
        if (!App.Instance.AccountManager.IsDiamondEnough(price))
        {
            App.Instance.ShopManager.ShowShopDiamondsPopupPage(price);
            return;
        }
        using var save = new RecordTransaction(ETransactionName.MusicianSkinChange);
        App.Instance.AccountManager.CostDiamond(price);
        archive.Skins.Add(skin.SkinId);
        WearSkin(id, skin);
        AnalyticsManager.OnGemConsume("buy_singer_skin", price);
    }
}
