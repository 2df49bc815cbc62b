/*
 * Draws the market's poles, bunting, auction tent and benches into the caller's builder. Bunting
 * relies on the height that Pole uses, so its line meets the poles when both are given the same
 * points. Tent borrows the crate and barrel from Furniture and sets them on its own floor.
 */
namespace Vorlesk.Content;

/// <summary>What dresses the market green. Each draws at the builder's origin, facing +Z.</summary>
static class MarketFurniture
{
    const float PoleHeight = 4.6f;

    /// <summary>
    /// Bunting takes these in turn, but Tent picks them by index, so changing the order also
    /// recolours the tent.
    /// </summary>
    static readonly Color[] dyes = [Palette.Roof.Shaded(1.3f), Palette.Plaster, Palette.Water.Shaded(1.15f), Palette.Brass];

    public static void Pole(MeshBuilder m) => m
        .Paint(Palette.Timber).Rod(new(0, -0.2f, 0), new(0, PoleHeight, 0), 0.09f, 0.05f, sides: 5)
        .Paint(Palette.Brass).Ball(new(0, PoleHeight + 0.08f, 0), new(0.12f), 5, 3);

    /// <summary>A sagging line of pennants from each pole to the next, all the way round.</summary>
    public static void Bunting(MeshBuilder m, Vector3[] poles)
    {
        const int Pennants = 12;
        const float Sag = 0.8f;
        // Pairing the array with itself shifted by one joins the last pole to the first. It needs
        // at least one pole, since the range on an empty array throws.
        foreach (var (from, to) in poles.Zip([.. poles[1..], poles[0]]))
        {
            // The term 4 * share * (1 - share) is 0 at both poles and 1 halfway, so the line hangs
            // from 4.45 down to 3.65 in the middle; a quarter of the way along it is at 3.85.
            Vector3 Along(float share) =>
                Vector3.Lerp(from, to, share) + Vector3.Up * (PoleHeight - 0.15f - 4 * Sag * share * (1 - share));
            for (int i = 0; i < Pennants; i++)
            {
                // The float operands prevent integer division, which would put nearly every point
                // at the first pole. One pennant ends where the next begins.
                Vector3 left = Along((float)i / Pennants), right = Along((i + 1f) / Pennants);
                m.Paint(dyes[i % dyes.Length]).Sheet(left, right, (left + right) / 2 + Vector3.Down * 0.55f);
            }
        }
    }

    /// <summary>The auctioneer's: a striped roof over a long table and the day's lots.</summary>
    public static void Tent(MeshBuilder m)
    {
        const int Stripes = 9;
        const float Half = 2.2f, Eaves = 2.5f, Ridge = 3.7f, Depth = 1.8f;
        m.Paint(Palette.Timber.Shaded(1.2f), mottle: 0.06f).Box(new(0, 0.1f, 0), new(4, 0.24f, 3.2f));
        m.Paint(Palette.Timber).Mirrored(() => m
            .Box(new(1.9f, 1.3f, 1.5f), new(0.14f, 2.6f, 0.14f)).Box(new(1.9f, 1.3f, -1.5f), new(0.14f, 2.6f, 0.14f)));
        for (int stripe = 0; stripe < Stripes; stripe++)
        {
            // Nine stripes divide the width from -2.2 to 2.2 into strips of about 0.49. Both outer
            // ones have the first dye because the number is odd.
            float left = Half * (2f * stripe / Stripes - 1), right = left + 2 * Half / Stripes;
            // Two sheets fall from the ridge to the front and back eaves. The third is a pointed
            // flap 0.3 deep, along the front only.
            m.Paint(stripe % 2 == 0 ? dyes[0] : Palette.Brass)
                .Sheet(new(left, Ridge, 0), new(left, Eaves, Depth), new(right, Eaves, Depth), new(right, Ridge, 0))
                .Sheet(new(left, Ridge, 0), new(left, Eaves, -Depth), new(right, Eaves, -Depth), new(right, Ridge, 0))
                .Sheet(new(left, Eaves, Depth), new((left + right) / 2, Eaves - 0.3f, Depth), new(right, Eaves, Depth));
        }

        m.Paint(Palette.Plaster).Sheet(new(-1.9f, 0.2f, -1.5f), new(-1.9f, 2.6f, -1.5f), new(1.9f, 2.6f, -1.5f),
            new(1.9f, 0.2f, -1.5f));
        // The table top is at 1.075, and the goods on it start at about 1.07, sunk a little so
        // that no gap shows.
        m.Paint(dyes[2]).Box(new(0, 0.65f, 1.1f), new(2.8f, 0.85f, 0.7f));
        m.Paint(Palette.Brass).At(new(0.8f, 1.07f, 1.1f), 0, () => m.Lathe(6, (0, 0.12f), (0.2f, 0.2f), (0.45f, 0.08f)));
        m.Paint(Palette.Timber).Box(new(-0.7f, 1.22f, 1.1f), new(0.6f, 0.3f, 0.36f));
        // The floor's surface is at 0.22, so the crate and the barrel are raised by that much.
        m.At(new(-1.1f, 0.22f, -0.8f), 15, () => Furniture.Crate(m)).At(new(1.1f, 0.22f, -0.8f), 0, () => Furniture.Barrel(m));
    }

    public static void Bench(MeshBuilder m) => m
        .Paint(Palette.Timber.Shaded(1.35f)).Box(new(0, 0.46f, 0), new(2, 0.08f, 0.5f))
        .Paint(Palette.Timber).Mirrored(() => m.Box(new(0.75f, 0.2f, 0), new(0.12f, 0.46f, 0.42f)));
}
