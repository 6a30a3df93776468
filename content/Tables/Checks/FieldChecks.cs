using System.Collections;
using System.Reflection;
using Festival.Game.DataTables;

namespace Festival.Content;

/// <summary>Walks through all that the rows hold: texts must exist, keys must lead to rows, and rewards must be paid.</summary>
internal sealed class FieldChecks(TableSources sources, TextSources texts)
{
    private const string ReferenceSuffix = "_Ref";

    private readonly Dictionary<Type, HashSet<object>> _keys = sources.Tables.All.ToDictionary(table => table.RowType, table => table.Rows.Select(table.KeyOf).ToHashSet());

    public void Run()
    {
        foreach (var table in sources.Tables.All)
            foreach (var row in table.Rows)
                Check(row, mistake => sources.Report(row, mistake));
    }

    private void Check(TableBean bean, Action<string> report)
    {
        foreach (var field in bean.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            foreach (object value in ValuesOf(field, bean))
            {
                if (value is TableBean part)
                {
                    if (!field.Name.EndsWith(ReferenceSuffix, StringComparison.Ordinal))
                        Check(part, report);
                }
                else if (field.IsDefined(typeof(TextIdAttribute)) && value is string key && key != "" && !texts.Contains(key))
                    report($"{field.Name} names the text '{key}', which Texts/{texts.Language} does not have.");
                else if (TargetOf(field) is { } target && !IsNone(value) && !_keys[target].Contains(value))
                    report($"{field.Name} names {value}, but no {target.Name} has that key.");
            }
        }
        if (RewardChecks.FindMistake(bean) is { } mistake)
            report(mistake);
    }

    /// <summary>A list's values, or the one value of the field, if it has any.</summary>
    internal static IEnumerable ValuesOf(FieldInfo field, TableBean bean) => field.GetValue(bean) switch
    {
        null => Array.Empty<object>(),
        IList list => list,
        var value => new[] { value },
    };

    /// <summary>Which rows a key leads to: an attribute says so, or the reference field beside it.</summary>
    private static Type? TargetOf(FieldInfo field)
    {
        if (field.GetCustomAttributes().FirstOrDefault(attribute => attribute.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(KeyOfAttribute<>)) is { } keyOf)
            return keyOf.GetType().GenericTypeArguments[0];
        return field.DeclaringType!.GetField(field.Name + ReferenceSuffix)?.FieldType;
    }

    private static bool IsNone(object key) => key is 0 || key is Enum && Convert.ToInt32(key) == 0;
}
