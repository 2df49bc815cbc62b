/*
 * Checks how attackers move: round obstacles, to places of their own about the hero, back from a
 * foe who stands too close, and home when nobody can be reached. Creatures are placed and provoked
 * in the server world, while distances are mostly taken from the bodies the client draws, so a
 * test fails as well when the two drift apart. Time has to be stepped between provoking and
 * measuring, as the walk and its messages need it.
 */
namespace Vorlesk.Journeys;

/// <summary>How those who fight get to each other.</summary>
public sealed class ChaseJourney : FightJourney
{
    Creatures Creatures => StandIn.World.Feature<Creatures>();

    [Theory]
    [InlineData("sign", 37.6f, -1.5f, 43.8f, 0.8f)]
    [InlineData("fence", 12, -22.5f, 13.5f, -27)]
    public void AWolfRunsRoundWhatIsInItsWayAndBitesFromWhereItIsSeen(
        string obstacle, float heroX, float heroZ, float wolfX, float wolfZ)
    {
        EnterAs(Warrior);
        Hero.Place(Valley.On(new(heroX, heroZ)));
        StepSeconds(1);
        Creature wolf = ShowWolf(Valley.On(new(wolfX, wolfZ)));
        SceneObject body = World.GetObjectNode(wolf.Oid)!.GameObject!;
        // The way between the two has to be blocked to begin with, or the wolf would not need to
        // run round anything.
        Assert.True(Physics.CastLine(Hero.Position + Vector3.Up, body.Position + Vector3.Up, out _));

        Creatures.Provoke(wolf, Hero);
        float farthest = 0;
        StepUntil(() =>
        {
            // Records the widest gap between the wolf's position on the server and its drawn body.
            // The limit grows with the delay: at 0.1 seconds it is 1.6.
            farthest = Math.Max(farthest, wolf.DistanceTo(body.Position));
            return Own(Stats.Health) < Own(Stats.HealthMax);
        }, 8);
        Screenshot($"round-the-{obstacle}");
        Assert.InRange(farthest, 0, 1 + 6 * AnswerDelay);
        Assert.InRange(Hero.DistanceTo(body.Position), 1, 3);
    }

    [Fact]
    public void WhoeverHasJustArrivedIsLeftInPeaceForAMoment()
    {
        EnterAs(Warrior);
        WolfAt(0, 4).Aggressive();
        // An aggressive wolf stands only 4 away, yet five seconds pass without a bite. The wait
        // after them shows that the peace is temporary.
        StepSeconds(5);
        Assert.Equal(Own(Stats.HealthMax), Own(Stats.Health));
        StepUntil(() => Own(Stats.Health) < Own(Stats.HealthMax), 10);
    }

    [Fact]
    public void AttackersStandOnSidesOfTheirOwnWithoutJostling()
    {
        EnterAs(Warrior);
        // So much health keeps the hero alive under four wolves for the eight seconds.
        Hero.Set(Stats.HealthMax, 5000);
        Hero.Set(Stats.Health, 5000);
        // The wolves start only 0.2 apart, almost on one spot, so they have to spread out by
        // themselves.
        Creature[] wolves = [.. Enumerable.Range(0, 4).Select(i => WolfAt(0.2f * i, 9))];
        StandIn.World.Feature<Pets>().Summon(Hero);
        Vector3 place = Hero.Position;
        Array.ForEach(wolves, wolf => Creatures.Provoke(wolf, Hero));
        StepSeconds(4);
        Screenshot("attackers");

        WorldObject[] fighters = [Hero, .. wolves, Pets.PetOf(Hero)!];
        Vector3[] bodies = [.. fighters.Select(fighter => World.GetObjectNode(fighter.Oid)!.Position)];
        foreach ((int i, Vector3 body) in bodies.Index())
            Assert.All(bodies[..i], other => Assert.InRange((other - body).Flat.Length(), 0.8f, 6));
        int health = Own(Stats.Health);
        StepSeconds(4);
        // The server positions are held against the bodies of four seconds earlier. Up to 0.3 is
        // allowed, so nobody has kept shifting, while the falling health shows that the fight went
        // on.
        Assert.All(fighters.Zip(bodies), pair => Assert.Equal(0, pair.First.DistanceTo(pair.Second), 0.3f));
        Assert.Equal(place, Hero.Position);
        Assert.True(Own(Stats.Health) < health);
    }

    [Fact]
    public void AnAttackerStepsBackFromAFoeWhoHasWalkedIntoIt()
    {
        EnterAs(Warrior);
        Creature boar = Creature.Boar(Near(0, 3));
        Show(boar);
        Creatures.Provoke(boar, Hero);
        StepSeconds(1);
        Hero.Place(boar.Position + Vector3.Right * 0.3f);
        StepSeconds(1.5f + AnswerDelay);
        Screenshot("stepped-back");

        SceneObject body = World.GetObjectNode(boar.Oid)!.GameObject!;
        Vector3 toHero = (World.Player!.Position - body.Position).Flat, place = boar.Position;
        Assert.InRange(toHero.Length(), 1.4f, 2.2f);
        // The boar has to face the hero after stepping back: 0.9 allows about 26 degrees to either
        // side.
        Assert.True(Vector3.Dot(body.Forward, toHero.Normalized) > 0.9f);
        StepSeconds(2);
        Assert.Equal(place, boar.Position);
    }

    [Fact]
    public void WhoeverCannotBeReachedIsLeftInPeaceAndCannotKillFromThere()
    {
        EnterAs(Hunter);
        Creature wolf = WolfAt(0, 9);
        foreach (int side in (int[])[0, 90, 180, 270])
        {
            Spawn<BoxCollider>(wall =>
            {
                wall.Owner.Position = Hero.Position + Quaternion.Euler(0, side, 0) * Vector3.Forward * 2;
                wall.Owner.Angles = new(0, side, 0);
                // The walls stand 2 from the hero and reach 2.1 to each side, so they overlap at
                // the corners and leave no gap.
                wall.Size = new(4.2f, 6, 0.2f);
            });
        }

        for (int arrow = 0; arrow < 6; arrow++)
        {
            // Two such hits would kill the wolf. It survives six because it is back at full health
            // two seconds after each.
            Combat.Damage(Hero, wolf, wolf.Stat(Stats.HealthMax) / 2);
            StepSeconds(2);
            Assert.Equal(wolf.Stat(Stats.HealthMax), wolf.Stat(Stats.Health));
        }

        Assert.Equal(Own(Stats.HealthMax), Own(Stats.Health));
        Assert.True(wolf.DistanceTo(wolf.Home) < 1);
    }
}
