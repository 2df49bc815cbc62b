/*
 * Assembles a player's figure on one shared skeleton and fills the customization manager's lists
 * with the models, materials and colours to choose from. Build runs the steps in a fixed order:
 * materials come first, because the palettes read their colours from the head's material and the
 * models are skinned with the materials already set. Body, heads and features then pass through
 * Choices, which attaches the models and shows the first. Armour is fitted after them, and the
 * appearance component is added last.
 */
using Quenmark.Zuvan;

namespace Vorlesk.Content;

/// <summary>
/// Builds a person who carries every model of every part, with those of one look shown. In each list that look's choice comes
/// first, because a manager that has changed nothing reports number 0.
/// </summary>
sealed class ModularFigure
{
    /// <summary>What holds the ears, so that headgear can hide them whichever they are.</summary>
    public const string Ears = "Ears";

    /// <summary>By head shape. The creation screen knows by these which heads have a scar and which have war paint.</summary>
    static readonly string[] headNumbers = ["00", "10", "11"];

    /// <summary>
    /// The root that Build returns; the skeleton and the models hang beneath it.
    /// </summary>
    readonly SceneObject figure;
    readonly SceneObject bones = Human.Skeleton.Build();
    readonly ModularCustomizationManager manager;
    readonly PersonLook look;
    readonly Race race;

    /// <summary>
    /// Leaves the figure without materials or models, so it is private and Build completes the
    /// work.
    /// </summary>
    ModularFigure(string name, Race race, PersonLook look)
    {
        this.race = race;
        this.look = look;
        // Has to be set before Armoury.Fit, which reads this scale to place its glows.
        bones.LocalScale = PlayerLooks.Stature(race, look.Physique);
        figure = new SceneObject(name).With(bones);

        // Before the appearance, so that equipment is laid over the finished body.
        manager = figure.Add<ModularCustomizationManager>();
    }

    InstancedMaterials Materials => manager.Materials;

    public static string LooseHair(int style) => $"Loose_Hair_{style}";

    public static string TuckedHair(int style) => $"Tucked_Hair_{style}";

    public static SceneObject Build(string name, Race race, PersonLook look)
    {
        var builder = new ModularFigure(name, race, look);
        builder.Configure();
        builder.AddMaterials();
        builder.AddPalettes();
        builder.AddBody();
        builder.AddHeads();
        builder.AddFeatures();
        Armoury.Fit(builder.manager, builder.bones, look.Physique);
        return builder.figure.With<ZuvanMobAppearance>(HumanSockets.Fit);
    }

    /// <summary>
    /// Matches the two enums by name, ignoring case. A body part without a namesake in BodyType
    /// throws here, so members have to be renamed in both.
    /// </summary>
    static BodyType TypeOf(BodyPart part) => Enum.Parse<BodyType>(part.ToString(), ignoreCase: true);

    /// <summary>
    /// Moves the first choice to the front and drops its later double: 2 before 0, 1, 2, 3 gives 2,
    /// 0, 1, 3. A first value that is missing from the rest is added.
    /// </summary>
    static IEnumerable<T> Leading<T>(T first, IEnumerable<T> all) => all.Prepend(first).Distinct();

    void Configure()
    {
        manager.Body.gender = look.Physique == Physique.Female ? characterGender.Female : characterGender.Male;
        Materials.enableMultipleCharacterColors = true;
        Materials.directSetSkinColor = Materials.directSetHairColor = Materials.directSetEyeColor = false;

        // The names under which the creation screen sends these two.
        manager.Names.lowerLegsPropertyName = "LowerLegsModel";
        manager.Names.tuskPropertyName = "TuskModel";
    }

    void AddMaterials()
    {
        // Switching to a material records its main colour, so that has to be the colour which it shows.
        Material Listed(string name, ColorRegion region, Color? color = null, float glow = 0)
        {
            // Starts from the look's own colours. Without an override the region keeps its colour,
            // and with one both the main colour and the region take the new one.
            Material material = look.Material(name);
            material.Color = color ?? material.GetColor(region.Property);
            material.Emission = material.Color.Shaded(glow);
            return material.With(region, material.Color);
        }

        MaterialChoices choices = manager.MaterialChoices;
        Material living = Listed("Living iris", ColorRegion.Eyes), burning = Listed("Burning iris", ColorRegion.Eyes, glow: 0.6f);
        choices.bodyMatList = [Materials.bodyMat = Listed("Person body", ColorRegion.Skin)];
        // Stands in no list of choices, but AddPalettes reads the look's colours from it.
        Materials.headMat = look.Material("Person head");
        // The undead start with burning eyes and others with living ones; the order alone decides,
        // since the first entry becomes the current material.
        choices.eyeMatList = race == Race.Undead ? [burning, living] : [living, burning];
        Materials.eyeMat = choices.eyeMatList[0];
        choices.hairMatList =
        [
            Materials.hairMat = Listed("Natural locks", ColorRegion.Hair),
            Listed("Silver locks", ColorRegion.Hair, Color.Hex(0xC9D2E0), glow: 0.12f),
            Listed("Ember locks", ColorRegion.Hair, Color.Hex(0xD9501E), glow: 0.3f),
        ];
        choices.mouthMatList =
        [
            Materials.mouthMat = Listed("Bare lips", ColorRegion.Mouth),
            Listed("Rouged lips", ColorRegion.Mouth, Color.Hex(0xB0303C)),
            Listed("Sooty lips", ColorRegion.Mouth, Color.Hex(0x33283A)),
        ];
    }

    void AddPalettes()
    {
        // Needs the head's material, so AddMaterials has to run before this method.
        Color32 Worn(ColorRegion region) => Materials.headMat!.GetColor(region.Property);

        BodyColors colors = manager.Colors;
        ColorPalettes palettes = manager.Palettes;
        colors.defaultMouthColor = Worn(ColorRegion.Mouth);
        // The assignment inside the call stores the default and passes it on, so the default and
        // entry 0 cannot differ.
        palettes.skinColors = [.. Leading(colors.defaultSkinColor = Worn(ColorRegion.Skin), PlayerLooks.Skins(race))];
        palettes.hairColors = [.. Leading(colors.defaultHairColor = Worn(ColorRegion.Hair), PlayerLooks.Hairs())];
        palettes.eyeColors = [.. Leading(colors.defaultEyeColor = Worn(ColorRegion.Eyes), PlayerLooks.Eyes())];

        // A fresh face has no scar until its button is pressed.
        Color32 scar = Worn(ColorRegion.Scar);
        // Entry 0 is the look's scar colour made fully transparent, entry 1 the same colour
        // visible. The clear one is put in front outside Leading.
        palettes.scarColors = [colors.defaultScarColor = scar with { A = 0 }, .. Leading(scar, PlayerLooks.Scars())];
        palettes.bodyArtColors = [.. Leading(colors.defaultBodyArtColor = Worn(ColorRegion.BodyArt), PlayerLooks.Paints())];
        // Each skin colour is drawn 30% towards the hair colour, so the skin palette has to be
        // filled first. The look's own stubble goes in front, which puts the shade for skin 0 at
        // entry 1 unless doubles drop out.
        palettes.stubbleColors =
        [
            .. Leading(colors.defaultStubbleColor = Worn(ColorRegion.Stubble),
                palettes.skinColors.Select(skin => (Color32)((Color)skin).LerpTo(look.HairColor, 0.3f))),
        ];
    }

    void AddBody()
    {
        foreach (BodyPart part in Enum.GetValues<BodyPart>())
        {
            // Gives the part one model per outfit, the look's own first.
            Offer(TypeOf(part), Choices(Leading(look.Outfit, Enum.GetValues<Outfit>()), outfit =>
                Skinned(
                    PersonMeshes.Of(part, look.Physique, outfit), Materials.bodyMat!, $"Char_{part}_{look.Physique}_{outfit}")));
        }

        // A further copy of the look's torso, kept hidden and out of the lists of choices.
        manager.Swap.replacementObject =
            Skinned(PersonMeshes.Of(BodyPart.Torso, look.Physique, look.Outfit), Materials.bodyMat!, "Replacement");
        manager.Swap.replacementObject.Active = false;
        manager.Swap.replacementItems = [Sentinel.AsReplacement()];
        figure.With(manager.Swap.replacementObject);
    }

    void AddHeads()
    {
        const int Scar = 1, WarPaint = 2;

        // The marking is a child of its head, so it appears and disappears with it. Shape 0
        // carries the scar and the others war paint.
        SceneObject Head(int shape)
        {
            SceneObject head = Feature(HeadFeature.Head, shape, Materials.headMat!);
            // The look's head comes first in the list, so position does not tell the shape but the
            // name does: a look with head 2 lists 11, 00, 10. A new head shape needs an entry in
            // headNumbers, or the lookup throws.
            head.Name = $"Char_Head_{look.Physique}_{headNumbers[shape]}";
            SceneObject marking = Feature(HeadFeature.Face, shape == 0 ? Scar : WarPaint, Materials.headMat!);
            marking.Name = "Marking";
            if (shape == 0)
                manager.Colors.scars.Add(marking.Require<Renderer>());
            return head.With(marking);
        }

        Offer(BodyType.Head, Choices(Shapes(HeadFeature.Head, look.Head), Head));
        Offer(BodyType.Face, Features(HeadFeature.Face, look.Face, Materials.headMat!));
    }

    void AddFeatures()
    {
        HeadFeatures head = manager.Head;
        head.internalHairModels = head.internalBeardModels = head.internalEyebrowModels = true;
        head.internalMouthModels = head.internalEyeModels = head.internalEarModels = head.internalTuskModels = true;
        // Number 0 fits the models below, where the first of each list is both shown and set as
        // active.
        head.switchHair = head.switchBeard = head.switchEyebrow = head.switchMouth = 0;
        head.switchEye = head.switchEar = head.switchTusk = 0;

        head.ActiveHair = (head.hairModels = Choices(Shapes(HeadFeature.Hair, look.Hair), Hair))[0];
        head.ActiveBeard = (head.beardModels = Features(HeadFeature.Beard, look.Beard, Materials.hairMat!))[0];
        head.ActiveEyebrow = (head.eyebrowModels = Features(HeadFeature.Eyebrows, look.Eyebrows, Materials.hairMat!))[0];
        head.ActiveEye = (head.eyeModels = Features(HeadFeature.Eyes, 0, Materials.eyeMat!))[0];
        head.ActiveEar = (head.earModels = Features(HeadFeature.Ears, look.Ears, Materials.bodyMat!))[0];
        // Choices has already added the ears to the figure; this gathers them under one node. The
        // type filter also passes over null entries.
        figure.With(new SceneObject(Ears).With(head.earModels.OfType<SceneObject>()));
        head.ActiveTusk = [(head.tuskModels = Features(HeadFeature.Tusks, look.Tusks, Materials.bodyMat!))[0]!];

        // Until a mouth is chosen it has no material of its own, and takes its colour through the head's.
        head.ActiveMouth = (head.mouthModels = Features(HeadFeature.Mouth, look.Mouth, Materials.headMat!))[0];
    }

    /// <summary>One style in two models, which change places under headgear.</summary>
    SceneObject Hair(int style)
    {
        SceneObject loose = Feature(HeadFeature.Hair, style, Materials.hairMat!);
        SceneObject tucked = Feature(HeadFeature.TuckedHair, style, Materials.hairMat!);
        // Takes the loose model's name before the next line changes it, so the pair is listed
        // under the usual feature name.
        var hair = new SceneObject(loose.Name);
        (loose.Name, tucked.Name, tucked.Active) = (LooseHair(style), TuckedHair(style), false);
        // Choices switches the parent alone, so the tucked model stays hidden even when its style
        // is shown.
        return hair.With(loose, tucked);
    }

    static IEnumerable<int> Shapes(HeadFeature feature, int first) =>
        Leading(first, Enumerable.Range(0, PersonMeshes.ShapesOf(feature)));

    /// <summary>
    /// Records the first model's name as the part's default, so the list must not be empty.
    /// </summary>
    void Offer(BodyType part, List<SceneObject?> models)
    {
        manager.Body.Models(part).AddRange(models);
        manager.Body.DefaultNames(part).Add(models[0]!.Name);
    }

    /// <summary>Adds a model for each choice to the figure, with only the first one shown.</summary>
    List<SceneObject?> Choices<T>(IEnumerable<T> choices, Func<T, SceneObject> build)
    {
        // Builds the models at once and in order, so that the first can be compared with the rest
        // and a lazy sequence does not build them twice.
        List<SceneObject> models = [.. choices.Select(build)];
        models.ForEach(model => model.Active = model == models[0]);
        figure.With(models);
        // Copied into a list of nullable models, the type that the manager's lists take.
        return [.. models];
    }

    List<SceneObject?> Features(HeadFeature feature, int first, Material material) =>
        Choices(Shapes(feature, first), shape => Feature(feature, shape, material));

    SceneObject Feature(HeadFeature feature, int shape, Material material)
    {
        // Shape 3 of the female hair becomes Char_Hair_Female_03.
        string partName = $"Char_{feature}_{look.Physique}_{shape:00}";
        SceneObject part = Skinned(PersonMeshes.Of(feature, look.Physique, shape), material, partName);

        // What lies flat on the face adds nothing to the head's shadow.
        part.Get<Renderer>()!.CastsShadows =
            feature is not (HeadFeature.Face or HeadFeature.Eyes or HeadFeature.Eyebrows or HeadFeature.Mouth);
        return part;
    }

    /// <summary>
    /// Binds to the figure's one set of bones, so that the models move together whichever are
    /// shown.
    /// </summary>
    SceneObject Skinned(Mesh mesh, Material material, string name) => Human.Skeleton.Skinned(mesh, material, bones, name);
}
