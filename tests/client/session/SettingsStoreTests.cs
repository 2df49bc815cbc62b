/*
 * Checks how settings are stored, read back, repaired and merged, and how the store handles
 * windows, declared actions and race data. Settings live either in one binary file or in the
 * preferences, chosen by a flag set before the store's first frame. A restart saves the running
 * store, so tests that prepare a file by hand put it back afterwards. Damaged or older files must
 * yield usable settings, and the password must not be readable in any file.
 */
using System.Text;
using Vorlesk.Content;

namespace Zuvan.Tests;

public sealed class SettingsStoreTests : GameTest
{
    /// <summary>
    /// Holds a letter outside ASCII to catch a wrong encoding, and ends in plain ASCII so that a
    /// search finds it whatever the encoding.
    /// </summary>
    const string Secret = "th0rn-änd-thistle";

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SettingsSurviveARestartAndNoFileShowsThePassword(bool inFile)
    {
        ZuvanSettings store = Start(inFile);
        store.GetCredentials().l = "Ysöldé";
        store.GetCredentials().p = Secret;
        store.GetAudioSettings().ambientLevel = -33;
        store.GetKeySettings().guild.altKey = Key.G;
        store.GetKeySettings().switchWeapon.key = Key.T;
        store.GetQuestListSelected()[17] = [5, 7];
        store.GetQuestListSelected()[23] = [];

        // No explicit save comes before this: the restart itself has to write the changes.
        RestartGame();
        store = Start(inFile);

        Assert.Equal(("Ysöldé", Secret), (store.GetCredentials().l, store.GetCredentials().p));
        Assert.Equal(-33, store.masterMixer!.GetLevel("AmbientVol"));
        Assert.Equal(Key.G, store.GetKeySettings().guild.altKey);
        // The preferences do not keep this key, so there it returns to its default Q; only the
        // file brings back T.
        Assert.Equal(inFile ? Key.T : Key.Q, store.GetKeySettings().switchWeapon.key);
        Assert.Equal(new() { [17] = [5, 7], [23] = [] }, store.GetQuestListSelected());
        Assert.Equal(inFile, File.Exists(SettingsFile.Location));
        // Quests are joined by exclamation marks and their numbers by semicolons, and an empty
        // list keeps its equals sign. In file mode the preferences must stay untouched.
        Assert.Equal(inFile ? "" : "17=5;7!23=", Preferences.GetText("qs"));
        Assert.Equal(inFile ? (0, 0) : (-33, 103), (Preferences.GetFloat("ambientLavel"), Preferences.GetInt("akquild")));
        AssertNoFileShowsThePassword();
    }

    [Fact]
    public void OlderPreferencesAreReadWithCare()
    {
        Preferences.SetText("cp", Secret);
        // Splits into x=1, an empty part, 4 and 9=2;y;3. The first has no number as its key and is
        // dropped like the empty one, 4 becomes an empty list, and 9 keeps 2 and 3 without the y.
        Preferences.SetText("qs", "x=1!!4!9=2;y;3");
        Preferences.SetInt("Snow", 2);

        ZuvanSettings store = Start(inFile: false);
        // The password was put into the preferences in the clear, so it is this save that has to
        // replace it with a hidden form.
        store.Save();

        Assert.Equal(Secret, store.GetCredentials().p);
        Assert.Equal(new() { [4] = [], [9] = [2, 3] }, store.GetQuestListSelected());
        Assert.False(store.GetVideoSettings().snow);
        AssertNoFileShowsThePassword();
    }

    [Fact]
    public void AnOlderFileIsCompletedFromTheDefaults()
    {
        var old = new ZuvanAllSettings();
        // Older files held the password merely as Base64; it must still be read, but not written
        // that way again.
        old.credential._p = Convert.ToBase64String(Encoding.UTF8.GetBytes(Secret));
        old.keySettings.moveForward = null!;
        old.keySettings.attack.key = Key.J;
        SettingsFile.Write(old);

        ZuvanSettings store = Start();
        store.Save();

        Assert.Equal(Key.W, store.GetKeySettings().moveForward.key);
        // The stored key is kept, while the right to change it comes from the defaults and not
        // from the file.
        Assert.Equal((Key.J, false), (store.GetKeySettings().attack.key, store.GetKeySettings().attack.canChange));
        Assert.Equal(Secret, store.GetCredentials().p);
        AssertNoFileShowsThePassword();

        // A missing movement key was filled in alone, but a missing weapon switch makes the whole
        // set of keys go back to the defaults, so attack loses its J and returns to Space.
        old.keySettings.switchWeapon = null!;
        SettingsFile.Write(old);
        // An ordinary restart would save the running store over the file just prepared.
        RestartWithoutSaving();
        Assert.Equal(Key.Space, Start().GetKeySettings().attack.key);
        Assert.Contains("Replaced key settings by default settings", Logged.Warnings);
    }

    [Fact]
    public void ActionsThatWereStoredAsAMapAreDropped()
    {
        using var stream = new MemoryStream();
        Nrbf.Write(stream, new OldAllSets());
        // Latin-1 maps each byte to one character and back, so the binary record survives being
        // edited as text. Only the type names change.
        string renamed = Encoding.Latin1.GetString(stream.ToArray())
            .Replace(typeof(OldAllSets).FullName!, typeof(ZuvanAllSettings).FullName)
            .Replace(typeof(OldKeySets).FullName!, typeof(ZuvanKeySettings).FullName);
        File.WriteAllText(SettingsFile.Location, renamed, Encoding.Latin1);

        ZuvanKeySettings keys = Start().GetKeySettings();

        // T can only come from the file, which shows that the rest of the record was read. The
        // movement key was missing and gets its default, and the map of actions is dropped.
        Assert.Equal((Key.T, Key.W, 0), (keys.switchWeapon.key, keys.moveForward.key, keys.additionalActions.Count));
        Assert.Contains(Logged.All, line => line.Contains("isDictionary"));
    }

    [Theory]
    [InlineData("empty")]
    [InlineData("cut short")]
    [InlineData("another record")]
    public void ADamagedFileGivesTheDefaults(string damage)
    {
        using var stream = new MemoryStream();
        if (damage == "another record")
            Nrbf.Write(stream, new ZuCred());
        else
            Nrbf.Write(stream, new ZuvanAllSettings());
        // Cuts the record to nothing, to its first 900 bytes, or not at all; in the last case the
        // bytes are sound but hold another type.
        byte[] damaged = stream.ToArray()[..(damage switch { "empty" => 0, "cut short" => 900, _ => ^0 })];
        File.WriteAllBytes(SettingsFile.Location, damaged);

        ZuvanSettings store = Start();

        Logged.ExpectError("Failed to deserialize. Reason: ");
        Assert.Equal((Key.W, Quality.DefaultLevel), (store.GetKeySettings().moveForward.key, store.GetVideoSettings().quality));
        Assert.NotNull(store.CharacterPanelCamera);
        // The unreadable bytes must be kept beside the settings, unchanged, so that nothing is
        // lost when defaults are saved.
        Assert.Equal(damaged, File.ReadAllBytes(SettingsFile.Location + ".damaged"));
    }

    [Fact]
    public void AGoodFileThatCannotBeOpenedIsNeitherSetAsideNorReplaced()
    {
        SettingsFile.Write(new() { generalSettings = { invertMouse = true } });
        byte[] good = File.ReadAllBytes(SettingsFile.Location);
        ZuvanSettings store;
        // Holds the file open without sharing, so the store cannot read it although its content is
        // good. The lock ends before the save, which could then write but must not.
        using (File.Open(SettingsFile.Location, FileMode.Open, FileAccess.Read, FileShare.None))
            store = Start();

        store.Save();

        Logged.ExpectError("Failed to deserialize. Reason: ");
        Assert.Equal(good, File.ReadAllBytes(SettingsFile.Location));
    }

    [Fact]
    public void ASecondCopyDoesNotOverwriteTheSettings()
    {
        ZuvanSettings store = Start();
        store.GetGeneralSettings().invertMouse = true;
        store.Save();

        // The second store goes away with its own unchanged values, and these must not replace
        // what the first one saved.
        Start().Owner.DestroyNow();

        Assert.True(SettingsFile.Read(new())!.generalSettings.invertMouse);
    }

    [Fact]
    public void TwoCopiesOfTheGameKeepEachOthersChanges()
    {
        ZuvanSettings store = Start();
        store.settings.windowsSettings["Bank"] = new();
        store.GetQuestListSelected()[17] = [5];
        // This save is the common starting point; later saves can tell from it which side changed
        // a value.
        store.Save();

        // Plays the other copy of the game by reading and writing the record directly, so the
        // running store learns of the changes only when it saves.
        ZuvanAllSettings others = Nrbf.Read<ZuvanAllSettings>(File.ReadAllBytes(SettingsFile.Location));
        others.credential = new() { l = "Bob", p = Secret };
        others.audioSettings.masterLevel = -5;
        others.keySettings.loot.key = Key.J;
        others.windowsSettings["Mail"] = new() { x = 3 };
        others.questListSelected[23] = [8];
        using (FileStream file = File.Create(SettingsFile.Location))
            Nrbf.Write(file, others);

        store.GetAudioSettings().musicLevel = -7;
        store.GetKeySettings().dodge.key = Key.H;
        store.GetQuestListSelected()[17] = [5, 6];
        store.settings.windowsSettings.Remove("Bank");
        // The second save must not take the other copy's values, merged in by the first, for
        // something to undo.
        for (int saves = 0; saves < 2; saves++)
            store.Save();

        ZuvanAllSettings both = SettingsFile.Read(new())!;
        Assert.Equal(("Bob", Secret), (both.credential.l, both.credential.p));
        Assert.Equal((-5, -7), (both.audioSettings.masterLevel, both.audioSettings.musicLevel));
        Assert.Equal((Key.J, Key.H), (both.keySettings.loot.key, both.keySettings.dodge.key));
        Assert.Equal(["Mail"], both.windowsSettings.Keys);
        // Merged by quest: 17 was changed here and 23 was added there, so both remain. In the same
        // way the removed Bank window stays away while the new Mail window is kept.
        Assert.Equal(new() { [17] = [5, 6], [23] = [8] }, both.questListSelected);
    }

    [Fact]
    public void CustomGraphicsOverrideTheLevelWhereTheyNameAStep()
    {
        ZuvanSettings store = Start();
        // These numbers are steps to choose from, not amounts: shadow step 1 becomes hard shadows
        // and ray step 5 a budget of 2048. Whatever no step names stays at the defaults of level
        // 3.
        store.settings.videoSettings = new() { quality = 3, customSettings = true, shadows = 1, particleRaycastBudget = 5 };

        store.applySettings();

        Assert.Equal(
            Quality.DefaultsOf(3) with
            {
                Shadows = ShadowQuality.Hard,
                ShadowResolution = ShadowResolution.Medium,
                LodBias = 0.7f,
                ParticleRaycastBudget = 2048,
                TextureLimit = 3,
                SoftParticles = true,
            },
            Quality.Current);
    }

    [Fact]
    public void AWindowIsListedOnceAndOnlyWhileItLives()
    {
        ZuvanSettings store = Start();
        Component window = Spawn<CanvasGroup>();

        store.OpenWindow(window);
        // Opening the same window again must not add it twice, or the single close below would
        // leave one entry behind.
        store.OpenWindow(window);
        store.CloseWindow(window);
        Assert.False(store.isWindowOpened());

        store.OpenWindow(window);
        Assert.True(store.isWindowOpened());
        // Destroyed without being closed; the store must not count it any longer.
        window.Owner.DestroyNow();
        Assert.False(store.isWindowOpened());
    }

    [Fact]
    public void DeclaredActionsKeepTheirKeysAndABadAnswerChangesNothing()
    {
        ZuvanSettings store = Start();
        store.GetKeySettings().additionalActions = [new() { name = "Gone" }, new() { name = "Block", key = Key.B }];

        // The declared list decides what exists: Gone is dropped, Block keeps the key the player
        // chose, and Parry is new and has none.
        store.HandleActionsPrefabData(new() { ["aNum"] = 2, ["k0"] = 1, ["a0"] = "Block", ["k1"] = 2, ["a1"] = "Parry" });
        // Promises one action but lacks its k0, so reading it fails. The list from the first
        // answer must stay as it was.
        store.HandleActionsPrefabData(new() { ["aNum"] = 1, ["a0"] = "Kick" });

        Logged.ExpectError("Exception loading actions prefab data Exception:");
        Assert.Equal(
            [("Block", Key.B), ("Parry", Key.None)],
            store.GetKeySettings().additionalActions.Select(action => (action.name, action.key)));
    }

    [Fact]
    public void RaceEntriesAreGatheredByRaceAndClass()
    {
        ZuvanSettings store = Start();
        ZuvanPrefabManager cache = Singleton<ZuvanPrefabManager>.Instance = Spawn<ZuvanPrefabManager>();
        (int Race, int Class)[] entries = [(1, 4), (1, 5), (9, 4)];
        // Each entry is one pair of race and class, so race 1 comes twice and has to become one
        // race with classes 4 and 5. Race 9 is sent too but is also named for removal, so it must
        // not remain.
        Props answer = new Props { ["RaceToRemove"] = "9;" }.SetList("num", entries, (props, i, entry) =>
        {
            // Each field's value is its own name, so a field read from the wrong key would show at
            // once.
            foreach (string key in "raceName raceDesc raceIconP raceIcon className classDesc classIconP classIcon".Split())
                props[$"{key}{i}"] = key;
            foreach (string key in "genName genPrefab genIconP genIcon".Split())
                props[$"{key}{i}_0"] = key;
            (props[$"raceId{i}"], props[$"classId{i}"]) = entry;
            props[$"gennum{i}"] = 1;
            props[$"genId{i}_0"] = 2;
        });

        store.HandleRacePrefabData(answer);

        RaceData race = Assert.Single(cache.GetRaceData().Values);
        Assert.Equal([4, 5], race.classList.Keys);
        Assert.Equal(("genPrefab", 1), (race.classList[5].genderList[2].prefab, cache.reloaded));

        // Makes the second entry incomplete. The answer fails, and the count of reloads stays at
        // 1.
        answer.Remove("classId1");
        store.HandleRacePrefabData(answer);
        Logged.ExpectError("Exception loading race prefab data Exception:");
        Assert.Equal(1, cache.reloaded);
    }

    /// <summary>
    /// The flag is set between the spawn and the first step, so that it is in place when the store
    /// starts and loads. The step must be over before settings are read.
    /// </summary>
    ZuvanSettings Start(bool inFile = true)
    {
        ZuvanSettings store = Spawn<ZuvanSettings>(GameSettings.Configure);
        store.saveInFile = inFile;
        Step();
        return store;
    }

    /// <summary>
    /// Takes the file's bytes before the restart and puts them back after it, which undoes whatever
    /// the closing store wrote.
    /// </summary>
    void RestartWithoutSaving()
    {
        byte[] stored = File.ReadAllBytes(SettingsFile.Location);
        RestartGame();
        File.WriteAllBytes(SettingsFile.Location, stored);
    }

    /// <summary>
    /// Looks through each file below the data folder, preferences included, for the password's
    /// plain ending and for its Base64 form, as neither counts as hidden.
    /// </summary>
    void AssertNoFileShowsThePassword()
    {
        foreach (string path in Directory.EnumerateFiles(DataFolder, "*", SearchOption.AllDirectories))
        {
            string content = File.ReadAllText(path);
            Assert.DoesNotContain("thistle", content);
            Assert.DoesNotContain(Convert.ToBase64String(Encoding.UTF8.GetBytes(Secret)), content);
        }
    }
}

// An older layout. The two full names are as long as those of the real records, so that they can be swapped in the bytes.
sealed class OldAllSets
{
    public OldKeySets keySettings = new();
}

sealed class OldKeySets
{
    public ZuvanKeyDefinition switchWeapon = new() { key = Key.T };
    /// <summary>
    /// A map here, where the present record has a list; this is the difference that the reader has
    /// to survive.
    /// </summary>
    public Dictionary<string, ZuvanKeyDefinition> additionalActions = new() { ["Block"] = new() };
}
