namespace Vorlesk.Content;

/// <summary>What enchantments and gems add to a worn item: a shimmer and sparks by its level, and a circling light for each gem.</summary>
/// <param name="center">The middle of the item's glowing stretch, which runs along Y.</param>
sealed class Glows(Vector3 center, float length, float radius)
{
    const int LevelsPerTier = 3;

    /// <summary>The item templates of the gems that glow.</summary>
    static readonly (int Item, Color Color)[] gems = [(61, Color.Hex(0xFF4A3D)), (62, Color.Hex(0x4A8CFF)), (63, Color.Hex(0x4AE07A))];

    static readonly Color[] tiers = [Color.Hex(0x5AB4FF), Color.Hex(0xB070FF), Color.Hex(0xFFB23D)];

    static readonly Texture waves = Waves();

    List<SceneObject?> Enchantments => field ??=
        [.. tiers.Select(Enchantment).SelectMany(template => Enumerable.Repeat(template, LevelsPerTier))];

    List<ItemSocketEffect> GemEffects => field ??=
        [.. gems.Select((gem, i) => new ItemSocketEffect { items = [gem.Item], effectPrefab = Gem(gem.Color, i / (float)gems.Length) })];

    public void Fit(ZuvanItemVFX effects)
    {
        effects.enchantsPrefab = Enchantments;
        effects.enchantsObject = [.. new SceneObject?[Enchantments.Count]];
        effects.socketEffects = GemEffects;
    }

    static Texture Waves()
    {
        var texture = Texture.Paint(16, 64, uv =>
            Color.White.WithAlpha(Maths.Ease(1 - MathF.Abs(uv.X * 2 - 1)) * (0.6f + 0.4f * MathF.Sin(uv.Y * 2 * MathF.Tau))));
        texture.Repeats = true;
        return texture;
    }

    SceneObject Enchantment(Color color, int tier)
    {
        var shimmer = new Material(Shader.Additive) { Name = "Shimmer", Color = color.WithAlpha(0.75f), Texture = waves, TwoSided = true };

        SceneObject Sheet(float yaw) => new SceneObject("Shimmer") { LocalScale = new(radius * 2 + 0.12f, length, 1) }.At(center, yaw)
            .With<MeshRenderer>(sheet => (sheet.Mesh, sheet.Material, sheet.CastsShadows) = (Mesh.Quad, shimmer, false))
            .With<TexturePan>();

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
        SceneObject orbit = new SceneObject("Orbit").At(center + new Vector3(0, (share - 0.4f) * length / 2, 0), yaw: share * 360)
            .With<VfxRotate>(spin => spin.RotationSpeed = 200)
            .With(light.Emitter().At(new(radius + 0.07f, 0, 0)));
        return new SceneObject("Gem glow").With(orbit).AsTemplate();
    }
}
