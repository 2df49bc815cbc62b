namespace Zuvan.Engine;

/// <summary>
/// Code that runs with one state of one animator. A state is left as its fade begins, before the next is entered.
/// </summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator)
    {
    }

    /// <summary>In every frame that ends in the state.</summary>
    public virtual void OnUpdate(Animator animator)
    {
    }

    public virtual void OnExit(Animator animator)
    {
    }
}
