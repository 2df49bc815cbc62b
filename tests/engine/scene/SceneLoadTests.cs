/*
 * Checks scene loading by registering scenes as functions that return their root objects, then
 * loading them by name. The tests cover callback order, what survives the change, a load that is
 * held back, and a name that is not registered.
 */
namespace Zuvan.Engine.Tests;

public sealed class SceneLoadTests : GameTest
{
    readonly Trace trace = new();

    [Fact]
    public void ALoadRunsItsPhasesInAuthoringOrderAfterPriority()
    {
        Scenes.Register("Town", () =>
        {
            SceneObject early = trace.Probed("c");
            // Listed last but run first in each phase because of its lower order.
            early.Require<Probe>().CallbackOrder = -1;
            return [trace.Probed("a").With(trace.Probed("b")), early];
        });
        Scenes.Loaded.Add(trace.Add);

        Scenes.Load("town");
        Step();

        // The Loaded signal falls between the last enable and the first start, and passes the
        // registered name although the load asked for "town".
        trace.Was("c.create c.enable a.create a.enable b.create b.enable Town c.start a.start b.start " +
            "c.update a.update b.update c.late a.late b.late");
    }

    [Fact]
    public void OnlyWhatIsMarkedOutlastsAScene()
    {
        SceneObject kept = SceneObject.Create("Kept");
        SceneObject.Create("Child", kept);
        kept.KeepAcrossScenes();
        // Spawned while the old scene is being torn down, the debris must go with it.
        trace.Probed("Old", "destroy", _ => SceneObject.Create("Debris")).Spawn();
        Scenes.Register("Next", () => [new SceneObject("New")]);

        Scenes.Load("Next");

        Assert.Equal(["Kept", "New"], Scenes.Roots.Select(root => root.Name));
        Assert.NotNull(Scenes.Find("Kept/Child"));
    }

    [Fact]
    public void AHeldLoadStallsWithTheOldSceneInPlace()
    {
        SceneObject old = SceneObject.Create("Old");
        Scenes.Register("Next", () => []);
        SceneLoad load = Scenes.LoadAsync("Next")!;
        load.HeldBack = true;

        Step(10);
        // Progress stops at 0.9 while held; a single frame after release completes the change.
        Assert.Equal((0.9f, true), (load.Progress, old.Alive));
        load.HeldBack = false;
        Step();
        Assert.Equal((true, false, "Next"), (load.IsDone, old.Alive, Scenes.ActiveName));
    }

    [Fact]
    public void AnUnknownSceneOrAnEmptyNameChangesNothing()
    {
        SceneObject unnamed = SceneObject.Create("");

        Scenes.Load("Nowhere");

        Assert.Same(unnamed, Scenes.Find(""));
        Logged.ExpectError("Nowhere");
    }
}
