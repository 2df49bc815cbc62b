namespace Zuvan;

/// <summary>A place to craft at, such as an anvil. A click makes it the current one and opens the crafting window.</summary>
public sealed class CraftingStation : Component, IMouseHandler, IUsedOnArrival
{
    /// <summary>Beyond so many metres the cursor shows it as out of reach.</summary>
    const float Reach = 4;

    public string stationType = "";
    public Texture? cursorIcon;

    /// <summary>Only its name is used, which goes to the server with each craft.</summary>
    public SceneObject? coordEffect;

    [Transient]
    ZuvanNode? node;

    public void ActivateCraftingStation()
    {
        Crafting crafting = Crafting.Required;
        crafting.StationType = stationType;
        crafting.Station = Owner;
        if (coordEffect is not null)
            crafting.CoordEffect = coordEffect.Name;
        ZuvanEventSystem.DispatchEvent(ClientEvents.CraftingStart);
    }

    /// <summary>Sent to the station's object when the player walks away. The station itself has nothing to close.</summary>
    public void CloseStation()
    {
    }

    public void OnMouseOver() => ShowCursor(!ZuvanCursor.PointerIsOverUI);

    public void OnMouseExit() => ShowCursor(false);

    public void OnMouseDown()
    {
        if (!ZuvanCursor.PointerIsOverUI && !ClickWalking.IsPressTaken && ClickWalking.IsWithin(Crafting.StationReach, Owner))
            ActivateCraftingStation();
    }

    public void OnRightClick() => OnMouseDown();

    void IUsedOnArrival.UseOnArrival() => ActivateCraftingStation();

    protected override void OnStart()
    {
        node = Owner.GetOrAdd<ZuvanNode>();
        node.AddLocalProperty("craftingStation", stationType);
        node.AddLocalProperty("targetable", false);
    }

    void ShowCursor(bool shown)
    {
        if (shown && node is not null)
            ZuvanCursor.Instance?.SetMouseOverObject(node, cursorIcon, Reach);
        else
            ZuvanCursor.Instance?.ClearMouseOverObject(node);
    }
}
