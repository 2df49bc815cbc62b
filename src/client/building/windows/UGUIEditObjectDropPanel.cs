namespace Zuvan;

/// <summary>An item that is dropped on it is used on the object that is being edited.</summary>
public class UGUIEditObjectDropPanel : Component, IDropHandler
{
    public void OnDrop(PointerEvent pointer)
    {
        if (pointer.Dragged.OrNone?.Get<UGUIZuvanActivatable>() is not { IsLifted: true, Link: null, Item: { } item } icon
            || icon is { Source.slotBehaviour: DraggableBehaviour.Temporary } or { ActivatableType: not ActivatableType.Item })
        {
            return;
        }

        if (WorldBuilder.Required.SelectedObject is { } edited)
            WorldBuilder.Required.Requests.ImproveBuildObject(edited.Owner, item, 1);
        icon.PreventDiscard();
    }
}
