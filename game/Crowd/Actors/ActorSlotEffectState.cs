namespace Festival.Game.Crowd;

/// <summary>Things that one visitor holds: they hang on a part of his figure and go with it.</summary>
internal sealed class ActorSlotEffectState
{
    private readonly SceneObject _slot;
    private readonly int _part;

    public ActorSlotEffectState(CrowdActor actor, ActorSlotEffect effect)
    {
        EffectInfo = effect;
        _slot = new(effect.SlotName, actor.Object);
        _part = Array.IndexOf(actor.CurrentGpuAnim.Model?.Parts ?? [], effect.SlotName);
        if (_part < 0)
        {
            Log.Warning($"模型[ {actor.Info.PrefabPath} ]缺少[ {effect.SlotName} ]插槽！");
            return;
        }
        foreach (var asset in effect.AssetList)
            if (asset.IsVaild())
                asset.Load<Template>()?.Create(_slot);
        Follow(actor);
    }

    public ActorSlotEffect EffectInfo { get; }

    public void Follow(CrowdActor actor)
    {
        if (_part < 0 || !Matrix4x4.Decompose(actor.CurrentGpuAnim.PlaceOf(_part), out var scale, out var rotation, out var place))
            return;
        (_slot.LocalScale, _slot.LocalRotation, _slot.LocalPosition) = (scale, rotation, place);
    }

    public void Despawn() => _slot.Destroy();
}
