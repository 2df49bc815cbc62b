/*
 * Checks how labels wrap, shrink, cut off and scale their text, where links end up on the screen,
 * and how terms are translated. Most tests put a label on the screen, measure it with
 * PreferredWidth and derive the box from that, so they don't depend on the exact widths of the
 * font's letters. Expected heights rest on a font size of 14 and a line height of 1.21 times that.
 */
using static Zuvan.Engine.Tests.RichTextTests;

namespace Zuvan.Engine.Tests;

public sealed class LabelTests : GameTest
{
    /// <summary>
    /// The box is exactly as wide as "aaaa aaaa". Spaces at the end of a line need no room. Words
    /// joined by a no-break space stay together and take a line of their own, and the question mark
    /// moves down with the word before it. Line breaks at the start and end each add an empty line.
    /// </summary>
    [Theory]
    [InlineData("aaaa aaaa", 1)]
    [InlineData("aaaa aaaa aaaa", 2)]
    [InlineData("aaaa aaaa      ", 1)]
    [InlineData("a aaaa<nbsp>aaaa a", 3)]
    [InlineData("aaaa aaaa ? aaaa", 3)]
    [InlineData("aaaaaaaaaaaaaaaaaaaa", 3)]
    [InlineData("\naaaa\n", 3)]
    public void WrapsBetweenWordsAndInsideThoseTooLong(string text, int lines)
    {
        Label label = OnScreen("aaaa aaaa");
        label.Rect.Width = label.PreferredWidth();

        label.Text = text;

        Assert.Equal(lines, label.LineCount);
        Assert.Equal(lines * 14 * 1.21f, label.PreferredHeight(label.Rect.Width), 1f);
    }

    [Fact]
    public void ShrinksOnlyAsFarAsAllowed()
    {
        Label label = OnScreen("Greatsword of the Highlands");
        // A height of 18 holds one line of about 17 but not two. To fit 0.8 of the width the size
        // must fall to about 11.2, so a lower bound of 13 is not enough and 8 is.
        label.Rect.Size = new(label.PreferredWidth() * 0.8f, 18);
        Assert.True(label.Overflows);

        label.ShrinksTo = 13;
        Assert.True(label.Overflows);

        label.ShrinksTo = 8;
        Assert.False(label.Overflows);
        Assert.InRange(label.TextBounds.Width / label.Rect.Width, 0.94f, 1.01f);
    }

    [Theory]
    [InlineData("Greatsword of the Highlands", 0.8f)]
    [InlineData("<size=20>Great</size>sword of the <#ff0000>Highlands", 0.5f)]
    [InlineData("سيف المرتفعات العظيم", 0.6f)]
    [InlineData("Greatsword", 0.2f)]
    public void ALineThatIsCutOffFillsItsWidthButNoMore(string text, float share)
    {
        Label label = OnScreen(text);
        label.Rich = true;
        label.CutsOff = true;
        // Three lines would fit into a height of 60, so a single line shows that CutsOff also
        // prevents wrapping.
        label.Rect.Size = new(label.PreferredWidth() * share, 60);

        Assert.Equal(1, label.LineCount);
        Assert.InRange(label.Rect.Width - label.TextBounds.Width, 0, label.FontSize + 2);
    }

    [Fact]
    public void SmallTextGrowsOnAScaledDownCanvasAsFarAsItsBoxAllows()
    {
        Label label = OnScreen("Greatsword of the Highlands");
        label.FontSize = 10;
        label.Wraps = false;
        label.Rect.RootCanvas!.SmallestText = 12;
        float width = label.PreferredWidth();

        Host.Platform.ScreenSize = new(1024, 640);
        Step();
        // The scale is the smaller of 1024 / 1280 = 0.8 and 640 / 720 = 0.89. Twelve pixels on the
        // screen then need a size of 12 / 0.8 = 15, which is 1.5 times the 10 that was set.
        Assert.Equal(width * 1.5f, label.PreferredWidth(), 2f);
        label.Rect.Size = new(label.PreferredWidth(), 20);
        Assert.Equal(15, label.ShownSize, 0.01f);

        // The box has room for 1.2 times the original width, so the text grows to 12 instead of 15
        // and does not overflow.
        label.Rect.Width = width * 1.2f;
        Assert.Equal((12, false), (MathF.Round(label.ShownSize), label.Overflows));

        Host.Platform.ScreenSize = new(1280, 720);
        Step();
        // At full scale the text keeps its own size, even though 10 is below SmallestText.
        Assert.Equal((10, width), (label.ShownSize, label.PreferredWidth()));
    }

    [Fact]
    public void FindsTheLinkUnderThePointerOnAScaledCanvas()
    {
        Host.Platform.ScreenSize = new(2560, 1440);
        Label label = OnScreen("(09:05)<link=user#Ann>[Ann]</link>: see\n<link=item#12>[Sword]</link>");
        label.Align = TextAlign.BottomRight;
        Step();

        Rect ann = label.ScreenBoundsOfLink("user#Ann")!.Value, sword = label.ScreenBoundsOfLink("item#12")!.Value;

        Assert.Equal(label.Rect.ScreenBounds.Max.X, sword.Max.X, 1f);
        Assert.Equal(label.Rect.ScreenBounds.Y, sword.Y, 1f);
        Assert.Equal("user#Ann", label.LinkAt(ann.Center));
        Assert.Equal("item#12", label.LinkAt(sword.Center));
        // One width to the left lies the time, which is no link, and one height above lies no
        // text.
        Assert.Null(label.LinkAt(ann.Center - new Vector2(ann.Width, 0)));
        Assert.Null(label.LinkAt(ann.Center + new Vector2(0, ann.Height)));
    }

    /// <summary>
    /// The digits name the links from left to right. Arabic words within an English line swap
    /// places, giving 213. A line that begins in Arabic runs from the right, but "Ann Lee" and
    /// "1,5" keep their inner order, giving 231. The closing bracket belongs to the Arabic run and
    /// so stands to the left of its word.
    /// </summary>
    [Theory]
    [InlineData("say <link=1>مرحبا</link> <link=2>بكم</link> <link=3>now</link>", "213")]
    [InlineData("<link=1>مرحبا</link> <link=2>Ann</link> <link=3>Lee</link>", "231")]
    [InlineData("<link=1>عدد</link> <link=2>1</link>,<link=3>5</link>", "231")]
    [InlineData("say <link=1>مرحبا</link> (<link=2>نعم</link><link=3>)</link> ok", "321")]
    public void MixedDirectionsReadInOrder(string text, string leftToRight)
    {
        Label label = OnScreen(text);

        Assert.Equal(leftToRight, string.Concat("123".OrderBy(id => label.ScreenBoundsOfLink($"{id}")!.Value.X)));
    }

    [Fact]
    public void ALogThatGainsALineIsNotShapedAgain()
    {
        static string Log(int from) => string.Join('\n', Enumerable.Range(from, 1000).Select(i => $"<#FFFFFF>Line {i}</color>"));
        Label label = OnScreen(Log(0));
        label.PreferredHeight(200);
        // The text is built before the count starts, so its own memory is left out. It shares 999
        // lines with the old one, and 10,000 bytes allow only about ten for each line.
        string next = Log(1);

        long before = GC.GetAllocatedBytesForCurrentThread();
        label.Text = next;
        label.PreferredHeight(200);

        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 10_000);
    }

    [Fact]
    public void TranslationIgnoresTheRegionAndFallsBackToTheTerm()
    {
        Translations.Add("Spanish", ("Bag", "Bolsa"), ("Bank", ""));
        int changes = 0;
        Translations.LanguageChanged.Add(() => changes++);
        Assert.Equal("Bag", Translations.Of("Bag"));

        Assert.True(Translations.Use("Spanish (Spain)"));
        Assert.False(Translations.Use("Polish"));

        // The empty entry for "Bank" and the missing one for "Mail" both give the term itself. The
        // refused "Polish" leaves Spanish in use and raises no second change.
        Assert.Equal(["Bolsa", "Bank", "Mail"], new[] { "Bag", "Bank", "Mail" }.Select(Translations.Of));
        Assert.Equal(1, changes);
    }
}
