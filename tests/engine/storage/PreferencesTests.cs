/*
 * Checks that preferences survive restarts, crashes, damaged files and a second running copy of
 * the game. Values are held in memory and written as one JSON array of key, type and value per
 * line, either by Flush, about a second after a change, or when the game ends.
 */
namespace Zuvan.Engine.Tests;

public sealed class PreferencesTests : GameTest
{
    string FilePath => Path.Combine(DataFolder, Preferences.FileName);

    [Fact]
    public void ValuesKeepTheirTypeThroughARestart()
    {
        Preferences.SetInt("count", -3);
        Preferences.SetFloat("volume", 0.1f);
        Preferences.SetText("name", "two\nlines");
        Preferences.SetInt("gone", 1);
        Preferences.Delete("gone");
        // Sets a value while the game is torn down, so the last write has to come after objects
        // are destroyed.
        Spawn<SavesAtTeardown>();
        RestartGame();

        Assert.Equal(
            """
            ["count","int","-3"]
            ["volume","float","0.1"]
            ["name","text","two\nlines"]
            ["late","int","1"]

            """,
            File.ReadAllText(FilePath));
        Assert.Equal(
            (-3, 0.1f, "two\nlines"), (Preferences.GetInt("count"), Preferences.GetFloat("volume"), Preferences.GetText("name")));
        // Reading a value as another type yields the fallback, not a conversion.
        Assert.Equal((7, "none"), (Preferences.GetInt("volume", 7), Preferences.GetText("count", "none")));
        Assert.False(Preferences.Has("gone"));
    }

    [Fact]
    public void AChangeIsWrittenSoonSoThatACrashDoesNotLoseIt()
    {
        Preferences.SetInt("padlock", 1);
        StepSeconds(0.5f);
        // Nothing is written at 0.5 seconds; by 1.1 seconds the change must be on disk.
        Assert.False(File.Exists(FilePath));
        StepSeconds(0.6f);
        Assert.Contains("padlock", File.ReadAllText(FilePath));

        Preferences.Delete("padlock");
        StepSeconds(1.1f);
        Assert.Empty(File.ReadAllText(FilePath));
    }

    [Fact]
    public void AWriteThatIsCutOffLeavesTheOldFileWhole()
    {
        Preferences.SetInt("level", 1);
        Preferences.Flush();
        Assert.Throws<IOException>(() => SafeFile.Write(FilePath, stream =>
        {
            stream.Write("[\"lev"u8);
            throw new IOException("The disk is full.");
        }));
        // Plays the remains of a crash during a write: the restart must ignore them, and the next
        // flush clears them away.
        File.WriteAllText(FilePath + ".tmp", "[\"level\",\"int\",\"2");
        RestartGame();

        Assert.Equal(1, Preferences.GetInt("level"));
        Preferences.SetInt("level", 3);
        Assert.True(Preferences.Flush());
        Assert.False(File.Exists(FilePath + ".tmp"));
    }

    [Fact]
    public void AnotherCopyOfTheGameLosesNothingAndIsSeenOnlyOnRequest()
    {
        Preferences.SetInt("mine", 1);
        Preferences.SetInt("gone", 1);
        Preferences.Flush();
        // Plays the other copy, which writes to the file behind this game's back.
        File.AppendAllText(FilePath, "[\"account 1\",\"text\",\"ann\"]\n[\"mute\",\"int\",\"1\"]\n");

        Preferences.SetInt("mine", 2);
        Preferences.Delete("gone");
        // Flush merges this game's own changes into the file, deletion included, and keeps the
        // foreign lines.
        Assert.True(Preferences.Flush());
        // Takes in only keys that start with "account", so "mute" stays unseen until the restart.
        Preferences.CatchUp("account");

        Assert.Equal(("ann", false), (Preferences.GetText("account 1"), Preferences.Has("mute")));
        RestartGame();
        Assert.Equal((2, 1, false), (Preferences.GetInt("mine"), Preferences.GetInt("mute"), Preferences.Has("gone")));
    }

    [Fact]
    public void AFileThatIsCutShortKeepsItsWholeEntriesAndIsSetAside()
    {
        const string Cut = "[\"first\",\"int\",\"1\"]\n[\"second\",\"int\",\"12";
        // Has to be in place before the first read below, which loads it.
        File.WriteAllText(FilePath, Cut);

        Assert.Equal((1, false), (Preferences.GetInt("first"), Preferences.Has("second")));
        Assert.Equal(Cut, File.ReadAllText(FilePath + ".damaged"));
        Logged.ExpectError("is damaged");
    }

    [Fact]
    public void AFailedFlushSaysSoAndTheNextOneTriesAgain()
    {
        Preferences.SetInt("level", 1);
        // A folder at the file's path makes the write fail.
        Directory.CreateDirectory(FilePath);
        Assert.False(Preferences.Flush());
        Logged.ExpectError("Cannot save");

        Directory.Delete(FilePath);
        // Without another Flush call, the restart has to save the change that is still pending.
        RestartGame();
        Assert.Equal(1, Preferences.GetInt("level"));
    }

    sealed class SavesAtTeardown : Component
    {
        protected override void OnDestroy() => Preferences.SetInt("late", 1);
    }
}
