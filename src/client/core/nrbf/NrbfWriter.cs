using System.Formats.Nrbf;
using System.Text;

namespace Zuvan;

/// <summary>The format's numbers for the kinds of class member.</summary>
enum NrbfMemberType : byte
{
    Primitive = 0,
    String = 1,
    Object = 2,
}

/// <summary>Writes one type of collection as an array record, and tells which collections can share one.</summary>
interface INrbfArray : IEqualityComparer<object>
{
    void WriteArray(NrbfWriter writer, int id, object collection);
}

/// <summary>Writes the records of one stream, and hands out the identifiers by which they refer to each other.</summary>
sealed class NrbfWriter : BinaryWriter
{
    const int RootId = 1;
    const int LibraryId = int.MaxValue;
    const int NoHeaders = -1;
    const string LibraryName = "Zuvan";

    readonly Dictionary<string, int> textIds = [];
    readonly Dictionary<Type, int> classIds = [];
    readonly Dictionary<INrbfArray, Dictionary<object, int>> arrayIds = [];
    readonly Queue<(int Id, INrbfArray Form, object Collection)> pendingArrays = new();
    int nextId = RootId;

    public NrbfWriter(Stream stream)
        : base(stream, Encoding.UTF8, leaveOpen: true)
    {
        Begin(SerializationRecordType.SerializedStreamHeader, RootId);
        Write(NoHeaders);
        Write(1); // Format version 1.0.
        Write(0);
        Begin(SerializationRecordType.BinaryLibrary, LibraryId);
        Write(LibraryName);
    }

    public void Begin(SerializationRecordType type, int id)
    {
        Write((byte)type);
        Write(id);
    }

    public void WriteNone() => Write((byte)SerializationRecordType.ObjectNull);

    /// <summary>A text is written once, and referred to from then on.</summary>
    public void WriteText(string text)
    {
        if (textIds.TryAdd(text, nextId))
        {
            Begin(SerializationRecordType.BinaryObjectString, nextId++);
            Write(text);
        }
        else
        {
            Begin(SerializationRecordType.MemberReference, textIds[text]);
        }
    }

    /// <summary>The first record of a class describes its members. Their values follow.</summary>
    public void BeginClass(Type type, IReadOnlyList<(string Name, NrbfCodec Codec)> members)
    {
        int id = nextId++;
        if (classIds.TryGetValue(type, out int describedBy))
        {
            Begin(SerializationRecordType.ClassWithId, id);
            Write(describedBy);
            return;
        }

        classIds[type] = id;
        Begin(SerializationRecordType.ClassWithMembersAndTypes, id);
        Write(type.FullName!);
        Write(members.Count);
        foreach (var member in members)
            Write(member.Name);
        foreach (var member in members)
            Write((byte)member.Codec.MemberType);
        foreach (var member in members.Where(member => member.Codec.MemberType == NrbfMemberType.Primitive))
            Write(member.Codec.PrimitiveCode);
        Write(LibraryId);
    }

    /// <summary>
    /// The format has no array inside another record, so this writes a reference, and the array later. Equal lists share one
    /// array: definitions repeat theirs a great deal, and reading costs by the record.
    /// </summary>
    public void ReferToArray(INrbfArray form, object collection)
    {
        if (!arrayIds.TryGetValue(form, out Dictionary<object, int>? known))
            arrayIds[form] = known = new(form);
        if (!known.TryGetValue(collection, out int id))
        {
            known[collection] = id = nextId++;
            pendingArrays.Enqueue((id, form, collection));
        }

        if (id != RootId)
            Begin(SerializationRecordType.MemberReference, id);
    }

    public void Finish()
    {
        while (pendingArrays.TryDequeue(out var array))
            array.Form.WriteArray(this, array.Id, array.Collection);
        Write((byte)SerializationRecordType.MessageEnd);
    }
}
