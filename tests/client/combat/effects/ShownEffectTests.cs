/*
 * Covers effects that put objects into the scene: particles on a person or building, projectiles
 * that fly and hit, and lines of spawned objects. Templates made with Marker stand for the
 * visuals, and Shown finds their copies by name, which tells the tests where they are and how
 * many. The last two tests check that an effect which fails to start, or comes to nothing, also
 * cleans up.
 */
namespace Zuvan.Tests;

/// <summary>Particles, projectiles and spawn lines.</summary>
public sealed class ShownEffectTests : EffectTest
{
    /// <summary>
    /// The type decides the unit: a float is taken as seconds, a long as milliseconds, so 2500
    /// becomes 2.5.
    /// </summary>
    [Theory]
    [InlineData(2.5f)]
    [InlineData(2500L)]
    public void AParticlesLengthIsSecondsOrMilliseconds(object length) =>
        Assert.Equal(2.5f, Play<CoordParticleEffect>(_ => { }, With("length", length)).duration);

    [Theory]
    [InlineData(12, true)]
    [InlineData(0, false)]
    public void ABuildingTakesTheTargetsPlace(int claim, bool onBuilding)
    {
        ClaimObject building = Spawn<ClaimObject>();
        // Claim 12 holds the building as object 7. Both cases send object id 7, but claim 0 leads
        // to no building, and the particle goes to the target person.
        Spawn<WorldBuilder>().Known.claims.Add(new() { id = 12, claimObjects = { [7] = building } });
        Step();

        Play<CoordParticleEffect>(
            it =>
            {
                it.target = CoordinatedEffectTarget.Target;
                it.particleObject = Marker("Dust");
            },
            new(With("claimID", claim)) { ["claimObjID"] = 7 });

        Assert.Same(onBuilding ? building.Owner : Other, Assert.Single(Shown("Dust")).Parent);
    }

    [Fact]
    public void AFreeParticleCanSitOnTheOtherPartysHeadAndOutliveACancel()
    {
        Play<CoordParticleEffect>(it =>
        {
            it.particleObject = Marker("Dust");
            it.parentSlot = false;
            it.highFromColider = true;
            it.destroyDelay = 0.5f;
        });
        Assert.True(Shown("Dust")[0].Position.Near(Other.Position + Vector3.Up * Other.Require<Mover>().Height));

        Cancel();
        // The particle is not parented, so it stays for its own delay of 0.5 seconds after the
        // cancel: present at 0.4, gone at 0.6.
        StepSeconds(0.4f);
        Assert.Single(Shown("Dust"));
        StepSeconds(0.2f);
        Assert.Empty(Shown("Dust"));
    }

    [Fact]
    public void EachProjectileOfAVolleyHitsOnceThoughItLingers()
    {
        Play<CoordProjectileEffect>(it =>
        {
            it.repeatProjectile = 3;
            it.repeatDelay = 0.5f;
            it.projectileDestroyDelay = 0.3f;
            it.hitObject = Marker("Hit");
            it.duration = 3;
        });

        StepSeconds(0.5f);
        // One hit so far, at body height rather than at the feet.
        Assert.InRange(Assert.Single(Shown("Hit")).Position.Y - Other.Position.Y, 0.7f, 1);
        // Repeats 0.5 seconds apart have all landed by now. Each projectile lingers for 0.3
        // seconds after its hit and must not hit again in that time.
        StepSeconds(2);
        Assert.Equal(3, Shown("Hit").Count);
        StepUntil(() => CoordinatedEffectSystem.Running.Count == 0, withinSeconds: 1.2f);
    }

    [Fact]
    public void AnAimedProjectileFliesToItsPointAndCanComeBack()
    {
        var point = new Vector3(10, 0, 5);
        Play<CoordProjectile3DEffect>(
            it =>
            {
                it.ObjectReturnToCaster = true;
                it.projectileObject = Marker("Bolt");
                // The target id belongs to nobody, so dpoint alone gives the direction.
                it.hitObject = Marker("Hit");
            },
            new(Between(target: NobodyOid)) { ["dpoint"] = point });
        // Kept from the start, because the object that comes back must be the one that flew out.
        SceneObject bolt = Shown("Bolt")[0];

        StepUntil(() => Shown("Hit").Count == 1, withinSeconds: 0.8f);
        Assert.InRange(Vector3.Distance(Shown("Hit")[0].Position, point), 0, 1);
        StepUntil(() => Vector3.Distance(bolt.Position, Body.Position) < 2, withinSeconds: 0.7f);
        StepSeconds(0.2f);
        Assert.False(bolt.Alive);
    }

    [Fact]
    public void ASpawnLineRunsToItsTarget()
    {
        Other.Position = Body.Position + Vector3.Right * 5.9f;
        Play<CoordSpawnEffect>(it =>
        {
            it.spawnJump = 1.5f;
            it.spawnObject = Marker("Spike");
            it.hitObject = [Marker("Hit")];
        });

        Step(3);
        Assert.Empty(Shown("Hit"));
        Step(3);

        Assert.Single(Shown("Hit"));
        // Spikes stand 1.5 apart until the line reaches the target at 5.9, so the last one, at 6,
        // lies just beyond it. The hit waits for that spike.
        Assert.Equal([1.5, 3, 4.5, 6], Shown("Spike").Select(spike => Math.Round(spike.Position.X, 1)));
    }

    [Fact]
    public void AMalformedInvocationLeavesNoObject()
    {
        // The length is a text, which cannot be read as a time. The live copy must be gone a step
        // later, although starting it threw.
        Assert.Throws<PropertyException>(() => Play<CoordAnimation>(_ => { }, With("length", "long")));
        Step();

        Assert.Empty(Shown("Effect 1"));
    }

    [Theory]
    [InlineData("particle without anchor")]
    [InlineData("aimed bolt without caster")]
    [InlineData("bolt that loses its target")]
    [InlineData("bolt that times out")]
    [InlineData("line without target")]
    [InlineData("line that loses its target")]
    public void WhatComesToNothingIsRemovedToo(string kind)
    {
        // The first word of the case picks the effect, and a line falls to the last arm.
        CoordinatedEffect effect = kind.Split(' ')[0] switch
        {
            "particle" => Play<CoordParticleEffect>(_ => { }, Between(source: NobodyOid)),
            "aimed" => Play<CoordProjectile3DEffect>(it => it.repeatDelay = 0.1f, Between(source: NobodyOid)),
            "bolt" => Play<CoordProjectileEffect>(it =>
            {
                it.hitObject = Marker("Hit");
                it.targetSlot = "Head";
                // Lifts the aim point far out of reach, so the bolt cannot hit before its time is
                // up.
                it.positionAdd = Vector3.Up * 500;
            }),
            _ => Play<CoordSpawnEffect>(
                it => it.hitObject = [Marker("Hit")], Between(target: kind.Contains("without") ? NobodyOid : OtherOid)),
        };
        // Lets the effect start with a living target before that target is destroyed.
        Step();
        if (kind.Contains("loses"))
            Other.DestroyNow();
        StepSeconds(1.3f);
        Assert.True(effect.Alive);

        // Stops at a hit as well, so a wrong hit fails the next check at once.
        StepUntil(() => !effect.Alive || Shown("Hit").Count > 0, withinSeconds: 2);

        Assert.False(effect.Alive);
        Assert.Empty(CoordinatedEffectSystem.Running);
    }
}
