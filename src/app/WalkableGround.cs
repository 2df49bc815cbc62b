using Vorlesk.StandIn;

namespace Vorlesk;

/// <summary>Lets the stand-in's people and creatures walk just where the running game's figures can, built houses included.</summary>
sealed class WalkableGround : IGround
{
    /// <summary>Above all terrain.</summary>
    const float SkyHeight = 1000;

    static readonly CastFilter ground = new(LayerMask.Of(Layers.Default)) { SkipsTriggers = true };

    /// <summary>As tall and as broad as any of them. It is in no scene.</summary>
    readonly Mover walker = new SceneObject("Walker").Add<Mover>(body =>
    {
        body.Radius = 0.5f;
        body.InCrowd = true;
    });

    /// <summary>Only the scene that is shown has any ground; elsewhere nobody sees what they walk through.</summary>
    public bool CanWalk(WorldScene scene, Vector3 from, Vector3 to) =>
        Scenes.ActiveName != scene.Name || walker.CanWalk(OnGround(from), OnGround(to));

    static Vector3 OnGround(Vector3 place) =>
        Physics.CastRay(new(place with { Y = SkyHeight }, Vector3.Down), out CastHit hit, filter: ground) ? hit.Point : place;
}
