using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Zuvan.Engine;

/// <summary>
/// Copies a tree of scene objects. Collections, closures and plain records are copied; assets and outside references are
/// shared; and every reference into the tree, wherever it hides, ends up pointing into the copy.
/// </summary>
sealed class Cloner
{
    readonly List<EngineObject> originals = [];
    Dictionary<object, object>? copies;

    public static SceneObject Clone(SceneObject source)
    {
        var cloner = new Cloner();
        try
        {
            SceneObject copy = cloner.CopyShape(source);
            foreach (EngineObject original in cloner.originals)
            {
                if (original is Component)
                    ClonePlan.For(original.GetType()).CopyFields(original, original.Copy!, cloner);
            }

            return copy;
        }
        finally
        {
            foreach (EngineObject original in cloner.originals)
                original.Copy = null;
        }
    }

    /// <summary>What the copy should hold where the original holds <paramref name="value"/>.</summary>
    [return: NotNullIfNotNull(nameof(value))]
    public object? Map(object? value)
    {
        switch (value)
        {
            case null or string:
                return value;
            case EngineObject inner:
                return inner.Copy ?? inner;
            case Delegate callback:
                return Rebind(callback);
            case Array { Length: 0 }:
                return value;
        }

        ClonePlan plan = ClonePlan.For(value.GetType());
        if (plan.IsShared)
            return value;
        return copies?.GetValueOrDefault(value) ?? plan.Copy(value, this);
    }

    public T MapValue<T>(T value) => RuntimeHelpers.IsReferenceOrContainsReferences<T>() ? (T)Map(value)! : value;

    /// <summary>Notes a copy before it is filled, so that cycles and repeated references find it.</summary>
    public T Remember<T>(object original, T copy)
        where T : class
    {
        (copies ??= new(ReferenceEqualityComparer.Instance))[original] = copy;
        return copy;
    }

    SceneObject CopyShape(SceneObject source)
    {
        var copy = new SceneObject(source.Name) { Tag = source.Tag, Layer = source.Layer, Active = source.Active };
        copy.CopyPoseFrom(source);
        Pair(source, copy);
        foreach (Component component in source.Components)
        {
            Component twin = ClonePlan.For(component.GetType()).NewComponent();
            twin.Enabled = component.Enabled;
            twin.CallbackOrder = component.CallbackOrder;
            copy.Attach(twin);
            Pair(component, twin);
        }

        for (int i = 0; i < source.Children.Count; i++)
            copy.AppendFresh(CopyShape(source.Children[i]));
        return copy;
    }

    void Pair(EngineObject original, EngineObject copy)
    {
        original.Copy = copy;
        originals.Add(original);
    }

    Delegate Rebind(Delegate callback)
    {
        if (!callback.HasSingleTarget)
            return Delegate.Combine([.. callback.GetInvocationList().Select(Rebind)])!;
        object? target = Map(callback.Target);
        return ReferenceEquals(target, callback.Target) ? callback : callback.Method.CreateDelegate(callback.GetType(), target);
    }
}
