namespace Zuvan;

/// <summary>The pause between getting to an object and using it, in which the server hears that the player has stopped.</summary>
public sealed class ActivationTimer
{
    public float harvestDelay = 0.5f;

    float? activateTime;

    public void Disarm() => activateTime = null;

    /// <summary>For an object that is within reach already.</summary>
    public void SkipPause() => activateTime = float.NegativeInfinity;

    /// <summary>The first call starts the pause, and one after it uses what the object leads to. True when it did.</summary>
    public bool Activate(SceneObject target, bool talks = false)
    {
        if (target.Get<ClickToMoveTargetableObject>()?.activateTarget.OrNone is not { } used)
            return false;
        activateTime ??= Clock.Now + harvestDelay;
        if (Clock.Now <= activateTime)
            return false;
        if (used.Get<IUsedOnArrival>() is { } usable)
            usable.UseOnArrival();
        else if (!talks || used.Get<ZuvanNode>() is not { } node || !TakeUp(node))
            return false;
        Disarm();
        return true;
    }

    /// <summary>A click from close enough has done so already.</summary>
    static bool TakeUp(ZuvanNode node)
    {
        if (node.Is("lootable"))
        {
            if (Inventory.Instance?.Looting.IsOpen(node.Oid) == false)
                node.AskForLoot();
        }
        else if (node.HasBusiness || node.Has("dialogue_available"))
        {
            if (NpcInteraction.Instance?.NpcId?.ToLong() != node.Oid)
                node.AskForOptions();
        }
        else
        {
            return false;
        }

        return true;
    }
}
