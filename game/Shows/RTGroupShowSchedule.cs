namespace Festival.Game.Shows;

/// <summary>The musicians who play right now, side by side as in the programme.</summary>
public sealed class RTGroupShowSchedule : RTRecordingGroup
{
    private const int MostSlots = 4;

    /// <summary>The picture of all slots together.</summary>
    public const int Width = MostSlots * 264, Height = 198;

    /// <summary>Where each of them stands.</summary>
    public List<SceneObject> Slots = [];

    private readonly MusicianActor?[] _actors = new MusicianActor?[MostSlots];

    public override RTRecordingGroupID GroupID => RTRecordingGroupID.ShowSchedule;

    /// <summary>The part of the picture in which a slot's musician is seen.</summary>
    public static Rect PartOf(int slot) => new(slot / (float)MostSlots, 0, 1f / MostSlots, 1);

    /// <param name="musicians">By slot.</param>
    public void Show(IReadOnlyList<int> musicians)
    {
        for (int slot = 0; slot < MostSlots; slot++)
            Show(slot, slot < musicians.Count ? App.Instance.MusicianManager.GetMusicianModel(musicians[slot])?.ActorsIdList[0] : null);
    }

    private void Show(int slot, int? actorId)
    {
        if (_actors[slot]?.CurrentActorId == actorId)
            return;
        _actors[slot]?.Object.Destroy();
        _actors[slot] = actorId is { } id ? MusicianActor.Create(id, Slots[slot]) : null;
        _actors[slot]?.PlayAnim(PlayCue.Own);
    }
}
