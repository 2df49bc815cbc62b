using System.Reflection;

namespace Vorlesk.Testing;

/// <summary>Stands in for a layout, in a test that is about a component's behaviour alone.</summary>
public static class BlankParts
{
    static readonly MethodInfo makeBlank = typeof(BlankParts).GetMethod(nameof(Blank))!;

    /// <summary>Gives each required reference to an object or a component, if unset, one that never wakes.</summary>
    public static void Furnish(Component component)
    {
        foreach (FieldInfo unset in Authoring.UnsetFields(component))
        {
            if (unset.FieldType == typeof(SceneObject))
                unset.SetValue(component, new SceneObject(unset.Name));
            else if (unset.FieldType.IsSubclassOf(typeof(Component)) && !unset.FieldType.IsAbstract)
                unset.SetValue(component, makeBlank.MakeGenericMethod(unset.FieldType).Invoke(null, [unset.Name]));
        }
    }

    public static T Blank<T>(string name)
        where T : Component, new() => new SceneObject(name).Add<T>();
}
