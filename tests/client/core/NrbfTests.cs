/*
 * Checks Nrbf, which reads and writes object graphs in the .NET binary serialization format. Some
 * tests compare with streams put together by hand from Header and Text, others write an object and
 * read it back. The rest feed it damaged or mismatched streams, for which the one permitted
 * failure is a SerializationException. Note is a small sample type whose fields cover the cases.
 */
using System.Runtime.Serialization;
using System.Text;

namespace Zuvan.Tests;

public sealed class NrbfTests
{
    /// <summary>
    /// The bytes FFFFFF7F return in the class records of the tests below, so they have to be
    /// changed together.
    /// </summary>
    const string Header = "00 01000000 FFFFFFFF 01000000 00000000  0C FFFFFF7F 05 5A7576616E";

    [Fact]
    public void ARecordIsWrittenAsTheStandardLaysItOut()
    {
        // The strings a and b are equal on purpose: the text is written once and the second member
        // refers back to it. The field secret is set but must not appear among the four members.
        byte[] written = Write(new Note { n = 7, a = "x", b = "x", list = [1, 2], secret = 9 });

        Hex.AssertEqual(
            Header + $"05 01000000 {Text(typeof(Note).FullName!)} 04000000 {Text("n")} {Text("a")} {Text("b")} {Text("list")}"
            + "00 01 01 02  08  FFFFFF7F"
            + "07000000  06 02000000 0178  09 02000000  09 03000000"
            + "0F 03000000 02000000 08 01000000 02000000  0B",
            written);
    }

    [Fact]
    public void MembersGoByNameAndAMissingOneKeepsItsDefault()
    {
        Note note = Nrbf.Read<Note>(Hex.Bytes(
            Header + $"05 01000000 {Text(typeof(Note).FullName!)} 04000000 {Text("gone")} {Text("a")} {Text("list")} {Text("n")}"
            + "00 01 02 00  01 08  FFFFFF7F  01 0A 0A 05000000  0B"));

        Assert.Equal((5, null, "default"), (note.n, note.a, note.b));
        Assert.Empty(note.list);
    }

    [Fact]
    public void DefinitionsComeBackInOrderWithoutTheirPictures()
    {
        var data = new ZuvanPrefabData();
        data.items[9] = new() { name = "Ælfric's", tooltip = "", iconloaded = true, itemEffectNames = ["a", "a"] };
        data.currencies[1] = new() { max = 1L << 40 };
        data.items[2] = new();
        data.abilities[1] = new() { targetType = TargetType.Location, powerup = new([30, 10]), castTime = 1.5f };
        data.quests[4] = new() { rewardsGrades = { [0] = new() { rewardsReputation = { ["Wolves"] = -5, ["Folk"] = 3 } } } };

        var read = Nrbf.Read<ZuvanPrefabData>(Write(data));

        // Keys keep the order in which they were added and are not sorted.
        Assert.Equal([9, 2], read.items.Keys);
        Assert.Equal(("", null), (read.items[9].tooltip, read.items[2].tooltip));
        Assert.False(read.items[9].iconloaded);
        // The flag is not stored, so it is cleared here before the two graphs are compared.
        data.items[9].iconloaded = false;
        Assert.Equivalent(data, read, strict: true);
        // Two empty lists must not become one shared object, or adding to one would change the
        // other.
        Assert.NotSame(read.items[2].itemReqNames, read.items[2].itemReqTypes);
    }

    [Fact]
    public void DamageAnywhereIsReportedAsSuch()
    {
        byte[] whole = Write(new ZuvanPrefabData { skills = { [1] = new() { abilities = [4] } } });
        for (int i = 0; i < whole.Length; i++)
        {
            // Every proper prefix has to fail, including the empty one at i = 0.
            Assert.Throws<SerializationException>(() => Nrbf.Read<ZuvanPrefabData>(whole[..i]));

            byte[] changed = [.. whole];
            changed[i] ^= 0x47;
            // XOR with a nonzero value changes the byte for certain. The result may still be a
            // valid stream, so success is allowed, but no other kind of exception.
            Assert.True(Record.Exception(() => Nrbf.Read<ZuvanPrefabData>(changed)) is null or SerializationException);
        }
    }

    [Fact]
    public void AFaultOfTheReadersOwnIsNoDamage() => Assert.Throws<InvalidOperationException>(
        () => Nrbf.Read<Note>(Write(new Note()), accepts: (_, _, _) => throw new InvalidOperationException()));

    [Fact]
    public void TheStreamDoesNotChooseWhatIsCreated()
    {
        byte[] notes = Write(new OrderedDictionary<string, Note> { ["a"] = new() });
        // A few bytes announce more than two billion nulls, which must be refused and not expanded
        // into a list.
        byte[] billionsOfNulls = Hex.Bytes(Header + "10 01000000 0000007F  0E 0000007F  0B");

        Assert.Throws<SerializationException>(() => Nrbf.Read<OrderedDictionary<string, ZuvanIconData>>(notes));
        Assert.Throws<SerializationException>(() => Nrbf.Read<ZuvanPrefabData>(Write(new Note())));
        Assert.Throws<SerializationException>(() => Nrbf.Read<List<Note>>(billionsOfNulls));
    }

    /// <summary>
    /// Writes the length as a single byte and counts characters, so it suits only ASCII texts
    /// shorter than 128. For example, "list" gives 046C697374.
    /// </summary>
    static string Text(string text) => $"{text.Length:X2}{Convert.ToHexString(Encoding.UTF8.GetBytes(text))}";

    static byte[] Write<T>(T root)
        where T : class
    {
        var stream = new MemoryStream();
        Nrbf.Write(stream, root);
        return stream.ToArray();
    }

    /// <summary>
    /// The field order is the member order expected in the written bytes. The defaults make a
    /// member missing from a stream distinguishable from a null one.
    /// </summary>
    sealed class Note
    {
        public int n;
        public string? a = "default";
        public string? b = "default";
        public List<int> list = [];
        [NotStored] public int secret;
    }
}
