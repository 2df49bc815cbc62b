/*
 * Models a clothed body part by writing shapes into the builder m, with Draw as the way in for one
 * part at a time. A drawing method binds to bones, paints a region and then adds shapes, innermost
 * layer first, and both settings last until they are replaced. Arms, hands, shins and feet are
 * modelled on the right and mirrored by Draw, while the torso and waist cross the middle and are
 * drawn whole. Measurements hang together through Chest, Limbs and ArmAt, so a change there moves
 * the clothes laid over them as well.
 */
using static Vorlesk.Content.Human;
using static Zuvan.Engine.ColorRegion;

namespace Vorlesk.Content;

/// <summary>Draws the body parts of one outfit on one physique, in colour regions that the wearer's material fills.</summary>
sealed partial class Tailor(MeshBuilder m, Physique physique, Outfit outfit)
{
    static readonly Skeleton bones = Human.Skeleton;

    readonly bool female = physique == Physique.Female;

    /// <summary>The trunk's cross-sections from the waist to the neck.</summary>
    Ring[] Chest => female
        ? [new(0.98f, 0.14f, 0.095f), new(1.1f, 0.112f, 0.082f), new(1.2f, 0.13f, 0.092f), new(1.29f, 0.155f, 0.122f, Z: 0.022f),
            new(1.41f, 0.172f, 0.085f), new(1.465f, 0.06f, 0.055f)]
        : [new(0.98f, 0.15f, 0.102f), new(1.1f, 0.146f, 0.1f), new(1.2f, 0.168f, 0.112f), new(1.31f, 0.192f, 0.124f, Z: 0.006f),
            new(1.42f, 0.196f, 0.1f), new(1.48f, 0.075f, 0.065f)];

    /// <summary>
    /// Scales arm radii alone, not heights: the elbow's 0.05 becomes 0.042 on the female figure.
    /// </summary>
    float Limbs => female ? 0.84f : 1;

    /// <summary>
    /// Adds one part to whatever the builder already holds; a part without a case adds nothing.
    /// </summary>
    public void Draw(BodyPart part)
    {
        switch (part)
        {
            case BodyPart.Torso: Torso(); break;
            case BodyPart.UpperArms: m.Mirrored(UpperArm); break;
            case BodyPart.LowerArms: m.Mirrored(LowerArm); break;
            case BodyPart.Hands: m.Mirrored(Hand); break;
            case BodyPart.Hips: Waist(); break;
            case BodyPart.LowerLegs: m.Mirrored(Shin); break;
            case BodyPart.Feet: m.Mirrored(Foot); break;
        }
    }

    /// <summary>
    /// Grows a ring outwards at its own height and offset. Width and depth are measured from the
    /// centre, so a padding of 0.01 makes the whole ring 0.02 wider.
    /// </summary>
    static Ring Padded(Ring ring, float padding) => ring with { Width = ring.Width + padding, Depth = ring.Depth + padding };

    void Torso()
    {
        // The property builds a new array at each read, so it is read once here.
        Ring[] chest = Chest;
        // One joint blends two bones, and the trunk needs three: rings below 1.12 bend between
        // hips and spine, those above between spine and chest. The bone is written Human.Chest
        // because plain Chest means the rings here.
        m.Bind(point => point.Y < 1.12f ? bones.Joint(Spine, Hips, 1.05f)(point) : bones.Joint(Human.Chest, Spine, 1.2f)(point));
        m.Paint(outfit switch { Outfit.Fur => ColorRegion.Skin, Outfit.Plate => MetalDark, _ => Primary }, mottle: 0.02f)
            .Trunk(chest);
        switch (outfit)
        {
            case Outfit.Tunic:
                Stripe(m.Paint(Secondary), chest[2..5], 0, 0.016f, 0.004f);
                m.Trunk(new(1.44f, 0.125f, 0.088f), new(1.49f, 0.075f, 0.068f));
                break;
            case Outfit.Leather:
                // Takes the lower five rings and leaves out the neck, which the collar below
                // covers.
                m.Paint(LeatherPrimary, mottle: 0.05f).Trunk([.. chest[..5].Select(ring => Padded(ring, 0.01f))]);
                Baldric(chest, 0.018f);
                // Baldric leaves the paint on its buckle's metal, so the cloth colour has to be
                // set again.
                m.Paint(Primary, 0.9f, 0.05f)
                    .Trunk(new(1.385f, 0.165f, 0.128f), new(1.45f, 0.15f, 0.11f), new(1.52f, 0.085f, 0.085f));
                m.Ball(new(0, 1.4f, -0.1f), new(0.11f, 0.07f, 0.05f), 5, 3);
                break;
            case Outfit.Plate:
                // The index counts within the slice, so 1 and 2 are chest[2] and chest[3]: the
                // breastplate stands out 0.024 there and 0.012 at its ends.
                m.Paint(MetalPrimary, mottle: 0.04f)
                    .Trunk([.. chest[1..5].Select((ring, i) => Padded(ring, i is 1 or 2 ? 0.024f : 0.012f))]);
                m.Paint(MetalSecondary).Trunk(new(1.42f, 0.14f, 0.105f), new(1.47f, 0.09f, 0.08f), new(1.505f, 0.085f, 0.08f));
                // Stands 0.028 proud, which clears the breastplate's greatest padding of 0.024; a
                // thicker plate would swallow the band.
                Stripe(m.Paint(Primary), chest[..5], 0, 0.055f, 0.028f);
                m.Paint(Secondary)
                    .At(new(0, chest[3].Y - 0.02f, chest[3].Depth + chest[3].Z + 0.02f), new Vector3(0, 0, 45), () =>
                    m.Box(default, new(0.055f, 0.055f, 0.025f)));
                break;
            case Outfit.Robe:
                m.Paint(Secondary).Mirrored(() => Stripe(m, chest[..5], 0.05f, 0.018f, 0.005f));
                m.Paint(Tertiary, mottle: 0.04f)
                    .Trunk(new(1.345f, chest[4].Width + 0.03f, 0.135f), new(1.445f, chest[4].Width + 0.01f, 0.105f),
                    new(1.49f, 0.08f, 0.075f));
                m.Paint(Secondary).Sphere(new(0, 1.385f, 0.13f), 0.025f, 4, 2)
                    .Trunk(new(1.445f, 0.12f, 0.095f), new(1.515f, 0.1f, 0.09f));
                break;
            case Outfit.Fur:
                if (female)
                    m.Paint(Primary, mottle: 0.05f)
                        .Trunk(Padded(chest[2], 0.008f), Padded(chest[3], 0.008f), Padded(chest[4], 0.004f));
                Baldric(chest, 0.012f);
                // The half-width follows the arms: 0.22 on the male figure and 0.188 on the
                // female.
                m.Paint(LeatherTertiary, mottle: 0.14f)
                    .Ball(new(0, 1.43f, -0.02f), new(0.2f * Limbs + 0.02f, 0.085f, 0.135f), 8, 3, 0.14f);
                break;
        }
    }

    /// <summary>A band that runs up the front of the trunk.</summary>
    static void Stripe(MeshBuilder m, Ring[] rings, float x, float halfWidth, float proud)
    {
        // A point on the front of the ring, with the ring's own forward shift included, so the
        // band follows the chest's curve.
        Vector3 Edge(Ring ring, float side) => new(x + side * halfWidth, ring.Y, ring.Z + ring.Depth + proud);

        // Pairs neighbouring rings, so three rings give two faces and a single ring gives none.
        foreach (var (low, high) in rings.Zip(rings.Skip(1)))
            m.Face(Edge(low, -1), Edge(low, 1), Edge(high, 1), Edge(high, -1));
    }

    /// <summary>A strap from the left hip over the right shoulder.</summary>
    void Baldric(Ring[] chest, float proud)
    {
        // Crosses from x -0.1 at the lowest ring to 0.12 at the fifth, on the front for side 1 and
        // the back for -1. The strap's centre is sunk by 0.012, so with its radius of 0.02 it
        // stands out 0.008 more than proud says. It needs at least five rings.
        Vector3 On(int i, float side) =>
            new(-0.1f + i * 0.055f, chest[i].Y, chest[i].Z + side * (chest[i].Depth + proud - 0.012f));

        foreach (float side in (float[])[1, -1])
            m.Paint(LeatherSecondary).Tube(4, [.. Enumerable.Range(0, 5).Select(i => (On(i, side), 0.02f))]);
        m.Paint(MetalSecondary).Box(On(3, 1) + new Vector3(0, 0, 0.014f), new(0.05f, 0.05f, 0.025f));
    }

    /// <summary>A stretch of the right arm, by heights from the bottom up and the radius at each.</summary>
    MeshBuilder Arm(params (float Y, float Radius)[] profile) => m.Loft(6, [.. profile.Select(point =>
        new Ring(point.Y, point.Radius * Limbs, point.Radius * Limbs, X: ArmAt(point.Y)))]);

    /// <summary>
    /// The x of the arm's centre line, which leans outwards on the way down. Both halves give 0.26
    /// at the elbow's 1.13, so the line has no break; on the male figure, 1.275 lies halfway up the
    /// upper one and gives 0.2375.
    /// </summary>
    float ArmAt(float y) => y > 1.13f
        ? Maths.Lerp(0.26f, female ? 0.195f : 0.215f, Maths.InverseLerp(1.13f, 1.42f, y))
        : Maths.Lerp(0.285f, 0.26f, Maths.InverseLerp(0.9f, 1.13f, y));

    void UpperArm()
    {
        // LowerArm uses this joint too, and both sleeves have radius 0.05 at 1.13, so the elbow
        // stays closed when it bends.
        m.Bind(bones.Joint(UpperArmR, LowerArmR, 1.13f));
        m.Paint(outfit switch { Outfit.Fur => ColorRegion.Skin, Outfit.Plate => MetalDark, _ => Primary }, 0.95f);
        Arm((1.13f, 0.05f), (1.27f, 0.062f), (1.39f, 0.066f), (1.45f, 0.036f));
        switch (outfit)
        {
            case Outfit.Tunic:
                m.Paint(Secondary);
                Arm((1.15f, 0.06f), (1.19f, 0.063f));
                break;
            case Outfit.Leather:
                m.Paint(LeatherPrimary, 1.15f, 0.05f);
                Arm((1.31f, 0.078f), (1.41f, 0.078f), (1.465f, 0.04f));
                break;
            case Outfit.Plate:
                m.Paint(MetalPrimary, mottle: 0.05f);
                Arm((1.19f, 0.062f), (1.3f, 0.072f));
                // Cloak lays its shoulders over these with radii of 0.124, 0.115 and 0.062, so
                // thicker pauldrons would need a larger cloak.
                Arm((1.33f, 0.108f), (1.43f, 0.1f), (1.5f, 0.05f));
                m.Paint(MetalSecondary);
                Arm((1.305f, 0.113f), (1.335f, 0.113f));
                break;
            case Outfit.Robe:
                m.Paint(Tertiary, mottle: 0.04f);
                Arm((1.33f, 0.088f), (1.42f, 0.078f), (1.465f, 0.04f));
                break;
            case Outfit.Fur:
                m.Paint(MetalSecondary);
                Arm((1.24f, 0.066f), (1.28f, 0.069f));
                break;
        }
    }

    void LowerArm()
    {
        m.Bind(bones.Joint(UpperArmR, LowerArmR, 1.13f));
        m.Paint(outfit switch { Outfit.Plate => MetalDark, Outfit.Robe => Primary, _ => ColorRegion.Skin });
        Arm((0.89f, 0.034f), (1.05f, 0.051f), (1.13f, 0.05f));
        switch (outfit)
        {
            case Outfit.Leather or Outfit.Fur:
                m.Paint(LeatherPrimary, mottle: 0.05f);
                Arm((0.91f, 0.043f), (1.06f, 0.06f));
                m.Paint(outfit == Outfit.Fur ? LeatherTertiary : LeatherSecondary, mottle: 0.1f);
                Arm((1.03f, 0.066f), (1.075f, outfit == Outfit.Fur ? 0.078f : 0.064f));
                break;
            case Outfit.Plate:
                m.Paint(MetalPrimary, mottle: 0.05f);
                Arm((0.91f, 0.046f), (1.08f, 0.066f));
                m.Paint(MetalSecondary).Sphere(new(0.268f, 1.12f, -0.025f), 0.05f * Limbs, 4, 2);
                break;
            case Outfit.Robe:
                // Still in the cloth colour set for the arm above. The sleeve is wider at the
                // wrist than near the elbow.
                Arm((0.95f, 0.082f), (1.1f, 0.056f));
                m.Paint(Secondary);
                Arm((0.92f, 0.088f), (0.955f, 0.084f));
                break;
        }
    }

    void Hand()
    {
        m.Bind(bones.Rigid(HandR));
        m.Paint(outfit switch { Outfit.Plate => MetalPrimary, Outfit.Leather => LeatherSecondary, _ => ColorRegion.Skin });
        // Inside this call, coordinates start at the hand's bone and are scaled by physique, so
        // negative heights reach towards the fingertips.
        m.At(bones[HandR], default, new Vector3(female ? 0.9f : 1.05f), () => m
            .Loft(6, new(-0.135f, 0.02f, 0.032f, X: -0.018f), new(-0.085f, 0.028f, 0.046f), new(-0.03f, 0.027f, 0.04f),
                new(0.01f, 0.026f, 0.028f))
            .Rod(new(-0.012f, -0.025f, 0.03f), new(-0.028f, -0.085f, 0.062f), 0.015f, 0.011f));
        // Drawn outside the scaled space, so the bone's position is added by hand and the band has
        // one size for both physiques.
        if (outfit is Outfit.Robe or Outfit.Fur)
            m.Paint(outfit == Outfit.Robe ? MetalSecondary : LeatherSecondary)
                .Box(bones[HandR] + new Vector3(0, -0.06f, 0), new(0.064f, 0.025f, 0.096f));
    }
}
