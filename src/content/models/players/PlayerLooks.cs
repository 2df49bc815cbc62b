/*
 * Builds a new character's default appearance from race, physique and calling, and holds the
 * colour lists to choose from. Of starts with the outfit that Dressed picks for the calling, adds
 * the first skin colour of the race, then lets the race override head, hair and colours. Stature
 * is separate from the look: it gives only the skeleton's scale, and PlayerTemplates also reads
 * its Y to set a character's height. Nothing is cached, so each call builds its result afresh.
 */
namespace Vorlesk.Content;

public enum Race
{
    Human,
    Beast,
    Undead,
    Elf,
}

/// <summary>A character's class.</summary>
public enum Calling
{
    Warrior,
    Assassin,
    Wizard,
    Shaman,
    Hunter,
}

/// <summary>How a new character looks before its player changes anything, and the colours offered to them.</summary>
public static class PlayerLooks
{
    const float FemaleStature = 0.95f;

    public static PersonLook Of(Race race, Physique physique, Calling calling)
    {
        bool male = physique == Physique.Male;
        PersonLook look = Dressed(physique, calling) with { SkinColor = Skins(race)[0] };
        // Human, like an undefined value, takes the last arm, which sets no eye colour and so
        // keeps the one that PersonLook starts with. The u suffix there makes the whole
        // conditional a uint; without it the result would be a non-constant int, which does not
        // convert to uint implicitly.
        return race switch
        {
            Race.Beast => look with
            {
                Head = 1,
                Ears = 2,
                Tusks = male ? 3 : 1,
                Hair = male ? 3 : 4,
                Eyebrows = 1,
                HairColor = Color.Hex(0x2A2422),
                EyeColor = Color.Hex(0xC9482F),
            },
            Race.Undead => look with
            {
                Head = 2,
                Hair = male ? 0 : 5,
                Beard = male ? 3 : 0,
                Eyebrows = 1,
                HairColor = Color.Hex(0x3B3550),
                EyeColor = Color.Hex(0xE8C22E),
            },
            Race.Elf => look with
            {
                Head = male ? 2 : 0,
                Ears = 1,
                Hair = male ? 2 : 1,
                Eyebrows = 2,
                HairColor = Color.Hex(0xD9B964),
                EyeColor = Color.Hex(0x3FA568),
            },
            _ => look with { Beard = male ? 1 : 0, HairColor = Color.Hex(male ? 0x5A3D26u : 0x93441F) },
        };
    }

    /// <summary>The scale of the skeleton: beasts are huge, the undead gaunt, elves tall and slight.</summary>
    public static Vector3 Stature(Race race, Physique physique)
    {
        // Girth goes to both X and Z and height to Y, so a body stays as deep as it is wide in
        // proportion. A female beast gets 1.26 * 0.95 = 1.197 across and 1.1 * 0.95 = 1.045
        // upwards.
        var (girth, height) = race switch
        {
            Race.Beast => (1.26f, 1.1f),
            Race.Undead => (0.85f, 0.94f),
            Race.Elf => (0.94f, 1.08f),
            _ => (1, 1),
        };
        return new Vector3(girth, height, girth) * (physique == Physique.Female ? FemaleStature : 1);
    }

    /// <summary>
    /// The order matters: Of takes element 0 as the default skin, so no list may be empty, and a
    /// new first entry changes how new characters look.
    /// </summary>
    internal static Color32[] Skins(Race race) => race switch
    {
        Race.Beast => Colors(0x7E9E56, 0x5C7F48, 0x9AA062, 0xA8734F, 0xA5513F, 0x737D80),
        Race.Undead => Colors(0xA3B5BE, 0x8DA391, 0xC4C8C0, 0x9690AD, 0x75879A, 0x646B70),
        Race.Elf => Colors(0xE6C4A8, 0xD9B184, 0xC99A6E, 0xC4B8DE, 0x8F86BD, 0x9DB9C9),
        _ => Colors(0xE2AE8A, 0xF2CDB0, 0xC98E62, 0xA66C45, 0x7E4F32, 0x5A3825),
    };

    /// <summary>
    /// The default hair colours in Of are repeated from this list by value, so a colour changed
    /// here has to be changed there too, or a new character starts with one that is not offered.
    /// </summary>
    internal static Color32[] Hairs() => Colors(0x5A3D26, 0x2A2422, 0x93441F, 0xC9803A, 0xD9B964, 0xE6E6EA, 0x3B3550, 0x3E6B9E);

    internal static Color32[] Eyes() => Colors(0x3A7FB0, 0x3FA568, 0x6B4426, 0x7D8088, 0xE8C22E, 0xC9482F, 0x8A55C9);

    internal static Color32[] Paints() => Colors(0x3F86A8, 0xB03A34, 0xF0F4F8, 0x2A2422, 0xE2B659, 0x4E7D45);

    internal static Color32[] Scars() => Colors(0xDE9373, 0xB5574A, 0x7E3B33, 0xF2E2D8, 0x8A7A9A);

    static Color32[] Colors(params uint[] hex) => [.. hex.Select(rgb => (Color32)Color.Hex(rgb))];

    static PersonLook Dressed(Physique physique, Calling calling) => calling switch
    {
        Calling.Warrior => new(physique, Outfit.Plate),
        Calling.Assassin => new(physique, Outfit.Leather) { Cloth = Color.Hex(0x34303F) },
        Calling.Wizard => new(physique, Outfit.Robe),
        Calling.Shaman => new(physique, Outfit.Fur) { Cloth = Color.Hex(0x2F8580) },
        _ => new(physique, Outfit.Tunic) { Cloth = Color.Hex(0x4E7D45) },
    };
}
