/*
 * Changes places and properties on the server's side, or the loading state on the client's, and
 * checks what becomes of the body in the scene. The tests enter at the meadow, let frames or an
 * answer pass, and compare the body with the server's figure. Several of them depend on acting
 * before the body exists or before an earlier correction is finished, so the order of their steps
 * matters.
 */
namespace Vorlesk.Journeys;

/// <summary>What the server says of a figure before it is there, and of the hero's place.</summary>
public sealed class ArrivalJourney : ControlJourney
{
    [Fact]
    public void LoadingDoesNotTurnTheHero()
    {
        EnterAt(Valley.Meadow);
        Body.Rotation = Quaternion.Euler(0, 120, 0);
        Hero.Place(Near(0, 20));
        StepSeconds(0.5f);
        Assert.Equal(120, Body.Angles.Y, 1f);
    }

    [Fact]
    public void APortalThatStaysShutLetsTheHeroGo()
    {
        EnterAt(Valley.Meadow);
        // No event follows to say that loading has ended, so the hero has to come free without
        // one.
        ZuvanEventSystem.DispatchEvent(ClientEvents.LoadingSceneStart, []);
        StepSeconds(10);
        Assert.True(Walk(Key.W, 1).Z > 2);
    }

    [Fact]
    public void AMobThatWasPutElsewhereStopsAtTheEndOfItsNextPath()
    {
        EnterAt(Valley.Meadow);
        Creature wolf = WolfAt(-5, 5);
        Vector3 elsewhere = wolf.Position + new Vector3(14, 0, 0);
        // The jump of 14 m comes before the walk, so the path starts at a place that the client
        // did not see the wolf walk to.
        wolf.Place(elsewhere);
        AwaitAnswer();
        wolf.Walk(4, elsewhere + new Vector3(0, 0, 4));
        StepUntil(() => !wolf.IsWalking);
        StepSeconds(3);
        Assert.InRange(wolf.DistanceTo(AwaitNode(wolf).GameObject!.Position), 0, 0.5f);
    }

    [Fact]
    public void AFigureAppearsWhereItIsAndHowItFacesByThen()
    {
        EnterAt(Valley.Meadow);
        // Holds back the making of bodies, so that the node is known while CreatedGo is still
        // false. Setting it to 1 below lets the body come, after the villager has moved and
        // turned.
        Client.mobLoadFrameSkip = 1000;
        Creature villager = StandIn.World.Spawn(Creature.Villager("Bram", "Farmer", Near(2, 2)));
        StepUntil(() => World.GetObjectNode(villager.Oid) is { CreatedGo: false });
        villager.Place(Near(-4, 9), Quaternion.Euler(0, 120, 0));
        AwaitAnswer();
        Client.mobLoadFrameSkip = 1;
        SceneObject body = AwaitNode(villager).GameObject!;
        Assert.InRange(villager.DistanceTo(body.Position), 0, 0.5f);
        Assert.Equal(120, body.Angles.Y, 1f);
    }

    [Fact]
    public void ASmallCorrectionIsWorkedOffAndALargeOneClearsIt()
    {
        EnterAt(Valley.Meadow);
        Vector3 near = Near(3, 0), far = Near(-10, 0);
        Hero.Place(near);
        StepSeconds(1);
        Assert.InRange(DistanceTo(near), 0, 0.15f);

        Hero.Place(Near(4, 0));
        // A single step leaves the small correction unfinished when the large one arrives. The
        // point far was worked out before the first move, so it lies 10 m west of the start.
        Step();
        Hero.Place(far);
        StepSeconds(1);
        Assert.InRange(DistanceTo(far), 0, 0.15f);
    }

    [Fact]
    public void StatesThatComeBeforeTheFigureHoldWhenItArrives()
    {
        EnterAt(Valley.Meadow);
        Creature held = Creature.Villager("Bram", "Farmer", Near(2, 2)), spirit = Creature.Villager("Wren", "Farmer", Near(4, 2));
        // Set before Show, so that the client hears of these states no later than of the figure
        // itself.
        held.Properties["combatstate"] = held.Properties["world.nomove"] = true;
        spirit.Properties["state"] = "spirit";

        MobController3D legs = Show(held).GameObject!.Require<MobController3D>();
        SceneObject hidden = Show(spirit).GameObject!;
        AwaitAnswer();
        Assert.True(legs is { inCombat: true, wnomove: true });
        Assert.False(hidden.Active);
    }
}
