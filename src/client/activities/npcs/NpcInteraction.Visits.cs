namespace Zuvan;

// The sign on a merchant's model that the player has been there.
public sealed partial class NpcInteraction : IMouseHandler
{
    public const string VisitedParameter = "open";

    public Animator? indicator;

    /// <summary>The NPC's identifier, as the store of visits has it; none until the model has its node.</summary>
    string? ShopKey => field ??= Get<ZuvanNode>() is { Oid: not 0 } node ? $"{node.Oid}" : null;

    public void OnMouseDown()
    {
        OpenIndicator();
        if (indicator is not null && ShopKey is { } shop)
            Camera.Main?.Get<ShopView>()?.AddOidOnList(shop);
    }

    void ShowVisit()
    {
        if (indicator is not null && ShopKey is { } shop && Preferences.Has(shop))
            OpenIndicator();
    }

    void OpenIndicator() => indicator?.SetBool(VisitedParameter, true);
}
