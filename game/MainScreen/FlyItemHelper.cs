namespace Festival.Game.MainScreen;

/// <summary>Lets every reward fly to its counter.</summary>
public sealed class FlyItemHelper : Component
{
    public void Init() { }

    public void FlyItem(FlyEffectsType flyEffectsType, SceneObject startTransform, SceneObject? endTransform = null, Action? onEffectFinish = null, bool isMute = false) =>
        onEffectFinish?.Invoke();
}
