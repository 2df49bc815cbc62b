/*
 * Decides for a type whether a clone shares its instances or copies them, and emits the code that
 * copies its fields. For caches one plan per type. Cloner makes components with NewComponent and
 * fills them through CopyFields once the whole tree is paired; other values it shares or passes to
 * Copy. The emitted code calls back into Cloner.MapValue for fields that are not plain values.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Zuvan.Engine;

/// <summary>How to copy one type, worked out once.</summary>
sealed class ClonePlan
{
    const BindingFlags OwnFields =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, ClonePlan> plans = new();

    readonly Type type;
    readonly Func<object, Cloner, object>? copyCollection;

    ClonePlan(Type type)
    {
        this.type = type;
        copyCollection = CollectionCopiers.For(type);
        // A type with a collection copier is not shared, even though it comes from .NET, because
        // its items may need remapping. Otherwise a struct is shared when it is plain all the way
        // down, and a class also when it has no instance fields to copy.
        IsShared = copyCollection is null && (IsOpaque(type) || type.IsDefined(typeof(SharedAttribute)) ||
            type.IsAssignableTo(typeof(IDisposable)) || (type.IsValueType ? IsPlainValue(type) : !FieldsOf(type).Any()));
    }

    public bool IsShared { get; }

    public Action<object, object, Cloner> CopyFields => field ??= EmitFieldCopier();

    public static ClonePlan For(Type type) => plans.GetOrAdd(type, static type => new ClonePlan(type));

    public Component NewComponent() => (Component)Activator.CreateInstance(type, nonPublic: true)!;

    /// <summary>An emitted method is only compiled when it runs, so this copies an object without content onto itself.</summary>
    public void Rehearse()
    {
        object blank = RuntimeHelpers.GetUninitializedObject(type);
        CopyFields(blank, blank, new Cloner());
    }

    public object Copy(object original, Cloner cloner)
    {
        if (copyCollection is not null)
            return copyCollection(original, cloner);
        object copy = RuntimeHelpers.GetUninitializedObject(type);
        // A class instance is remembered before its fields are filled, so a cycle back to it finds
        // this copy; a boxed struct is not noted.
        CopyFields(original, type.IsValueType ? copy : cloner.Remember(original, copy), cloner);
        return copy;
    }

    /// <summary>A class of .NET or of a library, whose insides are not ours to copy.</summary>
    static bool IsOpaque(Type type) => !type.IsValueType && type.Assembly != typeof(ClonePlan).Assembly &&
        !type.Assembly.GetReferencedAssemblies().Any(name => name.Name == typeof(ClonePlan).Assembly.GetName().Name);

    static bool IsPlainValue(Type type) => type == typeof(string) || type.IsPrimitive || type.IsEnum || type.IsPointer ||
        (type.IsValueType && FieldsOf(type).All(field => IsPlainValue(field.FieldType)));

    /// <summary>
    /// DeclaredOnly with the walk up the base types also reaches private base fields. The walk
    /// stops at Component, whose own fields, such as created and started, describe the original's
    /// life and not the copy's.
    /// </summary>
    static IEnumerable<FieldInfo> FieldsOf(Type? type) =>
        type is null || type == typeof(Component) ? [] : type.GetFields(OwnFields).Concat(FieldsOf(type.BaseType));

    // A component's read-only stopwatch, lock or text buffer is its own: the copy keeps the one that its constructor made.
    bool StartsAfresh(FieldInfo field) => field.IsDefined(typeof(TransientAttribute)) ||
        (field.IsInitOnly && type.IsAssignableTo(typeof(Component)) && field.FieldType is { IsInterface: false } held &&
            held != typeof(string) &&
                !held.IsAssignableTo(typeof(Delegate)) && IsOpaque(held) && CollectionCopiers.For(held) is null);

    // Emitted rather than built as an expression tree, which cannot write read-only fields.
    Action<object, object, Cloner> EmitFieldCopier()
    {
        var method =
            new DynamicMethod($"Copy{type.Name}", null, [typeof(object), typeof(object), typeof(Cloner)], typeof(Cloner), true);
        ILGenerator il = method.GetILGenerator();
        // Unbox yields a pointer into the box, so the store changes the boxed copy itself and not
        // a temporary value.
        OpCode asType = type.IsValueType ? OpCodes.Unbox : OpCodes.Castclass;
        foreach (FieldInfo field in FieldsOf(type).Where(field => !StartsAfresh(field)))
        {
            // Stfld needs the copy below the new value. An int field loads copy, value; a List
            // field loads copy, cloner, value, and the MapValue call turns the last two into one.
            bool mapped = !IsPlainValue(field.FieldType);
            il.Emit(OpCodes.Ldarg_1);
            il.Emit(asType, type);
            if (mapped)
                il.Emit(OpCodes.Ldarg_2);
            il.Emit(OpCodes.Ldarg_0);
            il.Emit(asType, type);
            il.Emit(OpCodes.Ldfld, field);
            if (mapped)
                il.Emit(OpCodes.Call, typeof(Cloner).GetMethod(nameof(Cloner.MapValue))!.MakeGenericMethod(field.FieldType));
            il.Emit(OpCodes.Stfld, field);
        }

        il.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<object, object, Cloner>>();
    }
}
