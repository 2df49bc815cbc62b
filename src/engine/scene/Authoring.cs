using System.Collections.Concurrent;
using System.Reflection;

namespace Zuvan.Engine;

/// <summary>
/// Finds references that a scene or template had to set and did not: the public, non-nullable fields of components.
/// </summary>
public static class Authoring
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> requiredFields = new();

    public static IEnumerable<string> MissingReferences(SceneObject root) =>
        from component in root.GetAllInChildren<Component>(includeInactive: true)
        from required in UnsetFields(component)
        select $"{component} needs its {required.Name} set.";

    public static IEnumerable<FieldInfo> UnsetFields(Component component) =>
        requiredFields.GetOrAdd(component.GetType(), RequiredFieldsOf).Where(required => required.GetValue(component) is null);

    /// <summary>Logs an error for each missing reference.</summary>
    public static void Check(SceneObject root)
    {
        foreach (string missing in MissingReferences(root))
            Log.Error(missing);
    }

    static FieldInfo[] RequiredFieldsOf(Type type)
    {
        var nullability = new NullabilityInfoContext();
        return [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(field => !field.FieldType.IsValueType && !field.IsDefined(typeof(TransientAttribute)))
            .Where(field => nullability.Create(field).WriteState == NullabilityState.NotNull)];
    }
}
