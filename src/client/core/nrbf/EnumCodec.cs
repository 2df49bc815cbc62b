/*
 * Stores an enum by handing its bits to the int codec, whose member type and primitive code it
 * shares, so enum arrays have the same layout as int arrays.
 */
using System.Runtime.CompilerServices;

namespace Zuvan;

/// <summary>An enum is stored as its 32-bit number.</summary>
sealed class EnumCodec<T> : NrbfCodec<T>
    where T : struct, Enum
{
    readonly NrbfCodec<int> numbers = NrbfCodec<int>.Instance;

    public override NrbfMemberType MemberType => numbers.MemberType;

    public override byte PrimitiveCode => numbers.PrimitiveCode;

    /// <summary>
    /// BitCast demands equal sizes, so an enum based on byte or long throws here instead of being
    /// cut or widened.
    /// </summary>
    public override void Write(NrbfWriter writer, T value) => numbers.Write(writer, Unsafe.BitCast<T, int>(value));

    public override T Read(object? value, NrbfReader reader) => Unsafe.BitCast<int, T>(numbers.Read(value, reader));

    public override T[] ReadArray(object? value, NrbfReader reader) =>
        Array.ConvertAll(numbers.ReadArray(value, reader), Unsafe.BitCast<int, T>);
}
