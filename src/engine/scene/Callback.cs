/*
 * Works out by reflection, once per component type, which callbacks that type really implements,
 * and caches the answer as a set of flags. Overrides of Component's protected methods map to flags
 * by name, while TriggerStayed comes from the interface map instead.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Zuvan.Engine;

/// <summary>A component's callbacks, each named as its method without "On".</summary>
[Flags]
enum Callback
{
    Create = 1 << 0,
    Enable = 1 << 1,
    Start = 1 << 2,
    FixedUpdate = 1 << 3,
    Update = 1 << 4,
    LateUpdate = 1 << 5,
    Disable = 1 << 6,
    Destroy = 1 << 7,
    Focus = 1 << 8,
    Quit = 1 << 9,
    Moved = 1 << 10,
    AncestryChanged = 1 << 11,
    ChildrenChanged = 1 << 12,
    LayerChanged = 1 << 13,

    /// <summary>Of <see cref="ITriggerHandler"/>.</summary>
    TriggerStayed = 1 << 14,
}

/// <summary>Knows which callbacks a type overrides, so that the others cost nothing.</summary>
static class CallbackTable
{
    static readonly ConcurrentDictionary<Type, Callback> byType = new();

    /// <summary>
    /// Cutting two characters turns OnLateUpdate into LateUpdate, which Enum.Parse must find: it
    /// throws for a name without a member, so the enum and Component's overridable methods have to
    /// change together.
    /// </summary>
    public static Callback OverriddenBy(Type type) => byType.GetOrAdd(type, static type => type
        .GetMethods(BindingFlags.Instance | BindingFlags.NonPublic)
        .Where(method => method.IsFamily && method.DeclaringType != typeof(Component))
        .Where(method => method.GetBaseDefinition().DeclaringType == typeof(Component))
        .Aggregate(HearsStays(type) ? Callback.TriggerStayed : default,
            (all, method) => all | Enum.Parse<Callback>(method.Name.AsSpan(2))));

    /// <summary>
    /// A target still declared by the interface is its default body and does not count. EndsWith
    /// also matches an explicit implementation, whose name carries the interface's as a prefix.
    /// </summary>
    static bool HearsStays(Type type) => type.IsAssignableTo(typeof(ITriggerHandler)) &&
        type.GetInterfaceMap(typeof(ITriggerHandler)).TargetMethods.Any(method =>
            method.DeclaringType != typeof(ITriggerHandler) &&
            method.Name.EndsWith(nameof(ITriggerHandler.TriggerStayed), StringComparison.Ordinal));
}
