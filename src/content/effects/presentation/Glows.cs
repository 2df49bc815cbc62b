/*
 * Makes the enchantment and gem templates for one shape of item, given by its centre, length and
 * radius, and hands them to the item's effects in Fit. The colours, the texture and the strip are
 * shared by all shapes. The two lists are built on first read and then kept, so one instance can
 * fit many items without building again.
 */
namespace Vorlesk.Content;

/// <summary>
/// What enchantments and gems add to a worn item: a shimmer and sparks by its level, and a circling light for each gem.
/// </summary>
/// <param name="center">The middle of the item's glowing stretch, which runs along Y.</param>
sealed class Glows(Vector3 center, float length, float radius)
{
    const int LevelsPerTier = 3;

    /// <summary>By item template: ruby, sapphire, emerald and amethyst.</summary>
    static readonly (int Item, Color Color)[] gems =
        [(61, Color.Hex(0xFF4A3D)), (62, Color.Hex(0x4A8CFF)), (63, Color.Hex(0x4AE07A)), (64, Color.Hex(0xB45AFF))];

    static readonly Color[] tiers = [Color.Hex(0x5AB4FF), Color.Hex(0xB070FF), Color.Hex(0xFFB23D)];

    static readonly Texture waves = Waves();

    /// <summary>An upright unit square that fades out at its top and its bottom.</summary>
    static readonly Mesh strip = Strip((0, 0), (0.2f, 1), (0.8f, 1), (1, 0));

    /// <summary>
    /// Each tier's template is built once and stands three times in a row: places 0 to 2 hold the
    /// first tier, 3 to 5 the second and 6 to 8 the third.
    /// </summary>
    List<SceneObject?> Enchantments => field ??=
        [.. tiers.Select(Enchantment).SelectMany(template => Enumerable.Repeat(template, LevelsPerTier))];

    /// <summary>
    /// The cast to float matters: whole-number division would make each share 0 and set the four
    /// gems at the same angle.
    /// </summary>
    List<ItemSocketEffect> GemEffects => field ??=
        [.. gems.Select((gem, i) =>
            new ItemSocketEffect { items = [gem.Item], effectPrefab = Gem(gem.Color, i / (float)gems.Length) })];

    public void Fit(ZuvanItemVFX effects)
    {
        effects.enchantsPrefab = Enchantments;
        // One empty place for each template, in a new list for each item, while the templates
        // themselves are shared.
        effects.enchantsObject = [.. new SceneObject?[Enchantments.Count]];
        effects.socketEffects = GemEffects;
    }

    static Texture Waves()
    {
        // Alpha falls to 0 at the left and right edges. Along Y it swings between 0.2 and 1 times
        // that, in two whole waves, so the texture meets itself without a seam when it repeats.
        var texture = Texture.Paint(16, 64, uv =>
            Color.White.WithAlpha(Maths.Ease(1 - MathF.Abs(uv.X * 2 - 1)) * (0.6f + 0.4f * MathF.Sin(uv.Y * 2 * MathF.Tau))));
        texture.Repeats = true;
        return texture;
    }

    static Mesh Strip(params (float Height, float Alpha)[] rows)
    {
        Vector2[] uvs = [.. rows.SelectMany(row => new Vector2[] { new(0, row.Height), new(1, row.Height) })];
        // Two triangles between one row's corners (0, 1) and the next row's (2, 3). Each further
        // row shifts them by 2, so the second band is 2, 4, 5, 2, 5, 3.
        int[] quad = [0, 2, 3, 0, 3, 1];
        return new()
        {
            Name = "Shimmer",
            Uvs = uvs,
            Positions = [.. uvs.Select(uv => new Vector3(uv.X - 0.5f, uv.Y - 0.5f, 0))],
            Colors = [.. rows.SelectMany(row => Enumerable.Repeat<Color32>(Color.White.WithAlpha(row.Alpha), 2))],
            Indices = [.. Enumerable.Range(0, rows.Length - 1).SelectMany(row => quad.Select(corner => row * 2 + corner))],
        };
    }

    SceneObject Enchantment(Color color, int tier)
    {
        var shimmer =
            new Material(Shader.Additive) { Name = "Shimmer", Color = color.WithAlpha(0.75f), Texture = waves, TwoSided = true };

        // Two sheets crossed at right angles, since a single one would vanish when seen edge-on.
        SceneObject Sheet(float yaw) =>
            new SceneObject("Shimmer") { LocalScale = new(radius * 2 + 0.12f, length * 1.2f, 1) }.At(center, yaw)
            .With<MeshRenderer>(sheet =>
            {
                sheet.Mesh = strip;
                sheet.Material = shimmer;
                sheet.CastsShadows = false;
            })
            .With<TexturePan>();

        // Sparks start at the lower end and cover at most 1.1 × 0.9 = 0.99 of the length, so they
        // die before leaving the item. The rates by tier are 10, 18 and 26.
        ParticleSettings sparks = Particles.Motes(color) with
        {
            Rate = 10 + 8 * tier,
            Radius = radius,
            Lifetime = (0.5f, 0.9f),
            Speed = (length * 0.7f, length * 1.1f),
            Size = (0.08f, 0.16f),
        };
        return new SceneObject("Enchantment")
            .With(Sheet(0), Sheet(90), sparks.Emitter(EffectTextures.Star).At(center - new Vector3(0, length / 2, 0)))
            .AsTemplate();
    }

    SceneObject Gem(Color color, float share)
    {
        ParticleSettings light = Particles.Flames(color) with { Rate = 24, Radius = 0, Speed = 0, Gravity = 0, Size = 0.16f };
        // The shares 0, 0.25, 0.5 and 0.75 give angles of 0, 90, 180 and 270 degrees and heights
        // from -0.2 to 0.175 of the length, so the lights do not run into each other.
        SceneObject orbit = new SceneObject("Orbit").At(center + new Vector3(0, (share - 0.4f) * length / 2, 0), yaw: share * 360)
            .With<VfxRotate>(spin => spin.RotationSpeed = 200)
            .With(light.Emitter().At(new(radius + 0.07f, 0, 0)));
        return new SceneObject("Gem glow").With(orbit).AsTemplate();
    }
}
