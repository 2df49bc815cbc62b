/*
 * Plays the hero's fighting and click-walking through keys, clicks and HUD switches, and checks
 * the outcome on both sides: the body, animator and target on the client, and the commands, health
 * and combo state on the server. A test enters, places its wolves around the hero, chooses a
 * target and then holds, taps or switches on the attack. Distances over the ground tell whether
 * the hero chased, stood still or was let go. Waits that depend on the server grow with
 * AnswerDelay.
 */
namespace Vorlesk.Journeys;

public sealed class AttackingJourney : ControlJourney
{
    /// <summary>
    /// Looks up the body anew on each use, so the result can change when the hero mounts.
    /// </summary>
    static MobController3D Legs => Body.Require<MobController3D>();

    [Fact]
    public void AClickWalksToItsMarkerAndYieldsToAKey()
    {
        EnterAt(Valley.Meadow);
        Vector3 goal = Near(3, 6);
        // Before the switch is on, a click on the ground must not move the hero at all.
        Assert.Equal(Vector3.Zero, WayDuring(() => Player.Click(OnScreen(goal))));

        Player.Click("Click to move");
        Player.Click(OnScreen(goal));
        ClickMarker marker = Controller.clickToMoveInputControllerNew.goal.marker;
        Assert.Equal(0.2f, Vector3.Distance(goal, marker.CurrentMarker!.Position), 0.05f);
        StepSeconds(0.25f);
        Screenshot("marker");
        // The goal is about 6.7 m away (3 east, 6 north), and the marker has to vanish once the
        // hero is there.
        StepSeconds(2);
        Assert.InRange(DistanceTo(goal), 0, 1);
        Assert.Null(marker.CurrentMarker);

        Player.Click(OnScreen(Near(0, 10)));
        Assert.True(Walk(Key.A, 0.3f).X < -1);
        // Standing still after the key is released shows that the goal was dropped and not merely
        // put off.
        Assert.Equal(Vector3.Zero, WayDuring(() => StepSeconds(1)));

        // The click that closes a window is not one on the ground behind it.
        Player.Click("Emoji");
        Player.Click("Smile");
        Assert.Equal(Vector3.Zero, WayDuring(() => StepSeconds(1)));
    }

    [Fact]
    public void AutoAttackChasesAClickedWolfAndKillsIt()
    {
        EnterAt(Valley.Meadow);
        Creature wolf = WolfAt(2, 9);

        Player.Click("Auto-attack");
        Player.Click(OnScreen(wolf.Position + Vector3.Up * 0.5f));
        Assert.Equal(wolf.Oid, ClientAPI.GetTargetOid());
        // The wolf walks off after it was clicked, so the hero has to follow it and not just go to
        // where the click fell.
        wolf.Walk(3, Near(10, 12));
        StepUntil(() => Hero.Properties.Bool("isPlayingCombo"));
        Assert.InRange(DistanceTo(wolf.Position), 1, 3);
        StepSeconds(1);
        Screenshot("auto-attack");

        StepUntil(() => wolf.IsDead, 40);
        StepUntil(() => !Hero.Properties.Bool("isPlayingCombo"), 2);
    }

    [Fact]
    public void ChoosingAFarTargetEndsAutoAttackWithoutAPause()
    {
        EnterAt(Valley.Meadow);
        WolfAt(0, 2);
        Creature far = WolfAt(3, 20);
        Player.Click("Auto-attack");
        Player.Press(Key.Tab);
        // The near wolf must already be under attack, because the change of target has to break
        // off a running combo.
        StepUntil(() => Hero.Properties.Bool("isPlayingCombo"));

        ClientAPI.SetTarget(far.Oid);

        Assert.True(WayDuring(() => StepSeconds(2)).Z > 1);
    }

    [Fact]
    public void AnArcherShootsFromAfarWithoutCollectingLocks()
    {
        EnterAt(Valley.Meadow, Hunter);
        WolfAt(0, 18);

        Player.Click("Auto-attack");
        Player.Press(Key.Tab);
        // The wolf is 18 m away, and a fighter with a bow must not walk up to it.
        Assert.Equal(Vector3.Zero, WayDuring(() => StepSeconds(1.5f)));

        Assert.Equal(["/ability2 77"], Received.Commands);
        // Locks on movement must not add up: even after shooting, the end of the lock lies less
        // than half a second ahead.
        Assert.True(Legs.noMoveTime < Clock.Now + 0.5f);
    }

    [Fact]
    public void TabGoesFromTheNearestOutwardsAndStartsOverAfterAPause()
    {
        EnterAt(Valley.Meadow);
        Creature far = WolfAt(3, 20), near = WolfAt(-2, 5), middle = WolfAt(4, 10);
        // Neither this wolf, 70 m away, nor the villager, who is nearer than any wolf, may come up
        // in the round.
        WolfAt(-70, 0);
        Show(Creature.Villager("Bram", "Farmer", Near(2, 2)));

        // The wolves are about 5.4, 10.8 and 20.2 m away; the fourth press starts the round again.
        Assert.Equal([near.Oid, middle.Oid, far.Oid, near.Oid, middle.Oid], [Tab(), Tab(), Tab(), Tab(), Tab()]);
        // The last press chose the middle wolf, so without the pause the next would be the far
        // one.
        StepSeconds(2.1f);
        Assert.Equal(near.Oid, Tab());

        long Tab()
        {
            Player.Press(Key.Tab);
            return ClientAPI.GetTargetOid();
        }
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Mouse0)]
    public void HoldingTheAttackRunsTheComboAndLettingGoFreesThePlayer(Key attack)
    {
        EnterAt(Valley.Meadow);
        // The mouse case needs the pointer on the button; for the space bar it makes no
        // difference.
        Player.Hover("Attack button");

        // A tap just before does not keep the player from holding on.
        Player.Press(attack);
        using (Player.Holding(attack))
        {
            StepSeconds(1);
            Assert.True(Body.GetInChildren<Animator>()!.GetBool("Combo"));
            Assert.Equal(Vector3.Zero, Walk(Key.W, 1));
            // The tap and two seconds of holding amount to one command, since holding on does not
            // start the combo anew.
            Assert.Equal(["/ability2 12"], Received.Commands);
        }

        Assert.True(Walk(Key.W, 1).Z > 1);
        Assert.False(Hero.Properties.Bool("isPlayingCombo") || Body.GetInChildren<Animator>()!.GetBool("Combo"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheHeroTurnsToWhomHeStrikesWhateverKeyIsHeld(bool rides)
    {
        EnterAt(Valley.Meadow);
        if (rides)
        {
            // Kept from before mounting, since Legs would look for the controller on whatever body
            // is steered by then.
            MobController3D rider = Legs;
            Mounts.Mount(Hero);
            StepUntil(() => rider.Mount is not null);
        }

        Creature behind = WolfAt(0, -2), beside = WolfAt(2, 0);
        // Enough health for both wolves to outlive the blows, because a dead one could no longer
        // show whom the hero strikes.
        foreach (Creature wolf in (Creature[])[behind, beside])
            wolf.Set(new Props { [Stats.Health] = 500, [Stats.HealthMax] = 500 });
        ClientAPI.SetTarget(behind.Oid);
        using (Player.Holding(Key.Space))
        {
            StepSeconds(0.5f + AnswerDelay);
            Player.Hold(Key.W, 1.5f);
            Assert.True(Faces(behind) && behind.Stat(Stats.Health) < 500);
            Screenshot(rides ? "rider" : "on foot");

            // Read just before the change of target, so that any loss found later was dealt after
            // this point.
            int health = beside.Stat(Stats.Health);
            ClientAPI.SetTarget(beside.Oid);
            StepSeconds(2 + 2 * AnswerDelay);
            Assert.True(Faces(beside) && beside.Stat(Stats.Health) < health);
        }

        Assert.True(Walk(Key.W, 1).Z > 1);

        // A dot product above 0.9 allows about 26 degrees to either side; heights are left out.
        static bool Faces(Creature foe) =>
            Vector3.Dot(Body.Forward, (World.GetObjectNode(foe.Oid)!.Position - Body.Position).Flat.Normalized) > 0.9f;
    }

    [Fact]
    public void AHeldAttackSaysOnceThatTheTargetIsTooFarAway()
    {
        EnterAt(Valley.Meadow);
        ClientAPI.SetTarget(WolfAt(0, 15).Oid);
        List<string> complaints = RecordEvents("ERROR_MESSAGE");
        // Holding for more than three seconds gives the complaint ample time to repeat itself,
        // which it must not.
        Player.Hold(Key.Space, 3 + 2 * AnswerDelay);
        Assert.Equal(["Target is too far away"], complaints);
    }

    [Fact]
    public void AHeldAttackWaitsAfterAKillAndGoesOnWithTheNextTarget()
    {
        EnterAt(Valley.Meadow);
        // The second wolf is only about 2.1 m away, so it is left alone because nobody chose it
        // and not because it is out of reach.
        Creature first = WolfAt(0, 2), next = WolfAt(1.5f, 1.5f);
        ClientAPI.SetTarget(first.Oid);
        List<string> complaints = RecordEvents("ERROR_MESSAGE");
        using (Player.Holding(Key.Space))
        {
            StepUntil(() => first.IsDead, 40);
            int health = next.Stat(Stats.Health);
            StepSeconds(4 + AnswerDelay);
            // The key is still down through these four seconds, yet the neighbour stays unhurt and
            // the complaint comes once.
            Assert.Equal(health, next.Stat(Stats.Health));
            Assert.Equal(["There is no enemy in reach"], complaints);

            ClientAPI.SetTarget(next.Oid);
            StepUntil(() => next.Stat(Stats.Health) < health, 3 + 2 * AnswerDelay);
        }
    }

    [Fact]
    public void AHeldAttackIsForWhoeverIsChosenMeanwhile()
    {
        EnterAt(Valley.Meadow);
        // Here the attack is held with no target yet; the second half instead changes the target
        // after the attack has picked one itself.
        using (Player.Holding(Key.Space))
        {
            StepSeconds(1);
            Choose(WolfAt(-1.5f, -1));
        }

        StepSeconds(1);
        ClientAPI.ClearTarget();
        Creature other = WolfAt(1.5f, 1);
        using (Player.Holding(Key.Space))
        {
            // The first blow has found the other wolf.
            StepUntil(() => ClientAPI.GetTargetObject() is not null);
            Choose(other);
        }

        // Chooses the wolf and waits up to 4 s for its first wound, which proves that the attack
        // already held has gone over to it.
        void Choose(Creature wolf)
        {
            ClientAPI.SetTarget(wolf.Oid);
            StepUntil(() => wolf.Stat(Stats.Health) < wolf.Stat(Stats.HealthMax), 4);
        }
    }

    /// <summary>Quick taps are like holding, and each slower one begins a combo and ends it.</summary>
    [Theory]
    [InlineData(0.3f, 0.2f, 6, 2)]
    [InlineData(0.3f, 0.6f, 3, 6)]
    [InlineData(0.9f, 0.2f, 6, 2)]
    public void EveryTapCountsFarFromTheServer(float delay, float pause, int taps, int commands)
    {
        AnswerDelay = delay;
        EnterAt(Valley.Meadow);
        for (int tap = 0; tap < taps; tap++)
        {
            Player.Press(Key.Space);
            StepSeconds(pause);
        }

        StepSeconds(1);
        // Six taps 0.2 s apart make one combo, with a command to begin and one to end it. Three
        // taps 0.6 s apart make three combos, so 3 × 2 = 6 commands.
        Assert.Equal(commands, Received.Commands.Count);
        Assert.False(Hero.Properties.Bool("isPlayingCombo") || Body.GetInChildren<Animator>()!.GetBool("Combo"));
    }

    [Fact]
    public void InSoftTargetModeTheCrosshairChooses()
    {
        EnterAt(Valley.Meadow);
        CameraTargeting targeting = CameraTargeting.Instance!;
        targeting.softTargetMode = true;
        targeting.autoSelectTargetByCrosshair = true;
        targeting.LoseLock = true;
        Step(2);
        // Finds the point on which the crosshair rests. The wolf then goes 1 m south of it, on the
        // camera's side, since the camera looks north; WolfAt counts from the hero, hence the
        // subtraction.
        Physics.CastRay(new Ray(Eye.Position, Eye.Forward), out CastHit aim, 50, LayerMask.Of(Layers.Default));
        Creature wolf = WolfAt(aim.Point.X - Body.Position.X, aim.Point.Z - Body.Position.Z - 1);

        StepUntil(() => ClientAPI.GetTargetOid() == wolf.Oid);
        Assert.Equal(10, Controller.cameraMaxDist);
        StepSeconds(1);
        Screenshot("crosshair");
        TurnCameraTo(90);
        // With LoseLock set, turning the crosshair away from the wolf has to drop the target.
        Assert.Null(ClientAPI.GetTargetObject());
        Rect sight = Player.Find("Crosshair").Rect.ScreenBounds;
        Assert.Equal(0, Vector2.Distance(Screen.Size / 2, sight.Center), 0.5f);
        Assert.Equal(sight.Height, sight.Width, 0.5f);

        targeting.softTargetMode = false;
        Step(2);
        // Leaving the mode must undo what it changed: the camera may go back to 20 instead of 10,
        // and the crosshair is hidden.
        Assert.Equal((false, 20f, Vector3.Zero),
            (targeting.crosshair!.Active, Controller.cameraMaxDist, Controller.cameraTargetCenterOffset));
    }
}
