/*
 * Defines the values that the ZuvanAPI signals hand to their handlers, as immutable structs that
 * are equal when their contents are.
 */
namespace Zuvan;

public readonly record struct ScriptingFrameEventArgs(float TimeSinceLastFrame);

public readonly record struct ProgressUpdateEventArgs(float Percentage);

public readonly record struct WaterEventArgs(bool Underwater);

public readonly record struct ZoneEventArgs(string ZoneName, string ZoneType);

public readonly record struct RegionEventArgs(string RegionName, bool Entering);

public readonly record struct ErrorEventArgs(string ErrorMessage);
