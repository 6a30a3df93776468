namespace Festival.Game.MainScreen;

public sealed class CommonEffectConfig : GameConfig<CommonEffectConfig>
{
    public Dictionary<EffectsType, AssetPathRef> EffectTemplates = [];
}
