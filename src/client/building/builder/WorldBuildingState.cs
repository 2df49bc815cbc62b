namespace Zuvan;

/// <summary>What the player is doing with the builder.</summary>
public enum WorldBuildingState
{
    PlaceItem,
    SelectItem,
    EditItem,
    MoveItem,
    SellClaim,
    PurchaseClaim,
    CreateClaim,
    CreateObject,
    Standard,
    Admin,
    None,
}
