/*
 * Picks and runs the copier for arrays and the listed generic collections. For binds a generic
 * method to the item types by reflection, and ClonePlan keeps the resulting delegate. The copiers
 * build a new collection from items put through Cloner.MapValue, which redirects references into
 * the tree, and register it with Remember so that other references to the same collection find the
 * one copy.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>Copies .NET's collections item by item, since a remapped key has another hash.</summary>
static class CollectionCopiers
{
    static readonly Dictionary<Type, string> copierNames = new()
    {
        [typeof(List<>)] = nameof(CopyList),
        [typeof(HashSet<>)] = nameof(CopySet),
        [typeof(Queue<>)] = nameof(CopyQueue),
        [typeof(Stack<>)] = nameof(CopyStack),
        [typeof(Dictionary<,>)] = nameof(CopyDictionary),
        [typeof(OrderedDictionary<,>)] = nameof(CopyOrderedDictionary),
        [typeof(SortedDictionary<,>)] = nameof(CopySortedDictionary),
    };

    public static Func<object, Cloner, object>? For(Type type)
    {
        if (type.IsSZArray)
            return Bind(nameof(CopyArray), type.GetElementType()!);
        if (type.IsArray)
            return Bind(nameof(CopyGrid), type.GetElementType()!);
        // Only the exact generic type matches: a class derived from List<> gets null and is left
        // to ClonePlan's other rules.
        return type.IsGenericType && copierNames.TryGetValue(type.GetGenericTypeDefinition(), out string? name)
            ? Bind(name, type.GenericTypeArguments)
            : null;
    }

    /// <summary>
    /// The lookup sees only non-public static methods, so a copier made public would no longer be
    /// found. Returning object fits because the copiers return reference types.
    /// </summary>
    static Func<object, Cloner, object> Bind(string name, params Type[] itemTypes) => typeof(CollectionCopiers)
        .GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!
        .MakeGenericMethod(itemTypes)
        .CreateDelegate<Func<object, Cloner, object>>();

    static T[] CopyArray<T>(object original, Cloner cloner)
    {
        var items = (T[])original;
        // Remembered while still empty, so that an array holding itself, directly or through an
        // item, maps to this copy instead of recursing forever.
        T[] copy = cloner.Remember(original, new T[items.Length]);
        for (int i = 0; i < items.Length; i++)
            copy[i] = cloner.MapValue(items[i]);
        return copy;
    }

    static Array CopyGrid<T>(object original, Cloner cloner)
    {
        Array copy = cloner.Remember(original, (Array)((Array)original).Clone());
        // Views the elements as one run whatever the rank, so a 3 by 4 grid is a span of 12, each
        // replaced in place. Clone has already given the copy its lengths and lower bounds.
        ref T first = ref Unsafe.As<byte, T>(ref MemoryMarshal.GetArrayDataReference(copy));
        foreach (ref T item in MemoryMarshal.CreateSpan(ref first, copy.Length))
            item = cloner.MapValue(item);
        return copy;
    }

    static List<T> CopyList<T>(object original, Cloner cloner)
    {
        var items = (List<T>)original;
        List<T> copy = cloner.Remember(original, new List<T>(items.Count));
        foreach (T item in items)
            copy.Add(cloner.MapValue(item));
        return copy;
    }

    static HashSet<T> CopySet<T>(object original, Cloner cloner) =>
        Fill(original, new HashSet<T>(((HashSet<T>)original).Comparer), cloner, static (HashSet<T> set, T item) => set.Add(item));

    static Queue<T> CopyQueue<T>(object original, Cloner cloner) =>
        Fill(original, new Queue<T>(), cloner, static (Queue<T> queue, T item) => queue.Enqueue(item));

    /// <summary>
    /// A stack enumerates from the top. After pushes of 1, 2, 3 it yields 3, 2, 1; Reverse restores
    /// the push order, so 3 ends on top again.
    /// </summary>
    static Stack<T> CopyStack<T>(object original, Cloner cloner) =>
        cloner.Remember(original, new Stack<T>(((Stack<T>)original).Reverse().Select(cloner.MapValue)));

    static Dictionary<TKey, T> CopyDictionary<TKey, T>(object original, Cloner cloner)
        where TKey : notnull =>
        FillMap<Dictionary<TKey, T>, TKey, T>(original, new(((Dictionary<TKey, T>)original).Comparer), cloner);

    static OrderedDictionary<TKey, T> CopyOrderedDictionary<TKey, T>(object original, Cloner cloner)
        where TKey : notnull =>
        FillMap<OrderedDictionary<TKey, T>, TKey, T>(original, new(((OrderedDictionary<TKey, T>)original).Comparer), cloner);

    static SortedDictionary<TKey, T> CopySortedDictionary<TKey, T>(object original, Cloner cloner)
        where TKey : notnull =>
        FillMap<SortedDictionary<TKey, T>, TKey, T>(original, new(((SortedDictionary<TKey, T>)original).Comparer), cloner);

    /// <summary>
    /// The entry is mapped as one struct, key and value both, and only then added, so it is placed
    /// by its new key. Add throws if two mapped keys are equal.
    /// </summary>
    static TMap FillMap<TMap, TKey, T>(object original, TMap copy, Cloner cloner)
        where TMap : class, IDictionary<TKey, T> =>
        Fill(original, copy, cloner, static (TMap map, KeyValuePair<TKey, T> entry) => map.Add(entry));

    static TCollection Fill<TCollection, T>(object original, TCollection copy, Cloner cloner, Action<TCollection, T> add)
        where TCollection : class
    {
        cloner.Remember(original, copy);
        foreach (T item in (IEnumerable<T>)original)
            add(copy, cloner.MapValue(item));
        return copy;
    }
}
