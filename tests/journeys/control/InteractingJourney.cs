/*
 * Lets the hero talk, loot, open and travel by pointer and by key, and checks cursor, prompt and
 * the server's record of commands. A click goes by what lies under the pointer, while the key acts
 * on the closest prompt once it has been held long enough. Prompt is null as long as nothing is in
 * reach, so tests wait for its label before they read it. Counts of commands show that an action
 * took place once and not again after a walk, a closed window or a released key.
 */
namespace Vorlesk.Journeys;

public sealed class InteractingJourney : ControlJourney
{
    static readonly Vector2 beforeTheYard = new(-2.6f, -15.2f);

    static ZuvanCursor Cursor => ZuvanCursor.Instance!;

    /// <summary>
    /// Read anew on each use, because the focus moves with the hero and the pointer.
    /// </summary>
    static ContextPrefab? Prompt => ContextManager.Instance!.closestContext;

    /// <summary>
    /// Counts from the start of the test, so later checks expect the running total.
    /// </summary>
    int Greetings => Received.Commands.Count(command => command == "/getNpcInteractions");

    [Fact]
    public void TheCursorShowsWhoCanBeTalkedToAndAClickTalks()
    {
        EnterAt(Valley.Meadow);
        Assert.True(Shows(Cursors.Default));
        Creature near = VillagerAt(2, 3), far = VillagerAt(-3, 8);

        Player.Click(Middle(far));
        // The far villager is about 8.5 m off: the click chooses him, but the cursor reports an
        // error and no greeting goes out.
        Assert.Equal((CursorState.Speak_Error, far.Oid, 0), (Cursor.cursorState, ClientAPI.GetTargetOid(), Greetings));
        Assert.False(Shows(Cursors.Speak));

        // A drag that only ends on someone is no click.
        ClientAPI.ClearTarget();
        Player.Drag("Action bar > Slot[8]", Middle(far));
        Assert.Null(ClientAPI.GetTargetObject());

        Player.Click(Middle(near));
        Player.WaitFor("Dialogue");
        Assert.Equal((CursorState.Speak, near.Oid), (Cursor.cursorState, ClientAPI.GetTargetOid()));
        Assert.True(Shows(Cursors.Speak));
        StepSeconds(0.5f);
        Screenshot("talking");

        // Bare ground between the two has to bring back the plain cursor.
        Player.Hover(OnScreen(Near(-2, 1)));
        Assert.True(Shows(Cursors.Default));
    }

    [Fact]
    public void ThePromptOfSomeoneAtTheFootOfTheScreenStaysAboveTheActionBar()
    {
        UseSmallestScreen();
        EnterAt(Valley.Meadow);
        VillagerAt(0.5f, 1.5f);
        Player.WaitFor("Talk");
        // Pushes the prompt down by a whole screen height, so that only the limit at the action
        // bar can keep it in view.
        Prompt!.contextInfo!.contextInteractYOffset = -Screen.Size.Y;
        Step(2);
        Assert.True(Prompt.contextInteract.Rect.ScreenBounds.Min.Y > Player.Find("ActionBars region").Rect.ScreenBounds.Max.Y);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheKeyStandsBesideWhoeverItIsForAndCoversNobody(bool onSmallestScreen)
    {
        if (onSmallestScreen)
            UseSmallestScreen();
        EnterAt(Valley.Meadow);
        Creature villager = VillagerAt(0.4f, 2);
        Player.WaitFor("Talk");
        // Three distances and four directions give twelve views, since the key may change sides as
        // the camera moves.
        foreach (float distance in (float[])[2.5f, 5, 20])
        {
            Controller.cameraDist = distance;
            foreach (float yaw in (float[])[20, 100, 190, 290])
            {
                TurnCameraTo(yaw);
                StepSeconds(0.3f);
                Screenshot($"key from {distance} m at {yaw}");
                Rect key = Prompt!.contextInteract.Rect.ScreenBounds;
                // One pixel of slack for rounding at the edges.
                Assert.True(Rect.FromCorners(Vector2.Zero, Screen.Size).Grown(1).Contains(key));
                // Foot, waist and head, for the villager and the hero alike.
                foreach (float height in (float[])[0.1f, 0.9f, 1.7f])
                {
                    Assert.False(key.Contains(OnScreen(villager.Position + Vector3.Up * height)));
                    Assert.False(key.Contains(OnScreen(Body.Position + Vector3.Up * height)));
                }
            }
        }
    }

    [Fact]
    public void TheKeyCoversNoRidersHead()
    {
        EnterAt(new(3, 18));
        Mounts.Mount(Hero);
        StepUntil(() => Switches.Mounted);
        foreach (float yaw in (float[])[180, 20, 330])
        {
            TurnCameraTo(yaw);
            StepSeconds(0.3f);
            Screenshot($"riding at {yaw}");
            // Measured from the player's own object, since Body follows whatever is steered and
            // may be the horse.
            Vector3 head = World.Player!.GameObject!.Position + Vector3.Up * 1.6f;
            Assert.False(Prompt!.contextInteract.Rect.ScreenBounds.Contains(OnScreen(head)));
        }
    }

    /// <summary>Over the head are the name and the quest mark.</summary>
    [Fact]
    public void TheKeyIsBesideWhoeverStandsRightBehindTheHeroToo()
    {
        EnterAt(Valley.Meadow);
        Creature villager = VillagerAt(0, 1.7f);
        Player.WaitFor("Talk");
        StepSeconds(0.5f);
        Screenshot("straight ahead");
        Rect key = Prompt!.contextInteract.Rect.ScreenBounds;
        // Compares only the horizontal extent: the key must lie wholly to the left or to the right
        // of the villager, at whatever height.
        Assert.False(key.X < OnScreen(villager.Position).X && key.Max.X > OnScreen(villager.Position).X);
    }

    [Fact]
    public void HoldingTheKeyActsOnceAndAMissedReleaseDoesNot()
    {
        EnterAt(Valley.Meadow);
        Creature villager = VillagerAt(1.5f, 2);
        Player.WaitFor("Talk");
        // Too short to count. The filler has to run back to zero and no greeting may be sent.
        Player.Hold(Key.E, 0.15f);
        Screenshot("holding");
        StepSeconds(0.5f);
        Assert.Equal((0, 0f, "E"), (Greetings, Prompt!.interactFiller!.FillAmount, Prompt.buttonText!.Text));

        using (Player.Holding(Key.E))
        {
            StepSeconds(3);
            // Taken away while the key is down, so the release comes when there is no prompt left
            // to notice it.
            StandIn.World.Remove(villager);
            Player.WaitUntilGone("Talk");
        }

        Player.Click("Dialogue > Actions > Close");
        VillagerAt(-1.5f, 2);
        Player.WaitFor("Talk");
        // If the missed release had left the key counted as held, the new villager would be
        // greeted within this time.
        StepSeconds(3);
        Assert.Equal(1, Greetings);
        // Two fresh holds of 0.4 s bring one greeting each, so the total rises from 1 to 2 and
        // then 3.
        foreach (int greetings in (int[])[2, 3])
        {
            Player.Hold(Key.E, 0.4f);
            Assert.Equal(greetings, Greetings);
            Player.Click("Dialogue > Actions > Close");
        }

        // An open window takes the prompt away.
        Player.Press(Key.I);
        Player.WaitUntilGone("Talk");
    }

    [Theory]
    [InlineData("Click to move", 9)]
    [InlineData("Click to move", 3.5f)]
    [InlineData("Auto-attack", 9)]
    public void AClickWalksToAVillagerAndTalksOnce(string hudSwitch, float north)
    {
        EnterAt(Valley.Meadow);
        Creature villager = VillagerAt(2, north);
        villager.Set("questavailable", true);
        List<string> written = RecordEvents(ClientEvents.ChatMsgSystem);
        Player.Click(hudSwitch);
        Player.Click(Middle(villager));
        StepSeconds(5);
        Assert.Equal((1, villager.Oid), (Greetings, ClientAPI.GetTargetOid()));
        // Walking up must not first try from too far away, which would write a message to the
        // chat.
        Assert.Empty(written);

        Player.Click("Dialogue > Actions > Close");
        Walk(Key.S, 1);
        // Once the hero has stepped back by key, nothing may draw him to the villager again.
        Assert.Equal(Vector3.Zero, WayDuring(() => StepSeconds(1)));
    }

    /// <summary>Auto-attack walks too, and an archer's keeps away from foes.</summary>
    [Theory]
    [InlineData("Click to move")]
    [InlineData("Auto-attack")]
    public void AClickWalksToABodyAndLootsItAlsoWithABow(string hudSwitch)
    {
        EnterAt(Valley.Meadow);
        Player.Press(Hotkeys.Bindings!.switchWeapon.key);
        Creature wolf = WolfAt(1.5f, 9);
        // Kills the wolf at once, so that the later click falls on a body.
        StandIn.World.Feature<Combat>().Damage(Hero, wolf, 1000);
        StepSeconds(2);
        List<string> written = RecordEvents(ClientEvents.ChatMsgSystem);
        Player.Click(hudSwitch);
        Player.Click(OnScreen(wolf.Position + Vector3.Up * 0.3f));
        StepSeconds(3);
        Assert.InRange(DistanceTo(wolf.Position), 1, 2.5f);
        Assert.Empty(written);
        Assert.Equal(wolf.Oid, Items.Looting.lootTarget?.ToLong());

        // Whoever closes the window and steps back can open it in the same way.
        Scenes.Find<UGUILootList>()!.Hide();
        // Puts the hero 4.5 m south of the body, so that the second click has to walk again before
        // it loots.
        Hero.Place(Valley.On(new(wolf.Position.X, wolf.Position.Z - 4.5f)));
        StepSeconds(1);
        Player.Click(OnScreen(wolf.Position + Vector3.Up * 0.3f));
        StepSeconds(3);
        Assert.True(Player.Sees("Loot all"));
        // One request for each click, and none in between.
        Assert.Equal(2, Received.Commands.Count(command => command == "/getLootList"));
    }

    [Theory]
    [InlineData("Click to move")]
    [InlineData("Auto-attack")]
    public void WhoeverFallsToAClickIsNotLootedUnasked(string hudSwitch)
    {
        EnterAt(Valley.Meadow);
        Creature wolf = WolfAt(1.5f, 9), next = WolfAt(5, 12);
        StepSeconds(1);
        Player.Click(hudSwitch);
        Player.Click(OnScreen(wolf.Position + Vector3.Up * 0.5f));
        // The click fell on a living wolf. It is killed only when the hero has arrived, so the
        // walk to it must not end in looting.
        StepUntil(() => DistanceTo(wolf.Position) < 2.5f, 6);
        StepSeconds(0.5f);
        StandIn.World.Feature<Combat>().Damage(Hero, wolf, 1000);
        StepSeconds(1);
        // Moving on to another target must not set off the looting either.
        ClientAPI.SetTarget(next.Oid);
        StepSeconds(3);
        Assert.DoesNotContain("/getLootList", Received.Commands);
    }

    [Fact]
    public void TheKeyPicksUpAnItemFromTheGround()
    {
        EnterAt(Valley.Meadow);
        StandIn.World.Feature<GroundLoot>().Place(Hero.Scene, Near(1.5f, 1) + Vector3.Up, ItemIds.Hat, 1, GroundLoot.Anyone);
        Player.WaitFor("Loot");
        StepSeconds(2);
        Screenshot("item");
        Player.Hold(Key.E, 0.4f);
        // Waits for both, the hat in the bag and the prompt gone, since they need not happen in
        // the same frame.
        StepUntil(() => Items.GetCountOfItem(ItemIds.Hat) == 1 && Prompt is null);
    }

    [Fact]
    public void ThePointerTakesTheFocusFromTheNearest()
    {
        EnterAt(Valley.Meadow);
        Creature near = VillagerAt(1.5f, 1), far = VillagerAt(-2, 2);
        // With the pointer elsewhere the nearer one has the focus, 1.8 m away against 2.8 m.
        Assert.Equal(near.Oid, Prompt!.contextInfo!.parentNode!.Oid);
        Player.Hover(Middle(far));
        StepUntil(() => Prompt.contextInfo!.parentNode!.Oid == far.Oid, 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWolfIsClickedKilledAndLooted(bool withTheKey)
    {
        EnterAt(Valley.Meadow);
        Combat combat = StandIn.World.Feature<Combat>();
        combat.HasLuck = false;
        Creature wolf = WolfAt(1.5f, 1.5f);
        StepSeconds(1);
        Player.Click(OnScreen(wolf.Position + Vector3.Up * 0.5f));
        Assert.Equal((CursorState.Attack, wolf.Oid), (Cursor.cursorState, ClientAPI.GetTargetOid()));
        // Waits for a wound from the click's own attack before the wolf is finished off below.
        StepUntil(() => wolf.Properties.Int("health") < wolf.Properties.Int("health-max"));

        combat.Damage(Hero, wolf, 1000);
        Player.WaitFor("Loot");
        StepSeconds(1);
        Screenshot("body");
        if (withTheKey)
            Player.Hold(Key.E, 0.4f);
        else
            Player.Click(OnScreen(AwaitNode(wolf).Position + Vector3.Up * 0.5f));
        Player.Click("Loot all");
        Player.WaitFor("Skin");
    }

    [Fact]
    public void ABodyIsClickedFromHeadToFootAndHidesNobodyBehindIt()
    {
        EnterAt(Valley.Meadow);
        // They face different ways, so that the bodies do not all lie alike to the camera.
        Creature bandit = Creature.Bandit(Near(2.5f, 2)).Facing(240);
        Creature[] fallen = [Creature.Wolf(Near(-2, 2)).Facing(30), Creature.Boar(Near(0.5f, 4)).Facing(120), bandit];
        Array.ForEach(fallen, each => Show(each));
        // Stands 1.5 m behind the bandit, where a clickable shape that stayed upright after death
        // would cover him.
        Creature witness = VillagerAt(2.5f, 3.5f);
        Array.ForEach(fallen, each => StandIn.World.Feature<Combat>().Damage(Hero, each, 1000));
        StepSeconds(2);

        foreach (Creature each in fallen)
        {
            SceneObject body = AwaitNode(each).GameObject!;
            // Points at every bone of the fallen figure, so the shape that catches the pointer has
            // to follow the lying pose.
            Assert.All(body.GetInChildren<SkinnedRenderer>()!.Bones, bone => Assert.Same(body, Under(bone!.Position)));
        }

        Screenshot("bodies");
        Assert.Same(AwaitNode(witness).GameObject, Under(witness.Position + Vector3.Up));
        StandIn.World.Feature<BodyLoot>().Clear(bandit);
        AwaitAnswer();
        // Once its loot is gone, a body must let the pointer through to the ground.
        Assert.Null(Under(bandit.Position + new Vector3(0.2f, 0.1f, 0)));

        // Moves the real pointer to the point and asks with the cursor's own layers, so the answer
        // is what a click would hit.
        SceneObject? Under(Vector3 point)
        {
            Player.Hover(OnScreen(point));
            return ZuvanCursor.NodeUnderPointer(Cursor.layerMask, Physics.Unlimited)?.Owner;
        }
    }

    [Fact]
    public void TheDoorOpensAfterItsTaskAndTheChestPays()
    {
        EnterAt(beforeTheYard);
        // The door lies to the west, so W now leads straight at it.
        TurnCameraTo(270);
        InteractiveObject door = Thing(WorldFixtures.DoorId), chest = Thing(WorldFixtures.ChestId);
        List<string> tasks = RecordEvents("CASTING_STARTED"), cancelled = RecordEvents("CASTING_CANCELLED");
        Player.WaitFor("Interact");
        Screenshot("door");
        Assert.False(Player.Sees("Old chest"), "The door bears the name of what is behind it.");

        Player.Hold(Key.E, 0.4f);
        Walk(Key.W, 1);
        // Walking broke off the task: one started, one cancelled, and the door is still shut.
        Assert.Equal((1, 1, "DoorClosed"), (tasks.Count, cancelled.Count, door.currentState));
        Assert.True(Body.Position.X > door.Owner.Position.X, "The closed door let the hero through.");

        List<string> errors = RecordEvents(ClientEvents.ErrorMessage);
        Player.DoubleClick(OnScreen(door.Owner.Position + Vector3.Up * 2));
        Assert.True(Shows(Cursors.Use));
        StepSeconds(0.5f);
        // The second click of the pair must not count as a new try while the task is running.
        Assert.Empty(errors);
        Screenshot("task");
        Assert.Equal(("DoorClosed", $"1|{OID.fromLong(Hero.Oid)}"), (door.currentState, tasks[1]));
        StepUntil(() => door.currentState == "DoorOpen");
        // Takes the pointer off the door, since whatever lies under it would draw the prompt's
        // focus away from the chest.
        Player.Hover(OpenView);
        StepSeconds(2);
        Walk(Key.W, 0.6f);
        StepSeconds(0.5f);
        Assert.Equal(chest, Prompt!.contextInfo!.interactiveObject);

        int draughts = Items.GetCountOfItem(ItemIds.HealingDraught);
        Player.Hold(Key.E, 0.4f);
        // Started while the chest's task is still running. It has to be refused, and the chest has
        // to pay all the same.
        door.StartInteraction();
        Player.WaitFor("You are busy");
        StepUntil(() => Items.GetCountOfItem(ItemIds.HealingDraught) > draughts);
        TurnCameraTo(310);
        StepSeconds(0.6f);
        Screenshot("chest");

        // It takes a while to fill again.
        Player.Hold(Key.E, 0.4f);
        // The next try has to meet a closed chest, or it would not show that the chest refuses to
        // open again so soon.
        StepUntil(() => chest.currentState == "ChestClosed");
        Player.Hold(Key.E, 0.4f);
        Player.WaitFor("That chest cannot be opened now.");
    }

    [Fact]
    public void TheWaystonesLeadThereAndBack()
    {
        EnterAt(new(3.5f, 15.5f));
        Player.WaitFor("Interact");
        Screenshot("waystone");
        // The way there is by right click, the way back by the key, so both inputs are tried on a
        // waystone.
        Player.RightClick(OnScreen(Thing(WorldFixtures.ValleyWaystoneId).Owner.Position + Vector3.Up * 2.5f));
        AwaitScene(WorldScenes.HollowName);
        // The scene has its name before loading is over, and the prompt can only be used
        // afterwards.
        StepUntil(() => LoadingScreen.sceneReady);
        StepSeconds(2);
        Player.WaitFor("Interact");
        Player.Hold(Key.E, 0.4f);
        AwaitScene(WorldScenes.ValleyName);
    }

    static InteractiveObject Thing(int id) => InteractiveObjectsManager.Instance!.getInteractiveObject(id)!;

    /// <summary>
    /// Chest height, so that the click falls on the figure and not on the ground at its feet.
    /// </summary>
    static Vector2 Middle(Creature person) => OnScreen(person.Position + Vector3.Up * 1.2f);

    /// <summary>
    /// Compares the pixels that the pointer really shows, which cursorState alone would not prove.
    /// </summary>
    static bool Shows(Texture picture) => Mouse.Image!.Pixels.Span.SequenceEqual(picture.Pixels);

    Creature VillagerAt(float east, float north)
    {
        Creature villager = Creature.Villager("Old Emrys", "Elder", Near(east, north)).Facing(180);
        Show(villager);
        // Gives the figure time to settle, so that callers can read the prompt or click at once.
        StepSeconds(1);
        return villager;
    }
}
