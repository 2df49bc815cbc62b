/*
 * Checks that a change to the hero's saved data reaches the accounts file after one save interval,
 * and that a failing save is reported to the player.
 */
namespace Vorlesk.Journeys;

public sealed class SavingJourney : GameJourney
{
    string SavePath => Path.Combine(DataFolder, "standin", "accounts.json");

    [Fact]
    public void AChangeIsOnDiskWithinSeconds()
    {
        EnterWorld();
        Hero.Saved<Diary>().Entry = "Slew a boar";
        StepSeconds((float)Saving.SecondsBetweenSaves + 1);

        // The disk is written in real time.
        StepUntil(() => SpinWait.SpinUntil(() => File.ReadAllText(SavePath).Contains("Slew a boar"), 100));
    }

    [Fact]
    public void AFailureToSaveIsToldInTheChat()
    {
        EnterWorld();
        StandIn.Accounts.Save();
        // A directory with the temporary file's name makes writing that file fail.
        Directory.CreateDirectory(SavePath + ".tmp");
        Hero.Saved<Diary>().Entry = "Lost";
        StandIn.Accounts.Save();
        StepSeconds(3 * (float)Saving.SecondsBetweenSaves);

        // Several attempts fail in three intervals, yet the player is told once.
        Assert.Single(Scenes.FindAll<Label>(), label => label.Text.Contains(Saving.Failure));
        Assert.Single(Logged.Errors);
        Logged.ExpectError("cannot save");
    }

    sealed class Diary
    {
        public string Entry { get; set; } = "";
    }
}
