namespace Festival.Game.Musicians;

/// <summary>A heading of the musicians' list, or one of them.</summary>
/// <param name="Template">What it is made of.</param>
public sealed record MusicianListRow(string Template, MusicianModel? Musician = null, bool IsOfFreeMusicians = false)
{
    public const string First = "firstRow", Cell = "musicianCell", Performing = "performingHeader", ToBeFound = "lockedHeader";

    /// <summary>The first heading has the controls as well.</summary>
    public static List<MusicianListRow> Of(List<MusicianCategorisedData> sections)
    {
        var rows = new List<MusicianListRow>();
        foreach (var section in sections)
        {
            if (rows.Count == 0)
                rows.Add(new(First, IsOfFreeMusicians: section.SubCategoryType == MusicianSubCategoryType.NotPerforming));
            else
                rows.Add(new(section.CategoryType == MusicianCategoryType.Locked ? ToBeFound : Performing));
            rows.AddRange(section.Models.Select(static musician => new MusicianListRow(Cell, musician)));
        }
        return rows;
    }
}
