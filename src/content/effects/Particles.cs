namespace Vorlesk.Content;

/// <summary>
/// Ready-made particles, sized for a person. Vary one with <c>with</c>, and put several under one object:
/// <c>new SceneObject("Hit").With(Particles.Flash(gold).Emitter(), (Particles.Sparks(gold) with { Burst = 30 }).Emitter())</c>.
/// </summary>
public static class Particles
{
    static readonly Curve shrinking = Curve.Linear((0, 1), (1, 0.2f));
    static readonly Curve swelling = new(new(0, 0.3f, SlopeOut: 2), new(1, 1));
    static readonly Curve twinkling = Curve.Eased((0, 0.2f), (0.3f, 1), (1, 0));

    /// <summary>One brief glare.</summary>
    public static ParticleSettings Flash(Color color) =>
        new() { Burst = 1, Lifetime = 0.25f, Speed = 0, Size = 2, Growth = swelling, Colors = Cooling(color), Follows = true };

    /// <summary>One spray of streaks that fall.</summary>
    public static ParticleSettings Sparks(Color color) => new()
    {
        Burst = 20,
        Radius = 0.1f,
        Lifetime = (0.3f, 0.6f),
        Speed = (3, 7),
        Size = (0.08f, 0.14f),
        Gravity = 7,
        Drag = 2,
        Facing = ParticleFacing.Flight,
        Growth = shrinking,
        Colors = Cooling(color),
    };

    /// <summary>One ring that spreads over the ground; for <see cref="EffectTextures.Ring"/>.</summary>
    public static ParticleSettings Shockwave(Color color) =>
        Flash(color) with { Lifetime = 0.5f, Size = 4, Facing = ParticleFacing.Level };

    /// <summary>An endless fire, which also serves as the tail of a missile.</summary>
    public static ParticleSettings Flames(Color color) => new()
    {
        Loops = true,
        Rate = 36,
        Shape = EmitterShape.Disc,
        Radius = 0.18f,
        Tilt = (0, 12),
        Lifetime = (0.45f, 0.8f),
        Speed = (0.4f, 0.9f),
        Size = (0.5f, 0.8f),
        Gravity = -1.6f,
        Growth = shrinking,
        Colors = Fading(color),
    };

    /// <summary>
    /// Endless specks that rise around a figure: a blessing, a portal, loot. Best as <see cref="EffectTextures.Star"/>.
    /// </summary>
    public static ParticleSettings Motes(Color color) => new()
    {
        Loops = true,
        Rate = 20,
        Shape = EmitterShape.Ring,
        Radius = 0.55f,
        Lifetime = (0.9f, 1.5f),
        Speed = (0.8f, 1.6f),
        Size = (0.2f, 0.4f),
        Growth = twinkling,
        Colors = Cooling(color),
        Follows = true,
    };

    /// <summary>An endless plume; for a <see cref="Cloud"/>.</summary>
    public static ParticleSettings Smoke(Color color) => new()
    {
        Loops = true,
        Rate = 3,
        Shape = EmitterShape.Disc,
        Radius = 0.12f,
        Tilt = (0, 14),
        Lifetime = (3, 4),
        Speed = (0.6f, 0.9f),
        Size = (1, 1.6f),
        Spin = (-25, 25),
        Growth = swelling,
        Colors = Fading(color),
    };

    /// <summary>White-hot, then the colour, then gone.</summary>
    public static Color[] Cooling(Color color) => [color.LerpTo(Color.White, 0.6f), color, color.WithAlpha(0)];

    /// <summary>In quickly, and out slowly.</summary>
    public static Color[] Fading(Color color) => [color.WithAlpha(0), color, color.WithAlpha(color.A * 0.6f), color.WithAlpha(0)];

    extension(ParticleSettings settings)
    {
        /// <summary>An inert object whose particles add light.</summary>
        public SceneObject Emitter(Texture? shape = null) => Build(settings, Shader.Additive, shape ?? EffectTextures.Glow);

        /// <summary>An inert object whose particles hide what is behind them.</summary>
        public SceneObject Cloud(Texture? shape = null) => Build(settings, Shader.Blended, shape ?? EffectTextures.Puff);
    }

    static SceneObject Build(ParticleSettings settings, Shader shader, Texture shape) =>
        new SceneObject("Particles").With<ParticleEmitter>(emitter =>
        {
            emitter.Settings = settings;
            emitter.Material = new(shader) { Name = shape.Name, Texture = shape };
        });
}
