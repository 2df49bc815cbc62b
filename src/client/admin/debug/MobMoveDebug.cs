/*
 * Puts markers into the scene for four kinds of movement report that a server sends. OnStart ties
 * a handler to each message name. The handlers turn the message into points and pass them to Mark
 * with a prefab and a delay, and the class keeps no record of what it has placed.
 */
using static Zuvan.DebugReports;

namespace Zuvan;

/// <summary>Draws what a server that is debugging reports of its mobs' movement.</summary>
public sealed class MobMoveDebug : Component
{
    public SceneObject? positionPrefab, dstPositionPrefab, pathPositionPrefab;

    /// <summary>The target that a mob steers to, and the end of its direction.</summary>
    public SceneObject? plyPositionPrefab, plyPositionPrefab2;
    public float positionMarkerDestroyDealy = 25, dstPositionMarkerDestroyDealy = 40;

    public void HandleMobPositionMessage(Props props) => Mark(positionPrefab, PlaceIn(props), positionMarkerDestroyDealy);

    public void HandleMobDstPositionMessage(Props props) =>
        Mark(dstPositionPrefab, PlaceIn(props), dstPositionMarkerDestroyDealy);

    public void HandleDebugMobMoveTargetMessage(Props props)
    {
        // The "d" values are an offset from the target, not a second place: target (10, 0, 5) with
        // offset (0, 0, 2) gives ahead (10, 0, 7).
        Vector3 target = PlaceIn(props), ahead = target + new MessageRow(props).Point("d?", "xyz");
        // Without a first marker there is nothing to turn, so the end marker is left out too.
        if (Mark(plyPositionPrefab, target, dstPositionMarkerDestroyDealy) is not { } arrow)
            return;
        arrow.LookAt(ahead);
        Mark(plyPositionPrefab2, ahead, dstPositionMarkerDestroyDealy);
    }

    public void HandleDebugMobMovePathMessage(Props props)
    {
        ZuvanLogger.LogDebugMessage($"HandleDebugMobMovePathMessage points={props.Int("numPoints")}");
        foreach (MessageRow point in props.Rows("numPoints", "p#*"))
            Mark(pathPositionPrefab, point.Point("?"), positionMarkerDestroyDealy);
    }

    protected override void OnStart()
    {
        this.ListenToServer("mobposition", HandleMobPositionMessage);
        this.ListenToServer("mobdstposition", HandleMobDstPositionMessage);
        this.ListenToServer("debugMobMoveTarget", HandleDebugMobMoveTargetMessage);
        this.ListenToServer("pathPoints", HandleDebugMobMovePathMessage);
    }

    static Vector3 PlaceIn(Props props)
    {
        var report = new MessageRow(props);
        report.Expect("mob");
        return report.Point("?", "xyz");
    }
}
