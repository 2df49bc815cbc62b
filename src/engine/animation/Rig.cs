/*
 * Binds the tracks of a set of clips to slots once, when built, and then blends and writes poses
 * through those slots. For each pose BeginPose comes first, then one Overlay for each mixer from
 * the lowest layer up, then ApplyPose. The slot list belongs to the Poser and outlives the rig, so
 * rest poses survive a rebind. The working arrays belong to the shared PoseRoom, so one rig must
 * finish its ApplyPose before another begins.
 */
namespace Zuvan.Engine;

/// <summary>What a rig holds for one slot: a bone's local pose, or a number.</summary>
record struct SlotPose(Vector3 Position, Quaternion Rotation, Vector3 Scale, float Value)
{
    /// <summary>
    /// Quaternion.Lerp takes the shorter way round and normalises, so a blend of rotations is still
    /// a rotation.
    /// </summary>
    public static SlotPose Blend(in SlotPose from, in SlotPose to, float share) => new(
        Vector3.Lerp(from.Position, to.Position, share),
        Quaternion.Lerp(from.Rotation, to.Rotation, share),
        Vector3.Lerp(from.Scale, to.Scale, share),
        float.Lerp(from.Value, to.Value, share));
}

/// <summary>A bone, or with a value one of an object's numbers, and how it stood before anything animated it.</summary>
readonly record struct RigSlot(SceneObject Target, AnimatedValue? Value, SlotPose Rest);

/// <summary>The objects that a set of clips drives under one root.</summary>
sealed class Rig
{
    const int Missing = -1;

    readonly SceneObject root;
    readonly List<RigSlot> slots;
    /// <summary>
    /// One slot index for each track, bones first and then values: with 3 bones, value track 1 is
    /// at index 4. NoteDriven and Sample count on this order.
    /// </summary>
    readonly Dictionary<MotionClip, int[]> slotsOfTracks = [];
    readonly Parts[] driven;
    readonly PoseRoom room = AnimationSystem.Current.Room;

    /// <param name="slots">Those known so far. They are kept, since their objects may no longer be at rest.</param>
    public Rig(SceneObject root, IEnumerable<MotionClip> clips, List<RigSlot> slots)
    {
        this.root = root;
        this.slots = slots;
        // Must come before any index is handed out. From here on the list only grows, so indices
        // stay valid for the life of this rig.
        slots.RemoveAll(slot => !slot.Target.Alive);
        Dictionary<string, SceneObject> byName = new() { [""] = root };
        NameChildren(root, byName);
        foreach (MotionClip clip in clips.Distinct())
        {
            slotsOfTracks[clip] = [
                .. clip.Bones.Select(track => SlotOf(byName.GetValueOrDefault(track.Bone), null)),
                .. clip.Values.Select(track => SlotOf(byName.GetValueOrDefault(track.Target), track.Value))];
        }

        // Sized only now, since binding the clips may have added slots. A slot kept from an
        // earlier rig that no present clip drives stays None and is not written.
        driven = new Parts[slots.Count];
        foreach (var (clip, trackSlots) in slotsOfTracks)
            NoteDriven(clip, trackSlots);
        room.Fit(driven.Length);
    }

    [Flags]
    enum Parts
    {
        None = 0,
        Position = 1,
        Rotation = 2,
        Scale = 4,
        Value = 8,
    }

    /// <summary>
    /// Fetched anew each time, because Fit replaces the arrays when a larger rig comes. They may be
    /// longer than this rig needs, hence the cut.
    /// </summary>
    Span<SlotPose> Pose => room.Pose.AsSpan(0, driven.Length);

    public bool Knows(MotionClip clip) => slotsOfTracks.ContainsKey(clip);

    /// <summary>For each slot, whether it is one of the named bones or lies below one.</summary>
    public bool[] MaskOf(IReadOnlyList<string> bones)
    {
        // The climb stops at the root without a match, so a masked layer leaves the root's own
        // slots alone even if the root is named.
        return [.. slots.Select(slot => IsUnder(slot.Target))];

        bool IsUnder(SceneObject? bone) =>
            bone is not null && bone != root && (bones.Contains(bone.Name) || IsUnder(bone.Parent));
    }

    public void BeginPose()
    {
        // Starting from rest keeps changes from piling up frame after frame, and returns a bone to
        // rest when the clips now playing leave it alone.
        Span<SlotPose> pose = Pose;
        for (int i = 0; i < pose.Length; i++)
            pose[i] = slots[i].Rest;
    }

    /// <summary>Lays a mixer's clips over the pose so far. What they do not animate shows through.</summary>
    public void Overlay(ClipMixer mixer, bool[]? mask)
    {
        ReadOnlySpan<Playback> playing = mixer.Playing;
        if (playing is [] or [{ Clip: null }])
            return;
        Span<SlotPose> pose = Pose, mixed = room.Mixed.AsSpan(0, pose.Length);
        // The oldest counts in full, whatever its own fade. Each later one is sampled over the
        // pose beneath this mixer, not over the mix, so one without a clip fades towards the lower
        // layers.
        Sample(playing[0], mixed);
        foreach (Playback next in playing[1..])
        {
            Sample(next, room.Sample);
            Blend(mixed, room.Sample, Maths.Ease(next.FadedIn));
        }

        for (int i = 0; i < pose.Length; i++)
        {
            if (mask is null || mask[i])
                pose[i] = mixed[i];
        }
    }

    /// <summary>Writes only what some clip drives, so that code is free to move the rest.</summary>
    public void ApplyPose()
    {
        Span<SlotPose> pose = Pose;
        for (int i = 0; i < pose.Length; i++)
        {
            var (target, value, _) = slots[i];
            // An exact comparison will do: SlotOf never shares a slot between a bone and a value,
            // so Value is not combined with other parts.
            if (driven[i] == Parts.Value && target.Alive)
                value!.Write(target, pose[i].Value);
            if ((driven[i] & Parts.Position) != 0)
                target.LocalPosition = pose[i].Position;
            if ((driven[i] & Parts.Rotation) != 0)
                target.LocalRotation = pose[i].Rotation;
            if ((driven[i] & Parts.Scale) != 0)
                target.LocalScale = pose[i].Scale;
        }
    }

    // What another player animates is not searched: a rider's bones are not the horse's.
    static void NameChildren(SceneObject parent, Dictionary<string, SceneObject> byName)
    {
        foreach (SceneObject child in parent.Children)
        {
            // The first of a name wins, parents before their children and each branch before the
            // next. A child with its own Poser can still be driven, but nothing below it.
            byName.TryAdd(child.Name, child);
            if (child.Get<Poser>() is null)
                NameChildren(child, byName);
        }
    }

    void Blend(Span<SlotPose> into, SlotPose[] other, float share)
    {
        for (int i = 0; i < driven.Length; i++)
            into[i] = SlotPose.Blend(into[i], other[i], share);
    }

    int SlotOf(SceneObject? target, AnimatedValue? value)
    {
        if (target is null)
            return Missing;
        for (int i = 0; i < slots.Count; i++)
        {
            if (slots[i].Target == target && slots[i].Value == value)
                return i;
        }

        // Read only when the slot is first made, which must be before anything moves the object.
        // Later clips that find the slot share this rest pose.
        var rest = new SlotPose(target.LocalPosition, target.LocalRotation, target.LocalScale, value?.Read(target) ?? 0);
        slots.Add(new(target, value, rest));
        return slots.Count - 1;
    }

    void NoteDriven(MotionClip clip, int[] trackSlots)
    {
        for (int i = 0; i < trackSlots.Length; i++)
        {
            if (trackSlots[i] != Missing)
                driven[trackSlots[i]] |= i < clip.Bones.Length ? PartsOf(clip.Bones[i]) : Parts.Value;
        }

        static Parts PartsOf(BoneTrack track) => (track.Position is null ? Parts.None : Parts.Position) |
            (track.Rotation is null ? Parts.None : Parts.Rotation) | (track.Scale is null ? Parts.None : Parts.Scale);
    }

    void Sample(Playback playback, Span<SlotPose> into)
    {
        // Both clips are read at the same share of their length, which keeps steps together: at
        // position 0.5, clips of 1 s and 0.6 s are read at 0.5 s and 0.3 s.
        Sample(playback.Clip, playback.Position, into);
        if (playback.OtherShare <= 0)
            return;
        Sample(playback.OtherClip, playback.Position, room.OtherSample);
        Blend(into, room.OtherSample, playback.OtherShare);
    }

    void Sample(MotionClip? clip, float position, Span<SlotPose> into)
    {
        // Copied first, so that parts without a track keep what lies beneath.
        Pose.CopyTo(into);
        if (clip is null)
            return;
        float time = position * clip.Length;
        // Throws for a clip that the rig was not built with, so a player has to rebind before it
        // starts one.
        int[] trackSlots = slotsOfTracks[clip];
        for (int i = 0; i < clip.Bones.Length; i++)
        {
            if (trackSlots[i] is var slot and not Missing)
                SampleBone(clip.Bones[i], time, clip.FromRest ? slots[slot].Rest : null, ref into[slot]);
        }

        for (int i = 0; i < clip.Values.Length; i++)
        {
            // Replaces the number outright, even in a clip made from rest.
            if (trackSlots[clip.Bones.Length + i] is var slot and not Missing)
                into[slot].Value = clip.Values[i].Curve.At(time);
        }
    }

    static void SampleBone(BoneTrack track, float time, in SlotPose? rest, ref SlotPose into)
    {
        // Without a rest the keys are the pose itself. With one, offsets are added and scales
        // multiplied: a rest height of 1 and a key of 0.1 give 1.1, a rest scale of 2 and a key of
        // 1.5 give 3.
        if (track.Position is not null)
            into.Position = (rest?.Position ?? Vector3.Zero) + track.Position.At(time);
        if (track.Rotation is not null)
            into.Rotation = (rest?.Rotation ?? Quaternion.Identity) * track.Rotation.At(time);
        if (track.Scale is not null)
            into.Scale = (rest?.Scale ?? Vector3.One) * track.Scale.At(time);
    }
}
