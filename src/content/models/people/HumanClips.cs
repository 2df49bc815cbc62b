using static Vorlesk.Content.BonePose;
using static Vorlesk.Content.Human;

namespace Vorlesk.Content;

/// <summary>How people move. Negative pitch swings a limb forwards; positive roll lifts the right arm sideways.</summary>
public static partial class HumanClips
{
    const string Footstep = "PlayFootstep";

    static readonly BonePose[] atEase = [.. Both((UpperArmR, 2, 0, 3), (LowerArmR, -14), (UpperLegR, 0, 6, 2), (FootR, 0, 0, -2))];

    static readonly BonePose[] onGuard =
    [
        Shift(Hips, y: -0.06f), (Spine, 8, 8, 0), (Head, -6, -8, 0),
        (UpperArmR, -10, 0, 16), (LowerArmR, -55), (HandR, 15), (UpperArmL, -25, 0, -14), (LowerArmL, -60),
        (UpperLegL, -30, -5, -6), (LowerLegL, 32), (UpperLegR, 0, 14, 8), (LowerLegR, 30), (FootR, -28),
    ];

    public static MotionClip Idle => field ??= Breathing(ClipBuilder.Loop("Idle", 3.6f).Stance(atEase)).Sway((Head, 0, 5, 0), lag: 0.3f);

    public static MotionClip Guard => field ??= Breathing(ClipBuilder.Loop("Guard", 1.6f).Stance(onGuard));

    /// <summary>Keeps pace with the ground at about 1.5 m/s.</summary>
    public static MotionClip Walk => field ??= ClipBuilder.Loop("Walk", 1).Stance(atEase)
        .Key(0, Shift(Hips, y: -0.04f), (Chest, 2, -6, 0), (UpperLegL, -26), (LowerLegL, 6), (UpperLegR, 18), (LowerLegR, 14),
            (UpperArmR, -22, 0, 3), (LowerArmR, -26), (UpperArmL, 20, 0, -3))
        .Key(0.25f, (UpperLegL, -2), (LowerLegL, 6), (UpperLegR, -18), (LowerLegR, 54))
        .Event(0.03f, Footstep).Mirror();

    /// <summary>Keeps pace with the ground at about 5.5 m/s.</summary>
    public static MotionClip Run => field ??= ClipBuilder.Loop("Run", 0.62f).Stance([(Spine, 12), (Head, -10), .. Both((LowerArmR, -72))])
        .Key(0, Shift(Hips, y: 0.02f), (Chest, 3, -12, 0), (UpperLegL, -48), (LowerLegL, 24), (UpperLegR, 32), (LowerLegR, 52), (FootR, 22),
            (UpperArmR, -38, 0, 8), (UpperArmL, 45, 0, -8))
        .Key(0.2f, Shift(Hips, y: -0.06f), (UpperLegL, -18), (LowerLegL, 38), (FootL, -18), (UpperLegR, -12), (LowerLegR, 108),
            (UpperArmR, -4, 0, 8), (UpperArmL, 10, 0, -8))
        .Event(0.12f, Footstep).Mirror();

    /// <summary>Ends in the air, and stays there.</summary>
    public static MotionClip Jump => field ??= ClipBuilder.Once("Jump", 0.45f).Stance(atEase)
        .Key(0.3f, [(Spine, -4), .. Both((UpperArmR, -50, 0, 30), (FootR, 30))])
        .Key(1, [(Spine, 8), .. Both((UpperArmR, -10, 0, 48), (LowerArmR, -35)), (UpperLegL, -58), (LowerLegL, 75), (UpperLegR, -10), (LowerLegR, 60)]);

    public static MotionClip Swim => field ??= ClipBuilder.Loop("Swim", 1.3f).Stance((Hips, 70), (Head, -50))
        .Key(0, Both((UpperArmR, -165, 0, 8))).Key(0.4f, Both((UpperArmR, -90, 0, 65), (LowerArmR, -30))).Key(0.7f, Both((UpperArmR, -30, 0, 20), (LowerArmR, -110)))
        .Sway((UpperLegR, 18), cycles: 2).Sway((UpperLegL, -18), cycles: 2);

    public static MotionClip Tread => field ??= ClipBuilder.Loop("Tread", 1.8f).Stance(Both((UpperLegR, -25), (LowerLegR, 45), (LowerArmR, -25)))
        .Key(0, Both((UpperArmR, -35, 0, 45))).Key(0.5f, [Shift(Hips, y: 0.05f), .. Both((UpperArmR, 0, 0, 68))])
        .Sway((UpperLegR, 16)).Sway((UpperLegL, -16));

    /// <summary>The hips stay at their standing height, so a rider's origin goes that far below the saddle.</summary>
    public static MotionClip Ride => field ??= Breathing(ClipBuilder.Loop("Ride", 1.2f)
        .Stance([(Spine, 6), .. Both((UpperLegR, -62, 32, 14), (LowerLegR, 66), (UpperArmR, -24, -18, 0), (LowerArmR, -55))]));

    public static MotionClip Sit => field ??= Breathing(ClipBuilder.Loop("Sit", 3.6f).Stance(
        [Shift(Hips, y: -0.78f), (Spine, 10), .. Both((UpperLegR, -118, 22, 0), (LowerLegR, 62), (FootR, 45), (UpperArmR, -38, 0, 8), (LowerArmR, -32))]));

    public static MotionClip Wave => field ??= ClipBuilder.Loop("Wave", 0.6f)
        .Stance([.. atEase, (UpperArmR, -15, 0, 115), (LowerArmR, 0, 0, 45), (Head, 0, 0, 5)]).Sway((LowerArmR, 0, 0, 24));

    public static MotionClip Mine => field ??= ClipBuilder.Loop("Mine", 1.1f).Stance(onGuard)
        .Key(0.45f, [(Spine, -10), .. Both((UpperArmR, -150, 0, -8), (LowerArmR, -50))])
        .Hold(0.65f, 0.8f, [(Spine, 34), .. Both((UpperArmR, -55, -18, 0), (LowerArmR, -12), (HandR, 40))])
        .Event(0.65f, "PlayDig");

    public static MotionClip Flinch => field ??= ClipBuilder.Once("Flinch", 0.4f).Stance(onGuard)
        .Key(0.25f, (Spine, -14, -8, 0), (Chest, -10), (Head, -18), (UpperArmR, 12, 0, 32), (UpperArmL, 5, 0, -34));

    /// <summary>Ends lying on the back.</summary>
    public static MotionClip Death => field ??= ClipBuilder.Once("Death", 1.1f).Stance(atEase)
        .Key(0.2f, [(Spine, -16), (Head, -24), .. Both((UpperArmR, -25, 0, 30))])
        .Key(0.5f, [Shift(Hips, y: -0.36f, z: -0.2f), (Hips, -28), (Head, 20), .. Both((UpperLegR, -38), (LowerLegR, 90), (UpperArmR, -50, 0, 30))])
        .Key(0.78f, [Shift(Hips, y: -0.8f, z: -0.45f), (Hips, -90), .. Both((UpperLegR, -32, 0, 8), (LowerLegR, 25), (UpperArmR, -25, 0, 55))])
        .Key(1, Shift(Hips, y: -0.8f, z: -0.45f), (Hips, -90), (Head, 0, 35, 0), (UpperArmR, 4, 0, 68), (UpperArmL, 4, 0, -38), (UpperLegR, -22, 12, 10), (LowerLegR, 40));

    public static MotionClip Dodge => field ??= ClipBuilder.Once("Dodge", 0.6f)
        .Key(0.25f, Tucked(70, -0.4f)).Key(0.5f, Tucked(180, -0.5f)).Key(0.78f, Tucked(320, -0.45f)).Key(1, (Hips, 360));

    static BonePose[] Tucked(float turn, float drop) =>
        [Shift(Hips, y: drop), (Hips, turn), (Spine, 35), (Head, 35), .. Both((UpperLegR, -110), (LowerLegR, 120), (UpperArmR, -50), (LowerArmR, -90))];

    static ClipBuilder Breathing(ClipBuilder clip) => clip
        .Sway((Chest, 1.8f)).Sway(Shift(Chest, y: -0.005f)).Sway((UpperArmR, 0, 0, 1.5f), lag: 0.1f).Sway((UpperArmL, 0, 0, -1.5f), lag: 0.1f);
}
