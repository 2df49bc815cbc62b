using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace Zuvan;

/// <summary>
/// Stores a tree of plain records in the MS-NRBF format. Fields may be numbers, booleans, enums, texts, records, lists,
/// linked lists and maps. Members go by name: one that the stream lacks keeps its default, and an unknown one is ignored.
/// The declared type of each field decides what is created, never the stream.
/// </summary>
public static class Nrbf
{
    public static void Write<T>(Stream stream, T root)
        where T : class
    {
        using var writer = new NrbfWriter(stream);
        NrbfCodec<T>.Instance.Write(writer, root);
        writer.Finish();
    }

    /// <param name="accepts">Is shown each member of each record, and may refuse it: the way to deal with older layouts.</param>
    /// <exception cref="SerializationException">The bytes are damaged, or hold something else.</exception>
    public static T Read<T>(byte[] bytes, NrbfMemberFilter? accepts = null)
        where T : class
    {
        SerializationRecord root = NrbfReader.Decoded(() => NrbfDecoder.Decode(new MemoryStream(bytes, writable: false)));
        return NrbfCodec<T>.Instance.Read(root, new NrbfReader(bytes.Length) { Accepts = accepts });
    }

    /// <summary>For a <see cref="NrbfMemberFilter"/>, to tell a stored map from a stored list of records.</summary>
    public static bool IsMap(object? storedValue) =>
        storedValue is SZArrayRecord<SerializationRecord> { Length: 2 } pair
        && NrbfReader.Decoded(() => pair.GetArray()) is [ArrayRecord, ArrayRecord];
}

public delegate bool NrbfMemberFilter(Type record, string member, object? storedValue);

/// <summary>Keeps a field out of the stream.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;
