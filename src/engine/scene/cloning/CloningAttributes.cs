namespace Zuvan.Engine;

/// <summary>
/// A clone refers to the same instance of this class, instead of getting a copy. For what a component only points at,
/// such as a manager or a definition. Assets and disposable classes are always shared.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SharedAttribute : Attribute;

/// <summary>Run-time state: no scene is expected to set it, and in a clone it starts afresh even if one has.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TransientAttribute : Attribute;
