namespace Vorlesk.Content;

/// <summary>Scenery takes its colours from its vertices, so these few materials serve all of it. Nothing changes them.</summary>
static class SceneryMaterials
{
    public static Material Solid { get; } = new(Shader.Lit) { Name = "Scenery" };

    public static Material Glow { get; } = new(Shader.Unlit) { Name = "Lamplight", Color = Palette.Flame };

    public static Material LampFlame { get; } = new(Shader.Unlit) { Name = "Lamp flame", Color = Palette.Flame };

    public static Material Glass { get; } = new(Shader.Lit) { Name = "Glass", Color = Palette.Water.Shaded(0.55f) };

    public static Material Water { get; } = new(Shader.Water) { Name = "Water", Color = Palette.Water.WithAlpha(0.82f) };
}
