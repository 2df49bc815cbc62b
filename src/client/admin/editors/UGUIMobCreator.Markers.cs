/*
 * Switches the spawn markers and the roam and aggro shapes on and off, and keeps them in step with
 * the server's messages. Each of the three kinds has a flag, and the toggles pass theirs by
 * reference to Switch, which walks mobSpawns and colours the button. BuildMarkers reads the same
 * flags, so a spawn that comes later looks like those already there. The list, added and deleted
 * handlers keep mobSpawns and the markers current.
 */
namespace Zuvan;

// The markers in the world, and which of them show.
public sealed partial class UGUIMobCreator
{
    /// <summary>Of unit diameter.</summary>
    public SceneObject spawnRoamTemplate = null!, spawnAggroTemplate = null!;
    public Label markersButton = null!, roamButton = null!, aggroButton = null!;

    bool showingMarker, showingRoam, showingAggro;

    public void ToggleSpawns() =>
        Switch(ref showingMarker, markersButton, spawn => spawn.ShowMarker(), spawn => spawn.HideMarker());

    public void ToggleRoam() => SwitchShapes(ref showingRoam, roamButton, spawn => spawn.ShowRoam(), spawn => spawn.HideRoam());

    public void ToggleAggro() =>
        SwitchShapes(ref showingAggro, aggroButton, spawn => spawn.ShowAggro(), spawn => spawn.HideAggro());

    public override void HandleSpawnList(Props props)
    {
        base.HandleSpawnList(props);
        ShowState(markersButton, showingMarker);
        ShowState(roamButton, showingRoam);
        ShowState(aggroButton, showingAggro);
        // A list can come while the window is closed. Its spawns and the patrol path are then
        // cleared again, so that no markers stand in the world without the editor.
        if (panel.Active)
            return;
        ClearSpawns();
        ClearPatrolPath();
    }

    public void HandleSpawnAdded(Props props)
    {
        ZuvanLogger.LogDebugMessage("Got spawn added");
        // Ends the wait that the create request began, before the new marker is held.
        NetworkAPI.EndWait(CreateRequest);
        Hold(Messages.ReadMarker(props, new(props, "marker*")));
    }

    public void HandleSpawnDeleted(Props props)
    {
        ZuvanLogger.LogDebugMessage("Got spawn marker delete");
        int id = props.Int("spawnID");
        // An id that is not held is only logged. A known one leaves mobSpawns before EndEditIfGone
        // runs.
        if (mobSpawns.Remove(id, out MobSpawn? spawn))
        {
            spawn.DeleteMarker();
            EndEditIfGone();
        }
        ZuvanLogger.LogDebugMessage($"Removed spawn: {id}");
    }

    protected override void BuildMarkers(MobSpawn spawn)
    {
        base.BuildMarkers(spawn);
        spawn.CreateRoamObject(spawnRoamTemplate);
        spawn.CreateAggroObject(spawnAggroTemplate);
        // The shapes are created first and then hidden as the flags say.
        if (!showingMarker)
            spawn.HideMarker();
        if (!showingRoam)
            spawn.HideRoam();
        if (!showingAggro)
            spawn.HideAggro();
    }

    static void ShowState(Label label, bool shown) => label.Color = shown ? Color.Green : Color.Red;

    /// <summary>A shape can be seen only with its marker.</summary>
    void SwitchShapes(ref bool showing, Label label, Action<MobSpawn> show, Action<MobSpawn> hide)
    {
        // Applies only when a shape is turned on: with both off, a press on roam shows the markers
        // first. Turning a shape off leaves the markers as they are.
        if (!showing && !showingMarker)
            ToggleSpawns();
        Switch(ref showing, label, show, hide);
    }

    void Switch(ref bool showing, Label label, Action<MobSpawn> show, Action<MobSpawn> hide)
    {
        // Worked out once before the loop, which overwrites the flag. Read inside the loop, it
        // would alternate from spawn to spawn.
        bool shown = !showing;
        foreach (MobSpawn spawn in mobSpawns.Values)
        {
            (shown ? show : hide)(spawn);
            showing = shown;
        }
        ShowState(label, shown);
    }
}
