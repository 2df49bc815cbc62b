namespace Zuvan.Engine;

/// <summary>
/// A component that hears when a collider of its object meets another, and one of the two is a trigger. At least one must
/// be on or under a <see cref="Mover"/> or <see cref="FallingBody"/>, so scenery sets nothing off. A trigger beside a mover,
/// on the same object, only senses: the other side does not hear of it. Disabled components hear too.
/// </summary>
public interface ITriggerHandler
{
    void TriggerEntered(Collider other)
    {
    }

    /// <summary>Once in each later frame.</summary>
    void TriggerStayed(Collider other)
    {
    }

    /// <summary>Also when either collider is switched off or destroyed.</summary>
    void TriggerExited(Collider other)
    {
    }
}
