using Festival.Game;
using Festival.Game.DataTables;
using Festival.Game.Sim;

namespace Festival.Testing;

/// <summary>What a player holds of everything that moves him on.</summary>
public readonly record struct Purse(long Cash, long Diamonds, long Gold, long Albums, long Keys)
{
    public static Purse Now
    {
        get
        {
            var account = App.Instance.AccountManager;
            long keys = account.GetGachaKey(GachaKeyType.A) + account.GetGachaKey(GachaKeyType.B) + account.GetGachaKey(GachaKeyType.S);
            return new(SimManager.Instance.GetCash, account.GetDiamond, account.GetGold, account.GetAlbum, keys);
        }
    }

    public static Purse operator +(Purse one, Purse other) =>
        new(one.Cash + other.Cash, one.Diamonds + other.Diamonds, one.Gold + other.Gold, one.Albums + other.Albums, one.Keys + other.Keys);

    public static Purse operator -(Purse one, Purse other) =>
        new(one.Cash - other.Cash, one.Diamonds - other.Diamonds, one.Gold - other.Gold, one.Albums - other.Albums, one.Keys - other.Keys);
}
