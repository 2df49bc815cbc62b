/*
 * Enabled effects join a game-local list, whose first use schedules AdvanceAll for the effects
 * phase; that pass steps each one by the frame's time. Submit separately has a visible effect
 * write its triangles into the draw list's stream, then adds them with its material.
 */
namespace Zuvan.Engine;

/// <summary>A renderer whose triangles are made afresh for each picture. It casts no shadows.</summary>
public abstract class EffectRenderer : Renderer
{
    static readonly GameLocal<List<EffectRenderer>> running = new(() =>
    {
        Game.Current.Schedule(FramePhase.Effects, AdvanceAll);
        return [];
    });

    private protected EffectRenderer() => CastsShadows = false;

    private protected virtual DrawTraits Traits => DrawTraits.None;

    internal sealed override void Submit(DrawList list)
    {
        // The negated comparison also turns away a presence that is NaN.
        if (Material.OrNone is not { } material || !(PresenceIn(list) > 0)
            || list.Sight(Bounds, castsShadows: false) is not { Seen: true } sighting)
            return;
        Write(list.Stream, list.View);
        list.AddStreamed(material, sighting.With(Traits));
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        running.Value.Add(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        running.Value.Remove(this);
    }

    /// <summary>Once a frame, after everything has moved.</summary>
    private protected virtual void Advance(float seconds)
    {
    }

    private protected abstract void Write(TriangleStream stream, in CameraView view);

    static void AdvanceAll()
    {
        // An Advance must not enable or disable an effect, because changing the list during this
        // loop throws.
        foreach (EffectRenderer effect in running.Value)
            effect.Advance(Clock.Delta);
    }
}
