/*
 * Damages the files of the data folder while the game is down and checks what the next start makes
 * of them. One test goes through the files in turn and plays the demo character after each
 * restart; the other damages both copies of the accounts and expects a message. A round builds on
 * the folder the previous one left behind, so a file that was not restored would also disturb the
 * rounds after it.
 */
namespace Vorlesk.Journeys;

/// <summary>Whichever file of the data folder is damaged, the demo account signs in and its character has lost nothing.</summary>
public sealed class DamagedDataJourney : SignInScreenJourney
{
    /// <summary>
    /// Kept in ordinal order, because it is compared entry by entry with FilesKept. A new file in
    /// the folder fails the test until it is listed here and damaged like the others.
    /// </summary>
    static readonly string[] files =
    [
        "game.data", "game_icon.data", "preferences.jsonl", "secrets.jsonl", "secrets.key",
        "standin/accounts.json", "standin/accounts.json.spare", "user.settings",
    ];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EachFileInTurnIsCutShortOrOverwrittenInItsMiddle(bool isCutShort)
    {
        Logged.AllowError("damaged");
        Logged.AllowError("Failed to deserialize");
        OpenScreen();
        Player.Click("Remember me");
        Player.Fill("Login form > Username or email", DemoAccount.Name);
        Player.Fill("Login form > Password", DemoAccount.Password);
        Player.Click("Save this account");
        Dismiss("Saved");
        PlayDemo();

        foreach ((int kills, string file) in files.Index())
        {
            // The count differs in each round, from 1 to 8, so a character restored from an older
            // round would show the wrong number.
            Hero.Saved<Feats>().Kills = kills + 1;
            Restart(whileDown: () =>
            {
                Assert.Equal(files, FilesKept());
                Damage(Path.Combine(DataFolder, file), isCutShort);
            });
            PlayDemo();

            // The file name is in both tuples so that a failure tells which file was damaged.
            Assert.Equal((file, kills + 1), (file, Hero.Saved<Feats>().Kills));
            StepUntil(() => UGUIGlobalEventList.Instance!.cells is [{ icon.Sprite: not null }, ..]);
            Assert.Equal("Ticket of Fate", ZuvanPrefabManager.Required.GetItemTemplateByID(WheelOfFate.Ticket)?.name);
        }
    }

    [Fact]
    public void ALossOfBothCopiesOfTheAccountsIsToldAtTheSignIn()
    {
        TheCharacter();
        Restart(whileDown: () =>
        {
            foreach (string file in files.Where(file => file.Contains("accounts.json")))
                Damage(Path.Combine(DataFolder, file), isCutShort: true);
        });
        Launch();
        Player.WaitUntil(() => Dialog.Contains("are kept in") && !Player.Sees("Fetching game data"));
        Screenshot("damaged-accounts");
        Player.Click("Dialog > OK");
        Logged.ExpectError("are damaged");

        // The loss must be told once: after a further restart the dialog stays away.
        Restart();
        OpenScreen();
        Assert.False(Player.Sees("OK"));
    }

    /// <summary>
    /// Of 100 bytes, either the first 50 remain or bytes 50 to 74 become noise at unchanged length.
    /// The fixed seed makes the noise the same in each run.
    /// </summary>
    static void Damage(string path, bool isCutShort)
    {
        byte[] bytes = File.ReadAllBytes(path);
        new Random(1).NextBytes(bytes.AsSpan(bytes.Length / 2, bytes.Length / 4));
        File.WriteAllBytes(path, isCutShort ? bytes[..(bytes.Length / 2)] : bytes);
    }

    /// <summary>
    /// Files ending in .damaged or .lock are left out, and separators are unified so that the names
    /// match on Windows too.
    /// </summary>
    IEnumerable<string> FilesKept() => Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories)
        .Where(path => Path.GetExtension(path) is not (".damaged" or ".lock"))
        .Select(path => Path.GetRelativePath(DataFolder, path).Replace('\\', '/'))
        .Order(StringComparer.Ordinal);

    void PlayDemo()
    {
        SignInAs(DemoAccount.Name, DemoAccount.Password);
        AwaitScene(CharacterScene.Name);
        Player.Click("Enter world");
        AwaitScene(WorldScenes.ValleyName);
        // The scene can be there before the player is, so the name is awaited before the saved
        // data is used.
        StepUntil(() => World.Player?.Name == DemoAccount.CharacterName);
    }
}
