/*
 * Draws a head and its features into the caller's MeshBuilder, each method setting its own paint
 * and choosing a variant by number. Head puts the front of the face at the depth Front, and the
 * flat features lie a few thousandths ahead of it, each at its own step, so that overlapping ones
 * don't flicker. Most shapes are drawn for the +X side only and mirrored. Numbers without a
 * variant of their own fall through to the last or the default one.
 */
using static Zuvan.Engine.ColorRegion;

namespace Vorlesk.Content;

/// <summary>Heads and what is on a face. Every head has its face in one plane, so that any feature fits any head.</summary>
static class Heads
{
    public const int Shapes = 3, Faces = 3, EyeShapes = 3, Brows = 3, Mouths = 3, EarShapes = 3;

    /// <summary>The first is none.</summary>
    public const int TuskShapes = 4;

    /// <summary>
    /// A ring's front lies at its Z plus its depth, so changing a depth in Head means changing Z by
    /// as much the other way.
    /// </summary>
    const float Front = 0.115f;
    const float EyeLevel = 1.672f;

    /// <summary>Even, square-jawed or narrow.</summary>
    public static void Head(MeshBuilder m, Physique physique, int shape)
    {
        bool female = physique == Physique.Female;
        // An even male jaw is 0.1 wide to each side with a chin of 0.06; a square one is 0.111
        // with 0.087. Beard relies on these widths, so a broader jaw would come through it.
        float jaw = (female ? 0.088f : 0.1f) + (shape switch { 1 => 0.011f, 2 => -0.008f, _ => 0 });
        float chin = jaw * (shape == 1 ? 0.78f : female ? 0.46f : 0.6f);
        m.Paint(Skin, 0.88f).Lathe(6, (1.44f, female ? 0.043f : 0.055f), (1.58f, female ? 0.04f : 0.05f));
        // The jaw is a piece apart from the skull so that it alone can take the stubble colour.
        // Both use the same ring at 1.578, which keeps the seam closed.
        m.Paint(shape == 1 && !female ? Stubble : Skin)
            .Trunk(new(1.528f, chin, 0.06f, Z: 0.045f), new(1.578f, jaw, 0.102f, Z: Front - 0.102f));
        m.Paint(Skin)
            .Trunk(new(1.578f, jaw, 0.102f, Z: Front - 0.102f), new(1.645f, 0.11f, Front), new(1.745f, 0.11f, Front),
            new(1.8f, 0.07f, 0.078f));

        float nose = (female ? 0.014f : 0.018f) + (shape == 1 ? 0.005f : 0);
        Vector3 bridge = new(0, 1.678f, Front),
            tip = new(0, 1.628f, Front + (female ? 0.022f : 0.03f) + (shape == 2 ? 0.008f : 0));
        // Half a nose: a side and an underside that meet at the tip. Face reverses the corners in
        // the reflection, so both halves face outwards.
        m.Paint(Skin, 0.94f).Mirrored(() =>
            m.Face(new(nose, 1.62f, Front), bridge, tip).Face(new(0, 1.616f, Front), new(nose, 1.62f, Front), tip));
    }

    /// <summary>Ruddy cheeks, a scar, or war paint.</summary>
    public static void Face(MeshBuilder m, int face)
    {
        // A marking lies over the cheeks.
        float z = Front + (face == 0 ? 0.001f : 0.0016f);
        // The blush multiplies the skin colour, so it suits any complexion. The scar is not
        // mirrored; it crosses one eye, whose white lies further forward and covers it.
        if (face == 0)
            m.Paint(Skin, Color.Hex(0xFAD8D4)).Mirrored(() => m.Patch(z, 0.036f, 1.626f, 0.062f, 1.638f));
        else if (face == 1)
            m.Paint(Scar, 0.82f).Patch(z, 0.046f, 1.612f, 0.054f, 1.728f).Patch(z, 0.038f, 1.628f, 0.062f, 1.633f, slant: 0.004f);
        else
            m.Paint(BodyArt).Patch(z, -0.007f, 1.69f, 0.007f, 1.742f).Mirrored(() => m
                .Patch(z, 0.026f, 1.638f, 0.066f, 1.647f).Patch(z, 0.03f, 1.622f, 0.062f, 1.63f));
    }

    /// <summary>Open, narrow or wide.</summary>
    public static void Eyes(MeshBuilder m, Physique physique, int shape)
    {
        float half = shape switch { 1 => 0.009f, 2 => 0.016f, _ => 0.0125f }, low = EyeLevel - half, high = EyeLevel + half;
        float slant = shape == 1 ? 0.004f : 0, lash = physique == Physique.Female ? 0.006f : 0.003f;
        // White, iris and pupil lie at 0.002, 0.003 and 0.004, each over the one before. Eyes
        // needs its ColorRegion prefix because the method of that name hides the imported one.
        m.Mirrored(() => m
            .Paint(Untinted, Palette.Snow).Patch(Front + 0.002f, 0.022f, low, 0.063f, high, slant)
            .Paint(ColorRegion.Eyes).Patch(Front + 0.003f, 0.029f, low, 0.052f, high + slant / 2)
            .Paint(Untinted, Palette.Iron.Shaded(0.5f)).Patch(Front + 0.004f, 0.035f, EyeLevel - half * 0.45f, 0.046f, high)
            .Patch(Front + 0.004f, 0.021f, high, 0.063f + lash, high + lash, slant));
    }

    /// <summary>Level, stern or fine.</summary>
    public static void Eyebrows(MeshBuilder m, int shape) => m.Paint(Hair, 0.85f).Mirrored(() => m.At(
        new(0.043f, 1.705f, Front + 0.002f),
        new Vector3(0, 0, shape switch { 1 => 14, 2 => -5, _ => 2 }),
        () => m.Box(default, new(0.05f, shape switch { 1 => 0.015f, 2 => 0.006f, _ => 0.011f }, 0.01f))));

    /// <summary>Calm, smiling or full.</summary>
    public static void Mouth(MeshBuilder m, int shape) => m.Paint(ColorRegion.Mouth).Mirrored(() =>
    {
        // Half a mouth, starting at X = 0 so that its reflection joins it without a gap.
        m.Patch(Front + 0.002f, 0, 1.589f, shape == 2 ? 0.02f : 0.027f, 1.597f, slant: shape == 1 ? 0.007f : 0.001f);
        // The lower lip reaches up to 1.59, overlapping the upper one by 0.001.
        if (shape == 2)
            m.Patch(Front + 0.002f, 0, 1.582f, 0.014f, 1.59f, slant: 0.003f);
    });

    /// <summary>Round, long and pointed, or broad and pointed.</summary>
    public static void Ears(MeshBuilder m, int shape) => m.Paint(Skin, 0.94f).Mirrored(() => _ = shape switch
    {
        1 => m.Tube(4, (new(0.105f, 1.645f, 0.01f), 0.012f), (new(0.135f, 1.675f, -0.005f), 0.02f),
            (new(0.205f, 1.735f, -0.06f), 0)),
        2 => m.Tube(4, (new(0.105f, 1.655f, 0.01f), 0.018f), (new(0.135f, 1.665f, 0), 0.026f), (new(0.185f, 1.69f, -0.07f), 0)),
        _ => m.Ball(new(0.116f, 1.658f, 0.005f), new(0.014f, 0.032f, 0.02f), 4, 3),
    });

    /// <summary>None, short, long or curved.</summary>
    public static void Tusks(MeshBuilder m, int shape)
    {
        if (shape == 0)
            return;
        // The number is also the scale. The tip rises 0.028 per step above the root, so shape 1
        // ends at 1.612 and shape 3 at 1.668, and only shape 3 turns outwards past the bend.
        Vector3 root = new(0.032f, 1.584f, Front), bend = root + new Vector3(0.004f, 0.012f, 0.012f) * shape;
        m.Paint(Untinted, Palette.Plaster).Mirrored(() =>
            m.Tube(4, (root, 0.009f), (bend, 0.008f), (bend + new Vector3(shape == 3 ? 0.014f : 0, 0.016f * shape, 0), 0)));
    }
}
