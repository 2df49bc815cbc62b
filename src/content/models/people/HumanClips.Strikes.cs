/*
 * Builds the attack and spell clips on first read and keeps them in the property's backing field,
 * so no clip depends on the order in which static initializers run. Strike and Spell lay out the
 * shared timing over the onGuard stance, and the properties add poses, sounds and events. Key,
 * hold and event times are fractions of the clip's length, not seconds.
 */
using static Vorlesk.Content.BonePose;
using static Vorlesk.Content.Human;

namespace Vorlesk.Content;

// Strikes turn the spine rather than the hips, so that they read the same when played over running legs.
public static partial class HumanClips
{
    public static MotionClip Slash => field ??= Strike("Slash", 0.7f, "PlayCombo1Swing",
        windUp: [(Spine, -4, 34, 0), (Head, 0, -28, 0), (UpperArmR, -125, 30, 35), (LowerArmR, -65)],
        blow: [(Spine, 20, -34, 0), (Head, -12, 28, 0), (UpperArmR, -55, -25, 0), (LowerArmR, -10), (HandR, 58), (UpperArmL, 22, 0, -25)]);

    /// <summary>
    /// Turns against Slash: the spine winds up at -38, close to the -34 where Slash's blow ends, so
    /// the two chain without a jerk.
    /// </summary>
    public static MotionClip Backhand => field ??= Strike("Backhand", 0.7f, "PlayCombo2Swing",
        windUp: [(Spine, 8, -38, 0), (Head, 0, 32, 0), (UpperArmR, -72, -50, 0), (LowerArmR, -75), (UpperArmL, 15, 0, -20)],
        blow: [(Spine, 6, 36, 0), (Head, 0, -30, 0), (UpperArmR, -82, 42, 0), (LowerArmR, -6), (HandR, 65)]);

    /// <summary>
    /// At the blow the pitches from spine to hand cancel, 18 - 98 - 4 + 84 = 0, so the hand is
    /// about as level as when the arm hangs.
    /// </summary>
    public static MotionClip Thrust => field ??= Strike("Thrust", 0.65f, "PlayCombo3Swing",
        windUp: [(Spine, 0, 38, 0), (Head, 0, -34, 0), (UpperArmR, 42, -25, 14), (LowerArmR, -100), (HandR, 58)],
        blow: [(Spine, 18, -30, 0), (Head, -14, 26, 0), (UpperArmR, -98, 28, 0), (LowerArmR, -4), (HandR, 84), (UpperArmL, 35, 0, -20)]);

    public static MotionClip Cleave => field ??= Strike("Cleave", 0.95f, "PlayCombo4Swing",
        windUp: [(Spine, -16), .. Both((UpperArmR, -160, 0, -8), (LowerArmR, -55))],
        blow: [Shift(Hips, y: -0.1f), (Spine, 36), (Head, -24), .. Both((UpperArmR, -68, -22, 0), (LowerArmR, -8), (HandR, 52))]);

    /// <summary>The bow is in the left hand.</summary>
    public static MotionClip Shoot => field ??= ClipBuilder.Once("Shoot", 0.9f).Stance(onGuard)
        .Key(0.22f, [.. Aiming, (UpperArmR, -88, -62, 0), (LowerArmR, -20)])
        .Key(0.58f, [.. Aiming, (UpperArmR, -90, 40, -90), (LowerArmR, -145)])
        .Key(0.72f, [.. Aiming, (UpperArmR, -90, 62, -90), (LowerArmR, -110)])
        .Event(0.6f, "PlayBowCombo").Event(0.6f, "SpawnArrowProjectile");

    public static MotionClip StaffBolt => field ??= Spell("StaffBolt").Event(0.45f, "PlayStaffCombo").Event(0.52f, "SpawnStaffProjectile");

    /// <summary>Lets a spell go.</summary>
    public static MotionClip Cast => field ??= Spell("Cast");

    /// <summary>Gathers a spell between the hands, for as long as that takes.</summary>
    public static MotionClip Channel => field ??= ClipBuilder.Loop("Channel", 1)
        .Stance([.. onGuard, (Spine, 2), (Head, 8), .. Both((UpperArmR, -38, -12, 10), (LowerArmR, -68))])
        .Sway((LowerArmR, 12)).Sway((LowerArmL, -12));

    /// <summary>
    /// The bow arm's yaw of -58 undoes the spine's 58, so the arm points straight ahead while the
    /// chest stands side-on.
    /// </summary>
    static BonePose[] Aiming => [(Spine, 0, 58, 0), (Head, 0, -54, 0), (UpperArmL, -90, -58, 0), (LowerArmL, 0)];

    static ClipBuilder Spell(string name) => ClipBuilder.Once(name, 0.8f).Stance(onGuard)
        .Key(0.32f, [(Spine, -10, 16, 0), .. Both((UpperArmR, 12, 0, 28), (LowerArmR, -115))])
        .Hold(0.52f, 0.68f, [(Spine, 14, -6, 0), (Head, -12), .. Both((UpperArmR, -96, -8, 0), (LowerArmR, -8), (HandR, 20))]);

    /// <summary>
    /// The hit is enabled at 0.48, just before the blow's pose is reached at 0.52. In a clip of 0.7
    /// s that is 0.336 s after the start, and in Cleave's 0.95 s it is 0.456 s.
    /// </summary>
    static ClipBuilder Strike(string name, float seconds, string sound, BonePose[] windUp, BonePose[] blow) =>
        ClipBuilder.Once(name, seconds).Stance(onGuard).Key(0.32f, windUp).Hold(0.52f, 0.66f, blow)
            .Event(0.32f, "StartTrail").Event(0.36f, sound).Event(0.48f, "EnableHit").Event(0.62f, "StopTrail");
}
