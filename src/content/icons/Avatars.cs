using static Vorlesk.Content.IconArt;

namespace Vorlesk.Content;

/// <summary>The portraits from which a new character chooses, and the pictures of the races and genders.</summary>
public static class Avatars
{
    const int Variants = 12;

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
        foreach (Sprite sprite in sprites)
            Resources.Add(folder + sprite.Name, () => sprite);
    }

    static Calling CallingOf(Race race) => race switch
    {
        Race.Beast => Calling.Shaman,
        Race.Undead => Calling.Wizard,
        Race.Elf => Calling.Hunter,
        _ => Calling.Warrior,
    };

    // The first is the figure as it starts; the others go through the palettes.
    static Sprite[] Paint(Race race, Physique physique, Calling calling)
    {
        PersonLook look = PlayerLooks.Of(race, physique, calling);
        Color32[] skins = PlayerLooks.Skins(race), hairs = PlayerLooks.Hairs(), eyes = PlayerLooks.Eyes();
        PersonLook Variant(int number) => number == 0 ? look : look with
        {
            SkinColor = skins[number % skins.Length],
            HairColor = hairs[number % hairs.Length],
            EyeColor = eyes[number % eyes.Length],
            Beard = physique == Physique.Male && number % 2 == 0 ? 1 : 0,
        };

        return [.. Enumerable.Range(0, Variants).Select(i => Portraits.Of($"{race}_{physique}_{calling}_{i + 1}", Variant(i)))];
    }
}
