namespace Festival.Game.MainScreen;

/// <summary>The pictures of what can fly and is no currency.</summary>
public sealed class CurrencyGainEffectConfig : GameConfig<CurrencyGainEffectConfig>
{
    public Dictionary<FlyEffectsType, AssetPathRef> FlyEffectIcons = [];
}
