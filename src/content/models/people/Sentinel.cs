/*
 * Builds the sentinel, his captain, and the armour and replacement model that go with them.
 * Dressed is the core: it draws a look as six skinned meshes on one skeleton and records their
 * renderers in an armour set. Figure uses that set as a living body, while Template turns one into
 * a template that armour pieces refer to. The captain takes another path, through ModularFigure.
 */
using Dornwix;
using Quenmark.Zuvan;

namespace Vorlesk.Content;

/// <summary>A person of six fixed meshes, which armour reskins instead of covering.</summary>
static class Sentinel
{
    /// <summary>
    /// Names the cuirass's skinned object and is also given as FullModelReplacement, so the two
    /// must stay equal.
    /// </summary>
    const string BodyName = "Sentinel body";

    static readonly PersonLook novice = new(Physique.Male, Outfit.Tunic) { Beard = 2, HairColor = Color.Hex(0xB9BDC4) };

    public static SceneObject Figure()
    {
        // The bones have to exist before HumanSockets.Fit runs, since it looks them up in the
        // figure's tree.
        var body = Dressed<ModularCharacterController>("Sentinel", novice);
        body.boneRoot = body.Owner;
        body.noviceArmor = Template(novice);
        return body.Owner.With<ZuvanMobAppearance>(HumanSockets.Fit).Portrayed(Portraits.Of("Sentinel", novice));
    }

    /// <summary>Built like a player, but his torso value names a replacement item.</summary>
    public static SceneObject Captain()
    {
        // The copy keeps the novice's Cloth, as "with" does not work out the outfit's default
        // again.
        PersonLook look = novice with { Outfit = Outfit.Leather, Beard = 1, HairColor = Palette.Timber };
        return ModularFigure.Build("Captain", Race.Human, look).Portrayed(Portraits.Of("Sentinel captain", look))
            .Set<ModularCustomizationManager>(manager => manager.Swap.modularModelSwapping = true);
    }

    /// <summary>Dresses everything but the head.</summary>
    public static SceneObject Armour(Outfit outfit) => Pieces(
        $"{outfit} suit", new PersonLook(novice.Physique, outfit),
        Enum.GetValues<ModularArmorPart>().Except([ModularArmorPart.Head]));

    /// <summary>
    /// The helmet also tucks the hair and drops the ears, and the novice's beard stays.
    /// </summary>
    public static SceneObject Hood() => Pieces("Hood", novice with { Helmet = 1 }, [ModularArmorPart.Head]);

    /// <summary>A sentinel's cuirass, for a character that swaps models to wear as its torso.</summary>
    public static ModularReplacementItem AsReplacement()
    {
        SceneObject bones = Human.Skeleton.Build();
        Mesh cuirass = PersonMeshes.Of(BodyPart.Torso, Physique.Male, Outfit.Plate);
        SceneObject model =
            new SceneObject("Sentinel").With(bones, Human.Skeleton.Skinned(cuirass, novice.Material("Cuirass"), bones, BodyName));
        return new()
        {
            Name = model.Name,
            ReplacementName = model.Name,
            replacementItems = [ReplacementItems.FullBody],
            fullModelReplacement = model.AsTemplate(),
            FullModelReplacement = BodyName,
        };
    }

    static SceneObject Pieces(string name, PersonLook look, IEnumerable<ModularArmorPart> parts)
    {
        // Made once, outside the fold, so that all pieces of an item share one template instead of
        // building a figure each.
        ModularCharacterArmorTemplate template = Template(look);
        return parts.Aggregate(new SceneObject(name), (item, part) =>
            item.With<ModularCharacterArmor>(piece =>
            {
                piece.armorPart = part;
                piece.armorTemplate = template;
            }));
    }

    /// <summary>
    /// Gives the armour set and not its object, because the pieces refer to the set.
    /// </summary>
    static ModularCharacterArmorTemplate Template(PersonLook look)
    {
        var template = Dressed<ModularCharacterArmorTemplate>($"{look.Outfit} look", look);
        template.Owner.AsTemplate();
        return template;
    }

    static T Dressed<T>(string name, PersonLook look)
        where T : ModularArmorSet, new()
    {
        SceneObject bones = Human.Skeleton.Build(), figure = new SceneObject(name).With(bones);
        Material material = look.Material(name);

        // Takes the last child as the renderer just added, so nothing else may be added in
        // between.
        SkinnedRenderer Drawn(Mesh mesh) =>
            figure.With(Human.Skeleton.Skinned(mesh, material, bones)).Children[^1].Require<SkinnedRenderer>();
        SkinnedRenderer Body(params BodyPart[] parts) => Drawn(PersonMeshes.Joined(look.Physique, look.Outfit, parts));

        return figure.Add<T>(set =>
        {
            set.armorHead = Drawn(PersonMeshes.WholeHead(look));
            set.armorUpper = Body(BodyPart.Torso);
            set.armorLower = Body(BodyPart.Hips);
            set.armorShoulder = Body(BodyPart.UpperArms);
            // Seven body parts go into five meshes here, and the head makes the sixth.
            set.armorArm = Body(BodyPart.LowerArms, BodyPart.Hands);
            set.armorLeg = Body(BodyPart.LowerLegs, BodyPart.Feet);
        });
    }
}
