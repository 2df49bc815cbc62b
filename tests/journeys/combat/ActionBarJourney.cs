/*
 * Drags, clicks and keys work the action bar here, and the tests compare the names it shows with
 * the commands and bar changes the server receives. A bar is read through Shown, its slots are
 * addressed through SlotAt, and indices start at 0, so Digit1 belongs to slot 0 and Digit0 to slot
 * 9. Bar changes are answered by the server after a delay, so most checks step on or await the
 * answer first. The warrior starts with Strike, Cleave, Hurl, Battle Might, Guard Stance, Mend and
 * Leap in slots 0 to 6.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Journeys;

public sealed class ActionBarJourney : FightJourney
{
    const string Change = "combat.UPDATE_ACTIONBAR";

    /// <summary>
    /// A point on the screen where the drop must meet the world and no window or bar, as that is
    /// what takes an action off.
    /// </summary>
    static readonly Vector2 OverTheWorld = new(900, 400);

    [Fact]
    public void ActionsAreDraggedBetweenSlotsAndOffTheBarUnlessItIsLocked()
    {
        EnterAs(Warrior);
        Player.Drag(SlotAt(0), SlotAt(8));
        Player.Drag(SlotAt(1), SlotAt(2));
        // Fourteen pixels start a drag but end on the same slot, so only the two drags before it
        // are reported as changes.
        Player.Drag(SlotAt(3), Player.PointAt(SlotAt(3)) + new Vector2(14));
        Assert.Equal(2, Received.Extensions(Change).Count);

        // The drop on its own slot must not swallow this one.
        Player.Drag(SlotAt(3), OverTheWorld);
        Step(2);
        Assert.Equal(",Hurl,Cleave,,Guard Stance,Mend,Leap,,Strike,", Shown());

        Player.Click("Lock the action bars");
        Received.Clear();
        Player.Drag(SlotAt(1), SlotAt(0));
        Player.Drag(SlotAt(2), OverTheWorld);
        Step(2);
        Assert.Empty(Received.Extensions(Change));
        Assert.Equal(",Hurl,Cleave,,Guard Stance,Mend,Leap,,Strike,", Shown());
    }

    [Fact]
    public void WhatIsDraggedOnBeforeTheServerAnswersLeavesNothingBehindAndItsKeyWorksAtOnce()
    {
        EnterAs(Warrior);
        // With half a second of delay, the second drag and the key press both happen before the
        // server has answered the first drag.
        AnswerDelay = 0.5f;
        Player.Drag(SlotAt(0), SlotAt(8));
        Player.Drag(SlotAt(8), SlotAt(9));
        Player.Press(Key.Digit0);
        Assert.Equal(["/ability 1 -1 -1"], Received.Commands);
        StepSeconds(1);
        // The late answer to the first drag must not put Strike back into slot 8. It stays in slot
        // 9, from where its key has already used it.
        Assert.Equal(",Cleave,Hurl,Battle Might,Guard Stance,Mend,Leap,,,Strike", Shown());
    }

    [Fact]
    public void APotionGoesOnToTheNextStackAndAfterTheLastItsSlotIsCleared()
    {
        EnterAs(Warrior);
        Bags bags = StandIn.World.Feature<Bags>();
        bags.Empty(Hero);
        bags.Give(Hero, ItemIds.HealingDraught, 2);
        AwaitAnswer();
        // The two draughts become two stacks of one, so drinking the first empties its stack and
        // the slot has to move on to the other. The count on the slot covers both.
        Items.CreateSplitStack(Items.GetInventoryItem(ItemIds.HealingDraught)!, 1);
        Player.Press(Key.I);
        Player.Drag(Scenes.Find("Canvas")!.GetAllInChildren<UGUIInventorySlot>().First(slot => slot.UguiActivatable is not null),
            SlotAt(9));
        Player.Press(Key.I);
        AwaitAnswer();
        Assert.Equal(2, Items.bags[0].items.Count);
        Assert.Equal("2", Player.TextOf($"{SlotAt(9)} > Count"));

        // A quick typist leaves a field before the last digit is up, and lets go of Control before the digit of an emoji.
        Hero.Set(Stats.Health, 1);
        UiEvents.Select(SceneObject.Create("Field"));
        using (Player.Holding(Key.Digit0))
            UiEvents.Select(null);
        using (Player.Holding(Key.LeftControl, Key.Digit0))
            Host.Input.Release(Key.LeftControl);
        StepSeconds(1);
        Assert.Equal(2, Items.GetCountOfItem(ItemIds.HealingDraught));

        // Each press drinks one, leaving 1 and then 0, with time between them for the cooldown.
        foreach (int left in (int[])[1, 0])
        {
            Hero.Set(Stats.Health, 1);
            Player.Press(Key.Digit0);
            StepSeconds(1.5f);
            Assert.Equal(left, Items.GetCountOfItem(ItemIds.HealingDraught));
        }

        // Three commas after Leap mean that slots 7, 8 and 9 are empty, so the draught has left
        // its slot with the last stack.
        Assert.EndsWith("Leap,,,", Shown());
    }

    [Fact]
    public void ASlowDoubleClickTakesOneStanceAndWhoeverClicksOnDrinksAgainWhenTheDraughtHasCooledDown()
    {
        EnterAs(Warrior);
        Vector2 stance = Player.PointAt(SlotAt(4));
        Player.Click(stance);
        // Two clicks 0.4 seconds apart could switch the stance on and off again. It has to be
        // active after both.
        StepSeconds(0.4f);
        Player.Click(stance);
        AwaitAnswer();
        Assert.True(Manager.isToggleActive(AbilityIds.Guard));

        Player.Press(Key.I);
        Player.Drag(Scenes.FindAll<UGUIInventorySlot>().First(slot => slot.item?.templateId == ItemIds.HealingDraught), SlotAt(9));
        AwaitAnswer();
        int before = Items.GetCountOfItem(ItemIds.HealingDraught);
        Hero.Set(Stats.Health, 1);
        ClickOnAndOn(Player.PointAt(SlotAt(9)), every: 0.4f);
        // At least 2 shows that the clicks work again after a cooldown, and at most 4 that not
        // every click drinks.
        Assert.InRange(before - Items.GetCountOfItem(ItemIds.HealingDraught), 2, 4);
    }

    [Fact]
    public void TheNextCharacterInheritsNoToggleNoBuffAndNoAim()
    {
        EnterAs(Warrior);
        Character next = StandIn.World.CreateCharacter(TheAccount(), new Props { ["characterName"] = "Odo" });
        Player.Press(Key.Digit5);
        StepSeconds(1.2f);
        // Toggle, effect and aim are left running on purpose and checked before the logout.
        // Otherwise their absence on the next character would prove nothing.
        Use(AbilityIds.Firestorm);
        Assert.Equal((true, true), (Manager.isToggleActive(AbilityIds.Guard), Manager.isAbilityAoe));

        Hero.LogOut();
        AwaitScene(CharacterScene.Name);
        Assert.Empty(Manager.PlayerEffects);
        Client.EnterGameWorld(OID.fromLong(next.Id));
        AwaitScene(next.Scene);
        StepSeconds(1);

        Assert.Equal((false, false), (Manager.isToggleActive(AbilityIds.Guard), Manager.isAbilityAoe));
    }

    [Fact]
    public void OnlyTheBarThatShowsHearsItsKeysAndNotWithControlOrWhileTyping()
    {
        EnterAs(Warrior);
        // The second bar gets Guard in slot 3, where the first bar holds Battle Might. Digit4
        // therefore tells by its command which of the two bars has heard it.
        StandIn.World.Feature<ActionBars>().Put(Hero, 1, 3, $"a{AbilityIds.Guard}");
        Player.Click("Switch action bars");
        AwaitAnswer();
        Assert.Equal(",,,Guard Stance,,,,,,", Shown("Second action bar"));
        Screenshot("second-bar");

        Player.Press(Key.LeftControl, Key.Digit4);
        UiEvents.Select(SceneObject.Create("Chat"));
        Player.Press(Key.Digit4);
        UiEvents.Select(null);
        Player.Press(Key.Digit4);
        Step(2);
        // Of three presses only the last counts: the first came with Control and the second while
        // a field was selected. The command is that of the second bar's stance.
        Assert.Equal(["/ability 5 -1 -1"], Received.Commands.Where(command => command.Contains("/ability")));

        Player.Click("Switch action bars");
        StepSeconds(1.5f);
        Player.Press(Key.Digit4);
        // Back on the first bar the same key gives Battle Might, whose countdown appears.
        Player.WaitFor("28s");
    }

    [Fact]
    public void OnlyALearntAbilityIsDraggedFromItsSkillsList()
    {
        EnterAs(Warrior);
        SceneObject window = Window("Abilities", Size(440), AbilitiesList.Build(height: 300)).Spawn(Scenes.Find("Canvas"));
        UGUIAbilitiesList list = window.GetInChildren<UGUIAbilitiesList>()!;
        list.UpdateAbilities(Skills.Instance!.GetSkillByID(SkillIds.Swordplay));
        // The second update replaces the rows of the first. Cleave and Battle Might are known to
        // the warrior, Firebolt is not, so row C1 offers nothing to drag.
        list.UpdateAbilities(
            new Skill { abilities = [AbilityIds.Cleave, AbilityIds.Firebolt, AbilityIds.Might, AbilityIds.Dodge] });
        StepSeconds(0.5f);
        Screenshot("abilities-list");

        Player.Drag("C1 > Slot", SlotAt(7));
        Player.Drag("C0 > Slot", SlotAt(8));
        // Dropping a list entry on the world, or a bar action on the list, changes neither of
        // them: the row keeps its ability and Strike stays in slot 0.
        Player.Drag("C0 > Slot", OverTheWorld);
        Player.Drag(SlotAt(0), "C1 > Slot");
        Player.Click("C2 > Slot");
        Step(2);

        Assert.Equal("Strike,Cleave,Hurl,Battle Might,Guard Stance,Mend,Leap,,Cleave,", Shown());
        Assert.Equal([true, false, true], list.cells.Take(3).Select(row => row.abilitySlot.UguiActivatable is not null));
        Assert.Equal(("1", ""), (list.cells[0].levelReq!.Text, list.cells[3].levelReq!.Text));
        Assert.Equal(["/ability 4 -1 -1"], Received.Commands);
    }

    static string SlotAt(int index) => $"Action bar > Slot[{index}]";

    /// <summary>
    /// An empty slot yields null, which Join writes as nothing, so the commas keep the position: a
    /// lone action in slot 3 reads as three commas, its name and six more.
    /// </summary>
    string Shown(string bar = "Action bar") => string.Join(',', Player.Find<UGUIActionBar>(bar).slots
        .Select(slot => slot.Owner.GetInChildren<UGUIZuvanActivatable>()?.ActivatableObject?.name));
}
