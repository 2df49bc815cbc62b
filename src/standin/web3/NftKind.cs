namespace Vorlesk.StandIn;

/// <summary>Clients know a kind of NFT by these very words, and the contract by number.</summary>
public enum NftKind
{
    Armors,
    Weapons,
    Shields,
    Helmets,
    Necklaces,
    Bracelets,
    Shoes,
    Earrings,
    Booster,
}
