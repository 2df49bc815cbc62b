/*
 * Checks rich text from its markup to what is drawn: what Strip leaves of it, and which colours,
 * sizes and line counts a Label makes of it. The label tests get a rich label on a canvas from
 * OnScreen and read the result from ScreenDrawList, TextBounds or LineCount. Markup that cannot be
 * read is no error but is printed as written, so the cases mix sound tags with broken ones.
 */
namespace Zuvan.Engine.Tests;

public sealed class RichTextTests : GameTest
{
    [Theory]
    [InlineData("<color=red>a</color><COLOR=#00FF0080>b</Color><#0000FF>c", "abc")]
    [InlineData("<b><i><u>open", "open")]
    [InlineData("big</size></color></b></link>", "big")]
    [InlineData("a<br>b<BR>c\nd<nbsp>e", "a\nb\nc\nd\u00A0e")]
    [InlineData("<sprite=3>[<link=user#Ann Lee>Ann</link>]", "\uFFFC[Ann]")]
    [InlineData("<Blacksmith> <s>x</s> <>", "<Blacksmith> <s>x</s> <>")]
    [InlineData("<color=nope><#12><size=big><sprite=-1><size=><b=1>", "<color=nope><#12><size=big><sprite=-1><size=><b=1>")]
    [InlineData("1 < 2 <b>x</b> <<i>y <b", "1 < 2 x <y <b")]
    public void TagsAreTakenOrPrintedAsWritten(string markup, string read)
    {
        Assert.Equal(read, RichText.Strip(markup));
        // Escaped markup must come through Strip as plain text. A line break comes back as a
        // backslash and an n, hence the Replace.
        Assert.Equal(markup.Replace("\n", @"\n"), RichText.Strip(RichText.Escape(markup)));
    }

    [Theory]
    [InlineData("x<color=red>x<#00FF0080>x</color>x</color>x", "0000FFFF FF0000FF 00FF0080 FF0000FF 0000FFFF")]
    [InlineData("</color><color=\"red\">x\nx</color></color>x", "FF0000FF FF0000FF 0000FFFF")]
    public void ColoursNestAndCarryOverLines(string markup, string colours)
    {
        Label label = OnScreen(markup);
        label.Color = Color.Blue;

        // A character is drawn as four vertices, and the first tells its colour. The line break
        // draws nothing, so the second case lists three colours.
        var drawn = new ScreenDrawList().Update().Vertices.ToArray().Chunk(4)
            .Select(quad => ((Color)quad[0].Color).ToHex(withAlpha: true));

        Assert.Equal(colours, string.Join(' ', drawn));
    }

    /// <summary>
    /// The label's own size is 14, so 200% gives 28 and +6 gives 20. Results are held between 1 and
    /// 128.
    /// </summary>
    [Theory]
    [InlineData("<size=28>x", 28)]
    [InlineData("<size=200%>x", 28)]
    [InlineData("<size=+6>x", 20)]
    [InlineData("<size=40></size>x", 14)]
    [InlineData("<size=99999999999999999999999999999999999999999>x", 128)]
    [InlineData("<size=-500>x", 1)]
    public void SizesAreReadAndClamped(string markup, float size) =>
        Assert.Equal(size * 1.21f, OnScreen(markup).TextBounds.Height, 0.01f);

    [Fact]
    public void NoMarkupThrowsOrOutgrowsTheClamp()
    {
        Label label = OnScreen("");
        label.Rect.Size = new(60, 400);
        label.OutlineWidth = 1;
        var drawList = new ScreenDrawList();
        string[] pieces =
        [
            "<", ">", "</", "=", "#", "\"", "%", "-", "9999", "1e30", "NaN", " ", "\n", "\r", "\t", "\0",
            "word", "color", "size", "<size=", "<size=900>", "</size>", "<#FF0000>", "</color>", "<b>", "<u>", "<br>",
            "<sprite=", "<sprite=7>", "<link=a#b>", "\uD83D", "\uDE00", "\u0301", "\u200D", "\uFFFC", "مرحبا", "١٢", "中文",
        ];

        // The fixed seed repeats the same texts in each run, so a failure can be reproduced.
        var random = new Random(1);
        for (int i = 0; i < 1500; i++)
        {
            label.Text = string.Concat(random.GetItems(pieces, random.Next(30)));
            Step();
            drawList.Update();
            label.LinkAt(Screen.Size / 2);
            // At the largest size, 128, a line is 128 * 1.21 = 154.88 high, just under 155.
            Assert.True(label.TextBounds.Height <= label.LineCount * 155, label.Text);
            Assert.InRange(label.LineCount, 1, label.Text.Length + 1);
        }

        // The tags are never closed, so they nest deeper with each line. The text ends in a line
        // break, which adds an empty last line.
        label.Text = string.Concat(Enumerable.Repeat("<color=red><size=20><\n", 20_000));
        Assert.Equal(20_001, label.LineCount);
    }

    internal static Label OnScreen(string text)
    {
        Label label = SceneObject.Create("Label", Spawn<Canvas>().Owner).Add<Label>(label => label.Text = text);
        label.Rich = true;
        label.Rect.Size = new(400, 300);
        return label;
    }
}
