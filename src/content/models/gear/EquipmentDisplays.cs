/*
 * Registers a template for each wearable look under one resource folder. An entry is a name and
 * one or more steps, and Add gives each step an EquipmentDisplay of its own on the template.
 * Piece, Headgear, Cloak and RoyalCloth refer by name to parts of the modular figure, while
 * Attached and Weapon bring a model with them. The slot names that Piece writes must match those
 * in ListSlots, so both take them from Armoury.SlotOf.
 */
namespace Vorlesk.Content;

/// <summary>The templates that say how items look when they are worn. A server names one as in <see cref="PathOf"/>.</summary>
public static partial class EquipmentDisplays
{
    const string Folder = "Equipment/";

    /// <summary>
    /// The path carries the Assets/Resources prefix and the extension, which the key used by Add
    /// lacks. The name is not checked against what is registered.
    /// </summary>
    public static string PathOf(string name) => $"Assets/Resources/{Folder}{name}.prefab";

    public static void AddResources()
    {
        AddWeapons();
        AddArmourSets();
        Add("Helm", Headgear(Armoury.Helm));
        Add("Hood", Headgear(Armoury.Hood));
        Add("Hat", Headgear(Armoury.Hat, coversEars: false));
        Add("Circlet", Attached(Circlet));
        Add("Cloak", Cloak);
        // Needs both steps: the first shows the cloak, the second only changes its cloth.
        Add("RoyalCloak", Cloak, RoyalCloth);
        Add("Windwalkers", Piece(Outfit.Leather, BodyPart.Feet), Attached(Tailwind));
        Add("SentinelPlate", Attached(() => Sentinel.Armour(Outfit.Plate)));
        Add("SentinelRobe", Attached(() => Sentinel.Armour(Outfit.Robe)));
        Add("SentinelHood", Attached(Sentinel.Hood));
    }

    /// <summary>
    /// Head has no counterpart in Armoury.SlotOf here, so its name is written out and has to be
    /// kept in step by hand.
    /// </summary>
    internal static void ListSlots(ModularCustomizationSettings table) => table.settings =
    [
        new() { socket = "Head", slot = "Head" },
        new() { socket = "Torso", slot = Armoury.SlotOf(BodyPart.Torso) },
        new() { socket = "Hands", slot = Armoury.SlotOf(BodyPart.Hands) },
        new() { socket = "Hips", slot = Armoury.SlotOf(BodyPart.Hips) },
        new() { socket = "Feet", slot = Armoury.SlotOf(BodyPart.Feet) },
    ];

    /// <summary>
    /// The template is assembled inside the function handed to Resources, not here. The steps run
    /// in the order given, so Windwalkers ends up with two displays, the boots and then the wisps.
    /// </summary>
    static void Add(string name, params Action<EquipmentDisplay>[] displays) =>
        Resources.Add(Folder + name, () =>
            displays.Aggregate(new SceneObject(name), (template, display) => template.With(display)));

    // A chest piece comes with its sleeves, and leg armour with its greaves.
    static void AddArmourSets()
    {
        // The set's own text starts each name, so renaming a set also changes the paths by which
        // servers ask for its pieces.
        foreach (Outfit set in Armoury.Sets)
        {
            Add($"{set}Chest", Piece(set, BodyPart.Torso), Piece(set, BodyPart.UpperArms), Piece(set, BodyPart.LowerArms));
            Add($"{set}Hands", Piece(set, BodyPart.Hands));
            Add($"{set}Legs", Piece(set, BodyPart.Hips), Piece(set, BodyPart.LowerLegs));
            Add($"{set}Feet", Piece(set, BodyPart.Feet));
        }
    }

    /// <summary>
    /// Sets no race, class or gender definitions, unlike Headgear, which needs one to hold its
    /// lists of parts.
    /// </summary>
    static Action<EquipmentDisplay> Piece(Outfit set, BodyPart part) => display =>
    {
        display.equipDisplayType = EquipDisplayType.ModularArmor;
        display.modelName = Armoury.NameOf(set, part);
        display.overrideSlot = Armoury.SlotOf(part);
    };

    static Action<EquipmentDisplay> Headgear(string part, bool coversEars = true) => display =>
    {
        display.equipDisplayType = EquipDisplayType.ModularArmor;
        display.modelName = part;
        GenderDef everyone = ForEveryone(display);
        // The template does not know the wearer's hairstyle, so it lists them all, from 0 to
        // Styles - 1: the tucked form of each to show and the loose form to hide.
        IEnumerable<int> styles = Enumerable.Range(0, Hairstyles.Styles);
        everyone.GearPartsName = [.. styles.Select(ModularFigure.TuckedHair)];
        everyone.disableGearPartsName = [.. styles.Select(ModularFigure.LooseHair)];
        if (coversEars)
            everyone.disableGearPartsName.Add(ModularFigure.Ears);
    };

    /// <summary>
    /// The definition is left without a slot or a resting place; Weapon fills those in for what is
    /// held.
    /// </summary>
    static Action<EquipmentDisplay> Attached(Func<SceneObject> model) => display =>
    {
        display.model = model().AsTemplate();
        ForEveryone(display);
    };

    /// <summary>Gives the display the one definition that all races, classes and genders fall back to.</summary>
    static GenderDef ForEveryone(EquipmentDisplay display)
    {
        // The same fallback id is used at each level, and each list of ids runs parallel to its
        // list of definitions. The returned object is the one nested inside raceDef, so what a
        // caller sets on it afterwards still reaches the display.
        const int Any = EquipmentDisplay.Fallback;
        var everyone = new GenderDef { ganderId = Any };
        var anyClass = new ClassDef { aspectId = Any, genderIds = [Any], genderDef = [everyone] };
        display.raceIds = [Any];
        display.raceDef = [new RaceDef { raceId = Any, aspectIds = [Any], aspectDef = [anyClass] }];
        return everyone;
    }

    static void Cloak(EquipmentDisplay display)
    {
        display.equipDisplayType = EquipDisplayType.ActivatedModel;
        display.modelName = Armoury.Cloak;
    }

    /// <summary>
    /// Names the same part as Cloak does. If the two names differed, the cloth would go to a part
    /// that this item does not show.
    /// </summary>
    static void RoyalCloth(EquipmentDisplay display)
    {
        display.equipDisplayType = EquipDisplayType.BaseTextureSwap;
        display.modelName = Armoury.Cloak;
        display.material = Armoury.Cloth("Royal purple", Color.Hex(0x6A2C91));
    }

    /// <summary>
    /// The gem's centre, at z 0.146, lies just in front of the band's 0.142, so about half of it
    /// stands out from the brow.
    /// </summary>
    static SceneObject Circlet() => Landscape.Drawn(MeshBuilder.Build("Circlet", m => m
        .Paint(Palette.Brass).Trunk(new(0.075f, 0.134f, 0.142f), new(0.1f, 0.134f, 0.142f))
        .Paint(Color.Hex(0x7FD8FF)).Sphere(new(0, 0.092f, 0.146f), 0.022f, 4, 2)));

    /// <summary>Wisps that rise from the feet of someone who is moving.</summary>
    static SceneObject Tailwind()
    {
        // The with expression alters a copy of the flame settings. Zero gravity leaves the wisps
        // to the motion that the flames already have.
        ParticleSettings wisps = Particles.Flames(Color.Hex(0x9FE8FF, 0.5f)) with { Size = (0.2f, 0.35f), Gravity = 0 };
        // ActivateOnRun sits on the emitter and not on the root, so it is the emitter's object
        // that carries the switch.
        return new SceneObject("Tailwind").With(wisps.Emitter().At(new(0, 0.1f, 0)).With<ActivateOnRun>());
    }
}
