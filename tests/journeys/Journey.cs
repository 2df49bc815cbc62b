using Zuvan.Desktop;

namespace Vorlesk.Journeys;

/// <summary>
/// A test that plays the game through <see cref="Player"/>. With VORLESK_SCREENS naming a folder, and a display, it also saves
/// pictures from the real renderer there, in a subfolder for each test class. VORLESK_BEST draws them as on a graphics card.
/// </summary>
public abstract class Journey : GameTest
{
    static readonly string? ScreensFolder = Environment.GetEnvironmentVariable("VORLESK_SCREENS");

    (Game Game, OffscreenView View)? camera;

    protected Journey()
    {
        Player = new(() => Host);
        Host.Platform.HasGraphicsCard = !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("VORLESK_BEST"));
    }

    protected PlayerDriver Player { get; }

    public override void Dispose()
    {
        GC.SuppressFinalize(this);
        camera?.View.Dispose();
        base.Dispose();
    }

    /// <summary>Steps a frame, saves a picture if pictures are wanted, and checks that everything has room.</summary>
    protected void Screenshot(string name)
    {
        Step();
        if (!string.IsNullOrEmpty(ScreensFolder))
        {
            string folder = Directory.CreateDirectory(Path.Combine(ScreensFolder, GetType().Name)).FullName;
            ViewOfThisGame().SavePng(Path.Combine(folder, $"{name}.png"));
        }

        CheckRoom();
    }

    /// <summary>No text overflows, and each open window lies on the screen and holds all that it shows.</summary>
    protected void CheckRoom()
    {
        Player.CheckLabels();
        List<SceneObject> open = WindowTour.All().FindAll(OnScreen.IsShown);
        List<string> faults = [.. open.SelectMany(window => OnScreen.Misfits(window, open))];
        Assert.True(faults.Count == 0, $"At {Screen.Width}x{Screen.Height}:\n{string.Join('\n', faults)}");
    }

    protected void ResizeScreen(int width, int height)
    {
        Host.Platform.ScreenSize = new(width, height);
        Step();
    }

    protected void UseSmallestScreen() => ResizeScreen(1024, 640);

    OffscreenView ViewOfThisGame()
    {
        if (camera?.Game != Host.Game)
        {
            camera?.View.Dispose();
            camera = (Host.Game, new OffscreenView());
        }

        return camera!.Value.View;
    }
}
