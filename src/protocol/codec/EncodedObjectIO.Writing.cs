/*
 * Writes loosely typed values to the outgoing message, each as a one-byte type tag followed by its
 * payload. WriteEncodedObject handles null and simple values itself and hands the rest to
 * WriteContainer, whose lists and maps call back into WriteEncodedObject for their contents, so
 * values nest as deep as the data does. The two property map methods share WriteMap, which puts no
 * tag in front, so the reader must already expect a map there.
 */
namespace Zuvan;

public sealed partial class EncodedObjectIO
{
    ZuvanOutgoingMessage Out => outMessage ?? throw new InvalidOperationException("This codec only reads.");

    /// <exception cref="NotSupportedException">The value's exact type has no tag.</exception>
    public void WriteEncodedObject(object? value)
    {
        // Cases match the boxed type without converting numbers: a boxed 5 goes out as Integer if
        // it is an int and as Long if it is a long, while a uint matches nothing and ends in the
        // exception.
        switch (value)
        {
            case null:
                Tag(ValueType.Null);
                break;
            // The tag alone carries the value, so no payload follows.
            case bool flag:
                Tag(flag ? ValueType.BooleanTrue : ValueType.BooleanFalse);
                break;
            case string text:
                Tag(ValueType.String).Write(text);
                break;
            case long number:
                Tag(ValueType.Long).Write(number);
                break;
            case int number:
                Tag(ValueType.Integer).Write(number);
                break;
            case float number:
                Tag(ValueType.Float).Write(number);
                break;
            case double number:
                Tag(ValueType.Double).Write(number);
                break;
            case byte number:
                Tag(ValueType.Byte).Write(number);
                break;
            case short number:
                Tag(ValueType.Short).Write(number);
                break;
            case Vector3 vector:
                Tag(ValueType.FloatVector).Write(vector);
                break;
            case Quaternion rotation:
                Tag(ValueType.Quaternion).Write(rotation);
                break;
            case Color color:
                Tag(ValueType.Color).Write(color);
                break;
            case OID oid:
                Tag(ValueType.OID).Write(oid);
                break;
            case byte[] bytes:
                Tag(ValueType.ByteArray).Write(bytes);
                break;
            default:
                WriteContainer(value);
                break;
        }
    }

    public void WritePropertyMap(Props? map) => WriteMap(map);

    public void WriteSortedPropertyMap(SortedDictionary<string, object?>? map) => WriteMap(map);

    void WriteContainer(object value)
    {
        // Generic classes match only with these exact type arguments: a List<string> throws,
        // though a List<object?> full of strings is written.
        switch (value)
        {
            case LinkedList<object?> list:
                Tag(ValueType.LinkedList).WriteList(list, WriteEncodedObject);
                break;
            case List<object?> list:
                Tag(ValueType.List).WriteList(list, WriteEncodedObject);
                break;
            case HashSet<object?> set:
                Tag(ValueType.HashSet).WriteList(set, WriteEncodedObject);
                break;
            case Props map:
                Tag(ValueType.HashMap).WritePairs(map, WriteEncodedObject);
                break;
            case SortedDictionary<string, object?> map:
                Tag(ValueType.TreeMap).WritePairs(map, WriteEncodedObject);
                break;
            default:
                throw new NotSupportedException(
                    "EncodedObjectIO.WriteEncodedObject: no support for object of class " + value.GetType());
        }
    }

    void WriteMap(IReadOnlyDictionary<string, object?>? map)
    {
        // A null map becomes a bare 0, unlike a null value in WriteEncodedObject, which gets the
        // Null tag.
        if (map is null)
            Out.Write(0);
        else
            Out.WritePairs(map, WriteEncodedObject);
    }

    /// <summary>
    /// Returns the message so that the payload can be chained straight after its tag.
    /// </summary>
    ZuvanOutgoingMessage Tag(ValueType type)
    {
        Out.Write((byte)type);
        return Out;
    }
}
