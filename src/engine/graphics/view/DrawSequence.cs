namespace Zuvan.Engine;

/// <summary>The work that a draw needs beyond its material's. Whatever does not need it gets a cheaper shader.</summary>
[Flags]
public enum DrawTraits : byte
{
    None = 0,
    Shadowed = 1,
    Lamplit = 2,

    /// <summary>Its matrix turns the triangles inside out.</summary>
    Mirrored = 4,

    /// <summary>Lies on the ground, and is pulled towards the camera so as to stay on top of it.</summary>
    Overlaid = 8,

    /// <summary>Drawn after the still things, which hide much of it.</summary>
    Ground = 16,

    /// <summary>Too far off for the bend of a joint to show, so that one bone can move each vertex.</summary>
    Stiff = 32,

    /// <summary>Many vertices for few pixels. Drawn last, while the driver is still filling in the rest.</summary>
    Skinned = 64,
}

/// <summary>A place and a tint as a shader reads them: one row of the matrix for each axis of the world.</summary>
public readonly record struct Placement(Vector4 X, Vector4 Y, Vector4 Z, Color32 Tint)
{
    public static Placement Identity { get; } = At(Matrix4x4.Identity, Color.White);

    public Vector3 Position => new(X.W, Y.W, Z.W);

    public static Placement At(in Matrix4x4 matrix, Color32 tint)
    {
        var rows = Matrix4x4.Transpose(matrix);
        return new(rows.X, rows.Y, rows.Z, tint);
    }

    public Placement MovedBy(Vector3 offset) =>
        new(X + Vector4.UnitW * offset.X, Y + Vector4.UnitW * offset.Y, Z + Vector4.UnitW * offset.Z, Tint);
}

/// <summary>Some triangles with one material at one place.</summary>
/// <param name="Mesh">None for triangles of the picture's <see cref="DrawList.Stream"/>.</param>
/// <param name="FirstBone">Where its bones start in <see cref="DrawList.BoneRows"/>; -1 when it is not skinned.</param>
public readonly record struct Draw(
    Mesh? Mesh, MeshSection Section, Material Material, Placement Placement, DrawTraits Traits, int FirstBone = -1)
{
    /// <summary>What it fades as a part of. Its parts are drawn one after the other; glass and glows are none of them.</summary>
    public SceneObject? Whole { get; init; }

    /// <summary>Drawn after the solid things, from back to front.</summary>
    public bool IsSeeThrough => Material.IsSeeThrough || Placement.Tint.A < byte.MaxValue;

    /// <summary>Whether one call can draw both.</summary>
    public bool BatchesWith(in Draw other) => Mesh == other.Mesh && Material == other.Material && Section == other.Section &&
        Traits == other.Traits && FirstBone == other.FirstBone && Whole == other.Whole;
}

/// <summary>Draws in the order of their keys. It keeps its memory from one picture to the next.</summary>
public sealed class DrawSequence
{
    Draw[] draws = new Draw[256];
    ulong[] keys = new ulong[256];
    int[] order = new int[256];

    public int Count { get; private set; }

    public ref readonly Draw this[int index] => ref draws[order[index]];

    /// <summary>How many draws from this one on can be instances of one call.</summary>
    public int BatchLengthAt(int index)
    {
        int end = index + 1;
        while (end < Count && this[end].BatchesWith(this[index]))
            end++;
        return end - index;
    }

    /// <summary>The count, if none has the trait.</summary>
    public int IndexOfFirst(DrawTraits trait)
    {
        int index = 0;
        while (index < Count && (this[index].Traits & trait) == 0)
            index++;
        return index;
    }

    internal void Add(in Draw draw, ulong key)
    {
        if (Count == draws.Length)
        {
            Array.Resize(ref draws, Count * 2);
            Array.Resize(ref keys, Count * 2);
            Array.Resize(ref order, Count * 2);
        }

        draws[Count] = draw;
        keys[Count] = key;
        order[Count] = Count;
        Count++;
    }

    internal void Sort() => Array.Sort(keys, order, 0, Count);

    internal void Clear()
    {
        Array.Clear(draws, 0, Count);
        Count = 0;
    }
}
