namespace Zuvan;

/// <summary>An effect between a caster and a target that starts at once, or once after its delay.</summary>
public abstract class DelayedEffect : CoordinatedEffect
{
    protected const string RootSlot = "Root";

    /// <summary>The "castingMod" of an ability that is neither quickened nor slowed.</summary>
    const float NormalCasting = 1000;

    protected ZuvanObjectNode? CasterNode => ClientAPI.GetObjectNode(casterOid);

    protected ZuvanObjectNode? TargetNode => ClientAPI.GetObjectNode(targetOid);

    /// <summary>Whichever of the two the effect is shown on.</summary>
    protected ZuvanObjectNode? Character => target == CoordinatedEffectTarget.Target ? TargetNode : CasterNode;

    protected float StartDelay => Scaled(activationDelay);

    public sealed override void Execute(Props props)
    {
        if (!Enabled)
            return;
        this.props = props;
        try
        {
            casterOid = props.OidOrNone("sourceOID");
            targetOid = props.OidOrNone("targetOID");
            Begin(props);
        }
        catch (PropertyException)
        {
            // It will not get as far as timing its own removal.
            Owner.Destroy();
            throw;
        }
    }

    /// <summary>True once, in the first frame after the time has passed. A time of 0 stands for none.</summary>
    protected static bool IsDue(ref float time)
    {
        if (time == 0 || Clock.Now <= time)
            return false;
        time = 0;
        return true;
    }

    /// <summary>Reads the invocation, and starts the effect or its delay.</summary>
    protected virtual void Begin(Props props)
    {
        LogExecuting(Owner.Name);
        ReadCastingMod(props);
        RunWhenDue();
    }

    protected abstract void Run();

    protected override void OnUpdate()
    {
        if (IsDue(ref activationTime))
            Run();
    }

    protected void LogExecuting(string name)
    {
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage($"Executing {name} with num props: {props!.Count}");
    }

    protected void ReadCastingMod(Props props)
    {
        if (props.Int("castingMod", 0) is > 0 and int value)
            castingMod = NormalCasting / value;
    }

    protected float Scaled(float delay) => useCastingModToActivationDelayMod ? delay * castingMod : delay;

    protected void RunWhenDue()
    {
        if (activationDelay == 0)
            Run();
        else
            activationTime = Clock.Now + StartDelay;
    }

    /// <summary>Removes the object, and with it the template's other effects, after <c>duration</c>.</summary>
    protected void Finish()
    {
        if (destroyWhenFinished)
            Owner.Destroy(duration);
    }
}
