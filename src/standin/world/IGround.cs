namespace Vorlesk.StandIn;

/// <summary>The land of the sample world, which the stand-in itself knows nothing of.</summary>
public interface IGround
{
    /// <summary>
    /// Whether nothing bars the straight way from one place to another, or anyone from standing there if the two are the same. Heights
    /// do not count.
    /// </summary>
    bool CanWalk(WorldScene scene, Vector3 from, Vector3 to);
}
