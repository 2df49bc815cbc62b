/*
 * Dresses the body from the waist down: Waist draws both thighs, the skirt and the belt, Shin one
 * lower leg and Foot one foot. They write into the builder m, where a Bind or Paint holds until
 * the next one, so the order of statements decides which bones and colours a shape gets. Waist
 * mirrors its own thighs because its skirt and belt span both sides, while Shin and Foot draw the
 * right side and rely on Draw to mirror it.
 */
using static Vorlesk.Content.Human;
using static Zuvan.Engine.ColorRegion;

namespace Vorlesk.Content;

sealed partial class Tailor
{
    /// <summary>A stretch of the right leg, by heights from the bottom up and the radius at each.</summary>
    MeshBuilder Leg(params (float Y, float Radius)[] profile) => m.Loft(6, [.. profile.Select(point => new Ring(
        point.Y, point.Radius * (female ? 0.88f : 0.95f), point.Radius * (female ? 0.92f : 1),
            X: Maths.Lerp(0.11f, 0.088f, point.Y - 0.1f)))]);

    void Waist()
    {
        // Shin binds to this same joint, and the bare leg has radius 0.066 at height 0.5 in both
        // methods, so thigh and shin meet without a step and bend together. If one profile changes
        // there, the other has to follow.
        m.Bind(bones.Joint(UpperLegR, LowerLegR, 0.5f)).Paint(outfit == Outfit.Plate ? MetalDark : Tertiary, mottle: 0.03f);
        m.Mirrored(() => Leg((0.5f, 0.066f), (0.72f, 0.085f), (0.92f, 0.078f)));
        if (outfit == Outfit.Plate)
            m.Paint(MetalPrimary, mottle: 0.05f).Mirrored(() => Leg((0.56f, 0.078f), (0.76f, 0.094f)));

        // A hem follows the legs more the lower it hangs, so that a stride does not break through it.
        m.Bind(bones.Blend(Hips, UpperLegR, point => Maths.InverseLerp(0.98f, 0.68f, point.Y) * 0.85f));
        // The trunk's lowest ring, padded and raised from 0.98 to 1. Skirts end in it, and the
        // belt pads it further to cover their top edge.
        Ring belt = Padded(Chest[0], 0.008f) with { Y = 1 };
        switch (outfit)
        {
            case Outfit.Tunic:
                Skirt(Primary, Secondary, belt, female ? 0.52f : 0.74f);
                break;
            case Outfit.Leather:
                Skirt(LeatherPrimary, Primary, belt, 0.77f);
                break;
            case Outfit.Plate:
                Skirt(MetalPrimary, MetalSecondary, belt, 0.79f);
                m.Paint(Primary)
                    .Around(2, _ =>
                    m.Sheet(new(-0.055f, 0.6f, 0.15f), new(0, 0.55f, 0.152f), new(0.055f, 0.6f, 0.15f),
                    new(0.055f, 0.98f, 0.122f), new(-0.055f, 0.98f, 0.122f)));
                break;
            case Outfit.Robe:
                Skirt(Primary, Secondary, belt, 0.26f);
                break;
            case Outfit.Fur:
                Skirt(Primary, LeatherTertiary, belt, 0.66f);
                break;
        }

        m.Bind(bones.Rigid(Hips));
        m.Paint(outfit == Outfit.Robe ? Tertiary : LeatherSecondary)
            .Trunk(Padded(belt, 0.012f) with { Y = 0.975f }, Padded(belt, 0.006f) with { Y = 1.035f });
        m.Paint(MetalSecondary).Box(new(0, 1.005f, belt.Depth + 0.012f), new(0.06f, 0.07f, 0.02f));
        m.Paint(LeatherPrimary, 1.2f).Taper(new(-0.13f, 0.88f, 0.105f), 0.1f, new(0.075f, 0.05f), new(0.06f, 0.04f));
    }

    void Skirt(ColorRegion cloth, ColorRegion trim, Ring belt, float hem)
    {
        // Widens evenly downwards, from 0.188 by 0.112 at height 0.9 to 0.252 by about 0.182 at a
        // robe's hem of 0.26.
        Ring At(float y) => new(y, 0.188f + (0.9f - y) * 0.1f, 0.112f + (0.9f - y) * 0.11f);

        float edge = hem + 0.04f;
        // Rings run from the bottom up. The slope is straight, so the ring at 0.68 leaves the
        // outline alone, but gives a long skirt points at which the binding can bend it. A robe
        // (edge 0.3) and the female tunic (0.56) get it.
        Ring[] fall = edge < 0.6f ? [At(edge), At(0.68f), At(0.89f), belt] : [At(edge), At(0.89f), belt];
        m.Paint(cloth, 0.92f, 0.04f).Trunk(fall).Paint(trim, mottle: 0.06f).Trunk(At(hem), At(edge));
    }

    void Shin()
    {
        m.Bind(bones.Joint(UpperLegR, LowerLegR, 0.5f));
        m.Paint(outfit switch { Outfit.Plate => MetalDark, Outfit.Fur => ColorRegion.Skin, _ => Tertiary }, mottle: 0.03f);
        Leg((0.1f, 0.044f), (0.36f, 0.067f), (0.5f, 0.066f));
        switch (outfit)
        {
            case Outfit.Tunic or Outfit.Robe:
                m.Paint(outfit == Outfit.Robe ? Secondary : LeatherTertiary, mottle: 0.06f);
                Leg((0.12f, 0.052f), (outfit == Outfit.Robe ? 0.22f : 0.3f, 0.068f));
                break;
            case Outfit.Leather or Outfit.Fur:
                m.Paint(LeatherPrimary, mottle: 0.05f);
                Leg((0.1f, 0.054f), (0.38f, 0.076f));
                m.Paint(outfit == Outfit.Fur ? LeatherTertiary : LeatherSecondary, mottle: 0.1f);
                Leg((0.35f, 0.084f), (0.43f, outfit == Outfit.Fur ? 0.098f : 0.086f));
                break;
            case Outfit.Plate:
                m.Paint(MetalPrimary, mottle: 0.05f);
                Leg((0.11f, 0.056f), (0.34f, 0.08f), (0.45f, 0.076f));
                m.Paint(MetalSecondary).Ball(new(0.102f, 0.5f, 0.05f), new(0.055f, 0.065f, 0.045f), 4, 2);
                break;
        }
    }

    void Foot()
    {
        float width = female ? 0.046f : 0.054f, x = bones[FootR].X;
        m.Bind(bones.Rigid(FootR));
        m.Paint(outfit switch
        {
            Outfit.Plate => MetalPrimary,
            Outfit.Robe => Primary,
            Outfit.Fur => LeatherTertiary,
            _ =>
            LeatherPrimary
        }, 0.9f, 0.05f);
        // The lower two rings are long and moved forward to make the toes: the first reaches from
        // -0.074 to 0.17 in depth.
        m.Trunk(new(0.02f, width, 0.122f, x, 0.048f), new(0.06f, width, 0.115f, x, 0.042f),
            new(0.1f, width - 0.003f, 0.065f, x, 0), new(0.15f, width, 0.056f, x, 0));
        m.Paint(outfit == Outfit.Leather ? LeatherSecondary : MetalDark)
            .Box(new(x, 0.011f, 0.048f), new(width * 1.9f, 0.022f, 0.24f));
    }
}
