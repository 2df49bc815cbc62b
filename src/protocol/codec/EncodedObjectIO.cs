/*
 * Decodes tagged values from a message into plain objects, and turns such values into diagnostic
 * text. The constructor fixes an instance's direction, and reading through one built for writing
 * throws. ReadValue takes the type byte and hands containers to ReadItems, ReadSet or ReadMap,
 * which call it again for each member with the depth they were given. These reads all advance one
 * message, so their order must match the order of the bytes.
 */
using SortedProps = System.Collections.Generic.SortedDictionary<string, object?>;

namespace Zuvan;

/// <summary>
/// The tagged form of a value: one byte for its type, then its bytes. Containers are <c>List</c>, <c>LinkedList</c> and
/// <c>HashSet</c> of <c>object?</c>, <see cref="Props"/>, and <c>SortedDictionary&lt;string, object?&gt;</c>.
/// </summary>
public sealed partial class EncodedObjectIO
{
    readonly ZuvanIncomingMessage? inMessage;
    readonly ZuvanOutgoingMessage? outMessage;

    public EncodedObjectIO(ZuvanIncomingMessage inMessage) => this.inMessage = inMessage;

    public EncodedObjectIO(ZuvanOutgoingMessage outMessage) => this.outMessage = outMessage;

    /// <summary>
    /// The numbers are the bytes on the wire, so changing one changes the format.
    /// </summary>
    public enum ValueType : byte
    {
        Null = 0,
        String = 1,
        Long = 2,
        Integer = 3,
        BooleanFalse = 4,
        BooleanTrue = 5,
        Float = 6,
        Double = 7,
        Point = 8,
        FloatVector = 9,
        Quaternion = 10,
        Color = 11,
        Byte = 12,
        Short = 13,
        OID = 14,
        LinkedList = 20,
        List = 21,
        HashSet = 22,
        HashMap = 23,
        ByteArray = 24,
        TreeMap = 25,

        /// <summary>Never sent: a boolean travels as <see cref="BooleanFalse"/> or <see cref="BooleanTrue"/>.</summary>
        Boolean = 44,
    }

    ZuvanIncomingMessage In => inMessage ?? throw new InvalidOperationException("This codec only writes.");

    public object? ReadEncodedObject() => ReadValue(0);

    /// <summary>
    /// The outermost map has no type byte: its count comes first. It does not add to the depth
    /// either.
    /// </summary>
    public Props ReadPropertyMap() => ReadMap(new Props(), 0);

    /// <summary>
    /// Ordinal order does not depend on the machine's culture: "B" sorts before "a".
    /// </summary>
    public SortedProps ReadSortedPropertyMap() => ReadMap(new SortedProps(StringComparer.Ordinal), 0);

    /// <summary>A value as text, for diagnostics.</summary>
    public static string FormatEncodedObject(object? value) => value switch
    {
        null => "null",
        byte or short or byte[] or SortedProps => "",
        List<object?> or LinkedList<object?> => Join("list", ((IEnumerable<object?>)value).Select(FormatEncodedObject)),
        HashSet<object?> set => Join("set", set.Select(FormatEncodedObject)),
        Props map => Join("map", map.Select(entry => $"{entry.Key}={FormatEncodedObject(entry.Value)}")),
        _ => value.ToString() ?? "",
    };

    /// <summary>
    /// Only leading empty texts are dropped: "", "a", "", "b" under "list" gives "list[a,,b]".
    /// </summary>
    static string Join(string kind, IEnumerable<string> texts) =>
        $"{kind}[{string.Join(',', texts.SkipWhile(text => text.Length == 0))}]";

    /// <summary>
    /// Deeper runs before a container's count is read. From depth 0, 64 nested containers are
    /// accepted and the 65th is a FormatException, which bounds the recursion. Null has no arm of
    /// its own and takes the default.
    /// </summary>
    object? ReadValue(int depth) => (ValueType)In.ReadByte() switch
    {
        ValueType.String => In.ReadString(),
        ValueType.Long => In.ReadInt64(),
        ValueType.Integer => In.ReadInt32(),
        ValueType.BooleanFalse => false,
        ValueType.BooleanTrue => true,
        ValueType.Float => In.ReadSingle(),
        ValueType.Double => In.ReadDouble(),
        ValueType.Point => In.ReadIntVector(),
        ValueType.FloatVector => In.ReadVector(),
        ValueType.Quaternion => In.ReadQuaternion(),
        ValueType.Color => In.ReadColor(),
        ValueType.Byte => In.ReadByte(),
        ValueType.Short => In.ReadInt16(),
        ValueType.OID => In.ReadOID(),
        ValueType.LinkedList => new LinkedList<object?>(ReadItems(WireLimits.Deeper(depth))),
        ValueType.List => ReadItems(WireLimits.Deeper(depth)),
        ValueType.HashSet => ReadSet(WireLimits.Deeper(depth)),
        ValueType.HashMap => ReadMap(new Props(), WireLimits.Deeper(depth)),
        ValueType.ByteArray => In.ReadBytes(),
        ValueType.TreeMap => ReadMap(new SortedProps(StringComparer.Ordinal), WireLimits.Deeper(depth)),
        _ => null,
    };

    List<object?> ReadItems(int depth) => In.ReadList(() => ReadValue(depth));

    HashSet<object?> ReadSet(int depth)
    {
        // Members compare by type as well as number, so an int 1 and a long 1 can share a set.
        HashSet<object?> set = [];
        for (int left = In.ReadInt32(); left > 0; left--)
        {
            if (ReadValue(depth) is not { } member || !set.Add(member))
                throw new FormatException("A set holds an absent or repeated member.");
        }

        return set;
    }

    TMap ReadMap<TMap>(TMap map, int depth)
        where TMap : IDictionary<string, object?>
    {
        // A count of zero or less leaves the map empty. The index is evaluated before the
        // right-hand side, so the key is read before its value, and a repeated key keeps the last
        // value.
        for (int left = In.ReadInt32(); left > 0; left--)
            map[In.ReadString()] = ReadValue(depth);
        return map;
    }
}
