using System.Collections;
using System.Reflection;

namespace Festival.Game.Framework;

/// <summary>
/// Looks through a record that was read from a file before its owners see it. What they could not live with is dropped, or set back
/// to its first value, and the rest stays: rows that no table knows, doubled rows, numbers below 0, unknown states.
/// What a field holds is said where it is declared: <see cref="RowKeyAttribute"/>, <see cref="OrNoneAttribute"/>, <see cref="KeyOfAttribute{TRow}"/>.
/// </summary>
public sealed class RecordCheck(Tables tables)
{
    private const int None = -1;

    private readonly Dictionary<Type, Part[]> _parts = [];
    private readonly List<string> _findings = [];

    /// <summary>A field, and what it says of itself.</summary>
    /// <param name="Targets">Whose rows its keys lead to.</param>
    private sealed record Part(FieldInfo Field, bool IsRowKey, bool MayBeNone, Type[] Targets)
    {
        public bool IsKey => Targets.Length > 0;
    }

    /// <returns>What was odd, a line each.</returns>
    public IReadOnlyList<string> Mend(GameRecord record)
    {
        _findings.Clear();
        MendFields(record, "");
        return _findings;
    }

    /// <returns>Whether nothing is lost that a row of a list cannot do without.</returns>
    private bool MendFields(object owner, string path)
    {
        bool isWhole = true;
        object fresh = Activator.CreateInstance(owner.GetType())!;
        foreach (var part in PartsOf(owner.GetType()))
        {
            var field = part.Field;
            object value = field.GetValue(owner)!;
            object? mended = Mend(value, part, path + field.Name);
            isWhole &= mended != null;
            mended ??= field.GetValue(fresh)!;
            if (!mended.Equals(value))
                _findings.Add($"{path}{field.Name} was {value}.");
            field.SetValue(owner, mended);
        }
        return isWhole;
    }

    /// <returns>Null when nothing can take its place.</returns>
    private object? Mend(object value, Part part, string path)
    {
        switch (value)
        {
            case string or bool:
                return value;
            case Enum state:
                return MendState(state, part.IsRowKey);
            case int or long or float or double:
                return MendNumber(value, part);
            case IList list:
                MendList(list, part, path);
                return list;
            default:
                MendFields(value, path + ".");
                return value;
        }
    }

    private void MendList(IList list, Part part, string path)
    {
        var type = part.Field.FieldType.GenericTypeArguments[0];
        bool holdsRecords = !type.IsPrimitive && !type.IsEnum && type != typeof(string);
        var key = holdsRecords ? Array.Find(PartsOf(type), static field => field.IsRowKey)?.Field : null;
        bool isSet = key != null || part is { IsKey: true, MayBeNone: false };
        var known = new HashSet<object>();
        for (int i = 0; i < list.Count; i++)
        {
            string place = $"{path}[{i}]";
            object? mended = list[i] switch
            {
                null => null,
                var row when holdsRecords => MendFields(row, place + ".") ? row : null,
                var value => Mend(value, part, place),
            };
            if (mended != null && (!isSet || known.Add(key?.GetValue(mended) ?? mended)))
            {
                list[i] = mended;
                continue;
            }
            _findings.Add($"{place} is {(mended == null ? "unknown" : "there twice")}.");
            list.RemoveAt(i--);
        }
    }

    private object? MendNumber(object value, Part part)
    {
        double number = Convert.ToDouble(value);
        if (part.MayBeNone && number == None)
            return value;
        if (part.IsKey)
            return number == 0 && !part.IsRowKey || part.Targets.Any(row => tables.Find(row, Convert.ToInt32(value)) != null) ? value : part.MayBeNone ? None : null;
        if (number >= 0)
            return value;
        return part.IsRowKey ? null : Convert.ChangeType(part.MayBeNone ? None : 0, value.GetType());
    }

    /// <summary>A feature's version only says that its part of the save is there. Any other state starts anew.</summary>
    private static object? MendState(Enum state, bool isRowKey)
    {
        var type = state.GetType();
        if (Enum.IsDefined(type, state))
            return state;
        if (isRowKey)
            return null;
        var known = Enum.GetValues(type).Cast<object>();
        return type.Name.EndsWith("Version", StringComparison.Ordinal) ? known.Max() : known.FirstOrDefault(member => Convert.ToInt32(member) == 0);
    }

    private Part[] PartsOf(Type type)
    {
        if (!_parts.TryGetValue(type, out var parts))
            _parts[type] = parts = [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public).Select(Describe)];
        return parts;
    }

    private static Part Describe(FieldInfo field)
    {
        var meanings = field.GetCustomAttributes().Select(static attribute => attribute.GetType()).ToList();
        return new(field, meanings.Contains(typeof(RowKeyAttribute)), meanings.Contains(typeof(OrNoneAttribute)),
            [.. meanings.Where(static type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(KeyOfAttribute<>)).Select(static type => type.GenericTypeArguments[0])]);
    }
}
