/*
 * Writes a string through the writer's table of texts, where a repeated one becomes a reference,
 * and reads null back as null.
 */
namespace Zuvan;

sealed class TextCodec : NrbfCodec<string?>
{
    public override NrbfMemberType MemberType => NrbfMemberType.String;

    public override void Write(NrbfWriter writer, string? value) => writer.WriteText(value!);

    public override string? Read(object? value, NrbfReader reader) =>
        value is null or string ? (string?)value : throw NrbfReader.Unexpected(value, typeof(string));

    public override string?[] ReadArray(object? value, NrbfReader reader) => reader.Elements<string>(value);
}
