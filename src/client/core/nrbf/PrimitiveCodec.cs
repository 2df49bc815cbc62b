/*
 * Hands writing to the delegate it was given, and on reading accepts only a boxed value of exactly
 * T, since the type test converts nothing.
 */
namespace Zuvan;

sealed class PrimitiveCodec<T>(byte code, Action<NrbfWriter, T> write) : NrbfCodec<T>
    where T : unmanaged
{
    public override NrbfMemberType MemberType => NrbfMemberType.Primitive;

    public override byte PrimitiveCode => code;

    public override void Write(NrbfWriter writer, T value) => write(writer, value);

    public override T Read(object? value, NrbfReader reader) =>
        value is T typed ? typed : throw NrbfReader.Unexpected(value, typeof(T));

    public override T[] ReadArray(object? value, NrbfReader reader) => reader.Elements<T>(value);
}
