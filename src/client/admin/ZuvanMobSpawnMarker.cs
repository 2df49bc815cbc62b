namespace Zuvan;

/// <summary>A spawn that is placed in a scene. The server does the spawning; the client marks it on the maps.</summary>
public sealed class ZuvanMobSpawnMarker : Component
{
    /// <summary>-1 for an NPC that sells nothing.</summary>
    public int merchantTable = -1;

    public List<int> startsQuests = [], endsQuests = [];
    public List<string> otherActions = [];
}
