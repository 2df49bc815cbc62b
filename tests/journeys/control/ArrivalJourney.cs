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
    public void ASmallCorrectionIsWorkedOffAndALargeOneClearsIt()
    {
        EnterAt(Valley.Meadow);
        Vector3 near = Near(3, 0), far = Near(-10, 0);
        Hero.Place(near);
        StepSeconds(1);
        Assert.InRange(DistanceTo(near), 0, 0.15f);

        Hero.Place(Near(4, 0));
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
        held.Properties["combatstate"] = held.Properties["world.nomove"] = true;
        spirit.Properties["state"] = "spirit";

        Assert.True(Show(held).GameObject!.Require<MobController3D>() is { inCombat: true, wnomove: true });
        Assert.False(Show(spirit).GameObject!.Active);
    }
}
