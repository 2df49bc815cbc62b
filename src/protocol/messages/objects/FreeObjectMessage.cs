namespace Zuvan;

/// <summary>An object leaves the view.</summary>
public sealed class FreeObjectMessage() : TargetMessage(WorldMessageType.FreeObject);
