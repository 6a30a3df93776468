namespace Festival.Game.Gacha;

/// <summary>How draws are paid, and where the game leads those who look for musicians.</summary>
public sealed class GachaSystemConfig : GameConfig<GachaSystemConfig>
{
    /// <summary>Pools, or the single boxes that came before them.</summary>
    public GachaVersion GachaVersion = GachaVersion.New;
    public GachaCurrenType GachaCurrenType = GachaCurrenType.C;

    /// <summary>From so many musicians on, draws favour those who are still missing.</summary>
    public int SingerNum = 30;

    public Dictionary<GachaBoxType, AssetPathRef> GachaIconDict = new()
    {
        [GachaBoxType.MusicianBoxB] = new("pool1"),
        [GachaBoxType.MusicianBoxA] = new("pool2"),
        [GachaBoxType.MusicianBoxS] = new("pool3"),
    };

    /// <summary>The rules, line by line.</summary>
    public List<string> GachaTips = ["Gacha_Tip_1", "Gacha_Tip_2", "Gacha_Tip_3", "Gacha_Tip_4"];
}

public enum GachaVersion { Old, New }

/// <summary>What a player without enough keys pays. A: nothing else will do. B: the exchange price for the whole draw. C: what is missing, and the keys he has.</summary>
public enum GachaCurrenType { A, B, C }
