namespace Zuvan;

/// <summary>The window around the map of the whole scene.</summary>
public sealed class FullMapWindow : ZuvanWindow;
