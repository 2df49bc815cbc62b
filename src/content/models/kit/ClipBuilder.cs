namespace Vorlesk.Content;

/// <summary>
/// Makes a clip from a few key poses, and joins them with smooth curves that never overshoot. Moments are shares of the clip,
/// 0..1. Each key is a whole pose: a bone that it does not name is in the stance, or else at rest.
/// </summary>
/// <example><code>
/// MotionClip walk = ClipBuilder.Loop("Walk", 1)
///     .Key(0, ("ThighL", -25), ("ThighR", 20), ("ArmL", 20), ("ArmR", -20))
///     .Key(0.25f, ("ThighR", -15), ("ShinR", 50), Shift("Hips", y: 0.03f))
///     .Event(0, "Footstep")
///     .Mirror();
/// </code></example>
public sealed class ClipBuilder
{
    const float SamplesPerSecond = 60;
    const int MostSamples = 120;

    readonly string name;
    readonly float seconds;
    readonly bool loops;
    readonly SortedDictionary<float, BonePose[]> keys = [];
    readonly List<BonePose> stance = [];
    readonly List<(BonePose Reach, float Cycles, float Lag)> sways = [];
    readonly List<ValueTrack> values = [];
    readonly List<ClipEvent> events = [];
    bool mirrored;

    ClipBuilder(string name, float seconds, bool loops)
    {
        this.name = name;
        this.seconds = seconds;
        this.loops = loops;
    }

    public static implicit operator MotionClip(ClipBuilder builder) => builder.Build();

    /// <summary>The last key leads back into the first.</summary>
    public static ClipBuilder Loop(string name, float seconds) => new(name, seconds, loops: true);

    /// <summary>It starts and ends in the stance, unless there are keys at 0 and 1.</summary>
    public static ClipBuilder Once(string name, float seconds) => new(name, seconds, loops: false);

    /// <summary>How bones stand in every key that does not name them.</summary>
    public ClipBuilder Stance(params BonePose[] pose) => Do(() => stance.AddRange(pose));

    /// <summary>
    /// Where a bone is named twice, the later holds, so a key can vary a pose: <c>[.. guard, ("ArmR", -90)]</c>.
    /// </summary>
    public ClipBuilder Key(float at, params BonePose[] pose) => Do(() => keys[loops ? Maths.Wrap(at, 1) : at] = pose);

    /// <summary>Keeps one pose between two moments.</summary>
    public ClipBuilder Hold(float from, float to, params BonePose[] pose) => Key(from, pose).Key(to, pose);

    /// <summary>The keys and events of the first half come again in the second, the keys with left and right swapped.</summary>
    public ClipBuilder Mirror() => Do(() => mirrored = true);

    /// <summary>Adds a swing to either side, for a breath or a tail. The lag is a share of one swing.</summary>
    public ClipBuilder Sway(BonePose reach, float cycles = 1, float lag = 0) => Do(() => sways.Add((reach, cycles, lag)));

    /// <summary>Sends a message to the animated object.</summary>
    public ClipBuilder Event(float at, string method, object? argument = null) =>
        Do(() => events.Add(new(at * seconds, method, argument)));

    /// <summary>Eases a number through the points. An empty target is the animated object itself.</summary>
    public ClipBuilder Value(string target, AnimatedValue value, params (float At, float Value)[] points) =>
        Do(() => values.Add(new(target, value, Curve.Eased([.. points.Select(point => (point.At * seconds, point.Value))]))));

    public MotionClip Build()
    {
        SortedDictionary<float, BonePose[]> poses = WholePoses();
        var named = poses.Values.SelectMany(pose => pose).Concat(sways.Select(sway => sway.Reach));
        return new()
        {
            Name = name,
            Length = seconds,
            Loops = loops,
            FromRest = true,
            Bones = [.. named.GroupBy(pose => pose.Bone, pose => pose.Channel, (bone, used) => TrackOf(bone, [.. used], poses))],
            Values = [.. values],
            Events = [.. events, .. events.Where(cue => mirrored && cue.Time < seconds / 2).Select(HalfALoopLater)],
        };

        ClipEvent HalfALoopLater(ClipEvent cue) => cue with { Time = cue.Time + seconds / 2 };
    }

    ClipBuilder Do(Action change)
    {
        change();
        return this;
    }

    SortedDictionary<float, BonePose[]> WholePoses()
    {
        SortedDictionary<float, BonePose[]> poses = new(keys);
        foreach (var (at, pose) in keys.Where(key => mirrored && key.Key < 0.5f))
            poses.TryAdd(at + 0.5f, Array.ConvertAll(pose, bone => bone.Mirrored));
        if (!loops || poses.Count == 0)
            poses.TryAdd(0, []);
        if (!loops)
            poses.TryAdd(1, []);
        return new(poses.ToDictionary(key => key.Key, BonePose[] (key) => [.. stance, .. key.Value]));
    }

    BoneTrack TrackOf(string bone, HashSet<BoneChannel> used, SortedDictionary<float, BonePose[]> poses)
    {
        return new(
            bone,
            Bake(BoneChannel.Shift, shift => shift),
            Bake(BoneChannel.Turn, angles => Quaternion.Euler(angles)),
            Bake(BoneChannel.Growth, growth => Vector3.One + growth));

        Keys<T>? Bake<T>(BoneChannel channel, Func<Vector3, T> convert)
            where T : struct
        {
            if (!used.Contains(channel))
                return null;
            List<(float At, Vector3 Value)> points = [.. poses.Select(key => (key.Key, key.Value.LastOrDefault(IsThis).Value))];
            Curve x = CurveThrough(points, 0), y = CurveThrough(points, 1), z = CurveThrough(points, 2);
            int steps = Math.Clamp(Maths.CeilToInt(seconds * SamplesPerSecond), 1, MostSamples);
            return new(Enumerable.Range(0, steps + 1).Select(step => (float)step / steps)
                .Select(at => (at * seconds, convert(new Vector3(x.At(at), y.At(at), z.At(at)) + SwayAt(at)))));

            bool IsThis(BonePose pose) => pose.Bone == bone && pose.Channel == channel;

            Vector3 SwayAt(float at) => sways.Where(sway => IsThis(sway.Reach))
                .Select(sway => sway.Reach.Value * MathF.Sin((at * sway.Cycles - sway.Lag) * MathF.Tau))
                .Aggregate(Vector3.Zero, Vector3.Add);
        }
    }

    Curve CurveThrough(List<(float At, Vector3 Value)> poses, int axis)
    {
        // A loop is laid out three times, so that the curve crosses its seam as smoothly as any key.
        int[] laps = loops ? [-1, 0, 1] : [0];
        (float At, float Value)[] points = [.. laps.SelectMany(lap => poses.Select(pose => (pose.At + lap, pose.Value[axis])))];
        return new(points.Select((point, i) => new Curve.Key(point.At, point.Value, SlopeAt(i), SlopeAt(i))));

        // The harmonic mean of the slopes on either side, and level at a turning point, keeps the curve between its keys.
        float SlopeAt(int i)
        {
            if (i == 0 || i == points.Length - 1)
                return 0;
            float before = SlopeAfter(i - 1), after = SlopeAfter(i);
            return before * after > 0 ? 2 * before * after / (before + after) : 0;
        }

        float SlopeAfter(int i) => (points[i + 1].Value - points[i].Value) / (points[i + 1].At - points[i].At);
    }
}
