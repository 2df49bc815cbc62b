namespace Zuvan;

/// <summary>Scrolls its object's texture vertically.</summary>
public sealed class TexturePan : Component
{
    /// <summary>Whole textures a second.</summary>
    public float scrollSpeed = 1;

    Renderer? rend;

    protected override void OnStart() => rend = Get<Renderer>();

    protected override void OnUpdate() => rend?.OwnMaterial?.TextureOffset = new(0, Clock.Now * scrollSpeed);
}
