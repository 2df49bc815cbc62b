using Quenmark.Zuvan;

namespace Vorlesk.Content;

/// <summary>
/// The armour, headgear and cloak that every player's model carries hidden, for <see cref="EquipmentDisplays"/> to show.
/// </summary>
static class Armoury
{
    public const string Helm = "Gear_Helm", Hood = "Gear_Hood", Hat = "Gear_Hat", Cloak = "Gear_Cloak";

    public static readonly Outfit[] Sets = [Outfit.Plate, Outfit.Leather, Outfit.Robe, Outfit.Fur];

    static readonly Lazy<Mesh> cloak = new(() =>
        Human.Skeleton.Mesh("Cloak", m => m.Bind(Human.Skeleton.Rigid(Human.Chest)).Mirrored(() => DrawCloak(m))));

    public static string NameOf(Outfit set, BodyPart part) => $"Gear_{set}_{part}";

    /// <summary>
    /// The slot whose armour covers a part. Sleeves and greaves have slots of their own here, but none on a server.
    /// </summary>
    public static string SlotOf(BodyPart part) => part switch
    {
        BodyPart.Torso => "Chest",
        BodyPart.Hips => "Legs",
        _ => part.ToString(),
    };

    public static Material Cloth(string name, Color color) =>
        new PersonLook(Physique.Male, Outfit.Tunic) { Cloth = color }.Material(name);

    public static void Fit(ModularCustomizationManager manager, SceneObject bones, Physique physique)
    {
        SceneObject Hidden(Mesh mesh, Material material, string name)
        {
            SceneObject piece = Human.Skeleton.Skinned(mesh, material, bones, name);
            piece.Active = false;
            manager.Owner.With(piece);
            return piece;
        }

        var glows = new Glows(new(0, 1.2f * bones.LocalScale.Y, 0), length: 0.55f, radius: 0.26f);
        foreach (Outfit set in Sets)
        {
            Material material = MaterialOf(set);
            manager.Materials.skinMaterialsToSync.Add(material);
            foreach (BodyPart part in Enum.GetValues<BodyPart>())
            {
                SceneObject piece = Hidden(PersonMeshes.Armour(part, physique, set), material, NameOf(set, part));
                if (part == BodyPart.Torso)
                    piece.Add<ZuvanItemVFX>(glows.Fit);
            }
        }

        SceneObject Headgear(int shape, string name, Material material) =>
            Hidden(PersonMeshes.Of(HeadFeature.Helmet, physique, shape), material, name);

        manager.Body.helmetModels =
        [
            Headgear(0, Helm, manager.Materials.bodyMat!), Headgear(1, Hood, Cloth("Hood wool", Color.Hex(0x4E8A45))),
            Headgear(2, Hat, Cloth("Hat felt", Color.Hex(0x8250B4))),
        ];
        Hidden(cloak.Value, Cloth("Cloak wool", Palette.Roof), Cloak);
        NameSlots(manager.Body);
    }

    static void DrawCloak(MeshBuilder m) => m
        .Paint(ColorRegion.Primary, mottle: 0.05f)
        .Sheet(new(0, 1.49f, -0.1f), new(0.17f, 1.46f, -0.09f), new(0.23f, 1.3f, -0.135f), new(0, 1.3f, -0.16f))
        .Sheet(new(0, 1.3f, -0.16f), new(0.12f, 1.3f, -0.147f), new(0.15f, 0.62f, -0.32f), new(0, 0.6f, -0.29f))
        .Paint(ColorRegion.Primary, 0.85f)
        .Sheet(new(0.12f, 1.3f, -0.147f), new(0.23f, 1.3f, -0.135f), new(0.31f, 0.66f, -0.24f), new(0.15f, 0.62f, -0.32f))
        .Paint(ColorRegion.Secondary).Rod(new(0.17f, 1.47f, -0.09f), new(0.02f, 1.43f, 0.12f), 0.016f);

    // The head has no slot, because headgear leaves it in view.
    static void NameSlots(BodyModels body)
    {
        body.torsoSlot = SlotOf(BodyPart.Torso);
        body.hipSlot = SlotOf(BodyPart.Hips);
        body.upperarmSlot = SlotOf(BodyPart.UpperArms);
        body.lowerarmSlot = SlotOf(BodyPart.LowerArms);
        body.handsSlot = SlotOf(BodyPart.Hands);
        body.lowerlegSlot = SlotOf(BodyPart.LowerLegs);
        body.feetSlot = SlotOf(BodyPart.Feet);
    }

    /// <summary>Other colours than those that characters start in, so that an item shows when it is put on.</summary>
    static Material MaterialOf(Outfit set)
    {
        var (cloth, leather) = set switch
        {
            Outfit.Plate => (0x2F5DA8u, 0x4C3526u),
            Outfit.Leather => (0x8C2F39u, 0xA8733Fu),
            Outfit.Robe => (0xE4E0D4u, 0x7A5234u),
            _ => (0xB5652Au, 0x44403Cu),
        };
        return new PersonLook(Physique.Male, set) { Cloth = Color.Hex(cloth) }.Material($"{set} armour")
            .With(ColorRegion.LeatherPrimary, Color.Hex(leather))
            .With(ColorRegion.MetalPrimary, Color.Hex(0xD3DCE8));
    }
}
