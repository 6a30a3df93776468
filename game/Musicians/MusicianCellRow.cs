namespace Festival.Game.Musicians;

/// <summary>Up to four musicians of the list.</summary>
public sealed class MusicianCellRow : Component
{
    public const int RowCellCount = 4;

    public List<MusicianCell> Cells = [];

    public void SetData(IReadOnlyList<MusicianModel> musicians)
    {
        for (int i = 0; i < Cells.Count; i++)
        {
            Cells[i].Object.SetActive(i < musicians.Count);
            if (i < musicians.Count)
                Cells[i].SetData(musicians[i]);
        }
    }
}
