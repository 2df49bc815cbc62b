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

    /// <summary>A few bytes can claim an array of any length. In our streams every element takes one byte at least.</summary>
    public T?[] Elements<T>(object? value) => value is SZArrayRecord<T> array && array.Length <= streamLength
        ? array.GetArray()
        : throw Unexpected(value, typeof(T[]));
}
