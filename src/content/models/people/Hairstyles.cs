/*
 * Adds hair, beards and headgear to a head by drawing into the caller's MeshBuilder, at fixed
 * heights that match the rings in Heads.Head. A bare head takes Style, and one with headgear takes
 * Tucked with the same number, so that the hair stays beneath what Helmet draws. Scalp and Cap set
 * no paint of their own: they use whatever the brush holds, so the public methods paint before
 * calling them. The brush keeps the last paint afterwards.
 */
using static Zuvan.Engine.ColorRegion;

namespace Vorlesk.Content;

/// <summary>Hair, beards, and what is worn over them.</summary>
static class Hairstyles
{
    /// <summary>Short, shoulder-length, ponytail, crest, braids and bun.</summary>
    public const int Styles = 6;

    /// <summary>None, short, long and goatee.</summary>
    public const int Beards = 4;

    /// <summary>Helm, hood and pointed hat.</summary>
    public const int Helmets = 3;

    /// <summary>
    /// Lies 0.008 above the topmost ring of the head, at 1.8, so that a shell built from it clears
    /// the skull.
    /// </summary>
    const float Crown = 1.808f;

    public static void Style(MeshBuilder m, int style)
    {
        m.Paint(Hair, mottle: 0.07f);
        if (style == 3)
        {
            // Five fins fan out from one pivot inside the skull, at pitches of 35, 3, -29, -61 and
            // -93 degrees, from the forehead to the back. Each starts 0.09 from the pivot and ends
            // at 0.2. The crest has no scalp, hence the early return.
            for (int i = 0; i < 5; i++)
                m.At(new(0, 1.685f, -0.005f), new Vector3(35 - i * 32, 0, 0), () =>
                    m.Taper(new(0, 0.09f, 0), 0.11f, new(0.06f, 0.085f), new(0.015f, 0.05f)));
            return;
        }

        Scalp(m, style, Crown);
        // The fringe is not mirrored: both locks start on the +X side, which makes a parting
        // there.
        m.Rod(new(0.05f, 1.79f, 0.095f), new(-0.085f, 1.738f, 0.118f), 0.03f, 0.012f)
            .Rod(new(0.04f, 1.79f, 0.095f), new(0.09f, 1.725f, 0.1f), 0.025f, 0.01f);
        // Styles 0 and 1 have no case, as they differ only in what Scalp draws.
        switch (style)
        {
            case 2:
                m.Tube(5, (new(0, 1.76f, -0.11f), 0.025f), (new(0, 1.75f, -0.18f), 0.042f), (new(0, 1.6f, -0.205f), 0.04f),
                    (new(0, 1.42f, -0.17f), 0.004f));
                break;
            case 4:
                m.Mirrored(() => m.Tube(4,
                    (new(0.105f, 1.66f, -0.05f), 0.03f), (new(0.125f, 1.56f, 0.01f), 0.028f), (new(0.115f, 1.47f, 0.11f), 0.024f),
                        (new(0.1f, 1.34f, 0.165f), 0.01f)));
                break;
            case 5:
                m.Sphere(new(0, 1.815f, -0.1f), 0.062f, 6, 3);
                break;
        }
    }

    /// <summary>The same style under headgear: pressed flat, with what hangs down coming out below.</summary>
    public static void Tucked(MeshBuilder m, int style)
    {
        m.Paint(Hair, mottle: 0.07f);
        if (style == 3)
        {
            // The fins would pierce a helmet, so the crest shrinks to a forelock and a thin strip
            // down the back.
            m.Rod(new(0, 1.755f, 0.1f), new(0.01f, 1.72f, 0.114f), 0.036f, 0.014f)
                .Tube(4, (new(0, 1.76f, -0.105f), 0.025f), (new(0, 1.66f, -0.114f), 0.022f), (new(0, 1.6f, -0.095f), 0.008f));
            return;
        }

        // Lowers the top and the brow line by 0.023, while nape and ears keep their heights, so
        // hair still shows below the headgear.
        Scalp(m, style, Crown - 0.023f);
        m.Rod(new(0.06f, 1.752f, 0.108f), new(-0.08f, 1.726f, 0.114f), 0.02f, 0.01f);
        // The bun has no case here, so style 5 looks like style 0. The ponytail starts at 1.6
        // instead of 1.76, low on the neck.
        switch (style)
        {
            case 2:
                m.Tube(5, (new(0, 1.6f, -0.09f), 0.015f), (new(0, 1.5f, -0.11f), 0.024f), (new(0, 1.44f, -0.122f), 0.02f),
                    (new(0, 1.36f, -0.14f), 0.003f));
                break;
            case 4:
                m.Mirrored(() => m.Tube(4,
                    (new(0.095f, 1.64f, -0.03f), 0.02f), (new(0.105f, 1.56f, 0.01f), 0.022f), (new(0.112f, 1.47f, 0.11f), 0.024f),
                        (new(0.1f, 1.34f, 0.165f), 0.01f)));
                break;
        }
    }

    public static void Beard(MeshBuilder m, int style)
    {
        if (style == 0)
            return;
        m.Paint(Hair, 0.95f, 0.08f).Mirrored(() => m.Rod(new(0, 1.61f, 0.122f), new(0.046f, 1.592f, 0.12f), 0.009f, 0.006f));
        if (style == 3)
        {
            m.Loft(4, new(1.47f, 0.004f, 0.004f, Z: 0.125f), new(1.54f, 0.028f, 0.022f, Z: 0.105f),
                new(1.578f, 0.022f, 0.015f, Z: 0.108f));
            return;
        }

        // Only the lowest ring differs between short and long. The two above must enclose the
        // broadest jaw: 0.114 against its 0.111 at the top, and 0.09 against a chin of 0.087.
        Ring tip = style == 2 ? new(1.37f, 0.02f, 0.015f, Z: 0.16f) : new(1.495f, 0.05f, 0.04f, Z: 0.08f);
        m.Trunk(tip, new(1.53f, 0.09f, 0.07f, Z: 0.062f), new(1.58f, 0.114f, 0.07f, Z: 0.054f));
        m.Mirrored(() => m.Rod(new(0.094f, 1.57f, 0.06f), new(0.108f, 1.7f, 0.045f), 0.024f, 0.01f));
    }

    public static void Helmet(MeshBuilder m, int style)
    {
        switch (style)
        {
            case 0:
                // The thickness has to exceed that of the thickest hair, 0.022, or the hair would
                // show through the metal.
                Cap(m.Paint(MetalPrimary, mottle: 0.04f), 0.026f, nape: 1.55f, behindEar: 1.56f, temple: 1.59f, brow: 1.715f);
                m.Paint(MetalSecondary).Box(new(0, 1.71f, 0.14f), new(0.022f, 0.13f, 0.014f))
                    .Trunk(new(1.72f, 0.142f, 0.146f), new(1.745f, 0.142f, 0.146f));
                m.Paint(Primary)
                    .Tube(4, (new(0, 1.83f, 0.04f), 0.015f), (new(0, 1.91f, -0.03f), 0.032f), (new(0, 1.87f, -0.16f), 0.028f),
                    (new(0, 1.74f, -0.22f), 0));
                break;
            case 1:
                Cap(m.Paint(Primary, 0.9f, 0.05f), 0.032f, nape: 1.46f, behindEar: 1.47f, temple: 1.5f, brow: 1.735f);
                m.Rod(new(0, 1.75f, -0.09f), new(0, 1.68f, -0.25f), 0.07f, 0, sides: 5);
                break;
            default:
                // Any style but 0 and 1 ends up here. Lathe caps both ends, which gives the brim
                // its flat underside.
                m.Paint(Primary, 0.9f, 0.05f).Lathe(8, (1.745f, 0.24f), (1.775f, 0.125f));
                m.Tube(8, (new(0, 1.77f, 0), 0.122f), (new(0, 1.93f, -0.01f), 0.075f), (new(0, 2.04f, -0.05f), 0.038f),
                    (new(0, 2.08f, -0.16f), 0));
                m.Paint(Secondary).Lathe(8, (1.775f, 0.132f), (1.815f, 0.122f));
                break;
        }
    }

    /// <summary>The hair on the head itself. Long hair is thick enough to cover round ears.</summary>
    static void Scalp(MeshBuilder m, int style, float crown)
    {
        // With 0.022 the shell is 0.132 wide to each side, just past a round ear, which reaches
        // 0.13 at most.
        var (thickness, nape, behindEar, temple) =
            style == 1 ? (0.022f, 1.47f, 1.49f, 1.6f) : (0.012f, 1.585f, 1.63f, 1.695f);
        Cap(m, thickness, nape, behindEar, temple, brow: crown - 0.06f, crown);
    }

    /// <summary>A shell over the skull whose lower edge runs at the given heights.</summary>
    static void Cap(
        MeshBuilder m, float thickness, float nape, float behindEar, float temple, float brow, float crown = Crown)
    {
        Ring skull = new(crown - 0.043f, 0.11f + thickness, 0.115f + thickness);
        // One height for each corner, going round from the front by one side to the back and
        // returning by the other, so the list must read the same both ways to be symmetrical.
        // Rounded has to give eight corners; a ninth would run past the end.
        float[] edge = [brow, temple, behindEar, nape, nape, behindEar, temple, brow];
        Vector3[] hem = [.. Human.Rounded(skull).Select((corner, i) => corner with { Y = edge[i] })];
        // Drawn in to 30% of the way from the axis, at unchanged heights, this loop gives the
        // shell a rim facing down. It comes first because Skin needs its loops in order from the
        // underside to the top.
        Vector3[] lining = [.. hem.Select(corner => corner * new Vector3(0.3f, 1, 0.3f))];
        m.Skin(lining, hem, Human.Rounded(skull),
            Human.Rounded(new(crown + thickness, 0.075f + thickness / 2, 0.085f + thickness / 2)));
    }
}
