namespace Festival.Game.Musicians;

/// <summary>A figure before and after. One that stays as it is isn't worth a line.</summary>
public sealed class MusicianRankUpChange : Component
{
    public Text Before = null!;
    public Text After = null!;

    public void SetData(int value, int growth)
    {
        Object.SetActive(growth > 0);
        Before.Value = FormatUtility.FormatNumber(value, useSeparator: true);
        After.Value = FormatUtility.FormatNumber(value + growth, useSeparator: true);
    }
}
