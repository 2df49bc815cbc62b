namespace Zuvan;

/// <summary>A cooldown that the server has started, in seconds of game time.</summary>
[Shared]
public sealed class Cooldown
{
    /// <summary>An ability's cooldown type, its identifier, or "GLOBAL".</summary>
    public string name = "";
    public float length;
    public float expiration;

    public bool IsRunning => Clock.Now < expiration;
}
