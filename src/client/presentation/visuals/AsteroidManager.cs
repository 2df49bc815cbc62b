namespace Zuvan;

/// <summary>A rock that shakes under a pickaxe, and sheds chips from one place after another.</summary>
public sealed class AsteroidManager : Component, ITriggerHandler
{
    public const string PickAxeTag = "PickAxe";

    public ParticleEmitter[] particle = [];
    public Animator animator = null!;

    int next;

    public void TriggerEntered(Collider other)
    {
        if (other.Owner.Tag != PickAxeTag)
            return;
        if (particle.Length > 0)
        {
            particle[next].Play();
            next = (next + 1) % particle.Length;
        }

        animator.Fire("shake");
    }
}
