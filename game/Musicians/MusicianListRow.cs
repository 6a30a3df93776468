namespace Festival.Game.Musicians;

/// <summary>A row of the musicians' list: a heading, or up to four musicians.</summary>
/// <param name="Template">What it is made of.</param>
public sealed record MusicianListRow(string Template, IReadOnlyList<MusicianModel> Musicians, bool IsOfFreeMusicians = false)
{
    public const string First = "firstRow", Cells = "musicianRow", Performing = "performingHeader", ToBeFound = "lockedHeader";

    /// <summary>The first section has its heading, and the controls, in its first row.</summary>
    public static List<MusicianListRow> Of(List<MusicianCategorisedData> sections)
    {
        var rows = new List<MusicianListRow>();
        foreach (var section in sections)
        {
            if (section.CategoryType == MusicianCategoryType.Locked)
                rows.Add(new(ToBeFound, []));
            else if (rows.Count > 0)
                rows.Add(new(Performing, []));
            foreach (var musicians in section.Models.Chunk(MusicianCellRow.RowCellCount))
                rows.Add(new(rows.Count == 0 ? First : Cells, musicians, section.SubCategoryType == MusicianSubCategoryType.NotPerforming));
        }
        return rows;
    }
}
