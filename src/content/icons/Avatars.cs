/*
 * Paints twelve portraits for each combination of race, physique and calling, then one picture per
 * race and the two gender signs. The work happens once, when the static fields are set up:
 * portraits calls Paint, which reads cloths, so cloths must stay declared above it. AddResources
 * registers the finished sprites by folder and name, and ByRace regroups the same dictionary into
 * nested lists.
 */
using static Vorlesk.Content.IconArt;

namespace Vorlesk.Content;

/// <summary>The portraits from which a new character chooses, and the pictures of the races and genders.</summary>
public static class Avatars
{
    static readonly Color[] cloths =
    [
        .. new uint[]
        {
            0x8E2F3C, 0xD9803A, 0xD9B25C, 0x8C9A4E, 0x2B5D4A, 0x4FA3B5, 0x2E4A7D, 0x8A7BD0, 0xC2708F, 0x7A5234, 0xE8DCC0,
        }.Select(hex => Color.Hex(hex)),
    ];

    /// <summary>
    /// Runs over the full product of the three enums, so a value added to one of them is painted
    /// without a change here.
    /// </summary>
    static readonly Dictionary<(Race Race, Physique Physique, Calling Calling), Sprite[]> portraits = (
        from race in Enum.GetValues<Race>()
        from physique in Enum.GetValues<Physique>()
        from calling in Enum.GetValues<Calling>()
        select (race, physique, calling)).ToDictionary(who => who, who => Paint(who.race, who.physique, who.calling));

    static readonly Sprite[] races =
        [.. Enum.GetValues<Race>().Select(race => Portraits.Of($"{race}", PlayerLooks.Of(race, Physique.Male, CallingOf(race))))];

    static readonly Sprite[] genders =
    [
        Icon("Male", Cord(Circle(20, 28, 11) + "M28 20 40 8M29 8h11v11", Blue, 4)),
        Icon("Female", Cord(Circle(24, 17, 11) + "M24 28v15M17 37h14", Color.Hex(0xE88FA8), 4)),
    ];

    public static void AddResources()
    {
        Add(PortraitManager.ResourceFolder, portraits.Values.SelectMany(set => set));
        Add($"{Icons.Folder}Races/", races);
        Add($"{Icons.Folder}Genders/", genders);
    }

    /// <summary>Under the names that the definitions give the races, genders and classes.</summary>
    public static List<RaceAvatar> ByRace() =>
    [
        .. portraits.GroupBy(set => set.Key.Race, (race, ofRace) => new RaceAvatar
        {
            name = $"{race}",
            genders =
            [
                .. ofRace.GroupBy(set => set.Key.Physique, (physique, ofGender) => new GenderAvatar
                {
                    name = $"{physique}",
                    classes = [.. ofGender.Select(set => new ClassAvatar { name = $"{set.Key.Calling}", avatars = set.Value })],
                }),
            ],
        }),
    ];

    static void Add(string folder, IEnumerable<Sprite> sprites)
    {
        // Each turn of the loop has its own variable, so each lambda returns its own sprite.
        // Folder and name are joined as they are, so the folder must bring its separator.
        foreach (Sprite sprite in sprites)
            Resources.Add(folder + sprite.Name, () => sprite);
    }

    /// <summary>
    /// A race that is not listed falls to Warrior, so a new one still gets a picture.
    /// </summary>
    static Calling CallingOf(Race race) => race switch
    {
        Race.Beast => Calling.Shaman,
        Race.Undead => Calling.Wizard,
        Race.Elf => Calling.Hunter,
        _ => Calling.Warrior,
    };

    // A new character gets one of them by chance, so each shows the figure's own face, in clothes of another colour.
    static Sprite[] Paint(Race race, Physique physique, Calling calling)
    {
        // The figure's own cloth comes first: suffix _1 is the unaltered look, and _2 to _12
        // follow the order of cloths.
        PersonLook look = PlayerLooks.Of(race, physique, calling);
        return [.. cloths.Prepend(look.Cloth).Select((cloth, i) =>
            Portraits.Of($"{race}_{physique}_{calling}_{i + 1}", look with { Cloth = cloth }))];
    }
}
