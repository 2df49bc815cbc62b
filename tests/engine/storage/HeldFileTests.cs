/*
 * Checks that replacing a file is retried while something holds it, and that a log finds another
 * name when it cannot move its old file.
 */
namespace Zuvan.Engine.Tests;

/// <summary>A folder that stands in a file's way keeps it from being replaced, as an open file does on Windows.</summary>
public sealed class HeldFileTests : GameTest
{
    string Obstacle => Path.Combine(DataFolder, "held");

    [Fact]
    public void AFileIsReplacedAsSoonAsNothingHoldsIt()
    {
        Directory.CreateDirectory(Obstacle);
        File.WriteAllText(Obstacle + ".new", "new");
        int waits = 0;
        // The second argument stands in for the pause between attempts, so no real time passes.
        // The third pause removes the folder, and the next attempt succeeds.
        HeldFile.Outlast(() => File.Move(Obstacle + ".new", Obstacle, overwrite: true), _ =>
        {
            if (++waits == 3)
                Directory.Delete(Obstacle);
        });
        Assert.Equal((3, "new"), (waits, File.ReadAllText(Obstacle)));
    }

    [Fact]
    public void AFileThatIsHeldForGoodIsGivenUpAfterASecondAndAMissingOneAtOnce()
    {
        TimeSpan waited = default;
        Assert.Throws<FileNotFoundException>(() =>
            HeldFile.Outlast(() => throw new FileNotFoundException(), pause => waited += pause));
        // FileNotFoundException is itself an IOException, so it has to be told apart from a held
        // file to fail without waiting.
        Assert.Equal(TimeSpan.Zero, waited);
        Assert.Throws<UnauthorizedAccessException>(() =>
            HeldFile.Outlast(() => throw new UnauthorizedAccessException(), pause => waited += pause));
        Assert.Equal(TimeSpan.FromSeconds(1), waited);
    }

    [Fact]
    public void ALogWhoseOldFileIsHeldCarriesOnUnderAnotherName()
    {
        string path = Path.Combine(DataFolder, "game.log");
        Write("first");
        Write("second");
        Assert.EndsWith("first", File.ReadAllText(Path.Combine(DataFolder, "game.previous.log")).TrimEnd());

        File.Delete(Path.Combine(DataFolder, "game.previous.log"));
        // With a folder in the place of the previous log, "second" cannot be moved there. It stays
        // in game.log, and the new text goes to game.2.log.
        Directory.CreateDirectory(Path.Combine(DataFolder, "game.previous.log"));
        Write("third");
        Assert.EndsWith("second", File.ReadAllText(path).TrimEnd());
        Assert.EndsWith("third", File.ReadAllText(Path.Combine(DataFolder, "game.2.log")).TrimEnd());

        void Write(string text)
        {
            // Disposing closes the file, so the next call opens the path as a new session would.
            using var log = new LogFile(path);
            log.Write(new(LogStream.Plain, text));
        }
    }
}
