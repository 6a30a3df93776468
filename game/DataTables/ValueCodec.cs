/*
 * Turns values into bytes and back, with one codec for each type, found through For. Four simple
 * types are registered from the start; Make builds the others on demand from the type itself, and
 * they are then kept for the whole process. Codecs for lists and abstract classes pass the work on
 * to the codecs of what they contain. Read and Write of a codec must mirror each other, as the
 * bytes hold no field names or types.
 */
using System.Collections.Concurrent;

namespace Festival.Game.DataTables;

/// <summary>Reads, writes and describes the values of one type. The tables' classes are the whole schema: nothing else names their fields.</summary>
internal abstract class ValueCodec
{
    private static readonly ConcurrentDictionary<Type, ValueCodec> Known = new()
    {
        [typeof(int)] = new IntCodec(),
        [typeof(float)] = new FloatCodec(),
        [typeof(bool)] = new BoolCodec(),
        [typeof(string)] = new StringCodec(),
    };

    /// <summary>
    /// Make runs to its end before its result is stored, so a codec's constructor must not ask for
    /// its own type. Two threads may both build one, but GetOrAdd gives both the one stored first.
    /// </summary>
    public static ValueCodec For(Type type) => Known.TryGetValue(type, out var codec) ? codec : Known.GetOrAdd(type, Make(type));

    public abstract object Read(TableDataReader data);
    public abstract void Write(TableDataWriter data, object value);
    public virtual string Describe(object value) => value.ToString()!;

    /// <summary>Whether values may hold references to other tables' records, and so have to be visited once all are loaded.</summary>
    public virtual bool HasReferences => false;
    public virtual void ResolveReferences(object value, Tables tables) { }

    private static ValueCodec Make(Type type)
    {
        if (type.IsEnum)
            return new EnumCodec(type);
        // An abstract class needs an id in the data to tell which class follows; for a concrete
        // one the type is already known.
        if (typeof(TableBean).IsAssignableFrom(type))
            return type.IsAbstract ? new VariantCodec(type) : new BeanCodec(type);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return (ValueCodec)Activator.CreateInstance(typeof(ListCodec<>).MakeGenericType(type.GenericTypeArguments))!;
        // Reached by a type that fits no case above, such as long or int?.
        throw new NotSupportedException($"Tables cannot hold values of the type {type}.");
    }

    private sealed class IntCodec : ValueCodec
    {
        public override object Read(TableDataReader data) => data.ReadInt();
        public override void Write(TableDataWriter data, object value) => data.WriteInt((int)value);
    }

    private sealed class FloatCodec : ValueCodec
    {
        public override object Read(TableDataReader data) => data.ReadFloat();
        public override void Write(TableDataWriter data, object value) => data.WriteFloat((float)value);
    }

    private sealed class BoolCodec : ValueCodec
    {
        public override object Read(TableDataReader data) => data.ReadBool();
        public override void Write(TableDataWriter data, object value) => data.WriteBool((bool)value);
    }

    private sealed class StringCodec : ValueCodec
    {
        public override object Read(TableDataReader data) => data.ReadString();
        public override void Write(TableDataWriter data, object value) => data.WriteString((string)value);
    }

    private sealed class EnumCodec(Type type) : ValueCodec
    {
        public override object Read(TableDataReader data) => Enum.ToObject(type, data.ReadInt());
        /// <summary>
        /// Unboxing to int works only for enums whose underlying type is int; another one throws an
        /// InvalidCastException.
        /// </summary>
        public override void Write(TableDataWriter data, object value) => data.WriteInt((int)value);
    }
}
