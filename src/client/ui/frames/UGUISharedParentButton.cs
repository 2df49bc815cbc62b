/*
 * Flips a target frame's active flag on a key press; the shared parent polls that flag to pick its
 * tab.
 */
namespace Zuvan;

/// <summary>A tab of a <see cref="UGUISharedUIFrameParent"/>.</summary>
public sealed class UGUISharedParentButton : Component
{
    public SceneObject targetFrame = null!;
    public Key toggleKey;

    public void ShowFrame() => targetFrame.Active = true;

    protected override void OnUpdate()
    {
        if (Hotkeys.WasPressed(toggleKey))
            targetFrame.Active = !targetFrame.Active;
    }
}
