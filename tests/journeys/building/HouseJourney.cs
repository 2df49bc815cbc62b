/*
 * Plays through building on a plot of land: buying it, placing pieces, using the finished house,
 * and being refused. A test enters the world near the plot or as its owner, acts through the
 * simulated Player, and then steps time until the client's Built list shows the result. Positions
 * are given by At as east, north and height from the plot's middle. Pieces are told apart by their
 * index in Built, which follows the order in which they were placed, so a change in that order
 * breaks later lookups. StandIn.World and ThePlot are the server's side, and a change made there
 * reaches the client only when a message carries it over.
 */
namespace Vorlesk.Journeys;

public sealed class HouseJourney : BuildingJourney
{
    [Fact]
    public void ANewCharacterBuysAPlotAndBuildsAHouseThatStays()
    {
        EnterNear(At(0, -10));
        using (Player.Holding(Key.W))
            StepUntil(() => Body.Position.Z > At(0, -5).Z);
        Player.Press(Key.U);
        Player.WaitFor("For Sale");
        LookDown();
        Screenshot("for-sale");
        Player.Click("Buy this claim");
        Player.WaitFor("Are you sure you want to buy claim: Birch Acre for ");

        // A price that changes under the question is asked about again.
        ThePlot.Cost = 41_00;
        // Prices count in copper with 100 to the silver, so 4100 reads as 41 Silver 0 Copper. The
        // push has to arrive while the first question is still open, or Yes would simply accept
        // the old price and no second question would appear.
        Push("claim_data", new LandMessages(StandIn.World).Data(ThePlot, Hero));
        Player.Click("Yes");
        Agree("Are you sure you want to buy claim: Birch Acre for 41 Silver 0 Copper?");
        Player.Click("Tools > Limits");

        Put("Foundation", At(0.4f, 0.3f));
        Put("Wall", At(0, 1.6f, Floor));
        Put("Wall", At(-1.5f, 0, Floor), notches: 1);
        Put("Window wall", At(1.5f, 0, Floor), notches: 3);
        Put("Doorway", At(0, -1.6f, Floor));
        LookDown(pitch: 72);
        Choose("Roof");
        Player.Hover(OnScreen(At(0, 0.9f, Floor)));
        Screenshot("placing");
        Player.Click(OnScreen(At(0, 0.9f, Floor)));
        // One foundation, four pieces in the walls and one roof make six.
        StepUntil(() => Built.Count == 6);
        LookDown(pitch: 30);
        StepSeconds(2.3f);
        // The roof was placed last, so it is still under way. The range is wide because the wait
        // for its arrival has already used some of the building time.
        Assert.InRange(The(BuildingTable.Roof).progressBar!.fillImage.FillAmount, 0.45f, 0.6f);
        // The window wall and the doorway count as walls, which makes 4 of 12 together with the
        // two plain ones.
        Assert.Equal("Foundations 1/4 Walls 4/12 Roofs 1/4 Furnishings 0/10", Player.TextOf("Limits panel"));
        Screenshot("building");
        // A totalTime of 0 marks a finished piece. The door is used only after that.
        StepUntil(() => Built.TrueForAll(built => built.totalTime == 0));

        ClaimObject door = The(BuildingTable.Doorway);
        LookDown(pitch: 20);
        Player.DoubleClick(OnScreen(At(0.5f, -2, 1.9f)));
        StepUntil(() => door.currentState == "DoorOpen");
        // A double click could switch the door twice. The extra second shows that it stays open.
        StepSeconds(1);
        Assert.Equal("DoorOpen", door.currentState);
        Screenshot("door-open");
        // The doorway stands at -2, so getting as far as -0.3 needs an open door that lets the
        // body through.
        using (Player.Holding(Key.W))
            StepUntil(() => Body.Position.Z > At(0, -0.3f).Z, 3);
        StepSeconds(0.5f);
        // The hero must have come up onto the foundation's floor, not be walking at the height of
        // the grass.
        Assert.Equal(At(0, 0, Floor).Y, Body.Position.Y, 0.1f);

        LookDown(pitch: 25);
        Player.Press(Key.I);
        Player.Click(InBags(BuildingGoods.OakTable));
        Player.Click("Use");
        // The second press closes the bags again, so that the next click reaches the floor behind
        // them.
        Player.Press(Key.I);
        Player.Click(OnScreen(At(1, 1.2f, Floor)));
        StepUntil(() => Built.Count == 7 && Items.GetCountOfItem(BuildingGoods.OakTable) == 0);
        // A piece from the bags must name its item in the request, because it is paid for with the
        // item itself.
        Assert.Equal(BuildingGoods.OakTable, Received.Extensions("voxel.PLACE_CLAIM_OBJECT")[^1].Int("itemID"));
        Player.Press(Key.U);
        Player.WaitFor("Interact");
        Screenshot("inside");
        Player.Hold(Key.E, 0.4f);
        StepUntil(() => door.currentState == "DoorClosed");
        StepSeconds(0.5f);

        // Backing up to the closed door leaves the camera little room, yet the view must not fall
        // into first person.
        Player.Hold(Key.S, 0.6f);
        Assert.False(Controller.cameraFirstPerson);
        Screenshot("back-to-the-door");

        string[] house = Describe();
        Hero.Travel(WorldScene.Hollow);
        AwaitScene(WorldScenes.HollowName);
        // Waiting for the server first gives late messages about the old claim a chance to arrive
        // before the scene is searched for leftovers.
        AwaitAnswer();
        Assert.Empty(Scenes.FindAll<ClaimObject>());
        Hero.Travel(WorldScene.Valley, At(0, -10));
        AwaitScene(WorldScenes.ValleyName);

        // The door is first sensed from beyond the border, where it offers nothing.
        StepSeconds(1.5f);
        Hero.Place(At(0, -4));
        StepUntil(() => Builder.ActiveClaim is not null && Describe().SequenceEqual(house));
        Player.WaitFor("Interact");

        // After the restart both the ownership and the pieces have to come back without another
        // purchase.
        Restart();
        EnterWorld();
        StepUntil(() => Builder.ActiveClaim is { playerOwned: true } && Describe().SequenceEqual(house));

        // Puts each piece into one line, with the position to two decimals and the angles to whole
        // degrees, so that rounding does not count as a change. The sequences are compared in
        // order, so the pieces must also come back in the order in which they were built.
        static string[] Describe() =>
            [.. Built.Select(built => $"{built.prefab} {built.Owner.Position:F2} {built.Owner.Angles:F0} {built.currentState}")];
    }

    /// <summary>
    /// A piece that would hide the player fades out, and one that is faded must not catch clicks
    /// either. The far wall stays, because it stands behind the player as the camera sees it.
    /// </summary>
    [Fact]
    public void AHouseOpensOnlyAsFarAsItWouldHideThePlayer()
    {
        EnterAsOwner((BuildingTable.Foundation, 0, 0), (BuildingTable.Foundation, 4, 0), (BuildingTable.Wall, 0, 2),
            (BuildingTable.Wall, 0, -2), (BuildingTable.Roof, 0, 0), (BuildingTable.Roof, 4, 0));
        ClaimObject far = Built[2], near = Built[3], roof = Built[4], nextRoof = Built[5];
        Hero.Place(At(4, -5));
        StepSeconds(1);
        Assert.Empty(Gone());

        Hero.Place(At(4, 0, Floor));
        StepUntil(() => Gone().Count > 2);
        // Gone keeps the order of Built, so the expected pieces are listed by rising index.
        Assert.Equal([near, roof, nextRoof], Gone());
        // The near wall and the roofs are out of sight now, and the click has to pass through them
        // to the far wall.
        Select(At(0, 2, 1.5f));
        Assert.Equal(far, Builder.SelectedObject);
        Screenshot("open");

        Hero.Place(At(4, -5));
        StepUntil(() => Gone().Count == 0);
        StepSeconds(0.5f);
        // Once the roof is back it can be selected again.
        Select(At(4, -1, 3.9f));
        Assert.Equal(nextRoof, Builder.SelectedObject);

        // With the camera in the house and the player before it, no wall is left beside the camera either.
        (Controller.cameraDist, Controller.CameraPitch) = (5, 20);
        // At a distance of 5 and a pitch of 20 degrees the camera is about 4.7 behind the player,
        // which puts it near 0.3 north, between the two walls.
        Hero.Place(At(4, 5));
        StepUntil(() => Gone().Count == 4);
        Screenshot("out of the way");

        // Looks at the first mesh renderer of each piece. A presence of 0 means entirely faded, so
        // pieces that are still fading are left out.
        static List<ClaimObject> Gone() => Built.FindAll(built => built.Owner.GetInChildren<MeshRenderer>() is { Presence: 0 });
    }

    [Fact]
    public void WhatCannotBeBuiltSaysSoAndCostsNothing()
    {
        const string NotThere = "That object cannot be placed there";
        EnterAsOwner((BuildingTable.Foundation, 0, 0), (BuildingTable.Wall, 0, 2));
        List<string> errors = RecordEvents(ClientEvents.ErrorMessage);
        Player.Click("Click to move");
        Player.Choose("Category", "Walls");
        Assert.Equal(3, Player.Find<UGUIBuildObjectsList>("Object list").cells.Count);

        int timber = Timber;
        Choose("Wall");
        // The wall given at the start already takes this edge, and the next click is on grass with
        // no edge near it. Each of them must give one error.
        Player.Click(OnScreen(At(0, 1.5f, Floor)));
        Player.Click(OnScreen(At(4, -4)));
        // While a piece is in hand the wheel belongs to the piece and not to the camera.
        Assert.True(Controller.MouseWheelDisabled);
        Player.RightClick(OpenView);
        Player.Choose("Category", "Foundations");
        Put("Foundation", At(6, 0)); // Inside the plot, but the walls at its edge would not be.
        Assert.Equal([NotThere, NotThere, NotThere], errors);
        Assert.Equal((2, timber), (Built.Count, Timber));

        // Pointed at the side of the first, it lies against that.
        Player.DoubleClick(OnScreen(At(1.2f, -2, 0.15f)));
        StepUntil(() => Built.Count == 3);
        // Gives a walk that was started by mistake the time to show.
        StepSeconds(0.5f);
        Assert.True(DistanceTo(At(0, -5)) < 0.1f, "A click that was for the reticle walked.");
        Assert.Null(Builder.SelectedClaimObject);
        // A foundation is 4 wide, so the south side of the first lies at -2 and the middle of its
        // neighbour at -4, wherever along that side the click fell.
        Assert.Equal(At(0, -4), Built[2].Owner.Position);
        AwaitAnswer();
        Assert.Single(Player.Find<UGUIBuildObjectsList>("Object list").cells);
        Player.Choose("Category", "All");
        Assert.False(Controller.MouseWheelDisabled);

        // With nothing in hand the same kind of click does walk, and it selects what it hit.
        Player.Click(OnScreen(At(0, 0, Floor)));
        StepUntil(() => DistanceTo(At(0, 0)) < 1.2f && Builder.SelectedClaimObject == Built[0]);
        StepSeconds(0.5f);

        Player.Press(Key.I);
        Player.RightClick(InBags(BuildingGoods.OakTable));
        Player.Press(Key.I);
        Assert.Equal(BuildingGoods.OakTable, Placing.ItemBeingPlaced?.templateId);
        Choose("Fence");
        // A choice from the list replaces the item in hand, or the fence would be paid for with
        // the table.
        Assert.Null(Placing.ItemBeingPlaced);
        Player.Hover(OnScreen(At(4, 4)));
        Player.Press(Key.LeftShift);
        Player.Scroll(OnScreen(At(4, 4)), 1);
        Player.Hover(OnScreen(At(9.5f, 4)));
        Step(5);
        // One notch after Shift lifts the piece by 0.5, and it keeps that height when it is
        // pointed beyond the border.
        Assert.Equal(At(0, 0, 0.5f).Y, Placing.CurrentReticle!.Position.Y, 0.01f);
        Player.Press(Key.U);
        Assert.Equal((null, false), (Placing.CurrentReticle, Controller.MouseWheelDisabled));

        Player.Press(Key.U);
        // These requests go straight to the server, past the client's own checks. Two foundations
        // stand already and four are allowed, so the third request is refused and Built grows from
        // 3 to 5.
        for (int east = -4; east <= 4; east += 4)
            Builder.Requests.SendPlaceClaimObject(BuildingTable.Foundation, null, new SceneObject().At(At(east, -8)), -1);
        Player.WaitFor("This claim has no room for more of those");
        StepUntil(() => Built.Count == 5);

        // Emptied on the server, so the cost is refused there and the plot keeps its five pieces.
        StandIn.World.Feature<Bags>().Empty(Hero);
        Put("Fence", At(4, 4));
        StepUntil(() => errors[^1] == "You need 2 Timber");
        Assert.Equal(5, ThePlot.Pieces.Count);
    }
}
