/*
 * Pins the order and timing of component callbacks, destruction and parenting. Probes write
 * "name.callback" to a Trace, Step runs a frame, and Was compares the lines and then clears them,
 * so each call covers just what happened since the one before. Within a frame the starts come
 * first, then the updates, then the late updates, and last the destructions that were asked for.
 */
namespace Zuvan.Engine.Tests;

public sealed class LifecycleTests : GameTest
{
    readonly Trace trace = new();

    [Fact]
    public void ACloneIsCreatedInsideTheCallAndStartsBeforeItsFirstUpdate()
    {
        SceneObject template = trace.Probed("a").With(trace.Probed("b")).AsTemplate();
        Step();
        trace.Was("");

        // Create and enable run inside Clone and still see the name "a(Clone)"; the new name shows
        // from start onwards.
        template.Clone().Name = "c";
        trace.Was("a(Clone).create a(Clone).enable b.create b.enable");
        Step();
        trace.Was("c.start b.start c.update b.update c.late b.late");
    }

    [Fact]
    public void CreationWaitsForTheFirstActivationAndStartNeverRepeats()
    {
        SceneObject parent = SceneObject.Create("Parent");
        parent.Active = false;
        Probe probe = trace.Probed("a").Spawn(parent).Require<Probe>();
        Step();
        trace.Was("");

        parent.Active = true;
        Step();
        trace.Was("a.create a.enable a.start a.update a.late");
        probe.Enabled = false;
        Step();
        probe.Enabled = true;
        Step();
        // Enabling again brings back the updates but no second create or start.
        trace.Was("a.disable a.enable a.update a.late");
    }

    [Fact]
    public void SwitchingAComponentOffDoesNotCreateItBeforeItsTurn()
    {
        SceneObject.Create("a").Add<Probe>(probe =>
        {
            // The probe has no trace yet, and Note would fail on null, so this assignment must not
            // set off a callback.
            probe.Enabled = false;
            probe.trace = trace;
        });
        trace.Was("a.create");

        SceneObject last = trace.Probed("d");
        // b's create callback disables d before d has been created. d still gets its create in
        // turn, after c, but no enable.
        trace.Probed("b", "create", _ => last.Require<Probe>().Enabled = false).With(trace.Probed("c"), last).Spawn();
        trace.Was("b.create b.enable c.create c.enable d.create");
    }

    [Fact]
    public void AnExceptionEndsOneCallbackAndLeavesTheFrameWhole()
    {
        trace.Probed("a", "start", _ => throw new InvalidOperationException("in start")).Spawn();
        trace.Probed("b", "update", _ => throw new InvalidOperationException("in update")).Spawn();
        // Without a delay, Destroy waits for the end of the frame, so c still starts and updates
        // before it goes.
        trace.Probed("c", "destroy", _ => throw new InvalidOperationException("in destroy")).Spawn().Destroy();
        new Fragile().Destroy();
        SceneObject last = SceneObject.Create("Last");
        last.Destroy();
        trace.Clear();

        Step();

        // A probe notes its line before it throws, so the failed callbacks appear here as well. a
        // goes on to update although its start failed.
        trace.Was("a.start b.start c.start a.update b.update c.update a.late b.late c.late c.disable c.destroy");
        // Asked for after the two failing destructions, so this shows that they did not stop the
        // rest.
        Assert.False(last.Alive);
        Array.ForEach(["in start", "in update", "in destroy", "in an asset"], Logged.ExpectError);
    }

    [Fact]
    public void AnObjectMayDestroyItselfInItsOwnCallbackAndTakesItsChildren()
    {
        SceneObject doomed = trace.Probed("a", "update", probe => probe.Owner.DestroyNow()).With(trace.Probed("b")).Spawn();
        trace.Clear();

        Step(2);
        doomed.DestroyNow();

        // Neither a's late update nor b's update comes any more. Both objects are disabled before
        // either is destroyed, and the second DestroyNow adds nothing.
        trace.Was("a.start b.start a.update a.disable b.disable a.destroy b.destroy");
        Assert.Equal("a", doomed.Name);
        Assert.Empty(Scenes.Roots);
    }

    [Fact]
    public void ADelayedDestroyWaitsForItsTime()
    {
        SceneObject doomed = SceneObject.Create("Doomed");
        doomed.Destroy(afterSeconds: 1);
        StepSeconds(0.9f);
        Assert.True(doomed.Alive);
        StepSeconds(0.2f);
        Assert.False(doomed.Alive);
    }

    [Fact]
    public void WhatIsDestroyedCountsAsNoneInAStaticAndInADelegate()
    {
        Probe first = trace.Probed("a").Spawn().Require<Probe>(), second = trace.Probed("b").Spawn().Require<Probe>();
        Action<string> callback = first.Note;
        Signal<string> signal = new();
        signal.Add(callback);
        // This lambda does not use the probe, so passing first as owner is what ties its life to
        // it.
        signal.Add(first, _ => trace.Add("lambda"));
        signal.Add(second.Note);
        // The first claim holds while its owner lives; the second succeeds only once that owner is
        // destroyed.
        Assert.Equal((true, false), (Singleton<Probe>.Claim(first), Singleton<Probe>.Claim(second)));

        first.Owner.DestroyNow();
        trace.Clear();
        signal.Raise("heard");

        trace.Was("b.heard");
        Assert.False(callback.Alive);
        Assert.Null(Singleton<Probe>.Instance);
        Assert.True(Singleton<Probe>.Claim(second));
    }

    [Fact]
    public void PositionsStayTrueThroughAnyMixOfMovesReadsReparentingAndDestruction()
    {
        // A fixed seed repeats the same run, so a failure can be reproduced.
        var random = new Random(1);
        List<SceneObject> all = [];
        for (int step = 0; step < 5000; step++)
        {
            all.RemoveAll(each => !each.Alive);
            while (all.Count < 12)
                all.Add(SceneObject.Create("Link"));
            SceneObject one = all[random.Next(all.Count)], other = all[random.Next(all.Count)];
            int roll = random.Next(20);
            // Of 20 rolls, 6 move, 4 reparent and 1 destroys; the rest, and reparentings that
            // would close a loop, compare positions. Whole numbers below 100 over at most 12 links
            // add up exactly as floats, so no tolerance is needed.
            if (roll < 6)
                one.LocalPosition = Vector3.Right * random.Next(100);
            else if (roll < 10 && !other.IsWithin(one))
                one.SetParent(other, keepWorldPose: false);
            else if (roll == 10)
                one.DestroyNow();
            else
                Assert.Equal(Summed(one), one.Position);
        }

        // Adding local positions is right only because these links are neither turned nor scaled.
        static Vector3 Summed(SceneObject? link) => link is null ? default : link.LocalPosition + Summed(link.Parent);
    }

    [Fact]
    public void ReparentingKeepsTheWorldPoseUnlessToldOtherwise()
    {
        SceneObject parent = SceneObject.Create("Parent").At(new(10, 0, 0), yaw: 90);
        parent.LocalScale = new(2);
        SceneObject kept = SceneObject.Create("Kept").At(new(14, 0, 0)), carried = SceneObject.Create("Carried").At(new(0, 0, 1));

        kept.SetParent(parent);
        carried.SetParent(parent, keepWorldPose: false);

        // The parent faces +X at scale 2, so the 4 units from x 10 to 14 become 2 along its local
        // Z.
        Assert.True(kept.LocalPosition.Near(new(0, 0, 2)) && kept.Forward.Near(Vector3.UnitZ) && kept.Scale.Near(Vector3.One));
        // Its local (0, 0, 1) is kept, which scale and turn make 2 along X: 10 + 2 = 12.
        Assert.True(carried.Position.Near(new(12, 0, 0)));
    }

    sealed class Fragile : Asset
    {
        protected override void OnDestroy() => throw new InvalidOperationException("in an asset");
    }
}
