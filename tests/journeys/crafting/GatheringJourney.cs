/*
 * Plays the gathering of resources through clicks and keys, and checks what the client shows
 * against what ends up in the bags. EnterBy brings the hero to a deposit and SkinAWolf to an
 * opened carcass; from there a harvest leads to the loot list behind Drops, where a click on a row
 * takes the item. Some tests raise AnswerDelay, so that what the client does by itself can be told
 * from what waits for the server's answer. One test needs no deposit: it pushes messages by hand
 * at nodes that it spawns.
 */
using static Vorlesk.StandIn.CraftedItems;
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.Journeys;

public sealed class GatheringJourney : CraftJourney
{
    static UGUIResourceLootList Drops => Scenes.Find<UGUIResourceLootList>()!;

    static UGUICastingBar Bar => UGUICastingBar.Instance!;

    /// <summary>
    /// Counts requests, not successes: the star test finds 1 after an attempt that was refused for
    /// lack of skill.
    /// </summary>
    int Harvests => Received.Extensions("crafting.HARVEST_RESOURCE").Count;

    [Fact]
    public void AVeinIsMinedEmptiedAndGrowsBackAsAnother()
    {
        ResourceNode vein = EnterBy(Deposits.RichVein);
        Player.Hover(Middle(vein));
        Assert.True(Mouse.Image!.Pixels.Span.SequenceEqual(vein.cursorIcon!.Pixels));
        Assert.Equal(vein.highlightColour, vein.subProfileObjects[0].Require<Renderer>().OwnMaterial!.Color);
        // A double-click must still send a single request, hence the 1 that Harvests is compared
        // with below.
        Player.DoubleClick(Middle(vein));
        StepSeconds(0.8f);
        Assert.Equal((1, vein.selectedIcon), (Harvests, Bar.icon.Sprite));
        Assert.True(Bar.icon.Owner.ActiveInHierarchy && Bar.icon.Enabled);
        Screenshot("mining");

        Player.WaitUntil(() => Drops.showing);
        Screenshot("drops");
        AnswerDelay = 0.3f;
        // The point is measured once and clicked twice, 0.1 s apart, while the first answer takes
        // 0.3 s. Both ores are in the bags at the end, so the second click has to take the iron
        // instead of asking for the silver again.
        Vector2 first = Player.PointAt("Silver Ore");
        Player.Click(first);
        StepSeconds(0.1f);
        Player.Click(first);
        StepUntil(() => !vein.Active);
        StepSeconds(0.3f);
        // The emptied vein loses its prompt first, while the objects of setting 0 still show. A
        // second later nothing shows and its mark on the map is off.
        Assert.Equal(("0", false), (Looks(vein), Player.Sees("Harvest")));
        Screenshot("crumbling");
        AwaitAnswer();
        Assert.Equal((2, 1, false), (Count(SilverOre), Count(IronOre), Drops.showing));
        StepSeconds(1);
        Assert.Equal(("", false, false), (Looks(vein), vein.Require<MiniMapItem>().Enabled, Player.Sees("Harvest")));

        // The limit is the regrowing time and one second to spare. What grows back shows setting 1
        // instead of 0.
        StepUntil(() => vein.Active, (float)Gathering.RegrowSeconds + 1);
        Player.WaitFor("Harvest");
        Assert.Equal(("1", true), (Looks(vein), vein.Require<MiniMapItem>().Enabled));
    }

    [Fact]
    public void WhatIsTakenStaysGoneHoweverLateTheAnswerIs()
    {
        Player.Click(Middle(EnterBy(Deposits.RichVein)));
        Player.WaitUntil(() => Drops.showing);
        StepSeconds(1);
        // Four seconds outlast the waits of 1.5 s and 0.4 s below, so a row that is gone by then
        // was removed without an answer.
        AnswerDelay = 4;
        Player.Click("Silver Ore");
        StepSeconds(1.5f);
        Assert.False(Player.Sees("Silver Ore"));
        Player.Click("Iron Ore");
        StepSeconds(0.4f);
        Assert.False(Player.Sees("Iron Ore"));
        AwaitAnswer();
        Assert.Equal((2, 1, false), (Count(SilverOre), Count(IronOre), Drops.showing));
    }

    [Fact]
    public void TheKeyHarvestsAndWalkingOffEndsTheJobOrTheList()
    {
        ResourceNode herb = EnterBy(Deposits.Marshleaf);
        // With the pointer on the sky, the key has to find the herb without any help from
        // hovering.
        Player.Hover(OpenSky);
        Player.Hold(Key.E, 0.4f);
        StepSeconds(0.5f);
        Assert.Equal(1, Bar.Require<CanvasGroup>().Alpha);
        Screenshot("picking");
        Player.Hold(Key.S, 0.6f);
        StepSeconds(0.3f);
        Assert.Equal(0, Bar.Require<CanvasGroup>().Alpha);
        // Leaves time for the list to open after all, in case the walk only hid the bar and did
        // not end the job.
        StepSeconds(2);
        Assert.False(Drops.showing);

        StandBy(herb);
        Player.RightClick(Middle(herb));
        Player.WaitUntil(() => Drops.showing);
        WalkAway();
        Assert.True(NoWindowIsOpen && herb.Active);
    }

    [Fact]
    public void AClickWalksToTheStarWhichNeedsSkillAndShedsChips()
    {
        ResourceNode star = EnterBy(Deposits.FallenStar, distance: 7);
        Click("Click to move");
        Player.Click(Middle(star));
        Player.WaitFor("Requires level 2 Mining");
        Assert.Equal(1, Harvests);

        StandIn.World.Feature<Training>().Practise(Hero, SkillIds.Mining, 20);
        StepSeconds(3);
        Player.Click(Middle(star));
        ParticleEmitter[] chips = Scenes.Find<AsteroidManager>()!.particle;
        Player.WaitUntil(() => chips[1].IsPlaying);
        Step(9);
        Screenshot("star");
        Player.WaitFor("Star Shard");
    }

    [Fact]
    public void ALootedWolfIsSkinnedOnce()
    {
        Creature wolf = SkinAWolf();
        // Waits out the time that a body lies, to show that the open list keeps the carcass. Once
        // both items are taken, its node has to go.
        StepSeconds(wolf.State<Rebirth>().BodySeconds);
        Vector2 haunch = Player.PointAt("Raw Haunch");
        Player.Click("Thick Pelt");
        StepSeconds(0.3f);
        Player.Click(haunch);
        AwaitAnswer();
        Assert.Equal((2, 1), (Count(Pelt), Count(Meat)));
        Player.WaitUntilGone("Skin");
        Player.WaitUntil(() => World.GetObjectNode(wolf.Oid) is null);
    }

    [Fact]
    public void AWolfComesBackAlthoughNobodyWantsItsHaunch()
    {
        Creature wolf = SkinAWolf();
        Click("Thick Pelt");
        // The haunch stays in the list, and must not hold up the rebirth for longer than the 90 s
        // allowed here.
        StepUntil(() => !wolf.IsDead, 90);
    }

    [Fact]
    public void AStateThatComesBeforeItsNodeIsAppliedOnceAndUnknownDropsGetNoRow()
    {
        EnterWorld();
        // Both states come before a node with id 77 exists, and the later one wins: setting 1,
        // with 4500, 1500 and 3500 read as 4.5, 1.5 and 3.5. The first node uses the kept state
        // up, so the second stays at -1.
        Push("resource_state", State(setting: 0));
        Push("resource_state", State(setting: 1));
        ResourceNode first = NewNode();
        Assert.Equal((1, 4.5f, 1.5f, 3.5f),
            (first.settingId, first.cooldown, first.deactivateDelay, first.maxDistanceInteraction));
        Assert.Equal(-1, NewNode().settingId);

        first.HarvestResource();
        // Four seconds are less than the cooldown of 4.5, so the second harvest is refused without
        // a request being sent.
        StepSeconds(4);
        first.HarvestResource();
        Player.WaitFor("You cannot perform that action yet.");
        Assert.Equal(1, Harvests);

        Push("resource_drops", new()
        {
            ["resourceNode"] = -5,
            ["numDrops"] = 2,
            ["drop0"] = 99_999,
            ["dropCount0"] = 1,
            ["drop1"] = Herb,
            ["dropCount1"] = 5,
        });
        // No item has the template 99999, so its drop is logged as an error and one row remains of
        // the two announced.
        Logged.ExpectError("id=99999");
        Assert.Equal("5 Marshleaf", Player.TextOf(Assert.Single(Drops.cells)));

        ResourceNode NewNode()
        {
            ResourceNode node = Spawn<ResourceNode>(made => made.id = 77);
            Step();
            return node;
        }

        static Props State(int setting) => new()
        {
            ["nodeID"] = 77,
            ["active"] = true,
            ["set"] = setting,
            ["dist"] = 3500,
            ["cool"] = 4500,
            ["del"] = 1500,
            ["ac"] = "",
            ["dc"] = "",
        };
    }

    /// <summary>The settings whose objects show.</summary>
    static string Looks(ResourceNode node) =>
        string.Concat(node.subProfileObjects.Index().Where(look => look.Item.Active).Select(look => look.Index));

    /// <summary>
    /// Returns the dead wolf with its skinning drops already listed. Skinning is offered only after
    /// the ordinary loot has been cleared, so Clear must come between the waits for "Loot" and
    /// "Skin".
    /// </summary>
    Creature SkinAWolf()
    {
        TheCharacter().Position = Valley.On(Valley.Meadow);
        EnterCarrying();
        Creature wolf = ShowWolf(Hero.Position + new Vector3(1.5f, 0, 1.5f));
        StepSeconds(1);
        StandIn.World.Feature<Combat>().Damage(Hero, wolf, 1000);
        Player.WaitFor("Loot");
        Assert.False(Player.Sees("Skin"));
        StandIn.World.Feature<BodyLoot>().Clear(wolf);
        Player.WaitFor("Skin");

        // Aims at 0.3 above the ground, lower than the 0.7 of Middle, because the body lies.
        Player.Click(Camera.Main!.WorldToScreen(World.GetObjectNode(wolf.Oid)!.Position + Vector3.Up * 0.3f).XY);
        Player.WaitUntil(() => Drops.showing);
        return wolf;
    }

    ResourceNode EnterBy(int id, float distance = 2.2f)
    {
        EnterCarrying();
        ResourceNode node = Crafting.Required.GetResourceNode(id)!;
        StandBy(node, distance);
        return node;
    }
}
