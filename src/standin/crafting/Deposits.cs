using static Vorlesk.StandIn.CraftedItems;
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.StandIn;

/// <summary>A kind of resource node.</summary>
/// <param name="Work">The effect of the player who harvests it.</param>
/// <param name="Goes">Its own effect when it is used up.</param>
/// <param name="Yields">What each of its settings gives. It grows back with the next one.</param>
public sealed record DepositKind((int Id, int Level) Skill, string Work, string Goes, params (int Item, int Count)[][] Yields);

/// <summary>A resource node of the valley, and its state.</summary>
public sealed class Deposit(int id, DepositKind kind, float x, float z)
{
    public int Id => id;

    public DepositKind Kind => kind;

    public Vector3 Position => new(x, 0, z);

    public bool IsThere { get; set; } = true;

    public int Setting { get; set; }

    /// <summary>What has been harvested and not taken yet.</summary>
    public List<(int Item, int Count)> Drops { get; } = [];
}

/// <summary>The resource nodes. Their numbers, profiles and places are also in the client's scene.</summary>
public static class Deposits
{
    public const int IronVein = 200, RichVein = 202, Marshleaf = 210, FallenStar = 220;

    static readonly DepositKind iron = new((SkillIds.Mining, 1), "Mining", "VeinCrumbles", [(IronOre, 4)]);

    static readonly DepositKind rich = iron with
    {
        Yields = [[(SilverOre, 2), (IronOre, 1)], [(IronOre, 6), (SilverOre, 1)], [(Ruby, 1), (SilverOre, 1)]],
    };

    static readonly DepositKind star = iron with { Skill = (SkillIds.Mining, 2), Yields = [[(StarShard, 2), (SilverOre, 1)]] };
    static readonly DepositKind herb = new((SkillIds.Herblore, 1), "Picking", "HerbWilts", [(Herb, 3)]);

    public static ResourceNodeRow[] Profiles
    {
        get
        {
            DefinitionIcon pick = Pointing("Pick", SampleIcons.Pick);
            return
            [
                new(1, (pick, SampleIcons.Ore)),
                new(200, (pick, Shipped("SilverOre")), (pick, SampleIcons.Ore), (pick, Shipped("Ruby"))),
                new(201, (Pointing("Leaf", SampleIcons.Leaf), SampleIcons.Leaf)),
                new(202, (pick, Shipped("StarShard"))),
            ];
        }
    }

    public static Deposit[] OfValley() =>
    [
        new(IronVein, iron, -18, -30), new(IronVein + 1, iron, -24, -30), new(RichVein, rich, -22, -35.5f),
        new(Marshleaf, herb, -31, 4), new(Marshleaf + 1, herb, -35.5f, 5), new(Marshleaf + 2, herb, -33, 8.5f),
        new(FallenStar, star, 86, -10),
    ];

    static DefinitionIcon Shipped(string name) => DefinitionIcon.Shipped($"Icons/{name}");

    /// <summary>A cursor points with its top left corner, and is about half as large as an icon.</summary>
    static DefinitionIcon Pointing(string name, DefinitionIcon thing) => DefinitionIcon.Served($"{name}Cursor", $"""
        <g transform="translate(8 8) scale(0.45)">{thing.Drawing}</g><path d="M1.5 1.5 L15 8 L9.5 10 L7 16 Z" fill="#E2B659"/>
        """);
}
