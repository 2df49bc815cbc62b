/*
 * Codecs for primitives, enums and texts. Each reports the member type that goes into a class
 * description, writes through NrbfWriter, and on reading answers a value of the wrong type with a
 * SerializationException. The enum codec has no format of its own and passes its calls on to the
 * codec for int.
 */
using System.Runtime.CompilerServices;

namespace Zuvan;

sealed class PrimitiveCodec<T>(byte code, Action<NrbfWriter, T> write) : NrbfCodec<T>
    where T : unmanaged
{
    public override NrbfMemberType MemberType => NrbfMemberType.Primitive;

    public override byte PrimitiveCode => code;

    public override void Write(NrbfWriter writer, T value) => write(writer, value);

    public override T Read(object? value, NrbfReader reader) =>
        value is T typed ? typed : throw NrbfReader.Unexpected(value, typeof(T));

    /// <summary>
    /// The reader refuses an array that claims more elements than the stream has bytes.
    /// </summary>
    public override T[] ReadArray(object? value, NrbfReader reader) => reader.Elements<T>(value);
}

/// <summary>An enum is stored as its 32-bit number.</summary>
sealed class EnumCodec<T> : NrbfCodec<T>
    where T : struct, Enum
{
    readonly NrbfCodec<int> numbers = NrbfCodec<int>.Instance;

    public override NrbfMemberType MemberType => numbers.MemberType;

    public override byte PrimitiveCode => numbers.PrimitiveCode;

    /// <summary>
    /// BitCast throws when the sizes differ, so the enum's underlying type must have four bytes.
    /// </summary>
    public override void Write(NrbfWriter writer, T value) => numbers.Write(writer, Unsafe.BitCast<T, int>(value));

    /// <summary>
    /// The number is not checked against the enum's named values.
    /// </summary>
    public override T Read(object? value, NrbfReader reader) => Unsafe.BitCast<int, T>(numbers.Read(value, reader));

    public override T[] ReadArray(object? value, NrbfReader reader) =>
        Array.ConvertAll(numbers.ReadArray(value, reader), Unsafe.BitCast<int, T>);
}

sealed class TextCodec : NrbfCodec<string?>
{
    public override NrbfMemberType MemberType => NrbfMemberType.String;

    /// <summary>
    /// The text must not be null here, because the writer uses it as a dictionary key.
    /// </summary>
    public override void Write(NrbfWriter writer, string? value) => writer.WriteText(value!);

    public override string? Read(object? value, NrbfReader reader) =>
        value is null or string ? (string?)value : throw NrbfReader.Unexpected(value, typeof(string));

    public override string?[] ReadArray(object? value, NrbfReader reader) => reader.Elements<string>(value);
}
