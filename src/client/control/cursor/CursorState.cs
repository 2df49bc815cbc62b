namespace Zuvan;

/// <summary>What a click would do. The error forms stand for an object that is out of reach.</summary>
public enum CursorState
{
    /// <summary>An object has declared itself hovered, and brought its own image.</summary>
    resourceNode,
    Cast,
    Cast_Error,
    Speak,
    Speak_Error,
    Attack,
    Attack_Error,
    Loot,
    Loot_Error,
    Skin,
    Skin_Error,
    Socket,
    Socket_Error,
    Default,
}
