/*
 * Poses the human skeleton over time to make the loops and one-shot clips that people play. A clip
 * starts from a stance, then takes keys, sways and events, and the helper methods below supply the
 * parts that several clips share. Key and event times are fractions of the clip's length, while
 * the builder's own length is in seconds. The clips are built once, in the order they are written,
 * when the class is initialized. The stance arrays must therefore stay above the clips that use
 * them, or they would still be null; the helpers are methods and can stand anywhere.
 */
using static Vorlesk.Content.BonePose;
using static Vorlesk.Content.Human;

namespace Vorlesk.Content;

/// <summary>How people move. Negative pitch swings a limb forwards; positive roll lifts the right arm sideways.</summary>
public static class HumanClips
{
    const string Footstep = "PlayFootstep";

    /// <summary>
    /// The legs roll out by 2 degrees and the feet roll back by 2, so the soles stay flat on the
    /// ground.
    /// </summary>
    static readonly BonePose[] atEase =
        [.. Both((UpperArmR, 2, 0, 3), (LowerArmR, -14), (UpperLegR, 0, 6, 2), (FootR, 0, 0, -2))];

    /// <summary>
    /// The knees bend to suit the lowered hips, and the pitches down each leg nearly cancel to keep
    /// the soles level: -30 + 32 = 2 on the left, 30 - 28 = 2 on the right. The head's yaw of -8
    /// undoes the spine's 8, so the face stays forward.
    /// </summary>
    static readonly BonePose[] onGuard =
    [
        Shift(Hips, y: -0.06f), (Spine, 8, 8, 0), (Head, -6, -8, 0),
        (UpperArmR, -10, 0, 16), (LowerArmR, -55), (HandR, 15), (UpperArmL, -25, 0, -14), (LowerArmL, -60),
        (UpperLegL, -30, -5, -6), (LowerLegL, 32), (UpperLegR, 0, 14, 8), (LowerLegR, 30), (FootR, -28),
    ];

    /// <summary>Gathered up and back, so that it does not cut through what its wearer sits on.</summary>
    static readonly BonePose[] cloakUp = [(Cloak, 40), new(Cloak, BoneChannel.Growth, new(-0.3f, -0.6f, 0))];

    public static MotionClip Idle { get; } = Breathing(ClipBuilder.Loop("Idle", 3.6f).Stance(atEase))
        .Sway((Head, 0, 5, 0), lag: 0.3f);

    /// <summary>
    /// Breathing takes its pace from the loop's length, so 1.6 s here gives more than twice the
    /// rate of Idle's 3.6 s.
    /// </summary>
    public static MotionClip Guard { get; } = Breathing(ClipBuilder.Loop("Guard", 1.6f).Stance(onGuard));

    /// <summary>Keeps pace with the ground at about 1.5 m/s.</summary>
    public static MotionClip Walk { get; } = ClipBuilder.Loop("Walk", 1).Stance(atEase)
        .Key(0, Shift(Hips, y: -0.04f), (Chest, 2, -6, 0), (UpperLegL, -26), (LowerLegL, 6), (UpperLegR, 18), (LowerLegR, 14),
            (UpperArmR, -22, 0, 3), (LowerArmR, -26), (UpperArmL, 20, 0, -3))
        .Key(0.25f, (UpperLegL, -2), (LowerLegL, 6), (UpperLegR, -18), (LowerLegR, 54))
        .Event(0.03f, Footstep).Mirror();

    /// <summary>Keeps pace with the ground at about 5.5 m/s.</summary>
    public static MotionClip Run { get; } = ClipBuilder.Loop("Run", 0.62f)
        .Stance([(Spine, 12), (Head, -10), .. Both((LowerArmR, -72))])
        .Key(0, Shift(Hips, y: 0.02f), (Chest, 3, -12, 0), (UpperLegL, -48), (LowerLegL, 24), (UpperLegR, 32), (LowerLegR, 52),
            (FootR, 22),
            (UpperArmR, -38, 0, 8), (UpperArmL, 45, 0, -8))
        .Key(0.2f, Shift(Hips, y: -0.06f), (UpperLegL, -18), (LowerLegL, 38), (FootL, -18), (UpperLegR, -12), (LowerLegR, 108),
            (UpperArmR, -4, 0, 8), (UpperArmL, 10, 0, -8))
        .Event(0.12f, Footstep).Mirror();

    /// <summary>Ends in the air, and stays there.</summary>
    public static MotionClip Jump { get; } = ClipBuilder.Once("Jump", 0.45f).Stance(atEase)
        .Key(0.3f, [(Spine, -4), .. Both((UpperArmR, -50, 0, 30), (FootR, 30))])
        .Key(1, [(Spine, 8), .. Both((UpperArmR, -10, 0, 48), (LowerArmR, -35)), (UpperLegL, -58), (LowerLegL, 75),
            (UpperLegR, -10), (LowerLegR, 60)]);

    /// <summary>
    /// The hips tip the whole body forward by 70 degrees and the head bends back by 50, which
    /// leaves the face 20 below level. Both arms make the same stroke together, while the legs kick
    /// in opposition, twice a loop or once every 0.65 s.
    /// </summary>
    public static MotionClip Swim { get; } = ClipBuilder.Loop("Swim", 1.3f).Stance((Hips, 70), (Head, -50))
        .Key(0, Both((UpperArmR, -165, 0, 8))).Key(0.4f, Both((UpperArmR, -90, 0, 65), (LowerArmR, -30)))
            .Key(0.7f, Both((UpperArmR, -30, 0, 20), (LowerArmR, -110)))
        .Sway((UpperLegR, 18), cycles: 2).Sway((UpperLegL, -18), cycles: 2);

    /// <summary>
    /// The arms sweep out from 45 to 68 degrees as the hips rise by 0.05 m, then return to the
    /// first key as the loop closes. The opposite signs of the two sways make the legs alternate.
    /// </summary>
    public static MotionClip Tread { get; } = ClipBuilder.Loop("Tread", 1.8f)
        .Stance(Both((UpperLegR, -25), (LowerLegR, 45), (LowerArmR, -25)))
        .Key(0, Both((UpperArmR, -35, 0, 45))).Key(0.5f, [Shift(Hips, y: 0.05f), .. Both((UpperArmR, 0, 0, 68))])
        .Sway((UpperLegR, 16)).Sway((UpperLegL, -16));

    /// <summary>The hips stay at their standing height, so a rider's origin goes that far below the saddle.</summary>
    public static MotionClip Ride { get; } = Breathing(ClipBuilder.Loop("Ride", 1.2f)
        .Stance([.. cloakUp, (Spine, 6),
            .. Both((UpperLegR, -62, 32, 14), (LowerLegR, 66), (UpperArmR, -24, -18, 0), (LowerArmR, -55))]));

    /// <summary>
    /// The hips stand at 0.93 m, so the drop of 0.78 leaves them 0.15 m above the origin: this is a
    /// seat on the ground, not on a chair. The feet end near level, at -118 + 62 + 45 = -11
    /// degrees.
    /// </summary>
    public static MotionClip Sit { get; } = Breathing(ClipBuilder.Loop("Sit", 3.6f).Stance(
        [.. cloakUp, Shift(Hips, y: -0.78f), (Spine, 10),
            .. Both((UpperLegR, -118, 22, 0), (LowerLegR, 62), (FootR, 45), (UpperArmR, -38, 0, 8), (LowerArmR, -32))]));

    /// <summary>
    /// A roll of 115 lifts the upper arm 25 degrees above level, and the forearm's 45 brings it
    /// close to upright before the sway swings it.
    /// </summary>
    public static MotionClip Wave { get; } = ClipBuilder.Loop("Wave", 0.6f)
        .Stance([.. atEase, (UpperArmR, -15, 0, 115), (LowerArmR, 0, 0, 45), (Head, 0, 0, 5)]).Sway((LowerArmR, 0, 0, 24));

    /// <summary>
    /// The head and the arm each yaw 12 to undo the spine's -12, so both aim straight ahead while
    /// the chest is turned.
    /// </summary>
    public static MotionClip Point { get; } = Breathing(ClipBuilder.Loop("Point", 2)
        .Stance([.. atEase, (Spine, 0, -12, 0), (Head, 0, 12, 0), (UpperArmR, -94, 12, 0), (LowerArmR, -4)]));

    /// <summary>
    /// The sound falls at 0.65, where the held blow begins, which is 0.715 s into the loop. Move
    /// the two together, or the dig is heard away from the impact.
    /// </summary>
    public static MotionClip Mine { get; } = ClipBuilder.Loop("Mine", 1.1f).Stance(onGuard)
        .Key(0.45f, [(Spine, -10), .. Both((UpperArmR, -150, 0, -8), (LowerArmR, -50))])
        .Hold(0.65f, 0.8f, [(Spine, 34), .. Both((UpperArmR, -55, -18, 0), (LowerArmR, -12), (HandR, 40))])
        .Event(0.65f, "PlayDig");

    /// <summary>
    /// The recoil peaks after only 0.1 s, a quarter of 0.4 s. There is no key at 1, unlike in Jump
    /// and Death, which name the pose they end in.
    /// </summary>
    public static MotionClip Flinch { get; } = ClipBuilder.Once("Flinch", 0.4f).Stance(onGuard)
        .Key(0.25f, (Spine, -14, -8, 0), (Chest, -10), (Head, -18), (UpperArmR, 12, 0, 32), (UpperArmL, 5, 0, -34));

    /// <summary>Ends lying on the back.</summary>
    public static MotionClip Death { get; } = ClipBuilder.Once("Death", 1.1f).Stance(atEase)
        .Key(0.2f, [(Spine, -16), (Head, -24), .. Both((UpperArmR, -25, 0, 30))])
        .Key(0.5f, [Shift(Hips, y: -0.36f, z: -0.2f), (Hips, -28), (Head, 20),
            .. Both((UpperLegR, -38), (LowerLegR, 90), (UpperArmR, -50, 0, 30))])
        .Key(0.78f, [Shift(Hips, y: -0.8f, z: -0.45f), (Hips, -90),
            .. Both((UpperLegR, -32, 0, 8), (LowerLegR, 25), (UpperArmR, -25, 0, 55))])
        .Key(1, Shift(Hips, y: -0.8f, z: -0.45f), (Hips, -90), (Head, 0, 35, 0), (UpperArmR, 4, 0, 68), (UpperArmL, 4, 0, -38),
            (UpperLegR, -22, 12, 10), (LowerLegR, 40))
        .Event(0.6f, "Dead").Event(0.6f, "PlayClip1");

    /// <summary>
    /// One full forward roll. It ends at 360 and not at 0, because a last key of 0 would ask for
    /// the turn to be unwound from 320. The steps of 70, 110, 140 and 40 degrees are each less than
    /// half a turn, which keeps the direction unambiguous.
    /// </summary>
    public static MotionClip Dodge { get; } = ClipBuilder.Once("Dodge", 0.6f)
        .Key(0.25f, Tucked(70, -0.4f)).Key(0.5f, Tucked(180, -0.5f)).Key(0.78f, Tucked(320, -0.45f)).Key(1, (Hips, 360));

    // Strikes turn the spine rather than the hips, so that they read the same when played over running legs.
    public static MotionClip Slash { get; } = Strike("Slash", 0.7f, "PlayCombo1Swing",
        windUp: [(Spine, -4, 34, 0), (Head, 0, -28, 0), (UpperArmR, -125, 30, 35), (LowerArmR, -65)],
        blow: [(Spine, 20, -34, 0), (Head, -12, 28, 0), (UpperArmR, -55, -25, 0), (LowerArmR, -10), (HandR, 58),
            (UpperArmL, 22, 0, -25)]);

    /// <summary>
    /// Starts near the spine yaw where Slash ends, -38 against -34, and ends at 36, near Thrust's
    /// wind-up of 38. Changing one of these poses affects how the neighbouring blow follows on.
    /// </summary>
    public static MotionClip Backhand { get; } = Strike("Backhand", 0.7f, "PlayCombo2Swing",
        windUp: [(Spine, 8, -38, 0), (Head, 0, 32, 0), (UpperArmR, -72, -50, 0), (LowerArmR, -75), (UpperArmL, 15, 0, -20)],
        blow: [(Spine, 6, 36, 0), (Head, 0, -30, 0), (UpperArmR, -82, 42, 0), (LowerArmR, -6), (HandR, 65)]);

    public static MotionClip Thrust { get; } = Strike("Thrust", 0.65f, "PlayCombo3Swing",
        windUp: [(Spine, 0, 38, 0), (Head, 0, -34, 0), (UpperArmR, 42, -25, 14), (LowerArmR, -100), (HandR, 58)],
        blow: [(Spine, 18, -30, 0), (Head, -14, 26, 0), (UpperArmR, -98, 28, 0), (LowerArmR, -4), (HandR, 84),
            (UpperArmL, 35, 0, -20)]);

    /// <summary>
    /// The only strike here that moves the hips, and it lowers them without turning them. Its
    /// longer 0.95 s stretches the shared event times too, so the hit is enabled at 0.456 s instead
    /// of 0.336 s.
    /// </summary>
    public static MotionClip Cleave { get; } = Strike("Cleave", 0.95f, "PlayCombo4Swing",
        windUp: [(Spine, -16), .. Both((UpperArmR, -160, 0, -8), (LowerArmR, -55))],
        blow: [Shift(Hips, y: -0.1f), (Spine, 36), (Head, -24), .. Both((UpperArmR, -68, -22, 0), (LowerArmR, -8), (HandR, 52))]);

    /// <summary>
    /// The arrow leaves at 0.6, together with the bow's sound and just after the full draw at 0.58.
    /// Loose is the same motion without the arrow event.
    /// </summary>
    public static MotionClip Shoot { get; } = Archery("Shoot").Event(0.6f, "SpawnArrowProjectile");

    /// <summary>A shot whose arrow, if any, is an effect's to show.</summary>
    public static MotionClip Loose { get; } = Archery("Loose");

    /// <summary>
    /// The projectile appears at 0.52, when Spell's forward pose is reached, so that it leaves from
    /// outstretched arms.
    /// </summary>
    public static MotionClip StaffBolt { get; } = Spell("StaffBolt").Event(0.45f, "PlayStaffCombo")
        .Event(0.52f, "SpawnStaffProjectile");

    /// <summary>Lets a spell go.</summary>
    public static MotionClip Cast { get; } = Spell("Cast");

    /// <summary>Gathers a spell between the hands, for as long as that takes.</summary>
    public static MotionClip Channel { get; } = ClipBuilder.Loop("Channel", 1)
        .Stance([.. onGuard, (Spine, 2), (Head, 8), .. Both((UpperArmR, -38, -12, 10), (LowerArmR, -68))])
        .Sway((LowerArmR, 12)).Sway((LowerArmL, -12));

    /// <summary>
    /// The left arm's yaw of -58 cancels the spine's 58, so the bow points straight ahead. The head
    /// turns 8 degrees further than that. The archery keys all repeat this pose so that only the
    /// drawing arm moves between them.
    /// </summary>
    static BonePose[] Aiming => [(Spine, 0, 58, 0), (Head, 0, -66, 0), (UpperArmL, -90, -58, 0), (LowerArmL, 0)];

    /// <summary>The bow is in the left hand.</summary>
    static ClipBuilder Archery(string name) => ClipBuilder.Once(name, 0.9f).Stance(onGuard)
        .Key(0.22f, [.. Aiming, (UpperArmR, -88, -62, 0), (LowerArmR, -20)])
        .Key(0.58f, [.. Aiming, (UpperArmR, -90, 40, -90), (LowerArmR, -145)])
        .Key(0.72f, [.. Aiming, (UpperArmR, -90, 62, -90), (LowerArmR, -110)])
        .Event(0.6f, "PlayBowCombo");

    static ClipBuilder Spell(string name) => ClipBuilder.Once(name, 0.8f).Stance(onGuard)
        .Key(0.32f, [(Spine, -10, 16, 0), .. Both((UpperArmR, 12, 0, 28), (LowerArmR, -115))])
        .Hold(0.52f, 0.68f, [(Spine, 14, -6, 0), (Head, -12), .. Both((UpperArmR, -96, -8, 0), (LowerArmR, -8), (HandR, 20))]);

    /// <summary>
    /// The trail starts with the swing at 0.32 and stops at 0.62, inside the hold, while the hit is
    /// enabled at 0.48, shortly before the blow lands at 0.52.
    /// </summary>
    static ClipBuilder Strike(string name, float seconds, string sound, BonePose[] windUp, BonePose[] blow) =>
        ClipBuilder.Once(name, seconds).Stance(onGuard).Key(0.32f, windUp).Hold(0.52f, 0.66f, blow)
            .Event(0.32f, "StartTrail").Event(0.36f, sound).Event(0.48f, "EnableHit").Event(0.62f, "StopTrail");

    /// <summary>
    /// The turn is the pitch of the hips in degrees, which carries the whole body, and the drop is
    /// in metres and negative to go down. With -0.5 the hips are at 0.93 - 0.5 = 0.43 m, the lowest
    /// point of the roll, when the body is upside down.
    /// </summary>
    static BonePose[] Tucked(float turn, float drop) =>
        [Shift(Hips, y: drop), (Hips, turn), (Spine, 35), (Head, 35),
            .. Both((UpperLegR, -110), (LowerLegR, 120), (UpperArmR, -50), (LowerArmR, -90))];

    /// <summary>
    /// Adds small sways on top of the clip's stance. The arms have opposite signs so that both open
    /// outwards together, and their lag makes them trail the chest.
    /// </summary>
    static ClipBuilder Breathing(ClipBuilder clip) => clip
        .Sway((Chest, 1.8f)).Sway(Shift(Chest, y: -0.005f)).Sway((UpperArmR, 0, 0, 1.5f), lag: 0.1f)
            .Sway((UpperArmL, 0, 0, -1.5f), lag: 0.1f);
}
