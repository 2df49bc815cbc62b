/*
 * Plays a CoordAnimation on the player, the other person or an object, and steps through time to
 * see when its animation flag, particle and sound come and go. Play from EffectTest makes the live
 * effect from a template and an invocation. The times checked lie just before and just after a
 * change is due, so altering a delay or duration means working them out again.
 */
using Vorlesk.Content;

namespace Zuvan.Tests;

public sealed class CoordAnimationTests : EffectTest
{
    static Animator Animator => Body.Require<Animator>();

    [Fact]
    public void TheInvocationSetsTheDelayTheLengthAndTheSpeed()
    {
        CoordAnimation effect = Play<CoordAnimation>(
            cast =>
            {
                cast.animationName = "Casting";
                cast.activationDelay = 0.3f;
                cast.useCastingModToActivationDelayMod = true;
                cast.lookAtTarget = true;
            },
            new(With("castingMod", 500)) { ["length"] = 2.5f });
        // The other person stands to the right, along X, so facing the target means a turn of 90
        // degrees.
        Assert.Equal(90, Body.Angles.Y, tolerance: 0.1f);
        // The plain delay of 0.3 seconds would be over by now; the flag is still off because the
        // casting modifier lengthens it.
        StepSeconds(0.5f);
        Assert.False(Animator.GetBool("Casting"));

        StepSeconds(2.4f);
        // A castingMod of 500 reaches the animator as a speed of 2.
        Assert.Equal((true, 2), (Animator.GetBool("Casting"), Animator.GetFloat("castingMod")));
        Assert.True(effect.Alive);

        StepSeconds(0.5f);
        Assert.False(Animator.GetBool("Casting") || effect.Alive);
    }

    [Theory]
    [InlineData(CoordSubject.Character, "", true)]
    [InlineData(CoordSubject.WorldObject, "", false)]
    [InlineData(CoordSubject.ResourceNode, "", false)]
    [InlineData(CoordSubject.Character, "gameObject", false)]
    [InlineData(CoordSubject.WorldObject, "gameObject", true)]
    [InlineData(CoordSubject.WorldObject, "resourceNodeID", false)]
    [InlineData(CoordSubject.ResourceNode, "resourceNodeID", true)]
    public void OnlyTheKindThatIsMeantActsAndEachRemovesItself(CoordSubject subject, string key, bool acts)
    {
        Spawn<Crafting>();
        SceneObject thing = Spawn<ResourceNode>(vein => vein.id = 3).Owner.With<Animator>(own => own.Graph = AnimatorGraphs.Wolf);
        Step();
        Props props = key switch { "gameObject" => new() { [key] = thing }, "" => Between(), _ => With(key, 3) };

        CoordAnimation effect = Play<CoordAnimation>(
            it =>
            {
                it.objectType = subject;
                it.animationName = "Mining";
                it.particle = Marker("Dust");
            }, props);

        Assert.Equal(acts, Shown("Dust").Count == 1);
        // When the character acts, the flag is set on the body's animator, so the node's animator
        // stays still although the dust appears.
        Assert.Equal(acts && key != "", thing.Require<Animator>().GetBool("Mining"));
        // Long enough for the effect to end. It has to remove itself even where it was not meant
        // to act.
        StepSeconds(1.6f);
        Assert.False(effect.Alive || thing.Require<Animator>().GetBool("Mining"));
    }

    /// <summary>
    /// The place of the gender in the list picks the clip, so 2 in [1, 2] plays the second. In [0,
    /// 1] it is missing and the entry 0 serves instead; [1, 3] has neither, and nothing is played.
    /// </summary>
    [Theory]
    [InlineData(2, new[] { 1, 2 }, 1)]
    [InlineData(2, new[] { 0, 1 }, 0)]
    [InlineData(2, new[] { 1, 3 }, null)]
    public void TheSoundGoesByGender(int gender, int[] listed, int? played)
    {
        SoundClip[] clips = [CombatSounds.Heal, CombatSounds.Buff];
        Receive(Properties(PlayerOid, new() { ["genderId"] = gender }));

        Play<CoordAnimation>(it =>
        {
            it.genderIds = [.. listed];
            it.genderClips = [.. clips.Select(clip => new GenderClips { soundClip = [clip] })];
        });

        Assert.Equal(played is { } index ? clips[index] : null, Scenes.Find("Effect sound")?.Require<SoundSource>().Clip);
    }

    /// <summary>
    /// Within 2.9 seconds a loop with interval 1 shows particles at 0, 1 and 2. A delay of 0.4 also
    /// makes it repeat, at 0.4, 1.4 and 2.4. An interval of 0 gives one particle even when looping.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 1, 1)]
    [InlineData(false, 0.4f, 1, 3)]
    [InlineData(true, 0, 1, 3)]
    [InlineData(true, 0, 0, 1)]
    public void ParticlesRepeat(bool loops, float delay, float interval, int times)
    {
        // Collects the copies by identity at each step, since an early one may be gone before the
        // last appears.
        HashSet<SceneObject> seen = [];
        Play<CoordAnimation>(it =>
        {
            it.particle = Marker("Dust");
            it.loopParticle = loops;
            it.particleDelay = delay;
            it.particleRepeatTime = interval;
            it.duration = 2.9f;
        });

        StepUntil(() =>
        {
            seen.UnionWith(Shown("Dust"));
            return CoordinatedEffectSystem.Running.Count == 0 && Shown("Dust").Count == 0;
        });

        Assert.Equal(times, seen.Count);
    }

    [Fact]
    public void ACancelEndsTheAnimationAndTheParticle()
    {
        Play<CoordAnimation>(it =>
        {
            it.animationName = "Casting";
            it.animationLength = 9;
            it.duration = CoordAnimation.Endless;
            it.particle = Marker("Dust");
        });
        StepSeconds(3);
        Assert.True(Animator.GetBool("Casting"));

        Cancel();
        Step();

        Assert.False(Animator.GetBool("Casting"));
        Assert.Empty(Shown("Dust"));
    }

    /// <summary>
    /// With 3 the flag goes off after its own length of 2 seconds, while the effect still runs.
    /// With 1.9 the length is 9, so the end of the effect has to reset it. Either way it is on at
    /// 1.8 and off at 2.1.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(1.9f)]
    public void AMountsSwitchIsSetBackInTimeOrWithTheEffect(float duration)
    {
        Animator mount = Spawn<Animator>(own => own.Graph = AnimatorGraphs.Wolf);
        Other.Require<MobController3D>().Enabled = false;
        Other.Require<MobController3D>().mount = mount.Owner;
        Play<CoordAnimation>(it =>
        {
            it.target = CoordinatedEffectTarget.Target;
            it.onMount = true;
            it.animationName = "Mining";
            it.animationLength = duration > 2 ? 2 : 9;
            it.duration = duration;
        });

        StepSeconds(1.8f);
        Assert.True(mount.GetBool("Mining"));
        StepSeconds(0.3f);
        Assert.False(mount.GetBool("Mining"));
    }

    [Fact]
    public void WalkingOffEndsItForGood()
    {
        Play<CoordAnimation>(it =>
        {
            it.animationName = "Casting";
            it.animationLength = 9;
            it.activationDelay = 0.1f;
            it.interruptWhenMoving = true;
            it.particle = Marker("Dust");
            // Still pending when the player moves at 0.3 seconds, so the interruption must also
            // stop a particle that has not appeared yet.
            it.particleDelay = 0.5f;
        });
        StepSeconds(0.3f);
        Assert.True(Animator.GetBool("Casting"));

        MobController3D legs = Body.Require<MobController3D>();
        // The controller is off while the body is moved by hand for one step. Then a second of
        // standing still shows that the animation does not resume.
        legs.Enabled = false;
        Body.Require<Mover>().Move(Vector3.Forward);
        Step();
        legs.Enabled = true;
        StepSeconds(1);

        Assert.False(Animator.GetBool("Casting"));
        Assert.Empty(Shown("Dust"));
    }
}
