/*
 * Offers green, yellow and red ring decals for friendly, neutral and enemy targets. Ring builds
 * all three from the same texture and gives each a material of its own, so changing the colour of
 * one leaves the others as they are.
 */
namespace Vorlesk.Content;

/// <summary>The templates of the ring under the player's target.</summary>
static class TargetDecals
{
    static readonly GameLocal<SceneObject> friendly = new(() => Ring("Friendly ring", Color.Hex(0x7CF06A)));
    static readonly GameLocal<SceneObject> neutral = new(() => Ring("Neutral ring", Color.Hex(0xFFDC5A)));
    static readonly GameLocal<SceneObject> enemy = new(() => Ring("Enemy ring", Color.Hex(0xFF4A3C)));

    public static SceneObject Friendly => friendly.Value;

    public static SceneObject Neutral => neutral.Value;

    public static SceneObject Enemy => enemy.Value;

    static SceneObject Ring(string name, Color color) => new SceneObject(name)
        .With<Decal>(decal => decal.Material = new(Shader.Blended) { Name = name, Color = color, Texture = EffectTextures.Ring })
        .AsTemplate();
}
