/*
 * Tests how a chosen piece finds its place from the spot that is pointed at, and how building
 * shares the mouse with spells and selection. A test enters the plot with given foundations,
 * chooses pieces from the list, points at them through OnScreen and waits for Built to grow.
 * Placing holds the piece in hand, Builder the selected one, and the server's answers change
 * Built. Counts and indices therefore depend on each wait being over before the next check.
 */
namespace Vorlesk.Journeys;

public sealed class PlacingJourney : BuildingJourney
{
    /// <summary>Nothing is turned by hand, and each edge is pointed at in another way.</summary>
    [Fact]
    public void PiecesFindTheirPlacesOnAFoundation()
    {
        EnterAsOwner((BuildingTable.Foundation, 0, 0));
        Choose("Wall");
        Screenshot("chosen");
        Player.Hover(OnScreen(At(4, -4)));
        Screenshot("refused");
        Player.Hover(OnScreen(At(1.5f, 0.7f, Floor)));
        Screenshot("allowed");

        // A drag turns the camera round the piece in hand, which an update of the claim leaves there.
        Push("claim_updated", new LandMessages(StandIn.World).Standing(ThePlot, Hero));
        Player.DragBy(OpenView, new(90, 0), Key.Mouse1);
        Assert.NotNull(Placing.CurrentReticle);
        // The second drag undoes the first, so the camera ends up where it was.
        Player.DragBy(OpenView, new(-90, 0), Key.Mouse1);

        // On the floor by the edge, on the edge, on the grass before it, and on the foundation's side.
        Player.Click(OnScreen(At(1.5f, 0.7f, Floor)));
        // The point at 1.5 east and 0.7 north is 0.5 from the east edge and 1.3 from the north
        // one, so the wall goes to the east, at (2, 0).
        StepUntil(() => Built.Count == 2);
        Put("Wall", At(-2, 0.5f, Floor));
        StepUntil(() => Built.Count == 3);
        Put("Window wall", At(0.5f, 2.6f));
        StepUntil(() => Built.Count == 4);
        Choose("Wall");
        Player.Hover(OnScreen(At(-1.9f, 0, Floor + 1)));
        Screenshot("taken");
        Put("Doorway", At(0.3f, -2, 0.15f));
        StepUntil(() => Built.Count == 5);
        Choose("Roof");
        Player.Hover(OnScreen(At(0, -2, 1)));
        Screenshot("roof");
        Player.Click(OnScreen(At(0, -2, 1)));
        StepUntil(() => Built.Count == 6);
        Assert.Equal(
            [(0, 0), (2, 0), (-2, 0), (0, 2), (0, -2), (0, 0)],
            Built.Select(built => built.Owner.Position - At(0, 0)).Select(place => (MathF.Round(place.X), MathF.Round(place.Z))));
        // Adding 360 before the remainder turns a negative angle into its positive equal: -90
        // becomes 270. The four walls each face their own way though no wheel was used.
        Assert.Equal([0, 90, 270, 0, 180, 0], Built.Select(built => MathF.Round(built.Owner.Angles.Y + 360) % 360));

        // The piece that was picked before leaves the list alone, also when its details come late.
        Select(At(0, -2, 2));
        Assert.Equal(BuildingTable.Doorway, Builder.SelectedObject?.templateID);
        Player.Click("Tools > Objects");
        // Pieces[4] is the doorway selected above. Its late details must not take the panel away
        // from the list, or the next choice would find no Foundation there.
        Push("claim_object_info", new LandMessages(StandIn.World).Details(ThePlot, ThePlot.Pieces[4]));
        Choose("Foundation");
        Player.Hover(OnScreen(At(2.4f, -0.5f)));
        Screenshot("beside");
        Player.Click(OnScreen(At(2.4f, -0.5f)));
        StepUntil(() => Built.Count == 7);
        // The click fell on the grass 0.4 beyond the side at 2, and the new middle is one whole
        // width from the first.
        Assert.Equal(At(4, 0), Built[6].Owner.Position);
        FinishWork();
        Screenshot("house");
    }

    /// <summary>
    /// A piece in hand and a spell being aimed would both take the next click, so starting either
    /// one has to end the other.
    /// </summary>
    [Fact]
    public void NoClickBothBuildsAndCasts()
    {
        EnterAsOwner((BuildingTable.Foundation, 0, 0));
        ZuvanAbility firestorm = Abilities.Required.GetAbility(AbilityIds.Firestorm)!;
        Choose("Wall");
        firestorm.Activate();
        Assert.Equal((null, true), (Placing.CurrentReticle, Abilities.Required.isAbilityAoe));
        Choose("Wall");
        Assert.Equal((true, false), (Placing.CurrentReticle is not null, Abilities.Required.isAbilityAoe));

        Player.Click("Tools > Select");
        firestorm.Activate();
        Player.Click(OnScreen(At(0, 0, Floor)));
        AwaitAnswer();
        // The click went to the spell alone: the aiming is over and the foundation beneath it was
        // not selected.
        Assert.Equal((null, false), (Builder.SelectedObject, Abilities.Required.isAbilityAoe));
    }

    [Fact]
    public void WallsAreBuiltAndRemovedAsFastAsTheyAreClicked()
    {
        EnterAsOwner((BuildingTable.Foundation, 0, 0), (BuildingTable.Foundation, 4, 0));
        // The delay lets the clicks run ahead of the answers, so a second wall is asked for before
        // the first is confirmed.
        AnswerDelay = 0.3f;
        (float East, float North)[] edges = [(0, 1.6f), (0, -1.6f), (4, 1.6f), (4, -1.6f)];
        foreach ((float east, float north) in edges)
        {
            Choose("Wall");
            Player.Click(OnScreen(At(east, north, Floor)));
        }

        StepUntil(() => Built.Count == 6);
        foreach ((float east, float north) in edges)
        {
            // The walls were clicked at 1.6 but stand on the edge at 2, so only the sign of the
            // north value is kept.
            Select(At(east, MathF.Sign(north) * 2, Floor + 1));
            Player.Click("Remove");
        }

        // Only the two foundations are left.
        StepUntil(() => Built.Count == 2);
    }

    /// <summary>
    /// The right to add is held by name on the server and reaches the client with the pushed claim
    /// data. The second fence shows that the list still works after the first was built.
    /// </summary>
    [Fact]
    public void AFriendOfTheOwnersBuildsFromTheListToo()
    {
        EnterNear(At(0, -5));
        ThePlot.Permissions[Hero.Name] = WorldBuilder.PERMISSION_ADD_ONLY;
        Push("claim_data", new LandMessages(StandIn.World).Data(ThePlot, Hero));
        StandIn.World.Feature<Bags>().Give(Hero, BuildingGoods.Timber, 10);
        LookDown();
        Player.Press(Key.U);
        Put("Fence", At(4, -3));
        StepUntil(() => Built.Count == 1);
        Put("Fence", At(4, 3));
        StepUntil(() => Built.Count == 2);
    }
}
