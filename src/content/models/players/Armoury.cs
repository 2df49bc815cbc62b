using Quenmark.Zuvan;

namespace Vorlesk.Content;

/// <summary>
/// The armour, headgear and cloak that every player's model carries hidden, for <see cref="EquipmentDisplays"/> to show.
/// </summary>
static class Armoury
{
    public const string Helm = "Gear_Helm", Hood = "Gear_Hood", Hat = "Gear_Hat", Cloak = "Gear_Cloak";

    public static readonly Outfit[] Sets = [Outfit.Plate, Outfit.Leather, Outfit.Robe, Outfit.Fur];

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
        Hidden(PersonMeshes.Cloak(physique), Cloth("Cloak wool", Palette.Roof), Cloak).Add<Underlay>();
        NameSlots(manager.Body);
    }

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
