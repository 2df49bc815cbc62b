/*
 * Checks which animations a character plays for its movement, for requests from effects and for
 * properties sent by the server. MobTest supplies the player, whose body uses an Animator, and
 * mobs that may instead play named clips, as the hog does. Tests make a request or set a property,
 * step the frames and read the switches, states or speed. Requests expire by time, so the lengths
 * of the steps are part of what is checked.
 */
using Vorlesk.Content;

namespace Zuvan.Tests;

public sealed class MobAnimationTests : MobTest
{
    static Animator Animator => Body.Require<Animator>();

    /// <summary>
    /// Angles snap to steps of 45 degrees, positive to the left: half right and 0.7 back is about
    /// 144 degrees to the right and gives -135. With the flag false only ahead, 0, and back, 180,
    /// remain, so a pure sidestep counts as ahead.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true, 0)]
    [InlineData(-0.5f, 0.7f, true, 45)]
    [InlineData(1, 0, true, -90)]
    [InlineData(0.5f, -0.7f, true, -135)]
    [InlineData(0.1f, -1, true, 180)]
    [InlineData(1, 0, false, 0)]
    [InlineData(0.5f, -0.7f, false, 180)]
    public void TheDirectionIsTheHeadingOfTheMotion(float right, float ahead, bool moving, float expected) =>
        Assert.Equal(expected, ZuvanMecanimMobController3D.DirectionOf(Vector3.Forward, new(right, 0, ahead), moving));

    [Fact]
    public void ARequestHoldsItsSwitchUntilItExpiresOrAnotherTakesItsPlace()
    {
        Legs.PlayMeleeAttackAnimation("normal", "hit");
        Step();
        Assert.True(Animator.GetBool("Attack"));

        // The recoil takes the place of the running attack, which must switch off at once instead
        // of running out its time.
        Legs.PlayMeleeRecoilAnimation("hit");
        Legs.PlayAnimationFloat("castingMod", 3, length: 0.5f, valueAfter: 1);
        // At 0.4 seconds both requests still hold. At 0.6 the wound has ended and the float, given
        // 0.5 seconds, has changed to its value afterwards.
        StepSeconds(0.4f);
        Assert.Equal((false, true, 3), (Animator.GetBool("Attack"), Animator.GetBool("Wound"), Animator.GetFloat("castingMod")));
        StepSeconds(0.2f);
        Assert.Equal((false, 1), (Animator.GetBool("Wound"), Animator.GetFloat("castingMod")));
    }

    [Fact]
    public void SwitchesThatAreThrownInOneFrameAllTurn()
    {
        // Both requests come before any step, so the second must not overwrite the first while
        // they wait for the frame.
        Legs.PlayAnimation("Combo", 0.1f, "", 1, isToggle: true, toggleState: true);
        Legs.PlayAnimation("Casting", 0.1f, "", 1, isToggle: true, toggleState: true);
        Step();
        Assert.True(Animator.GetBool("Combo") && Animator.GetBool("Casting"));
    }

    [Theory]
    [InlineData("Sword", "Combo 1,Combo 2,Combo 3,Combo 4,Combo 1")]
    [InlineData("Bow", "Bow combo")]
    public void AnotherPlayersComboRunsByTheWeaponForAsLongAsItsEffect(string weapon, string states)
    {
        Animator animator = Mob().Require<Animator>();
        Receive(Properties(MobOid, new()
        {
            ["isPlayer"] = true,
            ["weaponType"] = new List<object?> { weapon },
            ["effects"] = new LinkedList<object?>(["5,1", "junk", "22,1,true"]),
        }));
        // Each state must follow the last within a second, and the sword's list ends with Combo 1
        // to show that the cycle starts over.
        foreach (string state in states.Split(','))
            StepUntil(() => animator.StateName(1) == state, 1);
        // The combo goes on without further messages; only the emptied effect list below brings
        // back the rest state.
        StepSeconds(2);
        Assert.NotEqual("Rest", animator.StateName(1));

        Set(MobOid, "effects", new LinkedList<object?>());
        StepUntil(() => animator.StateName(1) == "Rest", 1.2f);
    }

    /// <summary>
    /// 150 percent plays at 1.5, but 80 percent stays at 1, so a low value does not slow the
    /// strike. A second later the speed is normal again.
    /// </summary>
    [Theory]
    [InlineData(150, 1.5f)]
    [InlineData(80, 1)]
    public void AttackSpeedQuickensAStrikeAndNothingAfterIt(int percent, float speed)
    {
        Set(PlayerOid, "attack_speed_percentage", percent);
        Legs.PlayAnimation("Attack", 0.1f, "", 1, false, false);
        Step(3);
        Assert.Equal(speed, Animator.Speed);
        StepSeconds(1);
        Assert.Equal(1, Animator.Speed);
    }

    [Fact]
    public void AModelOnNamedClipsShowsARequestOnlyWhileItStands()
    {
        MobController3D hog = Mob("Hog");
        ClipPlayer clips = hog.Require<ClipPlayer>();
        // A length of 60 seconds keeps the request alive through the whole loop, so walking and
        // running merely cover it and the clip shows again at speed 0.
        hog.PlayAnimation("Attack", 60, "", 1, false, false);
        foreach (var (speed, clip) in new[] { (1.8f, "Walk"), (3, "Run"), (0, "Attack") })
        {
            hog.lastDirection = Vector3.Forward * speed;
            Step(3);
            Assert.Equal(clip, clips.Current!.Name);
        }

        // The text "null" ends the request long before its time is up.
        Set(MobOid, "currentAnim", "null");
        Step(2);
        Assert.Equal("Idle", clips.Current!.Name);

        // This controller plays clips and has no triggers, so the call ends in a logged error.
        hog.PlayAnimationTrigger("Roar", "", 1);
        Logged.ExpectError("Was Run function PlayAnimationTrigger on Legacy Controller :Roar");
    }

    [Theory]
    [InlineData(nameof(AnimatorEventsManager.SpawnArrowProjectile))]
    [InlineData(nameof(AnimatorEventsManager.SpawnStaffProjectile))]
    public void AProjectileNeedsATargetAndStrikesItEvenOnTheMove(string launch)
    {
        // Without a target the launch only logs an error. The single hit expected below shows that
        // no projectile was left over from it.
        Body.Send(launch);
        Logged.ExpectError("TARGET = NULL");

        MobController3D mob = Mob(at: new(0, 0, 12));
        Victim victim = mob.Owner.Add<Victim>();
        // The mob moves 7.5 units sideways in the 1.5 seconds, so a projectile aimed at its
        // starting point would miss.
        mob.lastDirection = Vector3.Right * 5;
        Body.Require<AnimatorEventsManager>().targetOid = OID.fromLong(MobOid);
        Body.Send(launch);
        StepSeconds(1.5f);
        Assert.Equal([Figures.HitTag], victim.StruckBy);
        Assert.Null(Scenes.Find<TargetProjectile>());
    }

    [Fact]
    public void AShieldThatIsAttachedLateStillGoesWhenTheServerEndsIt()
    {
        // The listener lives through a step without a character above it, so it cannot rely on
        // finding one when it starts.
        ShieldEndListener shield = Spawn<ShieldEndListener>(listener => listener.shieldName = "ward");
        Step();
        shield.Owner.SetParent(Body);
        Step();
        Set(PlayerOid, "shield_ward", true);
        Assert.True(shield.Alive);
        Set(PlayerOid, "shield_ward", false);
        Assert.False(shield.Alive);
    }

    sealed class Victim : Component, ITriggerHandler
    {
        /// <summary>
        /// A list and not a flag, so that a second hit by the same projectile fails the test.
        /// </summary>
        public List<string> StruckBy { get; } = [];

        public void TriggerEntered(Collider other) => StruckBy.Add(other.Owner.Tag);
    }
}
