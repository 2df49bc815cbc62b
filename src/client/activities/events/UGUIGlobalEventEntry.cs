/*
 * Shows the icon of one global event and, on a click, passes the event to the inventory's option
 * panel. The icon may reach the cache after the cell is filled, so loadIcon runs again on
 * GloablEventsIcon.
 */
namespace Zuvan;

/// <summary>The icon of a running event. A click shows what the event is.</summary>
public sealed class UGUIGlobalEventEntry : HoveredElement, IClickHandler
{
    public Image icon = null!;
    public GlobalEvent? globalEvent;

    public void UpdateDisplay(GlobalEvent running)
    {
        globalEvent = running;
        loadIcon();
    }

    public void loadIcon() =>
        icon.Sprite = globalEvent is { id: > 0 and var id } ? ZuvanPrefabManager.Required.GetGlobalEventIconByID(id) : null;

    public void OnClick(PointerEvent pointer)
    {
        if (mouseEntered)
            UGUIInventory.Instance?.itemOption?.ShowItemOption(null, null, ItemOptionType.Event, globalEvent);
    }

    protected override void OnStart() => this.Listen(ClientEvents.GloablEventsIcon, loadIcon);
}
