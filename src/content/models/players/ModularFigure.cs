using Quenmark.Zuvan;
using BodyType = Quenmark.Zuvan.ModularCustomizationManager.BodyType;

namespace Vorlesk.Content;

/// <summary>
/// Builds a person who carries every model of every part, with those of one look shown. In each list that look's choice comes
/// first, because a manager that has changed nothing reports number 0.
/// </summary>
sealed class ModularFigure
{
    /// <summary>By head shape. The creation screen knows by these which heads have a scar and which have war paint.</summary>
    static readonly string[] headNumbers = ["00", "10", "11"];

    readonly SceneObject figure;
    readonly SceneObject bones = Human.Skeleton.Build();
    readonly ModularCustomizationManager manager;
    readonly PersonLook look;
    readonly Race race;

    ModularFigure(string name, Race race, PersonLook look)
    {
        this.race = race;
        this.look = look;
        bones.LocalScale = PlayerLooks.Stature(race, look.Physique);
        figure = new SceneObject(name).With(bones);

        // Before the appearance, so that equipment is laid over the finished body.
        manager = figure.Add<ModularCustomizationManager>();
    }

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

    static BodyType TypeOf(BodyPart part) => Enum.Parse<BodyType>(part.ToString(), ignoreCase: true);

    static IEnumerable<T> Leading<T>(T first, IEnumerable<T> all) => all.Prepend(first).Distinct();

    void Configure()
    {
        manager.gender = look.Physique == Physique.Female ? characterGender.Female : characterGender.Male;
        manager.enableMultipleCharacterColors = true;
        manager.directSetSkinColor = manager.directSetHairColor = manager.directSetEyeColor = false;

        // The names under which the creation screen sends these two.
        manager.lowerLegsPropertyName = "LowerLegsModel";
        manager.tuskPropertyName = "TuskModel";
    }

    void AddMaterials()
    {
        // Switching to a material records its main colour, so that has to be the colour which it shows.
        Material Listed(string name, ColorRegion region, Color? color = null, float glow = 0)
        {
            Material material = look.Material(name);
            material.Color = color ?? material.GetColor(region.Property);
            material.Emission = material.Color.Shaded(glow);
            return material.With(region, material.Color);
        }

        Material living = Listed("Living iris", ColorRegion.Eyes), burning = Listed("Burning iris", ColorRegion.Eyes, glow: 0.6f);
        manager.bodyMatList = [manager.bodyMat = Listed("Person body", ColorRegion.Skin)];
        manager.headMat = look.Material("Person head");
        manager.eyeMatList = race == Race.Undead ? [burning, living] : [living, burning];
        manager.eyeMat = manager.eyeMatList[0];
        manager.hairMatList =
        [
            manager.hairMat = Listed("Natural locks", ColorRegion.Hair),
            Listed("Silver locks", ColorRegion.Hair, Color.Hex(0xC9D2E0), glow: 0.12f),
            Listed("Ember locks", ColorRegion.Hair, Color.Hex(0xD9501E), glow: 0.3f),
        ];
        manager.mouthMatList =
        [
            manager.mouthMat = Listed("Bare lips", ColorRegion.Mouth),
            Listed("Rouged lips", ColorRegion.Mouth, Color.Hex(0xB0303C)),
            Listed("Sooty lips", ColorRegion.Mouth, Color.Hex(0x33283A)),
        ];
    }

    void AddPalettes()
    {
        Color32 Worn(ColorRegion region) => manager.headMat!.GetColor(region.Property);

        manager.defaultMouthColor = Worn(ColorRegion.Mouth);
        manager.skinColors = [.. Leading(manager.defaultSkinColor = Worn(ColorRegion.Skin), PlayerLooks.Skins(race))];
        manager.hairColors = [.. Leading(manager.defaultHairColor = Worn(ColorRegion.Hair), PlayerLooks.Hairs())];
        manager.eyeColors = [.. Leading(manager.defaultEyeColor = Worn(ColorRegion.Eyes), PlayerLooks.Eyes())];
        manager.scarColors = [.. Leading(manager.defaultScarColor = Worn(ColorRegion.Scar), PlayerLooks.Scars())];
        manager.bodyArtColors = [.. Leading(manager.defaultBodyArtColor = Worn(ColorRegion.BodyArt), PlayerLooks.Paints())];
        manager.stubbleColors =
        [
            .. Leading(manager.defaultStubbleColor = Worn(ColorRegion.Stubble),
                manager.skinColors.Select(skin => (Color32)((Color)skin).LerpTo(look.HairColor, 0.3f))),
        ];
    }

    void AddBody()
    {
        foreach (BodyPart part in Enum.GetValues<BodyPart>())
        {
            Offer(TypeOf(part), Choices(Leading(look.Outfit, Enum.GetValues<Outfit>()), outfit =>
                Skinned(
                    PersonMeshes.Of(part, look.Physique, outfit), manager.bodyMat!, $"Char_{part}_{look.Physique}_{outfit}")));
        }

        manager.replacementObject =
            Skinned(PersonMeshes.Of(BodyPart.Torso, look.Physique, look.Outfit), manager.bodyMat!, "Replacement");
        manager.replacementObject.Active = false;
        manager.replacementItems = [Sentinel.AsReplacement()];
        figure.With(manager.replacementObject);
    }

    void AddHeads()
    {
        const int Scar = 1, WarPaint = 2;

        SceneObject Head(int shape)
        {
            SceneObject head = Feature(HeadFeature.Head, shape, manager.headMat!);
            head.Name = $"Char_Head_{look.Physique}_{headNumbers[shape]}";
            if (shape == 0 && look.Physique == Physique.Female)
                return head;
            SceneObject marking = Feature(HeadFeature.Face, shape == 0 ? Scar : WarPaint, manager.headMat!);
            marking.Name = "Marking";
            return head.With(marking);
        }

        Offer(BodyType.Head, Choices(Shapes(HeadFeature.Head, look.Head), Head));
        Offer(BodyType.Face, Features(HeadFeature.Face, look.Face, manager.headMat!));
    }

    void AddFeatures()
    {
        manager.internalHairModels = manager.internalBeardModels = manager.internalEyebrowModels = true;
        manager.internalMouthModels = manager.internalEyeModels = manager.internalEarModels = manager.internalTuskModels = true;
        manager.switchHair = manager.switchBeard = manager.switchEyebrow = manager.switchMouth = 0;
        manager.switchEye = manager.switchEar = manager.switchTusk = 0;

        manager.ActiveHair = (manager.hairModels = Features(HeadFeature.Hair, look.Hair, manager.hairMat!))[0];
        manager.ActiveBeard = (manager.beardModels = Features(HeadFeature.Beard, look.Beard, manager.hairMat!))[0];
        manager.ActiveEyebrow = (manager.eyebrowModels = Features(HeadFeature.Eyebrows, look.Eyebrows, manager.hairMat!))[0];
        manager.ActiveEye = (manager.eyeModels = Features(HeadFeature.Eyes, 0, manager.eyeMat!))[0];
        manager.ActiveEar = (manager.earModels = Features(HeadFeature.Ears, look.Ears, manager.bodyMat!))[0];
        manager.ActiveTusk = [(manager.tuskModels = Features(HeadFeature.Tusks, look.Tusks, manager.bodyMat!))[0]!];

        // Until a mouth is chosen it has no material of its own, and takes its colour through the head's.
        manager.ActiveMouth = (manager.mouthModels = Features(HeadFeature.Mouth, look.Mouth, manager.headMat!))[0];
    }

    static IEnumerable<int> Shapes(HeadFeature feature, int first) =>
        Leading(first, Enumerable.Range(0, PersonMeshes.ShapesOf(feature)));

    void Offer(BodyType part, List<SceneObject?> models)
    {
        manager.Models(part).AddRange(models);
        manager.DefaultNames(part).Add(models[0]!.Name);
    }

    /// <summary>Adds a model for each choice to the figure, with only the first one shown.</summary>
    List<SceneObject?> Choices<T>(IEnumerable<T> choices, Func<T, SceneObject> build)
    {
        List<SceneObject> models = [.. choices.Select(build)];
        models.ForEach(model => model.Active = model == models[0]);
        figure.With(models);
        return [.. models];
    }

    List<SceneObject?> Features(HeadFeature feature, int first, Material material) =>
        Choices(Shapes(feature, first), shape => Feature(feature, shape, material));

    SceneObject Feature(HeadFeature feature, int shape, Material material)
    {
        string partName = $"Char_{feature}_{look.Physique}_{shape:00}";
        SceneObject part = Skinned(PersonMeshes.Of(feature, look.Physique, shape), material, partName);

        // What lies flat on the face adds nothing to the head's shadow.
        part.Get<Renderer>()!.CastsShadows =
            feature is not (HeadFeature.Face or HeadFeature.Eyes or HeadFeature.Eyebrows or HeadFeature.Mouth);
        return part;
    }

    SceneObject Skinned(Mesh mesh, Material material, string name) => Human.Skeleton.Skinned(mesh, material, bones, name);
}
