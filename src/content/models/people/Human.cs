namespace Vorlesk.Content;

public enum Physique
{
    Male,
    Female,
}

/// <summary>The parts that a body is put together from, below the head.</summary>
public enum BodyPart
{
    Torso,
    UpperArms,
    LowerArms,
    Hands,
    Hips,
    LowerLegs,
    Feet,
}

/// <summary>Every outfit has every body part, and any parts can be worn together.</summary>
public enum Outfit
{
    Tunic,
    Leather,
    Plate,
    Robe,
    Fur,
}

/// <summary>The one skeleton of all people: 1.8 m tall, standing on the origin with the arms down, facing +Z.</summary>
public static class Human
{
    public const string Root = "Root", Hips = "Hips", Spine = "Spine", Chest = "Chest", Head = "Head";
    public const string UpperArmR = "UpperArmR", LowerArmR = "LowerArmR", HandR = "HandR";
    public const string UpperArmL = "UpperArmL", LowerArmL = "LowerArmL", HandL = "HandL";
    public const string UpperLegR = "UpperLegR", LowerLegR = "LowerLegR", FootR = "FootR";
    public const string UpperLegL = "UpperLegL", LowerLegL = "LowerLegL", FootL = "FootL";

    /// <summary>The lower half of a cloak.</summary>
    public const string Cloak = "Cloak";

    public static Skeleton Skeleton { get; } = new(
        (Root, null, default),
        (Hips, Root, new(0, 0.93f, 0)),
        (Spine, Hips, new(0, 1.05f, 0)),
        (Chest, Spine, new(0, 1.24f, 0)),
        (Head, Chest, new(0, 1.51f, 0)),
        (Cloak, Chest, new(0, 0.98f, -0.2f)),
        (UpperArmR, Chest, new(0.215f, 1.39f, 0)),
        (LowerArmR, UpperArmR, new(0.26f, 1.13f, 0)),
        (HandR, LowerArmR, new(0.285f, 0.9f, 0)),
        (UpperLegR, Hips, new(0.095f, 0.89f, 0)),
        (LowerLegR, UpperLegR, new(0.105f, 0.5f, 0)),
        (FootR, LowerLegR, new(0.11f, 0.1f, 0)));

    /// <summary>A cross-section like a box with cut corners, which suits chests and heads better than an oval.</summary>
    public static Vector3[] Rounded(Ring ring)
    {
        Vector2[] half = [new(0.64f, 1), new(1, 0.45f), new(1, -0.5f), new(0.58f, -1)];
        return [.. half.Concat(Enumerable.Reverse(half).Select(corner => corner with { X = -corner.X }))
            .Select(corner => new Vector3(ring.X + corner.X * ring.Width, ring.Y, ring.Z + corner.Y * ring.Depth))];
    }

    extension(MeshBuilder m)
    {
        /// <summary>A loft of <see cref="Rounded"/> rings, from the bottom up.</summary>
        public MeshBuilder Trunk(params Ring[] rings) => m.Skin([.. rings.Select(Rounded)]);

        /// <summary>A flat patch that faces +Z.</summary>
        public MeshBuilder Patch(float z, float left, float bottom, float right, float top, float slant = 0) =>
            m.Face(new(left, bottom, z), new(right, bottom + slant, z), new(right, top + slant, z), new(left, top, z));
    }
}
