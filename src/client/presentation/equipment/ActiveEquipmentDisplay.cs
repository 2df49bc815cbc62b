namespace Zuvan;

/// <summary>What one display did to a character, so that exactly that can be undone.</summary>
public sealed class ActiveEquipmentDisplay(EquipmentDisplay display, SceneObject? attached, string? socket, string slot)
{
    public readonly EquipmentDisplay equipDisplay = display;
    public readonly SceneObject? attachedObject = attached;
    public readonly string slot = slot;

    /// <summary>The slot's name while the object is in the hand, and "rest_" with that name while it is at rest.</summary>
    public string? socket = socket;

    /// <summary>The material that the display's own replaced.</summary>
    public Material? baseMaterial;

    public bool IsInHand => socket == slot;

    public bool IsAtRest => socket == RestSocket;

    public string RestSocket => $"rest_{slot}";
}
