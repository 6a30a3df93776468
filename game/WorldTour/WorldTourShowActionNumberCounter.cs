namespace Festival.Game.WorldTour;

/// <summary>The fame of those who are to go, in the colour that says whether it is enough.</summary>
public sealed class WorldTourShowActionNumberCounter : Component
{
    private const float Duration = 0.382f;

    public Text TextNumber = null!;
    public Sequence ScaleAnim = null!;

    private float _number;
    private Tween? _count;

    public void SetNumberCut(int number, bool isEnough)
    {
        _count?.Kill();
        Write(number, isEnough);
    }

    public void SetTarget(int number, bool isEnough)
    {
        _count?.Kill();
        _count = Tween.Float(_number, number, Duration, value => Write(value, isEnough), unscaled: true);
        ScaleAnim.Restart();
    }

    private void Write(float number, bool isEnough)
    {
        _number = number;
        TextNumber.Value = $"<color={(isEnough ? "pine" : "brick")}>{FormatUtility.FormatMoney((long)number)}</color>";
    }
}
