/*
 * Checks where a window lands on displays of several sizes, origins and scales.
 */
using Zuvan.Desktop;

namespace Vorlesk.Journeys;

public sealed class WindowFitTests
{
    /// <summary>A title bar of 30 and thin borders. The task bar is not part of the room.</summary>
    static readonly Insets borders = new(4, 30, 4, 4);

    /// <summary>
    /// In the plain case the borders leave 1920 - 8 = 1912 by 1040 - 34 = 1006, so x is 4 + (1912 -
    /// 1280) / 2 = 320 and y is 30 + (1006 - 720) / 2 = 173. The wish is multiplied by the scale
    /// first, and one that is too large both ways gets the whole 1912 by 1006.
    /// </summary>
    [Fact]
    public void AWindowIsWholeAndInTheMiddle()
    {
        (string Display, PixelRect Room, Resolution Wish, float Scale, PixelRect Place)[] cases =
        [
            ("plain", new(0, 0, 1920, 1040), new(1280, 720), 1, new(320, 173, 1280, 720)),
            ("scaled to 150%", new(0, 0, 1920, 1040), new(1280, 720), 1.5f, new(4, 30, 1912, 1006)),
            ("scaled and large", new(0, 0, 3840, 2120), new(1280, 720), 1.5f, new(960, 533, 1920, 1080)),
            ("small", new(0, 0, 1024, 600), new(1280, 720), 1, new(4, 30, 1016, 566)),
            ("smaller than the saved resolution", new(0, 0, 1366, 728), new(2560, 1440), 1, new(4, 30, 1358, 694)),
            ("two pixels to a unit", new(0, 25, 1440, 875), new(2560, 1440), 0.5f, new(80, 115, 1280, 720)),
            ("left of the first", new(-1920, 40, 1920, 1040), new(1280, 720), 1, new(-1600, 213, 1280, 720)),
        ];
        Assert.All(cases, display =>
            Assert.Equal(display.Place, WindowFit.Place(display.Room, borders, display.Wish, display.Scale)));
    }
}
