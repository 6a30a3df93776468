namespace Festival.Game.MainScreen;

/// <summary>The picture of everything that can fly.</summary>
public sealed class CurrencyGainEffectConfig : GameConfig<CurrencyGainEffectConfig>
{
    public Dictionary<FlyEffectsType, AssetPathRef> FlyEffectIcons = [];
}
