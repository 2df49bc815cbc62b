namespace Zuvan;

/// <summary>Marks a scene's post-processing object.</summary>
public sealed class ZuvanPostProcessing : Component;
