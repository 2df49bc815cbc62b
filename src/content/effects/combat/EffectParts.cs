namespace Vorlesk.Content;

/// <summary>What the visuals of blows and spells are put together from.</summary>
static class EffectParts
{
    /// <summary>Keeps a level ring clear of uneven ground.</summary>
    public const float GroundClearance = 0.15f;

    public static SceneObject Visual(string name, params IEnumerable<SceneObject> parts) =>
        new SceneObject(name).With(parts).AsTemplate();

    public static SceneObject Streak(Color color, float width, float seconds) => new SceneObject("Streak").With<Trail>(trail =>
    {
        trail.Lifetime = seconds;
        trail.StartWidth = width;
        trail.StartColor = color;
        trail.EndColor = color.WithAlpha(0);
        trail.Material = new(Shader.Additive) { Name = "Streak", Texture = EffectTextures.Band };
    });

    /// <summary>One puff that rolls outwards over the ground; for a cloud.</summary>
    public static ParticleSettings DustRing(float radius, float speed) => new()
    {
        Burst = 18,
        Shape = EmitterShape.Ring,
        Radius = radius,
        Tilt = (78, 88),
        Lifetime = (0.45f, 0.7f),
        Speed = (speed * 0.7f, speed),
        Drag = 3,
        Size = (0.6f, 1),
        Spin = (-60, 60),
        Colors = Particles.Fading(Palette.Path.LerpTo(Palette.Plaster, 0.4f).WithAlpha(0.6f)),
    };

    extension(SceneObject part)
    {
        public SceneObject Raised(float height)
        {
            part.LocalPosition += Vector3.Up * height;
            return part;
        }

        public SceneObject Scaled(float factor)
        {
            part.LocalScale *= factor;
            return part;
        }
    }
}
