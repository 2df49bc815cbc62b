namespace Zuvan;

/// <summary>A server-wide event that is running.</summary>
public sealed class GlobalEvent
{
    public string name = "";
    public string description = "";

    /// <summary>Of its definition.</summary>
    public int id;
}
