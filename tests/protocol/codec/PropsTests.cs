/*
 * Pins down how Props hands out typed values, fallbacks and indexed lists, and how PropertyMap
 * writes and reads its old text form. The first half works on Props in memory; the second goes
 * through the message writer and reader, with ReadOld building a one-entry message for each case.
 */
namespace Zuvan.Tests;

public sealed class PropsTests
{
    /// <summary>
    /// The key title is present with a null value, whereas gold, used below, is missing altogether.
    /// </summary>
    readonly Props props = new() { ["level"] = 12, ["xp"] = 5L, ["title"] = null };

    [Fact]
    public void ReadsAreStrictAboutTypesAndNameTheKey()
    {
        Assert.Equal("Property \"xp\" holds Int64, not Int32.", Assert.Throws<PropertyException>(() => props.Int("xp")).Message);
        Assert.Equal("gold", Assert.Throws<PropertyException>(() => props.Int("gold")).Key);
        // A fallback does not cover a value of the wrong type.
        Assert.Throws<PropertyException>(() => props.Int("xp", 0));
        Assert.False(props.TryGet("xp", out int _));
    }

    [Fact]
    public void AFallbackStandsInForAMissingKeyOrAnAbsentValue()
    {
        Assert.Equal((12, 3), (props.Int("level", 3), props.Int("gold", 3)));
        Assert.Equal((12, null), (props.Get<int?>("level", null), props.Get<int?>("gold", null)));
        // A null text reads as empty when no fallback is given.
        Assert.Equal(("", "none"), (props.String("title"), props.String("title", "none")));
        Assert.Null(props.OidOrNone("title"));
    }

    [Fact]
    public void AnIndexedListIsItsCountThenItsKeys()
    {
        Props list = new Props().SetList("num", "id", [7, 9]);
        Assert.Equal("map[num=2,id0=7,id1=9]", list.ToString());
        Assert.Equal([7, 9], list.List<int>("num", "id"));
    }

    [Fact]
    public void AWildCountStartsNoLoop()
    {
        Assert.Empty(new Props { ["num"] = -1 }.Rows("num", "*#"));
        // A negative count gives no rows, but a huge one is an error that names the count's key.
        var wild = new Props { ["num"] = int.MaxValue };
        Assert.Equal("num", Assert.Throws<PropertyException>(() => wild.Rows("num", "*#")).Key);
    }

    [Theory]
    [InlineData("mail_#*", "item_#*", "mail_0Num", "mail_0item_1Id")]
    [InlineData("mail_#*", "Item*#", "mail_0Num", "mail_0ItemId1")]
    [InlineData("*#", "*#_", "Num0", "Id1_0")]
    public void AnInnerListsKeysAreFieldsOfItsRow(string outer, string inner, string countKey, string key)
    {
        // In a pattern, # is the row's index and * the field's name. In the first case the inner
        // row 1 turns Id into item_1Id, which the outer row 0 turns into mail_0item_1Id.
        var message = new Props { ["num"] = 1, [countKey] = 2, [key] = 7 };
        List<MessageRow> rows = Assert.Single(message.Rows("num", outer)).Rows("Num", inner);
        // Row 0 has no key in the message and gives the fallback of -1; row 1 finds the 7.
        Assert.Equal([-1, 7], rows.Select(row => row.Int("Id", -1)));
        Assert.Equal(key, Assert.Throws<PropertyException>(() => rows[1].Long("Id")).Key);
    }

    [Fact]
    public void TheOldFormIsThreeTextsAnEntryAndSkipsOtherTypes()
    {
        var writer = new ZuvanOutgoingMessage();
        new PropertyMap(new Props { ["a"] = 12, ["b"] = (byte)1, ["c"] = null, ["f"] = 1.5f }).OldWriteMessage(writer);
        // The count is 2 although the map has four entries, because the byte and the null are left
        // out.
        Hex.AssertEqual(
            "00000002  00000001 61 00000001 49 00000002 3132  00000001 66 00000001 46 00000003 312E35", writer.GetBytes());
    }

    [Fact]
    public void EachTypeLetterReadsItsText()
    {
        (string Letter, string Text, object? Value)[] cases =
        [
            ("S", "", ""), ("B", " tRUE ", true), ("I", "-12", -12), ("L", "12", 12L), ("F", "1.5", 1.5f),
            ("O", "7", OID.fromLong(7)), ("O", "0", null),
            ("V", "Vector3(1.5, 2, -3)", new Vector3(1.5f, 2, -3)), ("Q", "Quaternion(1,2,3,4)", new Quaternion(1, 2, 3, 4)),
        ];
        // A B text may have blanks around it and any case, and an O text of 0 gives null instead
        // of an id.
        Assert.All(cases, entry => Assert.Equal(entry.Value, ReadOld(entry.Letter, entry.Text).GetObjectProperty("k")));
    }

    /// <summary>
    /// Covers an unknown letter, a number too large for an int, a word that is no truth value, a
    /// decimal comma, a vector lacking a part and one lacking its name.
    /// </summary>
    [Theory]
    [InlineData("X", "1")]
    [InlineData("I", "99999999999")]
    [InlineData("B", "yes")]
    [InlineData("F", "1,5")]
    [InlineData("V", "Vector3(1.5, 2)")]
    [InlineData("V", "(1.5, 2, -3)")]
    public void ABadTextIsAFormatError(string letter, string text) =>
        Assert.Throws<FormatException>(() => ReadOld(letter, text));

    /// <summary>
    /// Writes a count of 1, then key, letter and text in the order the parser expects, and parses
    /// the bytes into a fresh map.
    /// </summary>
    static PropertyMap ReadOld(string letter, string text)
    {
        var writer = new ZuvanOutgoingMessage();
        writer.Write(1);
        Array.ForEach(["k", letter, text], writer.Write);
        var map = new PropertyMap();
        map.OldParseMessage(new ZuvanIncomingMessage(writer.Written));
        return map;
    }
}
