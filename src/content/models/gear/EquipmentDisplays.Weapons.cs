/*
 * Registers what is held in a hand and says where it rests when it is not drawn. AddWeapons pairs
 * a model with a hand socket and a resting place, and Weapon turns these into a step that Add
 * applies to the template. Models are passed as functions, so registering a weapon does not itself
 * touch its mesh. Blade builds on Glowing and adds the trail of a swing, which bows, staves,
 * shields and the fan do without.
 */
using static Vorlesk.Content.HumanSockets;

namespace Vorlesk.Content;

public static partial class EquipmentDisplays
{
    static void AddWeapons()
    {
        // A slash in a name becomes part of the resource path, so Rusty/Sword is found at
        // Equipment/Rusty/Sword.
        foreach ((string name, Func<Mesh> blade) in ((string, Func<Mesh>)[])
            [("Sword", () => Arms.Sword), ("Rusty/Sword", () => Arms.RustySword), ("Rune/Sword", () => Arms.RuneSword),
                ("Valley/Sword", () => Arms.ValleyBlade), ("Dagger", () => Arms.Dagger), ("Greatsword", () => Arms.Greatsword),
                ("Axe", () => Arms.Axe), ("Pickaxe", () => Workings.Pick)])
            Add(name, Weapon(() => Blade(blade()), MainHand, BladeRest));
        // The range is a stretch of the mesh's +Y axis and must be kept in step with its shape:
        // here the upper shaft and the crystal.
        Add("Staff", Weapon(() => Glowing(Arms.Staff, from: 0.3f, to: 1.05f), MainHand, PoleRest));
        Add("Ember/Staff", Weapon(() => Glowing(Arms.EmberStaff, from: 0.3f, to: 1.05f), MainHand, PoleRest));
        Add("Fan", Weapon(() => Glowing(Arms.Fan, from: 0.1f, to: 0.5f), MainHand, BladeRest));
        Add("Bow", Weapon(() => Glowing(Arms.Bow, from: -0.45f, to: 0.45f), OffHand, BowRest));
        Add("Gilded/Bow", Weapon(() => Glowing(Arms.Longbow, from: -0.45f, to: 0.45f), OffHand, BowRest));
        Add("Shield", Weapon(() => Glowing(Arms.Shield, from: -0.3f, to: 0.3f), OffHand, ShieldRest));
        Add("Knight/Shield", Weapon(() => Glowing(Arms.KnightShield, from: -0.3f, to: 0.3f), OffHand, ShieldRest));
        Add("OffHandDagger", Weapon(() => Blade(Arms.Dagger), OffHand, SecondBladeRest));
    }

    static Action<EquipmentDisplay> Weapon(Func<SceneObject> model, Socket hand, Socket rest) => display =>
    {
        display.gearType = GearType.AttachedObjectWeapon;
        display.model = model().AsTemplate();
        display.overrideSlot = hand.Name;
        display.useRestSlot = display.checkWeaponIsDrawn = true;
        GenderDef everyone = ForEveryone(display);
        everyone.slot = [hand.Name];
        // The second socket is the one fixed for that hand, so a sword at BladeRest or a shield at
        // ShieldRest gets no offset, and a staff or bow gets its difference from it.
        everyone.slotDef = [RestingAt(rest, from: hand == MainHand ? BladeRest : ShieldRest)];
    };

    /// <summary>Each hand has one rest socket. What is carried elsewhere on the back is placed relative to that.</summary>
    static SlotMod RestingAt(Socket place, Socket from)
    {
        // Undoing the socket's own turn expresses the difference in the socket's axes. Without it,
        // a tilted socket would send the offset the wrong way.
        Quaternion toSocket = Quaternion.Euler(from.Angles).Inverted;
        return new()
        {
            restPosition = toSocket * (place.Offset - from.Offset),
            restRotation = (toSocket * Quaternion.Euler(place.Angles)).Angles,
        };
    }

    /// <summary>
    /// The effect is given a centre and a length, not two ends: 0.3 to 1.05 becomes a centre at
    /// 0.675 and a length of 0.75.
    /// </summary>
    static SceneObject Glowing(Mesh mesh, float from, float to) =>
        Landscape.Drawn(mesh).With<ZuvanItemVFX>(new Glows(new(0, (from + to) / 2, 0), to - from, radius: 0.04f).Fit);

    static SceneObject Blade(Mesh mesh)
    {
        // Just above the top of the guard in Arms, at 0.095, so the glow covers only the metal.
        const float Guard = 0.1f;
        // Taken from the mesh, so the trail suits any length. A sword with its tip at 0.87 has its
        // edge object at about 0.65 and a trail about 0.39 wide.
        float tip = mesh.Bounds.Max.Y;
        SceneObject edge = new SceneObject("Edge").At(new(0, tip * 0.75f, 0)).With<WeaponManager>().With<Trail>(trail =>
        {
            // Off at first, so that a weapon merely carried about leaves no streak.
            trail.Emitting = false;
            trail.Lifetime = 0.18f;
            trail.StartWidth = tip * 0.45f;
            trail.StartColor = Palette.Snow.WithAlpha(0.55f);
            trail.Material = new(Shader.Additive) { Name = "Weapon trail", Texture = EffectTextures.Band, TwoSided = true };
        });
        return Glowing(mesh, Guard, tip).With(edge);
    }
}
