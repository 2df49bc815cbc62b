/*
 * Supplies the prefabs that two debug components, MobMoveDebug and DebugDynamidNavMesh, hold as
 * their markers. The meshes are built once, in white, when the class is first used. Build tints
 * them through Shape, which makes a new material at each call, and turns the results into
 * templates. Colour thus belongs to the material, so one mesh can serve two markers, as bead does.
 */
using static Vorlesk.Content.ToolMarkers;

namespace Vorlesk.Content;

/// <summary>The looks of the server's debug reports. None of them has a collider.</summary>
static class DebugDrawings
{
    const float ShortLife = 5, LongLife = 8;

    /// <summary>
    /// An alpha below 1 makes Shape choose a two-sided material, so an obstacle can be seen from
    /// within.
    /// </summary>
    static readonly Color obstacle = Theme.Shield.WithAlpha(0.3f);
    static readonly Mesh cube = Plain("Box", m => m.Box(default, Vector3.One));
    static readonly Mesh dot = Plain("Dot", m => m.Sphere(default, 0.08f));
    static readonly Mesh bead = Plain("Bead", m => m.Sphere(new(0, 0.15f, 0), 0.14f));
    static readonly Mesh disc = Plain("Disc", m => m.Lathe(10, (0.03f, 0.3f), (0.08f, 0.26f)));
    /// <summary>
    /// Profile points are height, then radius: it stands on its tip, is widest at 0.9 and closes at
    /// 1.1.
    /// </summary>
    static readonly Mesh spike = Plain("Spike", m => m.Lathe(4, (0, 0.01f), (0.9f, 0.22f), (1.1f, 0.01f)));
    /// <summary>
    /// Shaft and head both run along +Z, so it shows a facing as well as a place.
    /// </summary>
    static readonly Mesh arrow = Plain("Arrow", m => m
        .Rod(new(0, 0.15f, 0), new(0, 0.15f, 0.55f), 0.05f).Rod(new(0, 0.15f, 0.55f), new(0, 0.15f, 0.9f), 0.16f, 0.01f));

    public static SceneObject Build() => new SceneObject("Debug drawings")
        .With<MobMoveDebug>(movement =>
        {
            movement.positionPrefab = Shape(disc, Theme.Mana).AsTemplate();
            movement.dstPositionPrefab = Shape(spike, Theme.Bad).AsTemplate();
            movement.plyPositionPrefab = Shape(arrow, Theme.Accent).AsTemplate();
            movement.plyPositionPrefab2 = Shape(bead, Theme.Accent).AsTemplate();
            movement.pathPositionPrefab = Shape(bead, Theme.Text).AsTemplate();
            movement.positionMarkerDestroyDealy = ShortLife;
            movement.dstPositionMarkerDestroyDealy = LongLife;
        })
        .With<DebugDynamidNavMesh>(navigation =>
        {
            navigation.box = Shape(cube, obstacle).AsTemplate();
            navigation.sphere = Shape(Ball, obstacle).AsTemplate();
            navigation.capsule = Capsule().AsTemplate();
            navigation.raycastPoints = Shape(dot, Theme.Text).AsTemplate();
            navigation.raycastPointsDestroyDelay = ShortLife;
        });

    static SceneObject Capsule()
    {
        // The parts become children so that they are drawn, and fields so that the component can
        // reach them.
        var parts = new CapsuleShape
        {
            shaft = Shape(Tube, obstacle),
            top = Shape(Ball, obstacle),
            bottom = Shape(Ball, obstacle),
        };
        return new SceneObject("Capsule").With(parts.shaft, parts.top, parts.bottom).Add(parts).Owner;
    }
}
