/*
 * Registers Build under the key of the stall, and Build puts the object together around one mesh
 * drawn in advance. Half, Front and Back size both the mesh and the collider, so a change to them
 * keeps the two in step. The counter's front faces +Z.
 */
namespace Vorlesk.Content;

/// <summary>The stall that a player's token shop stands as.</summary>
static class Stalls
{
    const float Half = 1, Front = 2, Back = 2.35f;

    /// <summary>
    /// Stands above the mesh because static fields are initialised in the order of the text, and
    /// Draw reads it.
    /// </summary>
    static readonly Color dye = Color.Hex(0x3FA79B);
    static readonly Mesh stall = MeshBuilder.Build("Stall", Draw);

    public static void AddResources() => Resources.Add("Props/Stall", Build);

    static SceneObject Build()
    {
        SceneObject shop = Landscape.Prop(stall);
        // The camera's clicks and its targeting look for this layer.
        shop.Layer = GameLayers.Targetable;
        shop.Add<BoxCollider>(box =>
        {
            // At half the height, 1.175, so that the box reaches from the ground to Back. The
            // awning juts out beyond it.
            box.Center = Vector3.Up * Back / 2;
            box.Size = new(2 * Half, Back, 1);
        });
        shop.Add<ZuvanMobName>(plate => plate.height = Back);
        shop.Add<ContextInfo>(prompt => prompt.targetPosition = Vector3.Up);
        return shop.With<ClickToMoveTargetableObject>(mark =>
        {
            mark.distanceToStopAt = 2;
            mark.activateTarget = shop;
        });
    }

    /// <summary>A counter under a striped awning, with a few wares on it.</summary>
    static void Draw(MeshBuilder m)
    {
        const int Stripes = 7;
        const float Eaves = Half + 0.15f;
        m.Paint(Palette.Timber).Mirrored(() => m
            .Rod(new(Half - 0.06f, -0.3f, 0.42f), new(Half - 0.06f, Front + 0.05f, 0.42f), 0.05f)
            .Rod(new(Half - 0.06f, -0.3f, -0.42f), new(Half - 0.06f, Back - 0.05f, -0.42f), 0.05f));
        m.Paint(Palette.Timber.Shaded(1.15f), mottle: 0.06f).Box(new(0, 0.3f, 0.05f), new(1.8f, 1.1f, 0.7f));
        m.Paint(Palette.Timber.Shaded(1.45f)).Box(new(0, 0.88f, 0.08f), new(2 * Half, 0.07f, 0.86f));
        m.Paint(dye).Box(new(0, 0.66f, 0.5f), new(0.9f, 0.52f, 0.04f));
        m.Paint(Palette.Brass).Ball(new(0, 0.66f, 0.52f), new(0.16f, 0.16f, 0.03f));
        for (int stripe = 0; stripe < Stripes; stripe++)
        {
            // The 2f keeps the division from being done in whole numbers. Stripe 0 runs from -1.15
            // to about -0.82 and stripe 6 ends at 1.15; seven being odd, both outer stripes are
            // dyed.
            float left = Eaves * (2f * stripe / Stripes - 1), right = left + 2 * Eaves / Stripes;
            m.Paint(stripe % 2 == 0 ? dye : Palette.Plaster)
                .Sheet(new(left, Back, -0.6f), new(left, Front, 0.75f), new(right, Front, 0.75f), new(right, Back, -0.6f))
                .Sheet(new(left, Front, 0.75f), new((left + right) / 2, Front - 0.22f, 0.75f), new(right, Front, 0.75f));
        }
        // The counter's top is at 0.915, and the wares start there or slightly lower, so that none
        // of them floats.
        m.Paint(Palette.Roof).Box(new(-0.55f, 1.03f, 0.05f), new(0.44f, 0.24f, 0.3f));
        m.Paint(Palette.Straw).Ball(new(0.15f, 1.05f, 0), new(0.17f));
        m.Paint(Palette.Water).At(new(0.62f, 0.91f, 0.15f), 0, () => m.Lathe(6, (0, 0.08f), (0.14f, 0.13f), (0.34f, 0.04f)));
    }
}
