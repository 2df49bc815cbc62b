/*
 * Compares positions in each frame, and switches the emitter only when moving turns to standing or
 * back, so that running does not restart the effect every frame.
 */
namespace Zuvan;

/// <summary>Plays its object's particles while the object moves.</summary>
public sealed class ActivateOnRun : Component
{
    ParticleEmitter? visualEffect;
    Vector3 oldPosition;
    bool is_runing;

    protected override void OnStart()
    {
        visualEffect = Get<ParticleEmitter>();
        oldPosition = Owner.Position;
        visualEffect?.Stop();
    }

    protected override void OnUpdate()
    {
        // oldPosition stays put while Near holds, so steps too small to count add up until they
        // do.
        bool moved = !Owner.Position.Near(oldPosition);
        if (moved)
            oldPosition = Owner.Position;
        if (moved == is_runing)
            return;
        is_runing = moved;
        if (moved)
            visualEffect?.Play();
        else
            visualEffect?.Stop();
    }
}
