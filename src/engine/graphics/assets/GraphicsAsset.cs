namespace Zuvan.Engine;

/// <summary>An asset that a renderer keeps a copy of on the graphics card. The asset itself knows no renderer.</summary>
public abstract class GraphicsAsset : Asset
{
    /// <summary>Goes up with every change of content, which tells a renderer that its copy is out of date.</summary>
    public int Version { get; private protected set; }
}
