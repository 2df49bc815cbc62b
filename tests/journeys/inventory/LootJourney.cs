using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class LootJourney : ItemWindowJourney
{
    /// <summary>
    /// Looked up on each use rather than kept in a field, so the test that travels to another scene
    /// reads whichever instance is current.
    /// </summary>
    static GroundLootManager Ground => GroundLootManager.Instance!;

    [Fact]
    public void ABodyIsLootedByRowAllAtOnceAndWithTheKey()
    {
        EnterCarrying();
        // Coins are checked as a difference, so the purse is noted before the body is opened.
        long before = Money;
        WorldObject wolf = Body(40, (Pelt, 2), (Fang, 1), (Amulet, 1));
        OpenBody(wolf);
        Screenshot("body");
        Click("Loot > Amulet of the Stones");

        // The answer comes after the player has closed the window and begun to fight, and must not open it again.
        AnswerDelay = 0.3f;
        // The row's handler is called directly and the window hidden right after it, with no step
        // between, so the answer is still 0.3 seconds off when the window goes.
        Player.Find("Loot > Copper").GetInParents<UGUILootListEntry>()!.LootEntryClicked();
        Scenes.Find<UGUILootList>()!.Hide();
        Step();
        Player.Hold(Key.Space, 0.1f);
        AwaitAnswer();
        // The amulet came from the row click and the 40 coins from the late answer; the missing
        // "Loot all" shows that this answer did not reopen the window.
        Assert.Equal(($"0:{Amulet}x1", before + 40, false), (InBags, Money, Player.Sees("Loot all")));
        StepSeconds(0.5f);
        OpenBody(wolf);
        Click("Loot all");
        Assert.Equal($"0:{Amulet}x1 1:{Pelt}x2 2:{Fang}x1", InBags);
        Assert.False(Player.Sees("Loot all"));

        // The emptied wolf leaves first, so the meat lies on the one body this test still has in
        // the world when the key is pressed.
        StandIn.World.Remove(wolf);
        Player.WaitUntil(() => !ZuvanSettings.Required.isWindowOpened());
        Body(0, (Meat, 3));
        // With the flag set, Z brings the refusal and no meat. Once it is cleared the same key
        // takes all three, which shows that the flag alone stood in the way.
        Hero.Properties["deadstate"] = true;
        Player.Press(Key.Z);
        Player.WaitFor("You cannot perform that action while you are dead");
        Hero.Properties["deadstate"] = false;
        Player.Press(Key.Z);
        Player.WaitUntil(() => Items.GetCountOfItem(Meat) == 3);
    }

    [Fact]
    public void EachClickAtOnePlaceTakesTheNextThingHoweverLateTheServerIs()
    {
        EnterCarrying();
        AnswerDelay = 0.3f;
        OpenBody(Body(40, (Pelt, 2), (Fang, 1), (Amulet, 1), (Ruby, 1)));
        // The point is worked out once, from the pelt's row, and used for every click.
        Vector2 first = Player.PointAt(RowOf(Pelt));
        // Clicks start about 0.15 seconds apart while answers take 0.3, so the second goes out
        // before the first is answered. The list must therefore move up without waiting for the
        // server, or the same point would not meet pelt, fang and amulet in turn.
        for (int click = 0; click < 3; click++)
        {
            Player.Click(first);
            StepSeconds(0.15f);
        }

        AwaitAnswer();
        Assert.Equal($"0:{Pelt}x2 1:{Fang}x1 2:{Amulet}x1", InBags);
        Click("Loot all");
        Assert.Equal((1, false), (Items.GetCountOfItem(Ruby), Player.Sees("Loot all")));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.3f)]
    public void AQuickHandTakesWhatItAimsAt(float delay)
    {
        EnterCarrying();
        AnswerDelay = delay;
        OpenBody(Body(0, (Pelt, 2), (Fang, 1), (Amulet, 1), (Ruby, 1)));
        // The points are measured before the first click, so they tell where the rows lay in the
        // untouched list. If the list closed up as soon as the pelt went, the second point would
        // hit the amulet instead of the fang.
        Vector2[] aims = Array.ConvertAll([Pelt, Fang, Ruby], item => Player.PointAt(RowOf(item)));
        foreach (Vector2 aim in aims)
        {
            Player.Click(aim);
            StepSeconds(0.3f);
        }

        Screenshot("quick hand");
        // Gives the gap left by the taken rows time to close. The amulet is then clicked by its
        // name and not by an old point, since it may have moved.
        StepSeconds(0.7f);
        AwaitAnswer();
        Assert.Equal($"0:{Pelt}x2 1:{Fang}x1 2:{Ruby}x1", InBags);
        Screenshot("closed up");
        Click(RowOf(Amulet));
        Assert.False(Player.Sees("Loot all"));
    }

    [Fact]
    public void WhatIsTakenStaysGoneHoweverLateTheServerIs()
    {
        EnterCarrying();
        WorldObject wolf = Body(0, (Pelt, 2), (Fang, 1));
        OpenBody(wolf);
        // Set after the body is open, so the window comes up at once and the four seconds apply to
        // the two requests that follow.
        AnswerDelay = 4;

        // Whoever clicks the body again is answered before, with a list that still has it.
        Looting.AskFor(wolf.Oid);
        Player.Click(RowOf(Pelt));
        StepSeconds(1);
        // The condition doubles as the check: it looks for the pelt's row while the test steps on
        // until the pelt is in the bags. A row that came back for a moment with the older list
        // would fail here, where a single check at the end would miss it.
        StepUntil(() =>
        {
            Assert.False(Player.Sees(RowOf(Pelt)));
            return InBags != "";
        });
        AwaitAnswer();
        Assert.Equal(($"0:{Pelt}x2", true), (InBags, Player.Sees(RowOf(Fang))));
    }

    [Fact]
    public void WhatTheServerDoesNotHandOverComesBackToTheList()
    {
        // The daggers leave the amulet no room, so the server refuses it; once the bags are
        // emptied further down, the same row can be looted.
        EnterCarrying((Dagger, 24));
        AnswerDelay = 0.3f;
        OpenBody(Body(0, (Amulet, 1)));
        string row = RowOf(Amulet);
        foreach (string way in (string[])[row, "Loot all"])
        {
            Player.Click(way);
            Step();
            // The amulet is all the body has, so the window goes one step after the click, ahead
            // of the answer. The refusal must then bring the row back.
            Assert.False(Player.Sees("Loot all"));
            AwaitAnswer();
            Assert.True(Player.Sees(row));
        }

        StandIn.World.Feature<Bags>().Empty(Hero);
        // Now no refusal arrives to restore the row. It must still be hidden after 0.8 seconds and
        // be there to click after 1.2, so the client has to stop waiting by itself in between.
        StandIn.Proxy.Silent = true;
        Player.Click(row);
        StepSeconds(0.8f);
        Assert.False(Player.Sees(row));
        StepSeconds(0.4f);
        StandIn.Proxy.Silent = false;
        Click(row);
        Assert.Equal(($"0:{Amulet}x1", false), (InBags, Player.Sees("Loot all")));
    }

    [Fact]
    public void ADroppedItemFallsAndIsPickedUpByItsLabelOrItsModel()
    {
        EnterCarrying((HealingDraught, 3));
        OpenBags();
        // Read while the draught is still in the bags, because Carried looks there and the label
        // is checked after the drop.
        string name = Carried(HealingDraught).name;
        Player.Drag(BagSlot(0), OpenSky);
        Click("Yes");
        Player.Press(Key.I);
        GroundItemDisplay lying = AwaitLanding();
        Assert.Equal($"<#F6CE45><#FFFFFF>3x {name}", lying.uiElement!.text!.Text);
        Assert.Equal(Hero.Position.Y + 0.2f, lying.moveObject!.Position.Y, 0.05f);
        Assert.Same(Items.GetItemByTemplateID(HealingDraught)!.Icon, lying.minimapItem!.Icon);
        Screenshot("dropped");
        Hero.Properties["deadstate"] = true;
        Click("Ground label(Clone)");
        Player.WaitFor("You cannot perform that action while you are dead");
        Hero.Properties["deadstate"] = false;
        Click("Ground label(Clone)");
        Assert.Equal($"0:{HealingDraught}x3", InBags);
        Assert.Equal((false, 0), (Player.Sees("Ground label(Clone)"), Ground.itemsLocation.Count));

        // The second item is taken by its model: its place in the world is projected onto the
        // screen and clicked, without going through the label.
        Place(Helm, new(2, 1, 1));
        Vector3 onScreen = Camera.Main!.WorldToScreen(AwaitLanding().Owner.Position);
        Player.Click(new Vector2(onScreen.X, onScreen.Y));
        Player.WaitUntil(() => Items.GetCountOfItem(Helm) == 1);
    }

    [Fact]
    public void TenItemsOnOneSpotLieApartUnderLabelsThatDoNotOverlap()
    {
        EnterCarrying();
        // The axe belongs to the hero and the rest to anyone, so the heap mixes both kinds of
        // owner on one spot.
        foreach (int template in (int[])[Amulet, Axe, Ruby, Pelt, Helm, Longbow, Herb, Elixir, Boots, Satchel])
            Place(template, new(2.5f, 1, 3), owner: template == Axe ? Hero.Oid : GroundLoot.Anyone);
        Player.WaitUntil(() => Ground.itemsSpawned.Count == 10);
        StepSeconds(1);
        Screenshot("heap");
        Assert.Distinct(Ground.itemsSpawned.Values.Select(item => item.destLoc));
        List<UiRect> labels = [.. Ground.itemsSpawned.Values.Select(item => item.uiElement!.Owner.Rect)];
        // The inner search includes the label itself, so exactly one overlap means that it touches
        // no other.
        Assert.All(labels, label => Assert.Single(labels, other => GroundLootManager.CheckOverlap(label, other)));

        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScenes.HollowName);
        // Travelling must clear both tables. An item left over from the old scene would also make
        // AwaitLanding fail, as it expects a single one.
        Player.WaitUntil(() => Ground is { items.Count: 0, itemsLocation.Count: 0 });
        Place(Helm, new(2, 1, 1));
        AwaitLanding();
    }

    /// <summary>
    /// The last value is how many LOOT_GROUND requests walking alone may send. Only the first row
    /// gives 1: the others lack auto-loot, belong to someone else or are a cuirass, which is not
    /// picked up this way.
    /// </summary>
    [Theory]
    [InlineData(RuneSword, true, false, 1)]
    [InlineData(RuneSword, false, false, 0)]
    [InlineData(RuneSword, true, true, 0)]
    [InlineData(Cuirass, true, false, 0)]
    public void WalkingIntoAnItemTakesItOnlyIfItIsGoodEnoughAndFreeToTake(int template, bool autoLoot, bool owned, int requests)
    {
        EnterCarrying();
        if (autoLoot)
            Player.Click("Auto-loot");
        // Hero.Oid + 1 serves as an owner's id that differs from the hero's.
        Place(template, new(0, 1, 2), owned ? Hero.Oid + 1 : GroundLoot.Anyone);
        float z = AwaitLanding().destLoc.Z;
        using (Player.Holding(Key.W))
            Player.WaitUntil(() => ClientAPI.GetPlayerObject()!.GameObject!.Position.Z > z - 0.3f);
        AwaitAnswer();
        // Counted before Z is pressed, since the key may send a request of its own.
        Assert.Equal(requests, Received.Extensions("inventory.LOOT_GROUND").Count);

        Player.Press(Key.Z);
        AwaitAnswer();
        // After the key, the free sword is in the bags with or without auto-loot, so exactly one
        // is expected in both cases; the owned sword and the cuirass stay where they are.
        Assert.Equal(template == RuneSword && !owned ? 1 : 0, Items.GetCountOfItem(template));
    }

    [Fact]
    public void AnOwnersNameIsNotMarkup()
    {
        EnterCarrying();
        // The owner must be shown in the world first, because its Oid ties the helm to the name
        // with the tag in it.
        Place(Helm, new(2, 1, 1), Show(new WorldObject("<size=99>Rook", "Creatures/Bandit")).Oid);
        Assert.DoesNotContain("<size", AwaitLanding().uiElement!.text!.Text);
    }

    [Fact]
    public void AnItemWithoutAModelDoesNotHoldUpTheOthers()
    {
        EnterCarrying();
        ZuvanPrefabManager.Required.GetItemTemplateByID(Axe)!.groundPrefab = "";
        Place(Axe, new(2, 1, 1));
        Place(Helm, new(2, 1, 1));
        // The axe with no prefab is placed first, so the helm landing shows that the queue went
        // on. The count of 1 shows that the axe keeps no entry.
        Assert.Equal((Helm, 1), (AwaitLanding().TemplateId, Ground.itemsLocation.Count));
    }

    static string RowOf(int template) => $"Loot > {Items.GetItemByTemplateID(template)!.name}";

    /// <summary>
    /// The wolf is made dead and shown before its loot is filled in, and the wait lets the client
    /// hear of both before a test clicks it.
    /// </summary>
    WorldObject Body(int coins, params (int, int)[] items)
    {
        var body = new WorldObject("Grey Wolf", "Creatures/Wolf")
        {
            Position = Hero.Position + new Vector3(-2, 0, 1),
            Properties = { ["deadstate"] = true },
        };
        Show(body);
        StandIn.World.Feature<BodyLoot>().Fill(body, coins, items);
        AwaitAnswer();
        return body;
    }

    /// <summary>
    /// Clicks a little above the body's origin, then waits for the window. Tests that measure row
    /// positions do so after the extra second.
    /// </summary>
    void OpenBody(WorldObject body)
    {
        Player.Click(Camera.Main!.WorldToScreen(AwaitNode(body).Position + Vector3.Up * 0.4f).XY);
        Player.WaitFor("Loot all");
        StepSeconds(1);
    }

    void Place(int template, Vector3 fromHero, long owner = GroundLoot.Anyone) =>
        StandIn.World.Feature<GroundLoot>().Place(Hero.Scene, Hero.Position + fromHero, template, 1, owner);

    /// <summary>
    /// Waits until an item has played its drop sound, then returns the one spawned item. It fails
    /// if there are several, so a heap has to be awaited in another way.
    /// </summary>
    GroundItemDisplay AwaitLanding()
    {
        Player.WaitUntil(() => Ground.itemsSpawned.Values.Any(item => item.dropAudioPlayed));
        Step(2);
        return Assert.Single(Ground.itemsSpawned.Values);
    }
}
