using Dornwix;
using Vorlesk.Content;
using Vorlesk.StandIn;
using Vorlesk.Testing;
using Zuvan;

namespace Vorlesk.Journeys;

/// <summary>
/// Opens every window of the valley in turn, for an administrator. It finds them in the scene, so a new one is on the tour
/// without being named here, and it throws for one that does not come up or does not go away.
/// </summary>
/// <param name="awaitAnswer">Plays until the server has answered and the windows have redrawn.</param>
sealed class WindowTour(SampleWorld world, Action awaitAnswer)
{
    static readonly WindowLayer[] layers = [WindowLayer.Windows, WindowLayer.Menus, WindowLayer.Questions];

    readonly Player hero = world.Players.Single();
    readonly List<SceneObject> windows = Hidden();

    /// <summary>The layers of the scene's canvas that hold nothing but windows.</summary>
    public static IEnumerable<SceneObject> Layers =>
        OwnersOf<Canvas>().Where(canvas => Array.Exists(layers, layer => canvas.Name == $"{layer} layer"));

    static UGUIMobCreator Spawner => UGUIMobCreator.Instance!;

    static UGUIItemOption Popup => UGUIInventory.Instance!.itemOption!;

    WorldObject Stranger => world.Feature<People>().Named("Morwick")!;

    /// <summary>A window is whatever has a title bar, covers or behaves as a window, or stands in a layer of them.</summary>
    public static List<SceneObject> All()
    {
        // A list or a page in a window has a window's behaviour too, and comes up with that.
        List<SceneObject> behaving = [.. OwnersOf<ZuvanWindow>()];
        List<SceneObject> found =
        [
            .. behaving.Where(inner => !behaving.Exists(outer => outer != inner && inner.IsWithin(outer))),
            .. OwnersOf<UGUIPanelTitleBar>().Select(bar => bar.Parent!),
            .. OwnersOf<WindowCover>(),
        ];
        found.AddRange([.. Layers.SelectMany(layer => layer.Children).Where(child => !found.Exists(w => w.IsWithin(child)))]);

        // A window comes before those inside it.
        return [.. found.Distinct().OrderBy(window => window.Path)];
    }

    public static List<SceneObject> Hidden() => All().FindAll(window => !OnScreen.IsShown(window));

    /// <summary>Gives the number of windows.</summary>
    /// <param name="visit">Gets each window and what opens it. It calls that, and plays a few frames.</param>
    public int Run(Action<SceneObject, Action> visit)
    {
        Creature merchant = world.Spawn(Creature.Villager("Odda", "Merchant", hero.Position + Vector3.Right));
        Equip();
        foreach (SceneObject window in windows)
        {
            Prepare(window, merchant);
            visit(window, Opener(window, merchant));
            if (!OnScreen.IsShown(window))
                throw new InvalidOperationException($"{window.Path} did not open. Give it a line in {nameof(WindowTour)}.");
            CloseAll();
        }

        world.Feature<Pets>().Dismiss(hero);
        world.Remove(merchant);
        return windows.Count;
    }

    static IEnumerable<SceneObject> OwnersOf<T>()
        where T : Component => Scenes.FindAll<T>(includeInactive: true).Select(part => part.Owner);

    static T The<T>()
        where T : Component => Scenes.FindAll<T>(includeInactive: true).Single();

    static ZuvanInventoryItem Carried(int template) => Inventory.Required.GetInventoryItem(template)!;

    static void Show(SceneObject window)
    {
        window.Active = true;
        window.Get<ZuvanWindow>()?.Show();
    }

    /// <summary>The item with the most to say, and one that can be upgraded.</summary>
    void Equip()
    {
        Bags bags = world.Feature<Bags>();
        bags.Empty(hero);
        bags.Give(hero, new Item(ItemIds.RuneSword)
        {
            Bonuses = new() { ["vitality"] = 7, ["critical_hit_percentage"] = 4, ["average_damage_percentage"] = 40 },
            Gems = [ItemIds.Ruby, ItemIds.Emerald, ItemIds.Sapphire],
            Wear = 1,
        });
        foreach (int template in (int[])[CraftedItems.ValleyBlade, ItemIds.AddBonus, ItemIds.ChangeBonus])
            bags.Give(hero, template);
        awaitAnswer();
    }

    /// <summary>Opens what the window is opened from.</summary>
    void Prepare(SceneObject window, Creature merchant)
    {
        if (window.Name.StartsWith("Guild") && ZuvanGuild.Instance is { GuildName: "" } guild)
            Do(() => guild.CreateGuild("Thornwatch"));
        if (window.IsWithin(Spawner.panel) && window.Name != "Spawn editor")
            Do(Spawner.ToggleBuildingModeEnabled);
        if (window.IsWithin(Spawner.panel) && window.Name is not ("Spawn editor" or "Spawn"))
            Do(Spawner.ShowSpawnMobPanel);
        if (window == Popup.Owner)
            Do(UGUIInventory.Instance!.Show);
        if (window.Name == "Merchant")
            Do(Opener(windows.Single(other => other.Name == "Dialogue"), merchant));
        foreach (SceneObject outer in windows.Where(outer => outer != window && window.IsWithin(outer)))
            Do(Opener(outer, merchant));
    }

    /// <summary>Most windows fill themselves as they show. These are filled by whoever opens them.</summary>
    Action Opener(SceneObject window, Creature merchant) => window.Name switch
    {
        "Bank" => () => world.Feature<Bank>().Open(hero),
        "Captcha" => () => world.Feature<Captchas>().Ask(hero),
        "Character selection countdown" or "Logout countdown" =>
            () => window.As<LogoutCountdown>().ShowConfirmationBox("Logging out will occur in", null, null),
        "Chooser" => The<UGUIAdminPanel>().ChooseItem,
        "Confirm" => () => world.Feature<Groups>().Invite(hero, Stranger),
        "Count dialog" => () => The<GuildResourcesWindow>().ShowResourceCountPanel(Carried(ItemIds.RuneSword)),
        "Deal" => () => The<UGUIAuction>().selectAuction(new() { item = Carried(ItemIds.RuneSword) }),
        "Dialogue" => () => NetworkAPI.SendTargetedCommand(merchant.Oid, "/getNpcInteractions"),
        "Inspect window" => () => The<UGUIOtherCharacterPanel>().UpdateCharacetrData(Stranger.Oid),
        "Its dialogues" => Spawner.ShowDialogues,
        "Language" => The<UGUIGameOptions>().ShowLanguage,
        "Merchant" => () => world.Feature<Merchants>().ShowGoods(hero, merchant),
        "Merchant tables" => Spawner.ShowMerchandTables,
        "Mob templates" => () => Spawner.ShowMobTemplates(slot: 1),
        "Patrol paths" => Spawner.ShowPatrolPath,
        "Pet bar" => () => world.Feature<Pets>().Summon(hero),
        "Position" => Spawner.ShowEditPosition,
        "Quests it ends" => Spawner.ShowEndQuest,
        "Quests it starts" => Spawner.ShowStartQuest,
        "Roll for loot" => () => ZuvanEventSystem.DispatchEvent(ClientEvents.GroupDice, "30", $"{ItemIds.RuneSword}"),
        "Settings" => The<UGUIGameOptions>().ShowSettings + (Action)The<UGUIGameOptions>().ShowGeneralSettings,
        "Spawn" => Spawner.ShowSpawnMobPanel,
        "Spawn editor" => Spawner.ToggleBuildingModeEnabled,
        "Trade window" => () => hero.Send("zv.TRADE_START"),
        "Upgrade" => () =>
            The<UGUICraftingPanelNew>().Show(Carried(CraftedItems.ValleyBlade), null, merchant.Oid, CraftingSource.Blacksmith),
        UGUIItemOption.ObjectName => () => Popup.ShowItemOption(Carried(ItemIds.RuneSword), null, ItemOptionType.Inventory),
        _ => () => Show(window),
    };

    void CloseAll()
    {
        foreach (SceneObject window in Enumerable.Reverse(windows.FindAll(OnScreen.IsShown)))
        {
            if (window.Get<ZuvanWindow>() is { } behaviour)
                behaviour.Hide();
            else if (window.FindChild("Title bar") is { } bar)
                bar.As<UGUIPanelTitleBar>().Close();
            else
                window.Active = false;
        }

        awaitAnswer();
        if (windows.Find(OnScreen.IsShown) is { } left)
            throw new InvalidOperationException($"{left.Path} did not close.");
    }

    void Do(Action step)
    {
        step();
        awaitAnswer();
    }
}
