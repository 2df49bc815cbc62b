namespace Zuvan;

/// <summary>What the drawings of the server's reports share.</summary>
static class DebugReports
{
    /// <summary>A point in three fields, whose names have the axis in place of the "?".</summary>
    public static Vector3 Point(this MessageRow row, string pattern, string axes = "XYZ")
    {
        float Along(int axis) => row.Finite(pattern.Replace('?', axes[axis]));
        return new(Along(0), Along(1), Along(2));
    }

    public static float Finite(this MessageRow row, string field) => row.Float(field) is var value && float.IsFinite(value)
        ? value
        : throw new PropertyException(row.Key(field), "is not finite");

    /// <summary>For fields that a report must have, although nothing is drawn from them.</summary>
    public static void Expect(this MessageRow row, params ReadOnlySpan<string> fields)
    {
        foreach (string field in fields)
            _ = row[field];
    }

    /// <summary>A copy that goes by itself. Without a template nothing is drawn.</summary>
    public static SceneObject? Mark(SceneObject? template, Vector3 at, float seconds)
    {
        SceneObject? copy = template?.Clone(at, Quaternion.Identity);
        copy?.Destroy(seconds);
        return copy;
    }
}
