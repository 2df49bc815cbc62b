namespace Vorlesk.Testing;

/// <summary>
/// Gives a test a fresh headless game with an empty data folder. The test fails if the game logs an error that it did not
/// expect. Tests stay synchronous, because the thread that runs them is the game's main thread.
/// </summary>
public abstract class GameTest : IDisposable
{
    protected GameTest() => Host = StartGame();

    protected HeadlessHost Host { get; private set; }

    protected RecordedLog Logged { get; } = new();

    protected string DataFolder { get; } = Directory.CreateTempSubdirectory("vorlesk-").FullName;

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        Host.Dispose();
        Directory.Delete(DataFolder, recursive: true);
        Logged.AssertNoUnexpectedErrors();
    }

    /// <summary>A component on a new live object of its own.</summary>
    protected static T Spawn<T>(Action<T>? setUp = null)
        where T : Component, new() => SceneObject.Create(typeof(T).Name).Add(setUp);

    /// <summary>As <see cref="Spawn"/>, with a blank part wherever the component needs one that the test does not set.</summary>
    protected static T SpawnFurnished<T>(Action<T>? setUp = null)
        where T : Component, new() => Spawn<T>(made =>
        {
            setUp?.Invoke(made);
            BlankParts.Furnish(made);
        });

    protected void Step(int frames = 1) => Host.Step(frames);

    protected void StepSeconds(float seconds) => Host.StepSeconds(seconds);

    protected void StepUntil(
        Func<bool> condition,
        float withinSeconds = 10,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(condition))] string description = "") =>
        Assert.True(Host.StepUntil(condition, withinSeconds), $"Still not so after {withinSeconds} s: {description}");

    /// <summary>Quits the game in order and starts another on the same data folder, at the time of day when it quit.</summary>
    protected void RestartGame()
    {
        DateTimeOffset now = Host.Platform.Time.GetUtcNow();
        Host.Dispose();
        Host = StartGame();
        Host.Platform.Time.SetWallClock(now);
    }

    HeadlessHost StartGame()
    {
        var host = new HeadlessHost(DataFolder);
        Log.Listen(Logged.Add);
        return host;
    }
}
