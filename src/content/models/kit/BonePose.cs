using System.Text.RegularExpressions;

namespace Vorlesk.Content;

/// <summary>
/// How one bone differs from its rest in a key pose. Write it as <c>("ArmR", pitch)</c> or <c>("ArmR", pitch, yaw, roll)</c>, in
/// degrees. On a limb that hangs down, negative pitch swings it forward and positive roll towards the figure's right.
/// </summary>
public readonly partial record struct BonePose(string Bone, BoneChannel Channel, Vector3 Value)
{
    /// <summary>The same on the other side of the body: names that end in L and R, or hold Left and Right, swap.</summary>
    public BonePose Mirrored => new(OtherSide(Bone), Channel, Value * Channel switch
    {
        BoneChannel.Turn => new Vector3(1, -1, -1),
        BoneChannel.Shift => new Vector3(-1, 1, 1),
        _ => Vector3.One,
    });

    public static implicit operator BonePose((string Bone, float Pitch) turn) => Turn(turn.Bone, turn.Pitch);

    public static implicit operator BonePose((string Bone, float Pitch, float Yaw, float Roll) turn) =>
        Turn(turn.Bone, turn.Pitch, turn.Yaw, turn.Roll);

    public static BonePose Turn(string bone, float pitch = 0, float yaw = 0, float roll = 0) =>
        new(bone, BoneChannel.Turn, new(pitch, yaw, roll));

    /// <summary>Metres, along the axes of the bone's parent.</summary>
    public static BonePose Shift(string bone, float x = 0, float y = 0, float z = 0) =>
        new(bone, BoneChannel.Shift, new(x, y, z));

    public static BonePose Resize(string bone, float factor) => new(bone, BoneChannel.Growth, new(factor - 1));

    /// <summary>The poses, each with its mirror image.</summary>
    public static BonePose[] Both(params BonePose[] oneSide) => [.. oneSide, .. oneSide.Select(pose => pose.Mirrored)];

    static string OtherSide(string bone) =>
        Side().Replace(bone, side => side.Value switch { "Left" => "Right", "Right" => "Left", "L" => "R", _ => "L" });

    [GeneratedRegex("Left|Right|[LR]$")]
    private static partial Regex Side();
}

/// <summary>In each, zero is the bone at rest.</summary>
public enum BoneChannel
{
    Turn,
    Shift,
    Growth,
}
