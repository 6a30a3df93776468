using System.Diagnostics.CodeAnalysis;

namespace Festival.Game.Shows;

public enum RTRecordingGroupID { ShowSchedule, MusicianInfo, MusicCollection }

/// <summary>Films figures for the pictures of pages: one group at a time, with one camera, into one texture.</summary>
public sealed class RTRecordingManager : Component
{
    /// <summary>Seen by no other camera.</summary>
    private const int RecordingLayer = 5;

    public Camera RecordingCamera = null!;

    private readonly Dictionary<RTRecordingGroupID, RTRecordingGroup> _groups = [];
    private RTRecordingGroup? _focus;
    private Image? _picture;

    /// <summary>Stays the same object whatever is recorded.</summary>
    public RenderTexture CurrentRT { get; } = new("recording", 300, 300);

    protected override void OnEnable() => Session.Current.Screen.Resized += FitPicture;

    protected override void OnDisable() => Session.Current.Screen.Resized -= FitPicture;

    public void Init()
    {
        RecordingCamera.Layers = 1 << RecordingLayer;
        RecordingCamera.Target = CurrentRT;
        RecordingCamera.Light = new(new(-0.55f, 0.95f, 0.95f));
        foreach (var group in Object.GetComponentsInChildren<RTRecordingGroup>(includeInactive: true))
            Add(group);
    }

    /// <summary>For those who bring their group only when it is needed.</summary>
    public void Add(RTRecordingGroup group)
    {
        _groups[group.GroupID] = group;
        group.Object.SetActive(false);
        group.Object.SetLayerRecursively(RecordingLayer);
    }

    public bool TryGetGroup<T>(RTRecordingGroupID groupID, [NotNullWhen(true)] out T? group) where T : RTRecordingGroup
    {
        group = _groups.GetValueOrDefault(groupID) as T;
        return group != null;
    }

    /// <summary>For a page's picture: as large as that is, also when the window changes.</summary>
    public void StartRecording(RTRecordingGroupID groupID, Image picture)
    {
        StartRecording(groupID, CurrentRT.Width, CurrentRT.Height);
        (_picture, picture.Texture) = (picture, CurrentRT);
        FitPicture();
    }

    /// <summary>In place of whatever was recorded. A group that is being recorded keeps its size.</summary>
    public void StartRecording(RTRecordingGroupID groupID, int pixelWidth, int pixelHeight)
    {
        if (_focus?.GroupID == groupID)
            return;
        if (_focus != null)
            EndRecording(_focus.GroupID);
        if (!_groups.TryGetValue(groupID, out _focus))
            return;
        CurrentRT.Resize(pixelWidth, pixelHeight);
        Show(true);
    }

    /// <summary>Leaves alone what somebody else has begun to record since.</summary>
    public void EndRecording(RTRecordingGroupID groupID)
    {
        if (_focus?.GroupID != groupID)
            return;
        Show(false);
        (_focus, _picture) = (null, null);
    }

    private void FitPicture()
    {
        if (_picture?.Bounds.Size is { } size)
            CurrentRT.Resize((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
    }

    private void Show(bool isShown)
    {
        RecordingCamera.Object.SetActive(isShown);
        _focus!.Object.SetActive(isShown);
    }
}
