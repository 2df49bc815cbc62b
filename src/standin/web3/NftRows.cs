namespace Vorlesk.StandIn;

/// <summary>The sample world's NFTs as items. Each piece of gear has ten rows running, from "+0" to "+9".</summary>
public static class NftRows
{
    public const int Levels = 10;

    const int First = 500, Booster = 580;

    /// <summary>In the order of <see cref="NftKind"/>, each with the ordinary item that it is modelled on.</summary>
    static readonly (string Collection, string Name, int Model)[] kinds =
    [
        ("MAILS-7c20e4", "Starforged Cuirass", ItemIds.Cuirass),
        ("STARS-91be02", "Starforged Blade", ItemIds.RuneSword),
        ("WARDS-3d58af", "Starforged Shield", ItemIds.KnightShield),
        ("HELMS-e6014b", "Starforged Helm", ItemIds.Helm),
        ("CHARMS-58c9d1", "Starlit Amulet", ItemIds.Amulet),
        ("BANDS-b47a36", "Starlit Bracelet", ItemIds.Bracelet),
        ("TREADS-02fd98", "Starforged Sabatons", ItemIds.Sabatons),
        ("DROPS-c3815e", "Starlit Earring", ItemIds.Earring),
        ("SASHES-6a9f70", "Sash of Vigour", ItemIds.Belt),
    ];

    public static string CollectionOf(NftKind category) => kinds[(int)category].Collection;

    /// <summary>At "+0".</summary>
    public static int TemplateOf(NftKind category) => First + (int)category * Levels;

    /// <summary>None at "+9", and for what has no levels.</summary>
    public static int? Upgraded(int template) =>
        template is (>= First and < Booster) or (>= MintRows.Dagger and < MintRows.SashOfMight) && template % Levels < Levels - 1
            ? template + 1
            : null;

    internal static IEnumerable<ItemRow> All(ItemTable table) => Enum.GetValues<NftKind>().SelectMany(category =>
    {
        (_, string name, int model) = kinds[(int)category];
        ItemRow plain = Modelled(table[model], TemplateOf(category), name);
        return category == NftKind.Booster
            ? [plain with { SubType = "Sash", Effects = [new("Stat", "vitality", "3")] }]
            : Levelled(plain, plain.Id, name);
    });

    /// <summary>The ten rows of a piece of gear that is modelled on an ordinary item.</summary>
    internal static IEnumerable<ItemRow> Levelled(ItemRow model, int first, string name) =>
        Enumerable.Range(0, Levels).Select(level => AtLevel(Modelled(model, first, name), level));

    static ItemRow Modelled(ItemRow model, int id, string name) =>
        model with { Id = id, Name = name, Tooltip = "", Binding = 0, Sellable = false };

    static ItemTrait Raised(ItemTrait effect, int level) =>
        effect.Type == "Stat" ? effect with { Value = $"{int.Parse(effect.Value) + level}" } : effect;

    static ItemRow AtLevel(ItemRow plain, int level) => plain with
    {
        Id = plain.Id + level,
        Name = $"{plain.Name}+{level}",
        Quality = ItemRow.FirstUpgrade + level,
        Damage = plain.Damage.Most == 0 ? default : (plain.Damage.Least + level, plain.Damage.Most + level),
        Effects = [.. plain.Effects.Select(effect => Raised(effect, level))],
        Requirements = plain.SubType == "Armor" ? [new("Race", "Human", "")] : [],
    };
}
