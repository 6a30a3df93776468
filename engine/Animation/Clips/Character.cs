using System.Numerics;

namespace Festival.Engine;

/// <summary>One figure of a crowd: which clip it plays, and how far it is. Whoever owns it advances and draws it.</summary>
public sealed class Character
{
    public CrowdModel? Model { get; private set; }

    /// <summary>-1: at rest.</summary>
    public int ClipIndex { get; private set; } = -1;
    public CrowdClip? Clip => ClipIndex >= 0 ? Model!.Clips[ClipIndex] : null;

    /// <summary>Seconds into the clip.</summary>
    public float Time { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>Rounds after which the clip stands still on its last frame; 0 plays it for ever.</summary>
    public int Rounds { get; private set; }
    public int FrameIndex => Clip is not { } clip ? 0 : IsAnimEnd ? clip.FrameCount - 1 : Math.Max(0, (int)(Time * clip.FrameRate)) % clip.FrameCount;
    public bool IsAnimEnd => Clip is { } clip && Rounds > 0 && Time >= clip.Seconds * Rounds;

    public void SetModel(CrowdModel? model)
    {
        string? playing = Clip?.Name;
        Model = model;
        ClipIndex = playing == null ? -1 : FindClip(playing);
    }

    /// <summary>Starts a clip from its beginning. An unknown one changes nothing.</summary>
    public void PlayAnim(string name, float speed, int rounds = 0)
    {
        if (Model == null)
            return;
        int clip = FindClip(name);
        if (clip < 0)
        {
            Log.Error($"Asset:{Model.Name} 找不到动画:{name}");
            return;
        }
        (ClipIndex, Time, Speed, Rounds) = (clip, 0, speed, rounds);
    }

    public void StopAnim() => (ClipIndex, Time, Speed, Rounds) = (-1, 0, 1, 0);

    public void Advance(float seconds)
    {
        if (Clip is not { } clip)
            return;
        Time += seconds * Speed;
        if (Rounds > 0)
            Time = Math.Clamp(Time, 0, clip.Seconds * Rounds);
        else if (Time >= clip.Seconds)
            Time %= clip.Seconds;
    }

    /// <summary>Where a part is now, within the figure: things in a hand hang there.</summary>
    public Matrix4x4 PlaceOf(int part)
    {
        if (Clip is { } clip)
            return clip.Frames[FrameIndex * Model!.Parts.Length + part];
        return Matrix4x4.Invert(Model!.BindPoses[part], out var place) ? place : Matrix4x4.Identity;
    }

    private int FindClip(string name)
    {
        var clips = Model!.Clips;
        for (int i = 0; i < clips.Length; i++)
            if (clips[i].Name == name)
                return i;
        return -1;
    }
}
