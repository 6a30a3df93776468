using System.Collections;
using System.Reflection;

namespace Festival.Tests.Framework;

/// <summary>A save with something in every field, made from the record classes: what a feature adds to them is in it by itself.</summary>
internal sealed class FullRecord
{
    private int _next;

    public static GameRecord Make() => (GameRecord)new FullRecord().MakeValue(typeof(GameRecord), null);

    private object MakeValue(Type type, FieldInfo? field)
    {
        _next++;
        if (type == typeof(string))
            return field!.Name.EndsWith("DateTime") ? SavedMoment.Write(AppTimeUtil.GetNowSecond()) : $"text {_next}";
        if (type == typeof(bool))
            return true;
        if (type.IsEnum)
            return Enum.GetValues(type).Cast<object>().Last();
        if (type.IsPrimitive)
            return Convert.ChangeType(KeyFor(field!) ?? (IsMoment(field!) ? AppTimeUtil.GetNowSecond() : _next), type);
        object made = Activator.CreateInstance(type)!;
        if (made is IList list)
        {
            list.Clear();
            list.Add(MakeValue(type.GenericTypeArguments[0], field));
        }
        else
            foreach (var part in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
                if (!part.IsDefined(typeof(OnlyReadAttribute)))
                    part.SetValue(made, MakeValue(part.FieldType, part));
        return made;
    }

    /// <summary>Ids lead to the first row that they may name. Where no attribute says which, it stands here.</summary>
    private static object? KeyFor(FieldInfo field)
    {
        string name = $"{field.ReflectedType!.Name}.{field.Name}";
        // Odd jobs are parts of a map's row.
        if (name == "QuestRecord.QuestId")
            return TableManager.Tables.TbGameLevelQuest.DataList[0].QuestInfoList[0].QuestId;
        var target = name switch
        {
            "ChapterQuestRecord.QuestId" => typeof(ChapterTaskData),
            "MapChapterRecord.ChapterId" => typeof(ChapterData),
            _ => field.GetCustomAttributes().Select(attribute => attribute.GetType()).FirstOrDefault(type => type.IsGenericType)?.GenericTypeArguments[0],
        };
        return TableManager.Tables.All.Where(table => table.RowType == target).Select(table => table.KeyOf(table.Rows[0])).SingleOrDefault();
    }

    /// <summary>Just now, so that nothing has run out.</summary>
    private static bool IsMoment(FieldInfo field) => field.FieldType != typeof(int) && (field.Name.Contains("Time") || field.Name.Contains("time"));
}
