namespace Festival.Game.Crowd;

/// <summary>Lays out a whole group of equal places around its object: lines, blocks and rings.</summary>
public sealed class InteractionPointRow : InteractionPointSettings
{
    public int Count = 1;

    /// <summary>From one place to the next, for lines.</summary>
    public Vector3 Step = new(0, 0, 0.95f);

    /// <summary>More lines beside the first, this far apart each.</summary>
    public int Lines = 1;
    public Vector3 LineStep = new(0.95f, 0, 0);

    /// <summary>Above 0: an arc around the object instead, and every further line a wider one.</summary>
    public float Radius;
    public float RadiusStep = 0.95f;

    /// <summary>The arc in degrees, 0 to the south and 90 to the east.</summary>
    public Vector2 Arc = new(0, 360);

    /// <summary>Degrees that each place is turned. On an arc, 0 looks at its centre.</summary>
    public float Turn;

    protected override void Awake()
    {
        for (int line = 0; line < Lines; line++)
            for (int i = 0; i < Count; i++)
                Add(line, i);
    }

    private void Add(int line, int i)
    {
        var place = new SceneObject($"{Name}{line * Count + i}");
        if (Radius > 0)
        {
            // Later lines begin half a place further on, so that nobody hides behind the one before him.
            bool isRing = Arc.Y - Arc.X >= 360;
            float share = isRing ? (i + 0.5f * (line % 2)) / Count : Count == 1 ? 0.5f : i / (Count - 1f);
            float angle = float.DegreesToRadians(float.Lerp(Arc.X, Arc.Y, share));
            float radius = Radius + line * RadiusStep;
            place.LocalPosition = new(MathF.Sin(angle) * radius, 0, MathF.Cos(angle) * radius);
            place.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle + MathF.PI + float.DegreesToRadians(Turn));
        }
        else
        {
            place.LocalPosition = i * Step + line * LineStep;
            place.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(Turn));
        }
        place.AddComponent(new InteractionPoint
        {
            Type = Type,
            AnimGroupList = AnimGroupList,
            IsExactPosition = IsExactPosition,
            IsRandomRotation = IsRandomRotation,
            RandomRotationRange = RandomRotationRange,
            RandomPositionBoxSize = RandomPositionBoxSize,
            HideOnInteraction = HideOnInteraction,
            ShowInteractionProgressUI = ShowInteractionProgressUI,
            InteractionProgressUIPos = InteractionProgressUIPos,
            AllowClickToSpeedUpInteraction = AllowClickToSpeedUpInteraction,
            InteractionEndPosition = InteractionEndPosition,
            KeepRelativePositionTargetList = KeepRelativePositionTargetList,
        });
        place.SetParent(Object);
    }
}
