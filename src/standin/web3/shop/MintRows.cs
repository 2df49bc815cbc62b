/*
 * Lists what can be minted or bought, and derives from it what the rest of the program needs.
 * Plain holds the collections of the mint window, Slots those of the item shop with their prices
 * and stocks; ShopContract looks them up when it sells. Items makes item rows for templates that
 * the lists refer to, and Catalogue writes the slots as JSON. The lists stay fixed while the
 * program runs: sales are counted on the ledger, and Minted and Sold are merely where that count
 * starts.
 */
using System.Text.Json;

namespace Vorlesk.StandIn;

/// <param name="Price">In whole tokens; 0 for that of its collection.</param>
/// <param name="Sold">Of an SFT, how many had gone before the sample world began.</param>
sealed record MintEntry(string Name, int Template, string Picture, int Stock, int Price = 0, bool IsOpen = false, int Sold = 0);

/// <summary>A collection that the item shop sells. An SFT's nonce is its place in the list, from 1.</summary>
/// <param name="Minted">Of NFTs, how many had gone before the sample world began.</param>
sealed record MintSeries(string Race, string Collection, NftKind Category, int Price, int Minted, params MintEntry[] Entries)
{
    /// <summary>
    /// Decides how a series sells: the buyer picks an SFT by its nonce, while NFTs go in the order
    /// of the list.
    /// </summary>
    public bool IsSft => Category == NftKind.Booster;

    /// <summary>
    /// The blades have 100 + 100 + 200 = 400, of which 140 are gone at the start.
    /// </summary>
    public int Stock => Entries.Sum(entry => entry.Stock);

    /// <summary>
    /// Starforged Blade+2 names no price and costs the 500 of its series; Blade+3 costs its own
    /// 900.
    /// </summary>
    public int PriceOf(MintEntry entry) => entry.Price == 0 ? Price : entry.Price;
}

/// <summary>What the sample world's contract mints, through the item shop and through the mint window.</summary>
public static class MintRows
{
    /// <summary>
    /// The templates of levelled items count up from these, as Staff + 2 is 612, so the levels of
    /// one must end before the next begins.
    /// </summary>
    public const int Dagger = 600, Staff = 610, Fan = 620, Bow = 630, Suit = 640, Plate = 650, Cloth = 660;
    public const int SashOfMight = 670, SashOfWit = 671;

    /// <summary>
    /// These must stay above the lists: static fields are set in the order in which they are
    /// written, and further down they would still be 0 when the lists are built.
    /// </summary>
    static readonly int sword = NftRows.TemplateOf(NftKind.Weapons), shield = NftRows.TemplateOf(NftKind.Shields);

    /// <summary>The mint window's collections. Those of a category are in the order of its sub types.</summary>
    internal static (NftKind Category, string Collection, int Template)[] Plain { get; } =
    [
        (NftKind.Armors, NftRows.CollectionOf(NftKind.Armors), NftRows.TemplateOf(NftKind.Armors)),
        (NftKind.Armors, "SUITS-40b6d2", Suit),
        (NftKind.Armors, "PLATES-9c03e7", Plate),
        (NftKind.Armors, "ROBES-71af58", Cloth),
        (NftKind.Weapons, NftRows.CollectionOf(NftKind.Weapons), sword),
        (NftKind.Weapons, "DIRKS-2e84c9", Dagger),
        (NftKind.Weapons, "STAVES-d5197a", Staff),
        (NftKind.Weapons, "FANS-63c0fb", Fan),
        (NftKind.Weapons, "BOWS-ae7205", Bow),
    ];

    /// <summary>
    /// The order of the entries has meaning. NFTs are minted from the top entry down, and an SFT's
    /// nonce is its place, so moving an entry changes what is sold next or which item a nonce
    /// names. Sales are saved under an NFT's collection or an SFT's name, so renaming either starts
    /// its count afresh.
    /// </summary>
    internal static (string Name, MintSeries[] Races)[] Slots { get; } =
    [
        ("Weapons",
        [
            new("Warrior", "BLADES-4f1a2c", NftKind.Weapons, Price: 500, Minted: 140,
                new("Starforged Blade+3", sword + 3, "gold-sword", Stock: 100, Price: 900),
                new("Starforged Blade+2", sword + 2, "blue-sword", Stock: 100),
                new("Starforged Blade+1", sword + 1, "steel-sword", Stock: 200, Price: 350)),
            new("Wizard", "RODS-b8361e", NftKind.Weapons, Price: 500, Minted: 12,
                new("Starlit Staff+2", Staff + 2, "gold-staff", Stock: 100),
                new("Starlit Staff+1", Staff + 1, "blue-staff", Stock: 200, Price: 350)),
        ]),
        ("Shields",
        [
            new("All", "BULWARKS-07d9c4", NftKind.Shields, Price: 400, Minted: 0,
                new("Starforged Shield+2", shield + 2, "gold-shield", Stock: 50, IsOpen: true),
                new("Starforged Shield+1", shield + 1, "blue-shield", Stock: 150, Price: 300)),
        ]),
        ("Boosters",
        [
            new("All", NftRows.CollectionOf(NftKind.Booster), NftKind.Booster, Price: 60, Minted: 0,
                new("Sash of Vigour", NftRows.TemplateOf(NftKind.Booster), "green-sash", 1000, IsOpen: true, Sold: 320),
                new("Sash of Might", SashOfMight, "red-sash", Stock: 250, Price: 90, IsOpen: true, Sold: 250),
                new("Sash of Wit", SashOfWit, "blue-sash", Stock: 250, Price: 90)),
        ]),
    ];

    /// <summary>For the client's settings.</summary>
    public static Dictionary<NftKind, string[]> PlainCollections => Plain.GroupBy(row => row.Category)
        .ToDictionary(category => category.Key, category => category.Select(row => row.Collection).ToArray());

    /// <summary>
    /// Looks through the item shop only, and gives null when no series there has the collection.
    /// </summary>
    internal static MintSeries? SeriesOf(string collection) =>
        Slots.SelectMany(slot => slot.Races).FirstOrDefault(series => series.Collection == collection);

    /// <summary>
    /// Copies rows that are in the table already, the booster's among them, so those must have been
    /// defined before this is called.
    /// </summary>
    internal static IEnumerable<ItemRow> Items(ItemTable table)
    {
        ItemRow sash = table[NftRows.TemplateOf(NftKind.Booster)];
        return
        [
            .. NftRows.Levelled(table[ItemIds.Dagger], Dagger, "Starforged Dirk"),
            .. NftRows.Levelled(table[ItemIds.Staff], Staff, "Starlit Staff"),
            .. NftRows.Levelled(
                table[ItemIds.Staff] with { Icon = DefinitionIcon.Shipped("Icons/Fan"), Display = "Fan" }, Fan, "Starlit Fan"),
            .. NftRows.Levelled(table[ItemIds.Longbow], Bow, "Starlit Bow"),
            .. NftRows.Levelled(table[ItemIds.Jerkin], Suit, "Starlit Suit"),
            .. NftRows.Levelled(table[ItemIds.Cuirass], Plate, "Starforged Plate"),
            .. NftRows.Levelled(table[ItemIds.Robe], Cloth, "Starlit Robe"),
            sash with { Id = SashOfMight, Name = "Sash of Might", Effects = [new("Stat", "strength", "3")] },
            sash with { Id = SashOfWit, Name = "Sash of Wit", Effects = [new("Stat", "intelligence", "3")] },
        ];
    }

    /// <summary>As the title data hold it: the same for both networks, and without the counts, which are the chain's.</summary>
    internal static string Catalogue(string backEnd)
    {
        // One object serves both networks, so the JSON holds the same slots twice.
        var network = new { slots = Slots.Select(slot => new { slot_name = slot.Name, races = slot.Races.Select(Race) }) };
        return JsonSerializer.Serialize(new { chain = new[] { network, network } });

        object Race(MintSeries series) => new
        {
            race = series.Race,
            identifier = series.Collection,
            price = series.Price,
            is_sft = series.IsSft,
            nfts = series.Entries.Select(Entry),
        };

        // A price of 0 is written as it stands, so the reader has to fall back on that of the
        // series. The index comes from Select and starts at 0; adding 1 gives the nonce by which
        // ShopContract finds the entry.
        object Entry(MintEntry entry, int index) => new
        {
            name = entry.Name,
            nft_max = entry.Stock,
            can_mint = entry.IsOpen,
            price = entry.Price,
            nonce = index + 1,
            image_url = ShopPictures.AddressOf(entry.Picture, backEnd),
        };
    }
}
