namespace Festival.Game.MainScreen;

/// <summary>Small effects that belong to no single place of the map.</summary>
public enum EffectsType { CustomCashGain }

public static class EffectManager
{
    /// <summary>Null when the game has no such effect.</summary>
    public static Template? GetEffect(EffectsType type) =>
        CommonEffectConfig.Instance.EffectTemplates.TryGetValue(type, out var template) && template.IsVaild() ? template.Load<Template>() : null;
}
