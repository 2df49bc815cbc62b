/*
 * Runs a state machine on top of a ClipMixer: entering a state starts a playback, and the newest
 * playback is the current state, while older ones only fade out. Advance steers the playbacks from
 * the parameter values, takes the transitions that fall due, and spends the rest of the time on
 * the mixer. Overlay then lays the result over the rig's pose, within the layer's mask. Behaviours
 * hear of each entry, update and exit along the way.
 */
namespace Zuvan.Engine;

/// <summary>One animator's run of one layer.</summary>
sealed class LayerMachine(Animator animator, LinkedLayer layer, float[] values)
{
    const int MostTransitionsInFrame = 4;

    readonly ClipMixer mixer = new();
    /// <summary>
    /// Made once, and indexed like the layer's states, so a behaviour keeps its fields from one
    /// visit to the next.
    /// </summary>
    readonly StateBehaviour[][] behaviours =
        [.. layer.States.Select(state => state.Source.Behaviours.Select(make => make()).ToArray())];
    Rig? maskedRig;
    bool[]? mask;

    public string StateName => layer.States[mixer.Newest?.State ?? 0].Source.Name;

    public float Cycles => (float)(mixer.Newest?.Cycles ?? 0);

    public bool TryEnter(string state, float fadeSeconds)
    {
        int index = layer.IndexOf(state);
        if (index >= 0)
            Enter(index, fadeSeconds);
        return index >= 0;
    }

    /// <summary>
    /// Only tells the behaviours; the playback goes on, to be faded over.
    /// </summary>
    public void Leave()
    {
        if (mixer.Newest is { } current)
            Tell(current.State, static (behaviour, animator) => behaviour.OnExit(animator));
    }

    /// <summary>Adds the events that are passed, and tells whether the pose changed.</summary>
    public bool Advance(float seconds, List<ClipEvent> passed)
    {
        if (mixer.Newest is null)
            Enter(0, 0);
        bool changed = false;
        // Those fading out still follow the parameters. This comes before Choose, which reads the
        // speed to work out its waits.
        foreach (Playback playback in mixer.Playing)
            changed |= Steer(playback, seconds);

        // A transition that waits for a moment in the clip is taken at that very moment, however long the frame.
        for (int taken = 0; taken < MostTransitionsInFrame && Choose(seconds, timedOnly: taken > 0) is var (next, wait); taken++)
        {
            // The result can be dropped, since the playback that Enter starts is fresh and reports
            // a change below.
            if (wait > 0)
                mixer.Advance(wait, passed);
            seconds -= wait;
            // Cleared before Enter, so that its callbacks see the trigger as used.
            foreach (int trigger in next.Triggers)
                values[trigger] = 0;
            Enter(next.To, next.FadeSeconds);
        }

        changed |= mixer.Advance(seconds, passed);
        Tell(mixer.Newest!.State, static (behaviour, animator) => behaviour.OnUpdate(animator));
        return changed;
    }

    public void Overlay(Rig rig)
    {
        // A mask is indexed by the rig's slots, so a new rig needs a new one.
        if (rig != maskedRig)
        {
            maskedRig = rig;
            mask = layer.Mask.Count > 0 ? rig.MaskOf(layer.Mask) : null;
        }

        rig.Overlay(mixer, mask);
    }

    /// <summary>The transition that falls due first within the time, and the wait until then.</summary>
    (LinkedTransition Transition, float Wait)? Choose(float seconds, bool timedOnly)
    {
        Playback current = mixer.Newest!;
        LinkedState state = layer.States[current.State];
        (LinkedTransition Transition, float Wait)? first = null;
        bool triggersOnly = false;
        foreach (LinkedTransition transition in layer.FromAnyState)
        {
            // Ends only the any-state search; the state's own transitions are still considered.
            if (transition.To == current.State && transition.Triggers.Length == 0 && transition.Holds(values))
                break;
            if (transition.Triggers.Length > 0 || !triggersOnly)
                Consider(transition);
            triggersOnly |= transition.To == current.State && state.Source.PlaysOut;
        }

        foreach (LinkedTransition transition in state.Transitions)
            Consider(transition);
        return first;

        void Consider(LinkedTransition transition)
        {
            // After the first transition in a frame only timed ones count, so instant ones cannot
            // chain.
            if ((timedOnly && transition.NotBefore <= 0) || !transition.Holds(values))
                return;
            // With NotBefore at 1, Cycles at 0.9 and a rate of 0.5, the wait is 0.1 / 0.5 = 0.2 s.
            // A clip that stands still or runs backwards never gets there, and infinity fails the
            // test below.
            float ahead = (float)(transition.NotBefore - current.Cycles), rate = current.CyclesPerSecond;
            float wait = transition.NotBefore <= 0 || ahead <= 0 ? 0 : rate > 0 ? ahead / rate : float.PositiveInfinity;

            // A hair late, so that rounding cannot leave an event of that same moment unpassed.
            wait *= 1.00001f;
            // With no first yet the inner comparison is false, so any candidate passes. On equal
            // waits the earlier one stays.
            if (wait <= seconds && !(first?.Wait <= wait))
                first = (transition, wait);
        }
    }

    void Enter(int state, float fadeSeconds)
    {
        // Must precede Start, after which the newest playback is no longer the state being left.
        Leave();
        Playback playback = mixer.Start(fadeSeconds);
        playback.State = state;
        // Begin does not reset this. Taking the parameter as it is spares a new state from gliding
        // in from an old value.
        playback.BlendValue = ValueOf(layer.States[state].BlendParameter, 0);
        Tell(state, static (behaviour, animator) => behaviour.OnEnter(animator));
        // Comes last, so that parameters changed in OnEnter count, and sets the clips and speed
        // before time passes.
        Steer(playback, 0);
    }

    /// <summary>Takes a playback's speed and clips from the parameters. True if its blend moved.</summary>
    bool Steer(Playback playback, float seconds)
    {
        LinkedState state = layer.States[playback.State];
        float speed = state.Source.Speed * ValueOf(state.SpeedParameter, 1) * animator.Speed;
        playback.Speed = float.IsFinite(speed) ? speed : 0;
        // Clip stays null from Begin, which lets the lower layers show.
        if (state.Clips.Length == 0)
            return false;

        float before = playback.BlendValue;
        float wanted = Math.Clamp(ValueOf(state.BlendParameter, 0), state.Clips[0].At, state.Clips[^1].At);
        // Independent of frame rate: with BlendSeconds at 0.1, one step of 0.02 s covers 1 -
        // e^-0.4, about 0.33 of the gap, and two of 0.01 s cover the same.
        float follow = state.Source.BlendSeconds > 0 ? 1 - MathF.Exp(-2 * seconds / state.Source.BlendSeconds) : 1;
        playback.BlendValue = MathF.Abs(wanted - before) < 1e-3f ? wanted : float.Lerp(before, wanted, follow);

        // Needs points in rising order. With points at 0, 2 and 5, a value of 3 lies between the
        // last two, a third of the way. From the last point on, both clips are the same.
        int low = 0;
        while (low + 1 < state.Clips.Length && state.Clips[low + 1].At <= playback.BlendValue)
            low++;
        BlendPoint from = state.Clips[low], to = state.Clips[Math.Min(low + 1, state.Clips.Length - 1)];
        playback.Clip = from.Clip;
        playback.OtherClip = to.Clip;
        playback.Loops = from.Clip.Loops;
        playback.OtherShare = Maths.InverseLerp(from.At, to.At, playback.BlendValue);
        return playback.BlendValue != before;
    }

    float ValueOf(int parameter, float otherwise) => parameter >= 0 ? values[parameter] : otherwise;

    void Tell(int state, Action<StateBehaviour, Animator> call)
    {
        foreach (StateBehaviour behaviour in behaviours[state])
        {
            // Caught one by one, so a behaviour that throws stops neither the others nor the
            // change of state.
            try
            {
                call(behaviour, animator);
            }
            catch (Exception e)
            {
                Log.Exception(e, animator);
            }
        }
    }
}
