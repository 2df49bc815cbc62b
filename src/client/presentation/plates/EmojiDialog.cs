namespace Zuvan;

/// <summary>Shows the emoji that a character has said over its head.</summary>
public sealed class EmojiDialog : Component
{
    const int PicturePixels = 128;

    public ParticleEmitter particle = null!;

    /// <summary>In the order of <see cref="ChatText.EmojiCodes"/>.</summary>
    public Sprite[] emoji = [];

    /// <summary>A number without a picture shows nothing.</summary>
    public void ShowParticle(int index)
    {
        if (emoji.ElementAtOrDefault(index) is not { } picture)
            return;
        particle.OwnMaterial?.Texture = picture.Texture ?? picture.ToTexture(PicturePixels, PicturePixels);
        particle.Clear();
        particle.Play();
    }
}
