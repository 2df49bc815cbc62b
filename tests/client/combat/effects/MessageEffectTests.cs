/*
 * Checks effects by the calls they make. The Messages component on the player's body and a second
 * one on the camera write down what they are told, and the tests compare those records after
 * stepping past a delay. The constructor also installs an input controller that gives no movement.
 */
namespace Zuvan.Tests;

/// <summary>The effects that only tell a character or the camera what to do.</summary>
public sealed class MessageEffectTests : EffectTest
{
    readonly Messages camera;

    public MessageEffectTests()
    {
        SceneObject lens = SceneObject.Create("Camera").With<Camera>();
        camera = lens.Add<Messages>();
        ClientAPI.InputControllerActivated(lens.Add<IdleInput>());
        // Differs from the 6.5 set on the effect, so the orders show which speed was used.
        Receive(Properties(PlayerOid, new() { ["movement_speed"] = 7 }));
    }

    /// <summary>
    /// A text order joins the speed and the effect's id, 42, and speed 0 means stop. A dodge gets
    /// two such orders; a skill move gets one and then plain speeds.
    /// </summary>
    [Theory]
    [InlineData(true, true, "DodgeMove 7_42|DodgeMove 0_42")]
    [InlineData(true, false, "DodgeMove 6.5_42|DodgeMove 0_42")]
    [InlineData(false, true, "SkillMove 7_42|SkillMove 7|SkillMove 0")]
    [InlineData(false, false, "SkillMove 6.5_42|SkillMove 6.5|SkillMove 0")]
    public void AMoveBeginsAfterItsDelayAtTheChosenSpeedAndStops(bool dodges, bool atServerSpeed, string orders)
    {
        Play<CoordLockMove>(it =>
        {
            it.dodgeCharacter = dodges;
            it.moveCharacter = !dodges;
            it.serverSpeed = it.moveserverSpeed = atServerSpeed;
            it.moveSpeed = 6.5f;
            it.duringTime = 0.5f;
            it.activationMoveDelay = 0.3f;
        });
        // The lock comes at once, but the move waits for 0.3 seconds. It then lasts 0.5, so the
        // stop at 0.8 falls within the next second.
        StepSeconds(0.25f);
        Assert.Equal("NoMove 1", HeardBy(Body));

        StepSeconds(1);

        Assert.Equal($"NoMove 1|{orders}", HeardBy(Body));
        Assert.Equal(["NoMove 1"], camera.heard);
    }

    [Fact]
    public void AnyoneElseIsOnlyLocked()
    {
        Play<CoordLockMove>(it =>
        {
            it.lockMove = 2;
            it.moveCharacter = true;
            it.jumpCharacter = true;
        }, Between(source: OtherOid));
        StepSeconds(1);

        // The source is the other person here, so moving and jumping are left out although both
        // are switched on, and the player's body and camera hear nothing.
        Assert.Equal(("NoMove 2", "", 0), (HeardBy(Other), HeardBy(Body), camera.heard.Count));
    }

    [Theory]
    [InlineData(false, "ShowTrail", "ShowTrail|HideTrail")]
    [InlineData(true, "", "")]
    public void TheTrailIsShownForItsTime(bool noTrail, string atFirst, string later)
    {
        Play<CoordGetWeapon>(it =>
        {
            it.showTrail = true;
            it.hideTrail = true;
            it.hideTime = 0.8f;
            it.noTrail = noTrail;
        });

        // The trail is hidden at 0.8 seconds, between the checks at 0.7 and 0.9.
        StepSeconds(0.7f);
        Assert.Equal(atFirst, HeardBy(Body));
        StepSeconds(0.2f);
        Assert.Equal(later, HeardBy(Body));
    }

    /// <summary>
    /// At 60 the camera is out of range and at 49 within it. Without a delay it shakes once; with
    /// one it shakes repeatedly, and the bounds leave room for the exact number.
    /// </summary>
    [Theory]
    [InlineData(60, 0, 0, 0)]
    [InlineData(49, 0, 1, 1)]
    [InlineData(49, 0.2f, 14, 31)]
    public void TheCameraShakesWithinRangeOnceOrForAWhile(float distance, float delay, int least, int most)
    {
        camera.Owner.Position = Body.Position + Vector3.Back * distance;

        Play<ZuvanShakeCamera>(it => it.activationDelay = delay);
        StepSeconds(2);

        Assert.InRange(camera.heard.Count, least, most);
    }

    [Fact]
    public void ADelayedCryIsHeardOnce()
    {
        Play<CoordMobSoundEffect>(it =>
        {
            it.soundEvent = MobSoundEvent.Death;
            it.activationDelay = 0.2f;
        });
        Assert.Null(Body.FindChild("Audio"));

        StepSeconds(0.35f);

        // Counts the children, so a second cry would fail the test too.
        Assert.Single(Body.Children, child => child.Name == "Audio");
    }

    static string HeardBy(SceneObject body) => string.Join('|', body.Require<Messages>().heard);

    sealed class IdleInput : ZuvanInputController
    {
        public override Vector3 GetPlayerMovement() => Vector3.Zero;

        public override void RunCameraUpdate()
        {
        }
    }
}
