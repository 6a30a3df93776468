using System.Collections;
using System.Reflection;

namespace Festival.Tests.Framework;

/// <summary>What is no longer the same in another record, a line each: "simLevelRecords[0].cash: 5 became 7".</summary>
internal static class RecordDifferences
{
    /// <param name="isPlayed">Lists may have grown, and what moves on by itself has moved.</param>
    public static List<string> Between(GameRecord before, GameRecord after, bool isPlayed = false)
    {
        var differences = new List<string>();
        Compare(before, after, "");
        return differences;

        void Compare(object old, object now, string path)
        {
            if (old is IList rows && now is IList others)
                CompareRows(rows, others, path);
            else if (old is not string && !old.GetType().IsPrimitive && !old.GetType().IsEnum)
                foreach (var field in old.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
                {
                    if (!isPlayed || !field.IsDefined(typeof(MovesOnAttribute)))
                        Compare(field.GetValue(old)!, field.GetValue(now)!, path == "" ? field.Name : $"{path}.{field.Name}");
                }
            else if (!old.Equals(now))
                differences.Add($"{path}: {old} became {now}");
        }

        void CompareRows(IList rows, IList others, string path)
        {
            if (others.Count < rows.Count || others.Count > rows.Count && !isPlayed)
                differences.Add($"{path}: {rows.Count} became {others.Count}");
            for (int i = 0; i < Math.Min(rows.Count, others.Count); i++)
                Compare(rows[i]!, SameRow(rows[i]!, others) ?? others[i]!, $"{path}[{i}]");
        }
    }

    /// <summary>Where rows are told apart by a key, they may have changed places.</summary>
    private static object? SameRow(object row, IList others)
    {
        var key = Array.Find(row.GetType().GetFields(), field => field.IsDefined(typeof(RowKeyAttribute)));
        return key == null ? null : others.Cast<object>().FirstOrDefault(other => key.GetValue(other)!.Equals(key.GetValue(row)));
    }
}
