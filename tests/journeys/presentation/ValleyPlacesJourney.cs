/*
 * Checks the valley's ground and the place name on the minimap. One test samples squares of ground
 * for height and obstacles, and the others walk or move the player and read the label. Visit does
 * the walking: it goes from point to point, aims the camera and compares the name at the last
 * point only. PlaceName finds the label anew at each read.
 */
namespace Vorlesk.Journeys;

public sealed class ValleyPlacesJourney : WalkingJourney
{
    static string PlaceName => Scenes.Find<UGUIRegionMinimap>()!.Require<Label>().Text;

    [Fact]
    public void ThePlotsAndTheGreenAreLevelAndClearWhereTheServerExpectsThem()
    {
        EnterAt(0, -8);
        (Vector3 Centre, float Half)[] squares =
        [
            (ValleyPlaces.WestPlot, 10), (ValleyPlaces.EastPlot, 10), (ValleyPlaces.MarketGreen, 6), (ValleyPlaces.Auctioneer, 1),
            .. ValleyPlaces.Stalls.Select(stall => (stall, 1.5f)),
        ];
        foreach ((Vector3 centre, float half) in squares)
        {
            // A half width of 10 gives 41 steps along an axis and 1,681 spots in the square. Steps
            // of 0.5 are exact in a float, so the far edge is tested as well.
            for (float x = -half; x <= half; x += 0.5f)
            {
                for (float z = -half; z <= half; z += 0.5f)
                {
                    Vector3 spot = centre + new Vector3(x, 0, z);
                    Assert.Equal(0, Valley.On(new(spot.X, spot.Z)).Y);
                    // The sphere reaches from 0.2 to 1.0 above the spot, so lower things do not
                    // count. Its radius of 0.4 exceeds the 0.35 from a spot to the middle of its
                    // grid cell, which leaves no gaps between the spots.
                    List<Collider> found = Physics.InSphere(
                        spot + Vector3.Up * 0.6f, 0.4f, [], LayerMask.Of(GameLayers.Scenery, GameLayers.Props));
                    Assert.DoesNotContain(found, collider => collider.Owner.GetInParents<ClaimObject>() is null);
                }
            }
        }
    }

    [Fact]
    public void TheSouthRoadLeadsToEachPlaceAndThePlaceNameFollows()
    {
        EnterAt(0, -29.5f);
        Hero.Set("deadstate", false);
        Visit(Valley.OreVeinsName, new(0, 3, 7), new(-8, -29.5f), Valley.OreVeins);
        Visit(Valley.MarketGreenName, new(-9, 4, 3), new(-8, -29.5f), new(-1, -29.5f), new(-2, -44), new(4, -44));
        Visit(Valley.PlotsName, new(-3, 4, 9), new(3, -53), new(7, -56), new(8, -63));
        Visit("Thornwick Vale", new(3, 3, 8), new(7, -81), new(7, -91));
    }

    [Fact]
    public void TheMarshleafBankIsNamedAndTheHollowEndsAtCrags()
    {
        EnterAt(Valley.Marshleaf.X + 3, Valley.Marshleaf.Y);
        Hero.Set("deadstate", false);
        Visit(Valley.MarshleafName, new(8, 4, -3), Valley.Marshleaf);

        Hero.Travel(WorldScene.Hollow, new(36, 10, 0));
        AwaitScene(WorldScenes.HollowName);
        // The goal lies beyond the crags, so WalkTo would wait in vain. The player has to be held
        // between 38 and 42 from the centre.
        HeadFor(50, 0);
        Film(Body, new(-8, 4, 2));
        StepSeconds(4);
        Assert.InRange(Body.Position.Flat.Length(), 38, 42);
        Screenshot("edge-of-the-hollow");
    }

    [Fact]
    public void ThePlaceNameIsRightAfterARelease()
    {
        EnterAt(76, -8);
        Hero.Set("deadstate", false);
        Visit(Valley.FallenStarName, new(-9, 3, 1), new Vector2(81, -9.5f));

        // Moves the player while dead, with steps between the changes, so the name has to follow
        // without a walk.
        Hero.Set("deadstate", true);
        Step(5);
        Hero.Place(WorldScene.Valley.Arrival);
        Step(5);
        Hero.Set("deadstate", false);
        StepUntil(() => PlaceName == "Thornwick", 2, "the village is named");
    }

    /// <summary>
    /// Needs EnterAt first, since both walking and filming use the guide. The name also names the
    /// screenshot: "Thornwick Vale" becomes "Thornwick-Vale".
    /// </summary>
    void Visit(string name, Vector3 camera, params Vector2[] way)
    {
        foreach (Vector2 point in way)
            WalkTo(point.X, point.Y);
        Film(Body, camera);
        StepSeconds(0.5f);
        Assert.Equal(name, PlaceName);
        Screenshot(name.Replace(' ', '-').Replace("'", ""));
    }
}
