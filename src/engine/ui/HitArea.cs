namespace Zuvan.Engine;

/// <summary>Catches the pointer and draws nothing.</summary>
public sealed class HitArea : Visual;
