/*
 * Turns four kinds of server report into shapes and lines in the scene. Obstacle reports go
 * through DrawShape to Place, which clones a template and records the clone in objects, so that a
 * later message can clear it. Sight and target reports draw marks and lines that go after
 * raycastPointsDestroyDelay and are not recorded. The points and radii that are drawn pass the
 * finite check in DebugReports first.
 */
using static Zuvan.DebugReports;

namespace Zuvan;

/// <summary>Draws what a server that is debugging reports of its obstacles, lines of sight and targets.</summary>
public sealed class DebugDynamidNavMesh : Component
{
    static readonly Color amber = new(1, 0.92156863f, 0.015686275f);

    /// <summary>A unit cube, a ball of unit radius, and a <see cref="CapsuleShape"/>.</summary>
    public SceneObject? box, sphere, capsule;
    public SceneObject? raycastPoints;
    public float raycastPointsDestroyDelay = 25, raycastSize = 0.05f;
    public Color raycastHitColor = Color.Magenta, raycastNoHitColor = Color.Green;

    /// <summary>The obstacles, which stay until the server clears them.</summary>
    public List<SceneObject> objects { get; } = [];

    public void HandleNMMessage(Props props)
    {
        bool clear = props.Bool("clear");
        ZuvanLogger.LogDebugMessage($"HandleNMMessage clear={clear}");
        if (clear)
        {
            // Destroyed before the list is emptied, since the list holds the references needed to
            // remove them.
            objects.ForEach(shape => shape.Destroy());
            objects.Clear();
        }
        // A message without "num" can still clear, but it draws nothing.
        if (!props.ContainsKey("num"))
            return;
        // A shape may lack its keys, but a message has no more shapes than keys, whatever its counts say.
        int left = props.Count;
        foreach (MessageRow obstacle in props.Rows("num", "o#*"))
        {
            int shapes = obstacle.Int("num");
            // All obstacles share the one allowance. With 40 keys, a first obstacle that claims
            // 1000 shapes stops after 40, and later ones draw none. The shape count is tested
            // first, so an obstacle that ends normally uses up nothing extra.
            for (int shape = 0; shape < shapes && left-- > 0; shape++)
                DrawShape(props, $"{obstacle.Index}_{shape}");
        }
    }

    public void HandleNMVisibilityMessage(Props props)
    {
        var ray = new MessageRow(props);
        Vector3 start = ray.Point("sP?", "xyz"), end = ray.Point("eP?", "xyz");
        // The hit point is read only when there was a hit; otherwise the line runs on to the end
        // point in the other colour.
        Vector3? hit = ray.Bool("hit") ? ray.Point("hit?") : null;
        Mark(raycastPoints, start, raycastPointsDestroyDelay);
        Mark(raycastPoints, end, raycastPointsDestroyDelay);
        DrawLineInGameView(start, hit ?? end, hit is null ? raycastNoHitColor : raycastHitColor, raycastPointsDestroyDelay);
    }

    public void HandleAbilityTargetsAOEMessage(Props props)
    {
        var report = new MessageRow(props);
        // The values are dropped; reading them only checks that the report carries them.
        foreach (char part in "xyzw")
            report.Float($"orientation{part}");
        report.Expect("targetType", "targetSubType", "minRange", "maxRange");
        DrawFan(report, Color.Cyan, amber, Color.Red);
    }

    public void HandleMobTargetMessage(Props props) => DrawFan(new(props), Color.Magenta, Color.Green);

    public void DrawLineInGameView(Vector3 start, Vector3 end, Color color, float lifetime) =>
        new SceneObject("LineObj").With<WorldLine>(line =>
        {
            line.Points = [start, end];
            line.StartWidth = line.EndWidth = raycastSize;
            line.StartColor = line.EndColor = color;
        }).Spawn().Destroy(lifetime);

    protected override void OnStart()
    {
        this.ListenToServer("DNM_colliders", HandleNMMessage);
        this.ListenToServer("DNM_visibility", HandleNMVisibilityMessage);
        this.ListenToServer("ability_targets_aoe", HandleAbilityTargetsAOEMessage);
        this.ListenToServer("behavior_target", HandleMobTargetMessage);
    }

    /// <summary>A line of each colour, from the report's place to its first, second and third point, at chest height.</summary>
    void DrawFan(MessageRow report, params Color[] colors)
    {
        Vector3 origin = report.Point("loc?");
        // The number of colours decides how many points are read, the first from "locX1", "locY1"
        // and "locZ1". They are all read before anything is drawn, so a bad one leaves no partial
        // fan.
        Vector3[] ends = [.. colors.Select((_, i) => report.Point($"loc?{i + 1}"))];
        Mark(raycastPoints, origin, raycastPointsDestroyDelay);
        foreach ((Vector3 end, Color color) in ends.Zip(colors))
            DrawLineInGameView(origin + Vector3.Up, end + Vector3.Up, color, raycastPointsDestroyDelay);
    }

    void DrawShape(Props props, string prefix)
    {
        // A missing type costs only this shape, and the loop goes on to the next. For prefix "2_0"
        // the type is in "t2_0".
        if (!props.ContainsKey($"t{prefix}"))
        {
            Log.Error($"missing t{prefix}");
            return;
        }
        var points = new MessageRow(props, $"p{prefix}*");
        // A local function, so that the radius is read only for the shapes that have one and a box
        // needs no such key.
        float Radius() => new MessageRow(props).Finite($"r{prefix}");
        switch (props.String($"t{prefix}"))
        {
            case "Box":
                // The numbered points are half axes, which DrawBox doubles: an up axis of length
                // 1.5 makes a box 3 high.
                DrawBox(points.Point("?"), points.Point("?0"), points.Point("?1"), points.Point("?2"));
                break;
            case "Sphere":
                Place(sphere, points.Point("?"), Quaternion.Identity, new(Radius()));
                break;
            case "Capsule":
                DrawCapsule(points.Point("?0"), points.Point("?1"), Radius());
                break;
        }
    }

    /// <summary>The server lists a box's upright axis first.</summary>
    void DrawBox(Vector3 centre, Vector3 up, Vector3 right, Vector3 forward) =>
        Place(box, centre, Quaternion.Looking(forward, up), 2 * new Vector3(right.Length(), up.Length(), forward.Length()));

    void DrawCapsule(Vector3 from, Vector3 to, float radius)
    {
        // The distance counts as the height from tip to tip. Ends at (0, 0, 0) and (0, 4, 0) with
        // radius 1 give a centre of (0, 2, 0), a height of 4 and a shaft of 2.
        float height = Vector3.Distance(from, to);
        // Placed at scale one because Fit sizes the parts separately; scaling the whole would
        // stretch the round ends.
        SceneObject? shape = Place(capsule, (from + to) / 2, Quaternion.Between(Vector3.Up, to - from), Vector3.One);
        shape?.Get<CapsuleShape>()?.Fit(radius, height);
        if (shape?.Get<CapsuleCollider>() is not { } collider)
            return;
        collider.Radius = radius;
        collider.Height = height;
    }

    /// <summary>
    /// Gives null when there is no template, so callers must allow for a shape that was not drawn.
    /// The scale is set on the clone, and the template keeps its own.
    /// </summary>
    SceneObject? Place(SceneObject? template, Vector3 centre, Quaternion rotation, Vector3 scale)
    {
        if (template?.Clone(centre, rotation) is not { } shape)
            return null;
        shape.LocalScale = scale;
        objects.Add(shape);
        return shape;
    }
}
