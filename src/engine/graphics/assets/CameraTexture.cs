namespace Zuvan.Engine;

/// <summary>A picture that a camera draws. Its pixels exist only on the graphics card.</summary>
public sealed class CameraTexture(int width, int height) : Texture(width, height, TextureFormat.Rgba, holdsPixels: false);
