/*
 * Works the kit's controls as a player would and checks what comes of it. The first test takes the
 * whole Gallery through one long sequence at three screen sizes, where each step builds on the
 * last. The other two build small windows of their own, to check that a cloned window is wired to
 * its own component and that a long list stays on the screen.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Journeys;

public sealed class KitJourney : Journey
{
    [Theory]
    [InlineData(1024, 640)]
    [InlineData(1280, 720)]
    [InlineData(3840, 2160)]
    public void TheGalleryIsWholeAndWorksAtEverySize(int width, int height)
    {
        ResizeScreen(width, height);
        SceneObject gallery = Gallery.Build().Spawn();
        Screenshot($"gallery-{width}");
        foreach (SceneObject window in gallery.Children.Where(child => child.Get<CanvasGroup>() is not null))
            Assert.Null(OnScreen.Obstacle(window));

        Player.Click(Player.ScrollTo("Healing draught 25"));
        Player.Fill("To", "Brenna");
        Player.Fill("Write here", "Meet me by the well at dusk, and bring the horse. The boars are back in the meadow.");
        Player.Choose("Bags > Dropdown", "Rule 11");
        // Opens the list again so that a click on its scroll bar can prove that it stays open. It
        // is left open for the clicks on Orders below.
        Player.Click("Bags > Dropdown");
        Player.Click("Bags > Dropdown > Scroll bar");
        Assert.True(Player.Find<Dropdown>("Bags > Dropdown").IsOpen);
        Screenshot($"gallery-used-{width}");
        Assert.Equal(("Brenna", "Rule 11"), (Player.Find<InputField>("To").Text, Player.Find<Dropdown>("Bags > Dropdown").Text));

        // The click that closes an open list reaches nothing else, and the next one is no part of a double-click.
        Vector2 orders = Player.Find("Orders").Rect.ScreenBounds.Center;
        Player.Click(orders);
        // Rule 10 stands in the list but is not the chosen entry, so its absence means that the
        // list has closed.
        Assert.False(Player.Sees("Rule 10") || Player.Sees("No orders yet."));
        Player.Click(orders);
        Assert.True(Player.Sees("No orders yet.") && !Player.Sees("Healing draught"));
    }

    [Fact]
    public void AClonedWindowDrivesItsOwnComponent()
    {
        SceneObject template = Window<Shop>("Shop", shop => Column(
            Label().Into(out shop.amount),
            Slider(0, 10, value => shop.amount.Text = $"Buy {value}", wholeNumbers: true),
            Dropdown(["Gold", "Gems"], index => shop.currency = index))).AsTemplate();
        Shop shop = template.Clone(ScreenCanvas("Canvas").Spawn()).Require<Shop>();

        // 0.7 of the way from 0 to 10 gives 7, and Gems is at index 1.
        Player.Slide("Slider", 0.7f);
        Player.Choose("Dropdown", "Gems");
        Assert.Equal(("Buy 7", 1), (Player.TextOf(shop.amount), shop.currency));

        Player.Click("Close");
        Assert.False(Player.Sees("Shop"));
        // Had the slider's handler kept hold of the template's component, "Buy 7" would have
        // landed here.
        Assert.Equal("", template.Require<Shop>().amount.Text);
    }

    [Fact]
    public void ALongListKeepsItsWindowOnScreenAndScrollsByItsBar()
    {
        ScreenCanvas("Canvas",
            Window("Log", Size(), ScrollList(Rows(Repeat(200, line => Label($"Line {line}."))), height: null))).Spawn();
        Step();
        Assert.InRange(Player.Find("Log").Rect.Height, 600, 720);

        Player.DragBy("Thumb", new(0, -700));

        // Repeat counts from 0, so this is the last of the 200 lines.
        Assert.Contains("Line 199.", Player.Texts);
        Assert.DoesNotContain("Line 100.", Player.Texts);
    }

    sealed class Shop : Component
    {
        public Label amount = null!;
        public int currency;

        public void Hide() => Require<CanvasGroup>().Alpha = 0;
    }
}
