/*
 * Checks the tagged value format in both directions against hex text: a tag byte, then a
 * big-endian body in which strings, byte arrays and containers start with a four-byte count. Read
 * and Write at the end join Hex, the message classes and EncodedObjectIO, so a test needs only a
 * value and its bytes. Further tests cover tags that are read but not written, refused input,
 * nesting, diagnostic text, untagged scalars, length checks on streams, and OID.
 */
namespace Zuvan.Tests;

public sealed class ValueCodecTests
{
    /// <summary>
    /// Rows run both ways, so the text must be exactly what Write gives. The count of "é" is 2
    /// because it counts UTF-8 bytes, not characters. A Color goes out as alpha, blue, green, red:
    /// 0.4 * 255 = 102 = 66, then 00, 33, FF. Props keeps insertion order, z before a, while the
    /// sorted dictionary writes a first.
    /// </summary>
    public static TheoryData<object?, string> Values => new()
    {
        { null, "00" },
        { "é", "01 00000002 C3A9" },
        { 7L, "02 0000000000000007" },
        { -2, "03 FFFFFFFE" },
        { false, "04" },
        { true, "05" },
        { 1.5f, "06 3FC00000" },
        { -2.0, "07 C000000000000000" },
        { new Vector3(1, 2, -1), "09 3F800000 40000000 BF800000" },
        { new Quaternion(0, 2, 0, 1), "0A 00000000 40000000 00000000 3F800000" },
        { new Color(1, 0.2f, 0, 0.4f), "0B 66 00 33 FF" },
        { (byte)9, "0C 09" },
        { (short)-3, "0D FFFD" },
        { OID.fromLong(255), "0E 00000000000000FF" },
        { new LinkedList<object?>([true, null]), "14 00000002 05 00" },
        { new List<object?> { "a", 1 }, "15 00000002 01 00000001 61 03 00000001" },
        { new HashSet<object?> { 4 }, "16 00000001 03 00000004" },
        { new Props { ["z"] = true, ["a"] = false }, "17 00000002 00000001 7A 05 00000001 61 04" },
        { new byte[] { 0xAA, 0xBB }, "18 00000002 AABB" },
        { new SortedDictionary<string, object?> { ["z"] = true, ["a"] = false }, "19 00000002 00000001 61 04 00000001 7A 05" },
    };

    [Theory]
    [MemberData(nameof(Values), DisableDiscoveryEnumeration = true)]
    public void EachTagHasItsBytesAndKeepsItsExactType(object? value, string bytes)
    {
        Hex.AssertEqual(bytes, Write(value));
        Assert.Equal(value, Read(bytes));
        // Assert.Equal compares collections by their items, so without this a List could pass for
        // a LinkedList.
        Assert.Equal(value?.GetType(), Read(bytes)?.GetType());
    }

    [Fact]
    public void SomeTagsAreOnlyRead()
    {
        Assert.Equal(new IntVector3(1, -1, 0), Read("08 00000001 FFFFFFFF 00000000"));
        Assert.Null(Read("0E 0000000000000000"));
        // 2C reads as a null without a body, so the 05 after it is the second item.
        Assert.Equal(new List<object?> { null, true }, Read("15 00000002 2C 05"));
        foreach (object value in new object[] { new IntVector3(), 1u, new List<int>() })
            Assert.Contains("no support for object of class", Assert.Throws<NotSupportedException>(() => Write(value)).Message);
    }

    [Theory]
    [InlineData("16 00000002 05 05")]
    [InlineData("16 00000001 00")]
    public void ASetRefusesRepeatedAndAbsentMembers(string bytes) => Assert.Throws<FormatException>(() => Read(bytes));

    [Theory]
    [InlineData("15 00000001")]
    [InlineData("17 00000001 00000000")]
    public void ContainersNest64DeepAndNoDeeper(string level)
    {
        // The closing 00 is a null in the innermost container and is not a level itself: 64
        // containers around it pass, 65 fail.
        string Nested(int depth) => string.Concat(Enumerable.Repeat(level, depth)) + "00";
        Assert.NotNull(Read(Nested(64)));
        Assert.Throws<FormatException>(() => Read(Nested(65)));
    }

    /// <summary>
    /// Bytes and shorts give an empty text, and a comma is written only once the list has some
    /// text. So the byte leaves nothing, 1 stands bare, the short adds "," and null adds ",null".
    /// </summary>
    [Fact]
    public void DiagnosticTextPutsNoCommaAfterLeadingEmptyTexts() => Assert.Equal(
        "map[a=list[1,,null],b=set[x]]",
        new Props { ["a"] = new List<object?> { (byte)1, 1, (short)2, null }, ["b"] = new HashSet<object?> { "x" } }.ToString());

    [Fact]
    public void ScalarsKeepTheirQuirks()
    {
        var writer = new ZuvanOutgoingMessage();
        // Channels are not clamped: red 1.5 * 255 = 382 = 0x17E keeps only its low byte 7E, and
        // green 127.5 is cut to 7F.
        writer.Write(new Color(1.5f, 0.5f, 0));
        writer.Write(true);
        Hex.AssertEqual("FF 00 7F 7E 00000001", writer.GetBytes());

        // A bool of 2 reads as false. The string length runs far past the end, and the in-memory
        // reader then gives the two bytes that are left.
        var reader = new ZuvanIncomingMessage(Hex.Bytes("00000002 7FFFFFFF 6162"));
        Assert.False(reader.ReadBool());
        Assert.Equal("ab", reader.ReadString());
        Assert.Throws<EndOfStreamException>(() => reader.ReadByte());
        Assert.Throws<ArgumentOutOfRangeException>(() => new ZuvanIncomingMessage(Hex.Bytes("FFFFFFFF")).ReadBytes());
    }

    /// <summary>
    /// 04000000 (64 MiB) is the largest length accepted. It passes the check and fails only when
    /// the stream ends after two bytes.
    /// </summary>
    [Theory]
    [InlineData("FFFFFFFF", typeof(InvalidDataException))]
    [InlineData("04000001", typeof(InvalidDataException))]
    [InlineData("04000000 6162", typeof(EndOfStreamException))]
    public void ALengthOnAStreamIsCheckedAndSizesNothing(string bytes, Type error)
    {
        var reader = new ZuvanIncomingMessage(new MemoryStream(Hex.Bytes(bytes)));
        long before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws(error, reader.ReadBytes);
        // Less than 1 MiB may be allocated even where 64 MiB were announced, so the buffer has to
        // grow with the data that arrives.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
    }

    [Fact]
    public void ALongArrayComesWholeFromAStream()
    {
        byte[] payload = [.. Enumerable.Range(0, 100_001).Select(i => (byte)(i * 7))];
        // 000186A1 is 100,001. The 2A behind the payload shows that the read stops exactly at its
        // end.
        var reader = new ZuvanIncomingMessage(new MemoryStream([.. Hex.Bytes("000186A1"), .. payload, 0x2A]));
        Assert.Equal(payload, reader.ReadBytes());
        Assert.Equal(0x2A, reader.ReadByte());
    }

    [Fact]
    public void IdentifiersCompareByValueAndPrintInHexadecimal()
    {
        // fromString takes hexadecimal and parseLong decimal, so "ff" and "255" are the same
        // identifier.
        Assert.True(OID.fromString("ff") == OID.parseLong("255"));
        Assert.Equal("00000000000000ff", OID.fromLong(255)!.ToString());
        Assert.Equal(-1, OID.fromString("ffffffffffffffff")!.ToLong());
        Assert.Null(OID.fromString("0"));
    }

    static object? Read(string bytes) => new EncodedObjectIO(new ZuvanIncomingMessage(Hex.Bytes(bytes))).ReadEncodedObject();

    static byte[] Write(object? value)
    {
        var writer = new ZuvanOutgoingMessage();
        new EncodedObjectIO(writer).WriteEncodedObject(value);
        return writer.GetBytes();
    }
}
