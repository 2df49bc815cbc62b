/*
 * Chooses and keeps one codec per type, and gives the codecs their common array handling.
 * NrbfCodec<T>.Instance asks For to pick a codec from the declared type, and composite codecs
 * fetch those of their parts through Instance in turn. A codec supplies Write and Read for one
 * value; WriteArray builds on Write, and ReadArray on Read unless overridden.
 */
using System.Formats.Nrbf;

namespace Zuvan;

/// <summary>The stream form of one type.</summary>
abstract class NrbfCodec
{
    /// <summary>
    /// Decides the array layout in WriteArray. A codec that answers Primitive must supply
    /// PrimitiveCode too, because that byte goes into the array header.
    /// </summary>
    public virtual NrbfMemberType MemberType => NrbfMemberType.Object;

    /// <summary>The format's number for a primitive type.</summary>
    public virtual byte PrimitiveCode => 0;

    protected static NrbfCodec For(Type type)
    {
        Type? generic = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        // The first match wins. String is tested before the general class case, which would
        // otherwise treat it as a record. Generic types match only by exact definition, so a class
        // derived from List<int> counts as a plain record.
        return type switch
        {
            _ when type == typeof(bool) => new PrimitiveCodec<bool>(1, static (writer, value) => writer.Write(value)),
            _ when type == typeof(double) => new PrimitiveCodec<double>(6, static (writer, value) => writer.Write(value)),
            _ when type == typeof(int) => new PrimitiveCodec<int>(8, static (writer, value) => writer.Write(value)),
            _ when type == typeof(long) => new PrimitiveCodec<long>(9, static (writer, value) => writer.Write(value)),
            _ when type == typeof(float) => new PrimitiveCodec<float>(11, static (writer, value) => writer.Write(value)),
            _ when type == typeof(string) => new TextCodec(),
            { IsEnum: true } => Make(typeof(EnumCodec<>), type),
            _ when generic == typeof(List<>) || generic == typeof(LinkedList<>) =>
                Make(typeof(ListCodec<,>), [type, .. type.GenericTypeArguments]),
            _ when generic == typeof(OrderedDictionary<,>) || generic == typeof(Dictionary<,>) =>
                Make(typeof(MapCodec<,,>), [type, .. type.GenericTypeArguments]),
            { IsClass: true, IsArray: false, IsGenericType: false } => Make(typeof(RecordCodec<>), type),
            _ => throw new NotSupportedException($"{type} cannot be stored."),
        };
    }

    /// <summary>
    /// The arguments must follow the codec's own parameter order: List&lt;int&gt; gives
    /// ListCodec&lt;List&lt;int&gt;, int&gt;.
    /// </summary>
    static NrbfCodec Make(Type codec, params Type[] arguments) =>
        (NrbfCodec)Activator.CreateInstance(codec.MakeGenericType(arguments))!;
}

/// <inheritdoc/>
abstract class NrbfCodec<T> : NrbfCodec
{
    /// <summary>
    /// Made on first use, once for each T. A failure is kept as well, and thrown again on later
    /// uses.
    /// </summary>
    static readonly Lazy<NrbfCodec<T>> instance = new(() => (NrbfCodec<T>)For(typeof(T)));

    public static NrbfCodec<T> Instance => instance.Value;

    public abstract void Write(NrbfWriter writer, T value);

    public abstract T Read(object? value, NrbfReader reader);

    public void WriteArray(NrbfWriter writer, int id, ICollection<T> values)
    {
        writer.Begin(MemberType switch
        {
            NrbfMemberType.Primitive => SerializationRecordType.ArraySinglePrimitive,
            NrbfMemberType.String => SerializationRecordType.ArraySingleString,
            _ => SerializationRecordType.ArraySingleObject,
        }, id);
        writer.Write(values.Count);
        // Only primitive arrays carry a type code after the length: three ints give the length 3,
        // the code 8, then the values.
        if (MemberType == NrbfMemberType.Primitive)
            writer.Write(PrimitiveCode);
        foreach (T value in values)
            WriteOrNone(writer, value);
    }

    /// <summary>
    /// Suits elements stored as records. Codecs whose elements are stored otherwise need an
    /// override, as EnumCodec has.
    /// </summary>
    public virtual T[] ReadArray(object? value, NrbfReader reader) =>
        Array.ConvertAll(reader.Elements<SerializationRecord>(value), element => Read(element, reader));

    public void WriteOrNone(NrbfWriter writer, T value)
    {
        if (value is null)
            writer.WriteNone();
        else
            Write(writer, value);
    }
}
