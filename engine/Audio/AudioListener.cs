namespace Festival.Engine;

/// <summary>The ears of the player: positional sounds grow quieter with the distance from here.</summary>
public sealed class AudioListener : Component
{
    protected override void OnEnable() => Session.Current.Get<AudioOutput>().Listener = this;
}
