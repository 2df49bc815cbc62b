using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorlesk.Testing;

/// <summary>Everything that an object keeps from the garbage collector, through fields of any visibility.</summary>
public sealed class ObjectGraph
{
    const BindingFlags OwnFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, FieldInfo[]> fields = new();
    static readonly ConcurrentDictionary<Type, bool> holdsReferences = new();

    readonly Dictionary<object, Link> firstLinks = new(ReferenceEqualityComparer.Instance);
    readonly Queue<object> unvisited = new();

    /// <param name="root">Where the walk begins.</param>
    /// <param name="leavesOut">Objects that are neither listed nor looked into.</param>
    public ObjectGraph(object root, Predicate<object>? leavesOut = null)
    {
        firstLinks[root] = default;
        unvisited.Enqueue(root);
        while (unvisited.TryDequeue(out object? holder))
        {
            foreach (Link link in LinksOf(holder, holder))
            {
                if (LeadsOutOfTheGame(link.Target) || leavesOut?.Invoke(link.Target) == true)
                    continue;
                Links.Add(link);
                if (firstLinks.TryAdd(link.Target, link))
                    unvisited.Enqueue(link.Target);
            }
        }
    }

    public IEnumerable<object> Objects => firstLinks.Keys;

    /// <summary>Every reference, so an object that is held twice comes twice.</summary>
    public List<Link> Links { get; } = [];

    /// <summary>The shortest chain of references from the root to an object.</summary>
    public Stack<Link> PathTo(object held)
    {
        Stack<Link> path = [];
        for (Link link = firstLinks[held]; link.Holder is not null; link = firstLinks[link.Holder])
            path.Push(link);
        return path;
    }

    // Threads, timers and sockets are chained to those of every other game in the process.
    static bool LeadsOutOfTheGame(object target) => target is MemberInfo or Assembly or Pointer
        || target.GetType().Namespace is "System.Threading" or "System.Threading.Tasks"
            or "System.Net.Sockets" or "System.Net.Http";

    // The references inside a structure belong to the object that it lies in.
    static IEnumerable<Link> LinksOf(object holder, object part)
    {
        foreach ((FieldInfo? field, object? value) in ValuesOf(part))
        {
            if (value is ValueType)
            {
                foreach (Link inner in LinksOf(holder, value))
                    yield return inner;
            }
            else if (value is not null)
            {
                yield return new(holder, field, value);
            }
        }
    }

    static IEnumerable<(FieldInfo? Field, object? Value)> ValuesOf(object part) => part switch
    {
        Array array when HoldsReferences(array.GetType().GetElementType()!) =>
            array.Cast<object?>().Select(item => ((FieldInfo?)null, item)),
        _ => fields.GetOrAdd(part.GetType(), FieldsOf).Select(field => ((FieldInfo?)field, field.GetValue(part))),
    };

    static FieldInfo[] FieldsOf(Type? type) => type is null
        ? []
        : [.. type.GetFields(OwnFields).Where(field => HoldsReferences(field.FieldType)), .. FieldsOf(type.BaseType)];

    static bool HoldsReferences(Type type) => holdsReferences.GetOrAdd(type, static type =>
        type is { IsPointer: false, IsFunctionPointer: false }
        && typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!
            .MakeGenericMethod(type).Invoke(null, null) is true);

    /// <summary>One reference. An array's item has no field.</summary>
    public readonly record struct Link(object Holder, FieldInfo? Field, object Target);
}
