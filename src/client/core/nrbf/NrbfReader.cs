using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace Zuvan;

/// <summary>Checks decoded values against what is expected of them.</summary>
sealed class NrbfReader(int streamLength)
{
    public NrbfMemberFilter? Accepts { get; init; }

    public static SerializationException Unexpected(object? found, Type expected)
    {
        string name = found is SerializationRecord record ? record.TypeName.FullName : found?.GetType().Name ?? "nothing";
        return new($"Found {name} where {expected.Name} belongs.");
    }

    /// <summary>Runs a step of the decoder, which reports damage through several exception types. Others are no damage.</summary>
    public static T Decoded<T>(Func<T> step)
    {
        try
        {
            return step();
        }
        catch (Exception e) when (e is EndOfStreamException or NotSupportedException or InvalidOperationException
            or ArgumentException or FormatException or OverflowException || e.GetType() == typeof(IOException))
        {
            throw new SerializationException(e.Message, e);
        }
    }

    /// <summary>A few bytes can claim an array of any length. In our streams every element takes one byte at least.</summary>
    public T?[] Elements<T>(object? value) => value is SZArrayRecord<T> array && array.Length <= streamLength
        ? Decoded(() => array.GetArray())
        : throw Unexpected(value, typeof(T[]));
}
