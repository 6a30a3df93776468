namespace Festival.Game.Crowd;

/// <summary>Lays out a whole group of equal places around its object: lines, blocks and rings.</summary>
public sealed class InteractionPointRow : InteractionPointSettings
{
    /// <summary>Places of a line, or of the innermost ring.</summary>
    public int Count = 1;

    /// <summary>From one place to the next.</summary>
    public Vector3 Step = new(0, 0, 0.95f);

    /// <summary>More lines beside the first, this far apart each.</summary>
    public int Lines = 1;
    public Vector3 LineStep = new(0.95f, 0, 0);

    /// <summary>Every other line begins half a step further on: as many people as fit with the same room round each.</summary>
    public bool IsStaggered;

    /// <summary>Above 0: an arc around the object instead, and every further line a wider one.</summary>
    public float Radius;
    public float RadiusStep = 0.95f;

    /// <summary>Makes ovals of rings.</summary>
    public Vector2 Stretch = Vector2.One;

    /// <summary>The arc in degrees, 0 to the south and 90 to the east.</summary>
    public Vector2 Arc = new(0, 360);

    /// <summary>Degrees that each place is turned. On an arc, 0 looks at its centre.</summary>
    public float Turn;

    protected override void Awake()
    {
        for (int line = 0; line < Lines; line++)
        {
            // Wider rings have room for more.
            int count = Radius > 0 ? (int)(Count * (Radius + line * RadiusStep) / Radius) : Count;
            for (int i = 0; i < count; i++)
            {
                if (Radius > 0)
                    AddOnArc(Radius + line * RadiusStep, line, i, count);
                else
                    Add((i + (IsStaggered ? 0.5f * (line % 2) : 0)) * Step + line * LineStep, float.DegreesToRadians(Turn));
            }
        }
    }

    private void AddOnArc(float radius, int line, int i, int count)
    {
        // Every other ring begins half a place further on, so that nobody hides behind the one before him.
        bool isRing = Arc.Y - Arc.X >= 360;
        float share = isRing ? (i + 0.5f * (line % 2)) / count : (i + 0.5f) / count;
        float angle = float.DegreesToRadians(float.Lerp(Arc.X, Arc.Y, share));
        var place = new Vector3(MathF.Sin(angle) * radius * Stretch.X, 0, MathF.Cos(angle) * radius * Stretch.Y);
        Add(place, MathF.Atan2(-place.X, -place.Z) + float.DegreesToRadians(Turn));
    }

    private void Add(Vector3 at, float yaw)
    {
        var place = new SceneObject($"{Name}{Object.Children.Count}")
        {
            LocalPosition = at,
            LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw),
        };
        place.AddComponent(new InteractionPoint
        {
            Type = Type,
            FromLevel = FromLevel,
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
