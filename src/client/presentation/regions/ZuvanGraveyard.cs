namespace Zuvan;

/// <summary>Marks the place of one of the server's graveyards.</summary>
public sealed class ZuvanGraveyard : Component
{
    public int id;
    public int factionID;
}
