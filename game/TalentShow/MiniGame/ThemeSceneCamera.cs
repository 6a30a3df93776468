namespace Festival.Game.TalentShow;

/// <summary>Sees the whole stage, and comes closer when something goes wrong on it.</summary>
public sealed class ThemeSceneCamera : Component
{
    private const float CloseSize = 6.4f, CloseSeconds = 2.6f, Speed = 4;

    /// <summary>How far it goes along with somebody at the edge: his neighbours should be seen as well.</summary>
    private const float Sideways = 0.7f;

    /// <summary>Looks that far above his feet, so that nobody's head behind him is under the score.</summary>
    private const float Headroom = 0.9f;

    /// <summary>How high the front row stands in the picture, and how far it should stay above what covers the lower part.</summary>
    private const float FrontRow = 0.41f, Clearance = 0.09f;

    private VirtualCamera _lens = null!;
    private Vector3 _home, _close;
    private float _homeSize, _closeLeft, _share;
    private Vector3 _shift, _wantedShift;

    /// <summary>How far the stage stands left of the middle now, as a share of the picture's height.</summary>
    public float Aside => _shift.X / (2 * _homeSize);

    /// <summary>Whoever comes first is seen to the end, above what the audience says.</summary>
    /// <param name="place">His feet.</param>
    public void LookAt(Vector3 place)
    {
        if (_closeLeft > 0)
            return;
        _closeLeft = CloseSeconds;
        // Its middle on the stage: it looks down a little.
        float middle = _home.Y + _home.Z * Object.Forward.Y / -Object.Forward.Z;
        _close = _home + new Vector3(place.X * Sideways, place.Y + Headroom - middle, 0);
    }

    /// <summary>Moves the stage out of the way of what covers a part of the picture, below or on the right, as shares of its height.</summary>
    public void MakeRoom(float below, float right) =>
        _wantedShift = new Vector3(right / 2, below > 0 ? -MathF.Max(0, below + Clearance - FrontRow) : 0, 0) * 2 * _homeSize;

    protected override void Awake()
    {
        _lens = GetComponent<VirtualCamera>()!;
        (_home, _homeSize) = (Object.LocalPosition, _lens.Size);
    }

    protected override void Update()
    {
        _closeLeft -= Time.UnscaledDelta;
        float goal = _closeLeft > 0 ? 1 : 0;
        float step = 1 - MathF.Exp(-Speed * Time.UnscaledDelta);
        _share += (goal - _share) * step;
        _shift += (_wantedShift - _shift) * step;
        Object.LocalPosition = Vector3.Lerp(_home, _close, _share) + _shift;
        _lens.Size = float.Lerp(_homeSize, CloseSize, _share);
    }
}
