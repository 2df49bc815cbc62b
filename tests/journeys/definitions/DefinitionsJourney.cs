namespace Vorlesk.Journeys;

public sealed class DefinitionsJourney : GameJourney
{
    /// <summary>
    /// Lies above the ids the server has of its own, so that tests can count upwards from it and
    /// pick out their records with id &gt;= Relic.
    /// </summary>
    const int Relic = 90_001;

    /// <summary>
    /// The length of this list is also the value that Cache.reloaded reaches once a full round of
    /// definitions has come in.
    /// </summary>
    static readonly string[] kinds =
    [
        "Race", "Item", "ItemSet", "WeaponProfile", "ItemAudioProfile", "Quest", "Currency", "Skill", "Ability", "Effect",
        "ResourceNode", "BuildingObject", "CraftingRecipe", "GlobalEvents",
    ];

    static readonly ItemRow relic = new(Relic, "Relic", "Junk")
    {
        Icon = DefinitionIcon.Served("Relic", """<circle cx="32" cy="32" r="20" fill="red"/>"""),
    };

    static ZuvanPrefabManager Cache => ZuvanPrefabManager.Required;

    /// <summary>
    /// Asks for the table at each use, because a restart replaces the server's rows and a stored
    /// table would be out of date.
    /// </summary>
    ItemTable ServedItems => StandIn.World.Feature<ItemTable>();

    [Fact]
    public void AFirstStartDownloadsEveryKindAndItsIcons()
    {
        // Recording has to begin before the load, or the updates would be missed.
        List<string> progress = RecordEvents("LOADING_PREFAB_UPDATE");

        Load();

        Assert.Equal(kinds.Length, Cache.reloaded);
        Assert.Equal(ServedItems.Rows.Select(row => row.Name), Cache.GetItemPrefabData().Select(item => item.name));
        // Items take more than one request, which is why they are left out of the exactly-once
        // check that follows.
        Assert.True(Received.Definitions("Item").Count > 1);
        Assert.All(
            kinds.Except(["Item"]).Concat(["GetCountData", "ActionSettings", "GameSettings"]),
            kind => Assert.Single(Received.Definitions(kind)));
        // The last update must have the same value on both sides of its bar, as "5|5" would.
        Assert.Single(progress[^1].Split('|').Distinct());
        Assert.All(Cache.GetItemPrefabData(), item => Assert.NotNull(Cache.GetItemIconByID(item.templateId)));
        Assert.NotNull(Cache.GetResourceNodeCursorIconById(1, 0));
        Assert.NotNull(Cache.GetGlobalEventIconByID(1));
        Assert.NotNull(Cache.GetRaceIconByID(Cache.GetRacesPrefabData()[0].id));
        Assert.Equal(200, Cache.GetQuestByID(1)!.rewardsGrades[0].rewardsReputation["Thornwick"]);
        Assert.Equal(2.5f, WorldBuilder.Instance!.Catalogue.BuildObjectTemplates[BuildingTable.Fence].distanceReq);
    }

    [Fact]
    public void EffectIconsAreFetchedEvenWhenTheItemsWereCompleteBeforeTheEffectsCame()
    {
        // With no items to send, the item download has nothing to wait for and is complete early.
        // ToList makes a copy, since the loop removes rows from the table it reads.
        ServedItems.Rows.ToList().ForEach(row => ServedItems.Remove(row.Id));
        StandIn.World.Feature<EffectTable>().Put(new(Relic, "Awe", "") { Icon = relic.Icon });

        Load();

        Assert.True(Cache.GetIconsPrefabData().ContainsKey(relic.Icon.Path));
    }

    [Fact]
    public void LoadingEndsThoughTheServerHasNoPictureForASkill()
    {
        SkillTable skills = StandIn.World.Feature<SkillTable>();
        skills.Put(skills.Rows[0] with { Id = Relic, Icon = DefinitionIcon.Shipped("Icons/Nowhere") });

        // Returning at all is the main check: Load waits for the loading display to hide, which
        // must not depend on a picture that will not come.
        Load();

        Assert.Null(Cache.GetSkillIconByID(Relic));
    }

    [Fact]
    public void APictureThatWentWithARemovedRecordIsFetchedForThoseWhoSharedIt()
    {
        ServedItems.Put(relic);
        StandIn.World.Feature<EffectTable>().Put(new(Relic, "Awe", "") { Icon = relic.Icon });
        Load();

        // The effect is gone, and new items keep the loading display up until that is known.
        Restart();
        foreach (int id in Enumerable.Range(Relic, 3))
            ServedItems.Put(relic with { Id = id });
        Load();

        Assert.Null(Cache.GetEffectPrefab(Relic));

        // If the effect went only after the picture had come, whoever shows an item asks again.
        StepUntil(() => Cache.GetItemIconByID(Relic) is not null);
    }

    [Fact]
    public void AMissingIconShowsTheDefaultAndIsAskedForEveryTwoSecondsUntilItComes()
    {
        Load();
        // The server has no such item yet, so the cache knows an icon path for which no picture
        // can be delivered.
        Cache.SaveItem(new() { templateId = Relic, iconPath = relic.Icon.Path });
        ZuvanInventoryItem item = Cache.LoadItem(Relic)!;
        Sprite fallback = ZuvanSettings.Required.defaultItemIcon!;
        Received.Clear();

        // Reading Icon each frame is what prompts the requests. Over five seconds they go out at
        // about 0, 2 and 4 seconds, hence the three expected below.
        for (float until = Clock.Now + 5; Clock.Now < until; Step())
            Assert.Same(fallback, item.Icon);
        Assert.Equal([$"{Relic};", $"{Relic};", $"{Relic};"], Received.Definitions("ItemIcon").Select(ask => ask["objs"]));

        ServedItems.Put(relic);
        // Two seconds is one full interval, so the very next request has to bring the picture.
        StepUntil(() => item.Icon != fallback, withinSeconds: 2);
        Assert.Equal(new(64, 64), item.Icon!.Size);
    }

    [Fact]
    public void MissingIconsAreAskedForTenAtATime()
    {
        Load();
        foreach (int id in Enumerable.Range(Relic, 23))
            Cache.SaveItem(new() { templateId = id, iconPath = $"unknown{id}" });
        Received.Clear();

        ZuvanEventSystem.DispatchEvent("ITEM_ICON_UPDATE");
        StepSeconds(1);

        // Each id in a request ends with a semicolon, so counting semicolons counts ids: 23
        // missing icons split into 10, 10 and 3.
        Assert.Equal([10, 10, 3], Received.Definitions("ItemIcon").Select(ask => ask.String("objs").Count(';')));
    }

    [Fact]
    public void TheNextStartDownloadsOnlyTheRaces()
    {
        ServedItems.Put(relic);
        Load();
        long date = Cache.GetItemTemplateByID(Relic)!.date;

        Restart();
        ServedItems.Put(relic);
        Launch();
        // Checked before any wait for the server, so the icon can only have come from the file.
        Assert.NotNull(Cache.GetItemIconByID(Relic));
        Dictionary<string, int> sent = [];
        // Notes how many records each answer carries. The listeners must be in place before Load
        // lets the answers arrive.
        foreach (string kind in kinds.Append("GlobalEventIcons"))
            Listener().ListenForDefinitions(kind, answer => sent[kind] = answer.Int("num"));
        Load();

        Props listing = Assert.Single(Received.Definitions("Item"));
        int last = ServedItems.Rows.Count - 1;
        // The request lists what the client holds: a count in c, then an id and a date per item,
        // numbered from zero. The relic was added last and so has the highest index. The server
        // can then leave out what is unchanged.
        Assert.Equal((last + 1, Relic, date), (listing.Int("c"), listing.Int($"iId{last}"), listing.Long($"iDate{last}")));
        Assert.Equal(["Race"], sent.Where(answer => answer.Value > 0).Select(answer => answer.Key));
        Assert.All(kinds, kind => Assert.Empty(Received.Definitions($"{kind}Icon")));
    }

    [Fact]
    public void ReturningToTheLoginSceneAsksAgainAndLeavesTheFilesAlone()
    {
        Load();
        ZuvanPrefabManager first = Cache;
        SignIn();
        Received.Clear();

        Scenes.Load(LoginScene.Name);
        // Allows one answer delay for each kind and a second to spare, in case the requests follow
        // one another.
        StepSeconds(1 + kinds.Length * AnswerDelay);

        Assert.Same(first, Cache);
        Assert.Equal(kinds.Except(["Quest"]), kinds.Where(kind => Received.Definitions(kind).Count == 1));
        // Neither file may exist. They are written when the game closes, and going back to the
        // login scene must not count as that.
        Assert.False(File.Exists(CacheFiles.DefinitionsFile) || File.Exists(CacheFiles.IconsFile));
    }

    [Fact]
    public void TheServersReloadBringsAChangedAndARemovedItem()
    {
        ServedItems.Put(relic);
        ServedItems.Put(relic with { Id = Relic + 1 });
        Load();
        EnterWorld();

        ServedItems.Put(relic with { Name = "Polished Relic" });
        ServedItems.Remove(Relic + 1);
        // The first load left the counter at its full value, so without this reset the wait below
        // would end at once, before the changes had come.
        Cache.reloaded = 0;
        Push("zv.reloaded");
        StepUntil(() => Cache.reloaded == kinds.Length);

        Assert.Equal("Polished Relic", Cache.LoadItem(Relic)!.name);
        Assert.Null(Cache.GetItemTemplateByID(Relic + 1));
    }

    [Theory]
    [InlineData("game.data", "truncated")]
    [InlineData("game.data", "random")]
    [InlineData("game.data", "foreign")]
    [InlineData("game_icon.data", "truncated")]
    [InlineData("game_icon.data", "foreign")]
    public void ADamagedFileCostsOneErrorAndAFreshDownload(string file, string damage)
    {
        ServedItems.Put(relic);
        Load();
        Restart();
        ServedItems.Put(relic);
        // The files exist only once Restart has closed the first game, and Launch reads them, so
        // the damage has to fall between the two.
        Damage(Path.Combine(DataFolder, file), damage);

        Launch();
        // The two files fail separately: damaged definitions leave the stored icons usable, while
        // a damaged icon file leaves none.
        Assert.Equal(file == "game.data", Cache.GetIconsPrefabData().ContainsKey(relic.Icon.Path));
        Load();

        Assert.Single(Logged.Errors);
        Logged.ExpectError("Failed to deserialize. Reason: ");
        // Without readable definitions the client reports zero items and gets them all again; with
        // only the icons lost it still reports every item.
        Assert.Equal(file == "game.data" ? 0 : ServedItems.Rows.Count, Received.Definitions("Item")[0].Int("c"));
        Assert.NotNull(Cache.GetItemIconByID(Relic));
        Assert.NotNull(Cache.GetResourceNodeCursorIconById(1, 0));
    }

    [Fact]
    public void AWriteThatIsCutOffLeavesTheOldFileWhole()
    {
        Load();
        Restart();
        string path = CacheFiles.DefinitionsFile;
        byte[] old = File.ReadAllBytes(path);

        // What a killed game leaves behind.
        File.WriteAllBytes(path + ".tmp", old[..100]);
        Load();
        Assert.Equal(ServedItems.Rows.Count, Received.Definitions("Item")[0].Int("c"));

        // A folder in the way makes the next write fail.
        Cache.SaveItem(new() { templateId = Relic, name = "Unwritten" });
        // The leftover file must go first, since a folder cannot be created under a name that a
        // file holds.
        File.Delete(path + ".tmp");
        Directory.CreateDirectory(path + ".tmp");
        Restart();

        Logged.ExpectError("Failed to serialize. Reason: ");
        // Unchanged bytes show that writing goes to the temporary path first and touches the real
        // file only after success.
        Assert.Equal(old, File.ReadAllBytes(path));
    }

    [Fact]
    public void RecordsWithoutAnIconPathDoNotSurviveARestart()
    {
        Load();
        Cache.SaveCurrency(new() { id = Relic, iconPath = "" });
        Cache.SaveCurrency(new() { id = Relic + 1, iconPath = null });

        Restart();
        Launch();

        // An empty path survives and a null one does not. Launch alone is used so that the list
        // comes from the file, and the filter hides the server's own currencies.
        Assert.Equal([Relic], Cache.GetCurrencyPrefabData().Select(currency => currency.id).Where(id => id >= Relic));
    }

    [Fact]
    public void UsingAMountRemembersItAndWithoutATargetAimsAtThePlayer()
    {
        EnterWorld();

        // Nothing but the word in the tooltip marks this item as a mount.
        new ZuvanInventoryItem { itemId = OID.fromLong(255), tooltip = "A fine Mount indeed." }.Activate();
        Step();

        // The fallback of -1 tells a stored 0 from a value that was not written.
        Assert.Equal(("255", 0), (Preferences.GetText("last_mount"), Preferences.GetInt("last_mount_nft", -1)));
        Assert.Equal(Hero.Oid, Assert.Single(Received.Messages<ActivateItemMessage>()).ObjectId);
    }

    static void Damage(string path, string how)
    {
        byte[] bytes = File.ReadAllBytes(path);
        // The fixed seed gives the same bytes on every run. They are written by the last line,
        // which "random" shares with "truncated"; only "foreign" writes its own, a well-formed
        // file of the wrong type.
        if (how == "random")
            new Random(1).NextBytes(bytes);
        if (how == "foreign")
            SafeFile.Write(path, stream => Nrbf.Write(stream, new OrderedDictionary<string, Cooldown> { ["a"] = new() }));
        else
            File.WriteAllBytes(path, how == "truncated" ? bytes[..^20] : bytes);
    }

    void Load()
    {
        // Listens before launching, so that an early hide event is not missed. Tests that need to
        // look at the cache first call Launch themselves and then this.
        List<string> hidden = RecordEvents("LOADING_PREFAB_HIDE");
        Launch();
        StepUntil(() => hidden.Count > 0);
    }
}
