namespace Zuvan;

/// <summary>Plays a state faster by a stat of the animated object, in percent. A stat below 100 never slows it.</summary>
public abstract class StatSpeedBehaviour(string statName, int mostPercent) : StateBehaviour
{
    const int Normal = 100;

    public float animationSpeed = 1;

    ZuvanNode? node;
    int percent = Normal;

    public override void OnEnter(Animator animator)
    {
        if (node.Alive || (node = animator.Get<ZuvanNode>()) is null)
            return;
        animator.Watch(node.Node, statName, UpdateSpeed);
        UpdateSpeed();
    }

    public override void OnUpdate(Animator animator) =>
        animator.Speed = animationSpeed * Math.Clamp(percent, Normal, mostPercent) / Normal;

    public override void OnExit(Animator animator) => animator.Speed = animationSpeed;

    void UpdateSpeed() => percent = node!.GetProperty(statName, percent);
}

public sealed class AttackSpeedController(string attackSpeedStatName = "attack_speed_percentage")
    : StatSpeedBehaviour(attackSpeedStatName, mostPercent: int.MaxValue);

/// <summary>Beyond half as fast again, legs would only blur.</summary>
public sealed class MovementSpeedController(string movementSpeedStatName = "movement_speed_percentage")
    : StatSpeedBehaviour(movementSpeedStatName, mostPercent: 150);
