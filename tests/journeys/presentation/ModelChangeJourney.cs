/*
 * Checks that the body in the scene keeps agreeing with the server's object when its model changes
 * or when it leaves view and returns. Each test disturbs a wolf and then compares the body's place
 * or facing with what the server holds. BodyOf looks the body up afresh at each call, so the
 * checks see whichever object the node has now.
 */
namespace Vorlesk.Journeys;

/// <summary>The server gives something in view another model.</summary>
public sealed class ModelChangeJourney : WalkingJourney
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AMobThatChangesItsModelOnTheWayWalksOn(bool byModelInfo)
    {
        Creature wolf = ShowAt(new(-3, 0, -7));
        // Twenty units at speed 4 take five seconds, so the change a second later finds the wolf
        // still walking.
        wolf.Walk(4, new Vector3(-3, 0, -27));
        StepSeconds(1);
        if (byModelInfo)
            Hero.Send(ServerMessages.Model(wolf));
        else
            wolf.Set("model", "Creatures/Boar");
        StepUntil(() => !wolf.IsWalking);
        StepSeconds(2);
        Assert.Equal(0, Vector3.Distance(BodyOf(wolf).Position, wolf.Position), 0.5f);
    }

    [Fact]
    public void AFighterFacesItsFoeWithEachModelAndKeepsTheTargetsRing()
    {
        EnterAt(0, -9);
        Creature wolf = Creature.Wolf(new(-4, 0, -9));
        wolf.Set(new Props { ["facing"] = OID.fromLong(Hero.Oid), ["combatstate"] = true });
        Show(wolf);
        World.TargetId = wolf.Oid;
        // The hero stands six units to one side of the wolf, then six to the other, so it must
        // turn round. The first pass checks the wolf's model and the second the boar's, set at the
        // end of the first.
        foreach (float ahead in (float[])[-3, -15])
        {
            WalkTo(-4, ahead);
            StepSeconds(1);
            float off = BodyOf(wolf).Forward.AngleTo((Body.Position - BodyOf(wolf).Position).Flat.Normalized);
            Assert.InRange(off, 0, 5);
            Assert.True(BodyOf(wolf).Require<MobController3D>().targetDecal.Alive);
            wolf.Set("model", "Creatures/Boar");
        }
    }

    [Fact]
    public void AMobThatComesBackIntoViewStandsWhereTheServerSays()
    {
        Creature wolf = ShowAt(new(-3, 0, -7));
        wolf.Walk(4, new Vector3(-3, 0, -37));
        StepSeconds(1);
        StandIn.World.Remove(wolf);
        // The wolf stops while out of view, so a body that resumed the old walk would end up far
        // from it.
        wolf.Stop();
        Show(wolf);
        StepSeconds(2);
        Assert.Equal(0, Vector3.Distance(BodyOf(wolf).Position, wolf.Position), 0.5f);
    }

    static SceneObject BodyOf(WorldObject shown) => World.GetObjectNode(shown.Oid)!.GameObject!;

    Creature ShowAt(Vector3 place)
    {
        EnterAt(0, -9);
        Creature wolf = Creature.Wolf(place);
        Show(wolf);
        StepSeconds(1);
        return wolf;
    }
}
