/*
 * Converts a glTF animation into a MotionClip. Channels are grouped by the name of the object they
 * move, each group folds into one BoneTrack, and each sampler becomes keys mirrored into the
 * engine's handedness. Splines are cut into straight pieces on the way, and comparing the first
 * and last poses decides whether the clip loops.
 */
using Gltf = SharpGLTF.Schema2;

namespace Zuvan.Engine;

/// <summary>A file's animations, as clips.</summary>
static class GlbClips
{
    const int SamplesInSpan = 8;

    public static MotionClip Read(Gltf.Animation animation, IReadOnlyDictionary<Gltf.Node, SceneObject> objects)
    {
        // Channels whose node has no object are dropped. Grouping by name needs names that are
        // unique within the model, or two nodes would share a track.
        BoneTrack[] tracks = [.. animation.Channels
            .Where(channel => channel.TargetNode is not null && objects.ContainsKey(channel.TargetNode))
            .GroupBy(channel => objects[channel.TargetNode].Name, TrackOf)];
        return new()
        {
            Name = animation.Name ?? $"Clip {animation.LogicalIndex}",
            Length = animation.Duration,
            Bones = tracks,

            // A file does not say which clips loop. This guess holds only where whoever plays the clip does not know better.
            Loops = tracks.All(track => EndsAsItBegins(track, animation.Duration)),
        };
    }

    /// <summary>
    /// Each channel fills in one property, so a later one for the same property replaces the
    /// earlier. Other paths leave the track as it is.
    /// </summary>
    static BoneTrack TrackOf(string bone, IEnumerable<Gltf.AnimationChannel> channels) => channels.Aggregate(
        new BoneTrack(bone),
        (track, channel) => channel.TargetNodePath switch
        {
            Gltf.PropertyPath.translation => track with { Position = KeysOf(channel.GetTranslationSampler(), Handedness.Flip) },
            Gltf.PropertyPath.rotation =>
                track with { Rotation = KeysOf(channel.GetRotationSampler(), q => Handedness.Flip(q).Normalized) },
            Gltf.PropertyPath.scale => track with { Scale = KeysOf(channel.GetScaleSampler(), scale => scale) },
            _ => track,
        });

    static Keys<T> KeysOf<T>(Gltf.IAnimationSampler<T> sampler, Func<T, T> convert)
        where T : struct
    {
        var keys = sampler.InterpolationMode == Gltf.AnimationInterpolationMode.CUBICSPLINE
            ? Straightened(sampler)
            : sampler.GetLinearKeys();
        // Conversion comes after straightening, so a spline is evaluated in the file's own space.
        return new(keys.Select(key => (key.Key, convert(key.Value))))
        {
            Stepped = sampler.InterpolationMode == Gltf.AnimationInterpolationMode.STEP,
        };
    }

    /// <summary>A spline as short straight pieces.</summary>
    static IEnumerable<(float Key, T Value)> Straightened<T>(Gltf.IAnimationSampler<T> sampler)
    {
        var curve = sampler.CreateCurveSampler(isolateMemory: true);
        float[] times = [.. sampler.GetCubicKeys().Select(key => key.Key)];
        // Each span gives its start and seven points inside it; its end is the next span's start,
        // and the last key is appended. Three keys make 2 * 8 + 1 = 17 points.
        return times.Zip(times.Skip(1))
            .SelectMany(span => Enumerable.Range(0, SamplesInSpan),
                (span, i) => float.Lerp(span.First, span.Second, (float)i / SamplesInSpan))
            .Append(times[^1])
            .Select(time => (time, curve.GetPoint(time)));
    }

    /// <summary>
    /// Compares only the two ends, whatever happens between them.
    /// </summary>
    static bool EndsAsItBegins(BoneTrack track, float length)
    {
        const float SameMetres = 1e-3f, SameDegrees = 1;
        // Without rotation keys the comparison with null is false, so the negated form counts a
        // missing track as unchanged.
        return Same(track.Position) && Same(track.Scale) &&
            !(track.Rotation?.At(0).AngleTo(track.Rotation.At(length)) > SameDegrees);

        bool Same(Keys<Vector3>? keys) => keys is null || Vector3.Distance(keys.At(0), keys.At(length)) <= SameMetres;
    }
}
