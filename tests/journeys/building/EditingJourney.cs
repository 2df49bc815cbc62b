/*
 * Selects, builds up, moves, removes, strikes and repairs the pieces on a claim, and tries the
 * same on a neighbour's land. The tests start from EnterAsOwner or EnterNear and work by clicks on
 * points in the world, which At gives in metres from the middle of the plot. Client objects such
 * as wall or fence are held in variables across a whole test, so the checks also show that an
 * object is kept and not replaced. Timber serves as the account of what building costs and
 * removing gives back.
 */
namespace Vorlesk.Journeys;

public sealed class EditingJourney : BuildingJourney
{
    [Fact]
    public void TheWellTakesItsMaterialsAndGrowsAStage()
    {
        EnterAsOwner((BuildingTable.Well, 0, 0));

        // The neighbour's first object has the same number as the well.
        Claim croft = Builder.Known.Claims[1];
        StepUntil(() => croft.Object(1) is not null);
        // Moved on the client only, to bring it within reach of a click. It must not be selected,
        // nor the well in its place, although both have the number 1.
        croft.Object(1)!.StandAt(At(5, 0), Quaternion.Identity);
        Select(At(5, 0, Floor));
        Assert.Null(Builder.SelectedObject);

        Select(At(0, 0, 1));
        Player.WaitFor("Complete");
        Player.Press(Key.I);
        // Stone does not fit the slot for timber, so nothing is placed.
        Player.Drag(InBags(BuildingGoods.Stone), "Construct panel > Material slot[0]");
        Assert.Empty(Builder.itemsPlacedToUpgrade);

        // The answer to a dropped item empties the slots, and tells what is still needed.
        Player.Drag(InBags(BuildingGoods.Timber), "Construct panel > Material slot[0]");
        Player.Drag(InBags(BuildingGoods.Stone), "Construct panel > Drop panel");
        Player.WaitUntil(() => Player.TextOf("Construct panel > Material slot[1]") == "1");
        // The timber put there before the drop has left the slot, and has to be placed again
        // below.
        Assert.Null(Player.Find<UGUIBuildMaterialSlot>("Construct panel > Material slot[0]").Borrowed);

        Player.Drag(InBags(BuildingGoods.Timber), "Construct panel > Material slot[0]");
        // The timber alone is not enough: the stage can be built only when the stone is there too.
        Assert.False(Player.Find<Button>("Build stage").Interactable);
        Screenshot("construct");
        Player.Drag(InBags(BuildingGoods.Stone), "Construct panel > Material slot[1]");
        Player.Click("Build stage");
        StepUntil(() => The(BuildingTable.Well).prefab.EndsWith("Pieces/Well.prefab"));
        // The well has cost 4 of the 80 timber that came with the claim. What was put in a slot
        // and cleared again is not lost.
        Assert.Equal(76, Timber);
        Assert.Empty(Builder.itemsPlacedToUpgrade);
    }

    [Fact]
    public void AMoveIsSentOrPutBackAndAFoundationTakesItsWallsAlong()
    {
        EnterAsOwner((BuildingTable.Foundation, 0, 0), (BuildingTable.Wall, 0, 2));
        ClaimObject floor = The(BuildingTable.Foundation), wall = The(BuildingTable.Wall);
        // Four ways to break off a move: a right click, closing the window, choosing something
        // else to build, and walking away. Each must put the wall back.
        Action[] endings =
        [
            () => Player.RightClick(OpenView),
            () => Player.Press(Key.U),
            () => Choose("Fence"),
            () => Walk(Key.S, 1.5f),
        ];
        foreach (Action end in endings)
        {
            // Some endings close the window, so it is opened again only where needed.
            if (!UGUIWorldBuilder.Instance!.showing)
                Player.Press(Key.U);
            Select(At(0, 2, 1.5f));
            Player.Click("Move");
            Player.Hover(OnScreen(At(1.5f, 0, Floor)));
            // Pointing at 1.5 makes the wall snap to the edge of the foundation at 2.
            Assert.Equal(At(2, 0, Floor).X, wall.Owner.Position.X);
            // The list of objects must be showing for the ending that chooses a fence.
            Player.Click("Tools > Objects");
            end();
            Assert.True(wall.Alive && wall.Require<Collider>().Enabled);
            Assert.Equal(At(0, 2, Floor), wall.Owner.Position);
        }

        Assert.False(Controller.MouseWheelDisabled);
        // The last ending walked south, so the player goes back north to where the round began.
        using (Player.Holding(Key.W))
            StepUntil(() => Body.Position.Z > At(0, -5).Z);
        Player.Press(Key.U);
        StepSeconds(0.5f);
        Select(At(0, 2, 1.5f));
        Screenshot("edit");
        Player.Click("Move");
        Player.Scroll(OnScreen(At(1.5f, 0, Floor)), 1);
        Player.Click(OnScreen(At(1.5f, 0, Floor)));
        // The wall was built second, so it is piece 1 on the server, whose places count from the
        // centre of the plot.
        StepUntil(() => ThePlot.Pieces[1].Place.X == 2);
        Assert.Null(Builder.SelectedObject);
        // This point is a metre south of the wall's new middle, and the click must find the same
        // object there.
        Player.Click(OnScreen(At(2, -1, Floor + 2.7f)));
        Step(3);
        Assert.Equal(wall, Builder.SelectedObject);

        Select(At(-1, 0, Floor));
        Player.Click("Move");
        Player.Click(OnScreen(At(-4, 4)));
        // The wall stands on the foundation and would be lost, so the move waits for an answer.
        // Cancelling puts the foundation back and clears the tint.
        Player.WaitFor("Do you really want move object and delete dependent objects?");
        Assert.True(wall.Require<BuildPiece>().IsTinted);
        Screenshot("dependents");
        Player.Click("Confirm > Cancel");
        Assert.Equal((At(0, 0), false), (floor.Owner.Position, wall.Require<BuildPiece>().IsTinted));

        Select(At(-1, 0, Floor));
        // The player stands on the foundation while it is removed, and must come down to the
        // ground, as the last check shows.
        Hero.Place(At(0, -1, Floor));
        StepSeconds(0.5f);
        Player.Click("Remove");
        Agree("Do you really want to delete this object?");
        StepUntil(() => Built.Count == 0);
        StepSeconds(0.3f);
        Screenshot("falling");
        // The claim forgets both objects at once, but they live on while they fall. All 80 timber
        // are back in the end.
        StepUntil(() => !wall.Alive && !floor.Alive && Timber == 80);
        Assert.Equal(At(0, 0).Y, Body.Position.Y, 0.05f);
    }

    [Fact]
    public void YesMovesOrRemovesAFoundationAtTheCostOfItsWallsWhereverThePlayerStandsByThen()
    {
        EnterAsOwner(
            (BuildingTable.Foundation, 0, 0), (BuildingTable.Wall, 0, 2),
            (BuildingTable.Foundation, 4, 0), (BuildingTable.Wall, 4, 2));
        // Pieces are in the order they were built, so 0 and 2 are the foundations. Both are picked
        // now, because the list closes up when a wall goes.
        ClaimObject moved = Built[0], removed = Built[2];
        Claim claim = Builder.ActiveClaim!, croft = Builder.Known.Claims[1];
        int timber = Timber;

        Select(At(-1, 0, Floor));
        Player.Click("Move");
        Player.Hover(OnScreen(At(0, -4.4f)));
        // Shift changes what the wheel does and must not disturb the move itself.
        Player.Press(Key.LeftShift);
        Assert.Equal("Vertical", Player.TextOf("Wheel mode"));
        Player.Click(OnScreen(At(0, -4.4f)));
        Agree("Do you really want move object and delete dependent objects?");
        StepUntil(() => Built.Count == 3 && Timber == timber + 3);
        // The click at -4.4 snaps to -4, and client and server agree on it. The lost wall has
        // given back 3 timber.
        Assert.Equal((At(0, -4), At(0, -4)), (moved.Owner.Position, ThePlot.Centre + ThePlot.Pieces[0].Place));
        Assert.True(moved.Require<Collider>().Enabled && !moved.Require<BuildPiece>().IsTinted);

        // It has come to lie under the player's feet.
        StepUntil(() => Body.Position.Y > At(0, 0, Floor).Y - 0.05f, 1);

        Builder.PickupClaimObject(removed.id);
        Player.WaitFor("Do you really want to delete this object?");
        // With the first wall gone, index 2 is now the wall on the second foundation.
        Assert.True(Built[2].Require<BuildPiece>().IsTinted);
        Hero.Place(ValleyPlaces.EastPlot + Vector3.Left * 5);
        StepUntil(() => Builder.ActiveClaim == croft);
        Player.Click("Yes");
        // Of the 8 timber, 3 came from the first wall, 3 from the second and 2 from the
        // foundation.
        StepUntil(() => !removed.Alive && Timber == timber + 8);
        Assert.Equal([moved], claim.claimObjects.Values);
        // The answer was given on the neighbour's land, whose 11 objects must all still be there.
        Assert.Equal(11, croft.claimObjects.Count);
    }

    [Fact]
    public void AFenceIsStruckAndRepaired()
    {
        EnterAsOwner((BuildingTable.Fence, 1, -3));
        Player.Press(Key.U);
        ClaimObject fence = The(BuildingTable.Fence);
        long wolf = WolfAt(-4, 9).Oid;
        ClientAPI.SetTarget(wolf);
        Player.Click(OnScreen(At(1.5f, -3, 0.8f)));
        Step(3);
        // Selecting a fence drops the wolf as the target, so that there is one target at a time.
        Assert.Equal((fence, null), (Builder.SelectedClaimObject, ClientAPI.GetTargetObject()));

        Player.Press(Key.Digit1);
        StepUntil(() => fence.health < fence.maxHealth);
        // A blow at a building names the claim and the object, since an object's number is unique
        // only within its claim.
        Assert.Equal($"/ability {AbilityIds.Strike} {fence.claimID} {fence.id}", Received.Commands[^1]);
        Player.WaitUntil(() => Player.Texts.Exists(text => text.TrimStart('-') == $"{fence.maxHealth - fence.health}"));
        Assert.Contains($"{fence.health} / 200", Player.TextOf("Target frame"));
        Assert.True(fence.damageGameObject.Alive);
        Assert.Equal(fence.Owner.Position + fence.positionHealthBar, fence.healthBar!.Owner.Position);
        Step(8);
        Screenshot("struck");

        Player.RightClick("Right-click to repair");
        Player.Click("Repair");
        Player.WaitFor("REPAIRING");
        Assert.DoesNotContain("Right-click to repair", Player.Texts);
        // Full health also takes away the model that shows the damage.
        StepUntil(() => fence.health == fence.maxHealth && !fence.damageGameObject.Alive);
        Player.Click(OnScreen(At(-3, -3)));
        Player.WaitUntilGone("Target frame");

        // Otherwise the blows that are meant for the wolf would go to the fence.
        Player.Click(OnScreen(At(1.5f, -3, 0.8f)));
        Player.Press(Key.Tab);
        Step(3);
        Assert.Equal((null, wolf), (Builder.SelectedClaimObject, ClientAPI.GetTargetOid()));

        Player.Click(OnScreen(At(1.5f, -3, 0.8f)));
        Player.WaitFor(" Fence ");
        Player.Press(Key.Escape);
        Player.WaitUntilGone("Target frame");
        // Escape clears the target first, and must not open the settings with the same press.
        Assert.False(ZuvanSettings.Required.isWindowOpened());
        Player.Click(OnScreen(At(1.5f, -3, 0.8f)));
        Hero.Place(At(0, -40));
        StepSeconds(0.5f + AnswerDelay);
        // About 37 metres away the fence stays selected, and about 67 metres away it is dropped.
        // The wait includes AnswerDelay, so that the new place has reached the client.
        Assert.Equal(fence, Builder.SelectedClaimObject);
        Hero.Place(At(0, -70));
        Player.WaitUntilGone("Target frame");
    }

    [Fact]
    public void NextDoorNothingOpensButHelpIsWelcome()
    {
        Vector3 croft = ValleyPlaces.EastPlot;
        EnterNear(croft + new Vector3(-5, 0, -1));
        StepUntil(() => Built.Count == 11);
        TurnCameraTo(50);
        Player.Press(Key.U);
        StepSeconds(0.5f);
        Screenshot("croft");
        Assert.False(Player.Sees("Tools"));
        Player.Click(OnScreen(croft + new Vector3(-2, 1.5f, 0)));
        Player.Press(Key.U);
        Player.Hold(Key.E, 0.5f);
        Assert.False(Player.Sees("Interact"));
        // Neither the click, the key nor the held key may have asked the server to edit the
        // neighbour's piece.
        Assert.Empty(Received.Extensions("voxel.EDIT_CLAIM_OBJECT"));

        StandIn.World.Feature<Bags>().Give(Hero, BuildingGoods.OakTable, 1);
        StepUntil(() => Items.GetCountOfItem(BuildingGoods.OakTable) == 1);
        Player.Press(Key.I);
        Player.Click(InBags(BuildingGoods.OakTable));
        Player.Click("Use");
        Player.Press(Key.I);
        Player.WaitFor("That object cannot be placed in this Claim");
        // The refusal comes before anything is shown for placing.
        Assert.Null(Placing.CurrentReticle);

        ClaimObject well = The(BuildingTable.Well);
        Assert.False(Overhead(well));
        Player.Click(OnScreen(well.Owner.Position + Vector3.Up * 0.7f));
        Player.Click("Target frame > Menu button");
        Screenshot("help");
        Player.Click("Help to build");
        StepUntil(() => Overhead(well));
        Screenshot("helping");
        // No time left means that the stage is finished, with help from a player who does not own
        // the well.
        StepUntil(() => well.totalTime == 0);

        // With confirm set no question comes up, and the request goes on to be refused.
        Builder.PickupClaimObject(well.id, confirm: true);
        Player.WaitFor("You do not have permission to do that");

        // A building without a bar, or a bar without a canvas, counts as showing none.
        static bool Overhead(ClaimObject building) => building.progressBar?.Get<Canvas>()?.Enabled == true;
    }
}
