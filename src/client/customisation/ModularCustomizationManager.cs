using Zuvan;

namespace Quenmark.Zuvan;

/// <summary>
/// On every character that is put together from parts. It gives the character materials of its own, and shows the models and
/// colours that its properties name. The character screens, which have no node, call the same operations directly.
/// </summary>
public sealed partial class ModularCustomizationManager : Component
{
    public ModularCustomizationManager()
    {
        Materials = new(this);
        Colors = new(Materials);
        Palettes = new(Colors);
        Armour = new(Materials);
        MaterialChoices = new(Materials, Colors);
        Head = new(this, Materials);
        Body = new(this);
        Swap = new(this, Body);
        Selectors = new(Body, Swap, UpdateBodyModel);
    }

    public AppearancePropertyNames Names { get; } = new();

    public InstancedMaterials Materials { get; }
    public MaterialChoices MaterialChoices { get; }
    public BodyColors Colors { get; }
    public ColorPalettes Palettes { get; }
    public ArmourColors Armour { get; }

    public HeadFeatures Head { get; }
    public BodyModels Body { get; }
    public BodySwap Swap { get; }
    public BodySelectors Selectors { get; }

    public string? ActiveFaith { get; set; }

    public int ActiveBlendshapePreset { get; set; }

    public string? ActiveBlendshapes { get; set; }

    public static BodyType ReturnBodyType(string? sentBodyType) => sentBodyType switch
    {
        "Hands" => BodyType.Hands,
        "LowerArms" => BodyType.LowerArms,
        "Upperarms" => BodyType.Upperarms,
        "Torso" => BodyType.Torso,
        "Hips" => BodyType.Hips,
        "LowerLegs" => BodyType.LowerLegs,
        "Head" or "Helmet" => BodyType.Head,
        "Feet" => BodyType.Feet,
        _ => BodyType.None,
    };

    public void SetFaith(string? value) => ActiveFaith = value;

    /// <summary>Shows the models whose names are joined by "|", and lays the equipment over them again.</summary>
    public void UpdateBodyModel(string? value, BodyType bodyType)
    {
        string[] names = BodyModels.NamesIn(value);

        // Before the swap, which renames the object that wears it.
        List<SceneObject> found = Body.FindAll(names);
        if (bodyType == BodyType.Torso)
            Swap.SwapTorso(names);
        Body.Replace(bodyType, names, found);
        Get<ZuvanMobAppearance>()?.ReApplyEquipDisplay();
    }

    /// <summary>Copies the skinned mesh that stands in for an equipment model under the character.</summary>
    public List<SceneObject>? enableBrimlet(SceneObject? thisobject)
    {
        if (thisobject is null)
            return null;
        if (Resources.Load<brimletReplacementItem>($@"brimletReplacementItems\{thisobject.Name}") is not { } item)
        {
            item = new() { Name = thisobject.Name, modelReplacement = thisobject, modelMaterial = Materials.internalMat };
            Materials.internalMat?.Color = Colors.defaultSkinColor;
        }

        if (item.modelReplacement?.GetInChildren<SkinnedRenderer>()?.Owner.Clone(Owner) is not { } copy)
            return null;
        copy.Name = item.Name;
        return [copy];
    }

    public void brimletIt(SceneObject? targetBody)
    {
        if (targetBody is not null)
            Body.ActiveTorso.Refill(targetBody);
    }

    protected override void OnCreate()
    {
        Head.zuvanMobAppearance ??= Get<ZuvanMobAppearance>();
        Materials.Create(Colors.defaultSkinColor, Colors.defaultHairColor, Colors.defaultMouthColor, Colors.defaultEyeColor);
        Colors.RecordDefaultColors();
        Body.CollectDefaults();
        Head.CollectDefaults(Body.gender);
        if (!Materials.completelyDisableInstancedMaterials)
            Materials.ReplaceAllModelShaders(Body.PartOf, withHair: Head.internalHairModels);
    }
}
