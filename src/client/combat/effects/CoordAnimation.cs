namespace Zuvan;

/// <summary>What a <see cref="CoordAnimation"/> acts on.</summary>
public enum CoordSubject
{
    ResourceNode,
    WorldObject,
    Character,

    /// <summary>A place on the ground, which only gets the sound and the particle.</summary>
    Location,
}

/// <summary>
/// Animates a character, a mount, a resource node or a world object, with a sound and a particle. A template may have one
/// for each kind of subject: each tells from the invocation whether it is meant.
/// </summary>
public sealed partial class CoordAnimation : VoicedEffect
{
    /// <summary>The <c>duration</c> of an effect that stays until it is cancelled.</summary>
    public const float Endless = -1;

    const float InterruptingSpeed = 0.5f;
    const string ResourceNodeKey = "resourceNodeID", GameObjectKey = "gameObject", InteractiveKey = "interObjId";

    public CoordSubject objectType = CoordSubject.Character;

    /// <summary>Walking off ends a held animation, and the sounds and particles that are still to come.</summary>
    public bool interruptWhenMoving;
    public bool hideWeapons;
    public float hideTime;
    public bool lookAtTarget;

    bool running;
    Vector3 loc;

    [Transient]
    ZuvanObjectNode? nodeC;

    [Transient]
    ResourceNode? targetNode;

    [Transient]
    SceneObject? go;

    bool HidesWeapons => hideWeapons && hideTime > 0;

    /// <summary>The resource node or world object that takes a character's place as the subject.</summary>
    SceneObject? Thing => objectType switch
    {
        CoordSubject.ResourceNode => targetNode.OrNone?.Owner,
        CoordSubject.WorldObject => go.OrNone,
        _ => null,
    };

    public override void CancelCoordEffect()
    {
        if (!interruptCanTerminateCoordEffect)
            return;
        EndHeldAnimation(aim: null, speed: 1);
        if (HidesWeapons)
            nodeC?.Appearance?.HideWeapon(0);
        soundObject?.Destroy();
        effectParticle?.Destroy();
        Owner.Destroy();
    }

    protected override void Begin(Props props)
    {
        LogInvocation(props);
        if (objectType != CoordSubject.Location)
        {
            if (!IsMeantBy(props))
            {
                RemoveAfter(duration);
                return;
            }

            ReadCastingMod(props);
            if (objectType != CoordSubject.WorldObject)
                PrepareCaster(props);
        }

        RunWhenDue();
    }

    protected override void Run()
    {
        if (!FindSubject(props!))
        {
            CancelCoordEffect();
            // The cancel may be one that it does not obey.
            RemoveAfter(duration);
            return;
        }

        if (objectType != CoordSubject.Location)
            Animate();
        StartCues();
        RemoveAfter(duration + soundDelay);
        if (HidesWeapons)
            nodeC?.Appearance?.HideWeapon(hideTime);
        running = true;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (running)
        {
            PlayDueCues();
            if (interruptWhenMoving && node?.Capsule?.Velocity.Length() > InterruptingSpeed)
            {
                EndHeldAnimation(targetOid, castingMod);
                running = false;
            }
        }

        if (IsDue(ref mountOverrideExpires))
            UndoMountOverride();
    }

    protected override void OnDestroy()
    {
        if (coordAnimationType == CoordObjectType.AnimationMecalim && animationType == ParameterKind.Bool)
            Thing?.Get<Animator>()?.SetBool(animationName, false);
        UndoMountOverride();
    }

    static ResourceNode? ResourceNodeOf(Props props) => Crafting.Instance?.GetResourceNode(props.Int(ResourceNodeKey));

    void LogInvocation(Props props)
    {
        if (!ZuvanLogger.isLogDebug)
            return;
        LogExecuting("CoordAnimationEffect");
        string listed = string.Concat(props.Select(entry => $"{entry.Key}={entry.Value}\n"));
        ZuvanLogger.LogDebugMessage($"Coordanimation: {Owner.Name} props {listed}");
    }

    bool IsMeantBy(Props props)
    {
        bool namesNode = props.ContainsKey(ResourceNodeKey);
        if (objectType == CoordSubject.WorldObject ? namesNode : props.ContainsKey(GameObjectKey))
            return false;
        bool betweenCharacters =
            props.ContainsKey("targetOID") && props.ContainsKey("sourceOID") && !namesNode && !props.ContainsKey(InteractiveKey);
        return objectType == CoordSubject.Character || !betweenCharacters;
    }

    void PrepareCaster(Props props)
    {
        nodeC = CasterNode;
        if (!ignoreOverrideLength && props.ContainsKey("length"))
            animationLength = duration = props.Float("length");
        if (!lookAtTarget)
            return;
        if (props.ContainsKey(ResourceNodeKey))
        {
            targetNode = ResourceNodeOf(props);
            nodeC?.Face(targetNode?.Owner);
        }
        else
        {
            nodeC?.Face(TargetNode?.Carrier);
        }
    }

    /// <summary>False only for a resource node that is not there.</summary>
    bool FindSubject(Props props)
    {
        switch (objectType)
        {
            case CoordSubject.ResourceNode when props.ContainsKey(ResourceNodeKey):
                targetNode = ResourceNodeOf(props);
                node = CasterNode;
                return targetNode is not null;
            case CoordSubject.WorldObject:
                go = props.Get<SceneObject?>(GameObjectKey, null);
                if (props.ContainsKey(InteractiveKey))
                    go = InteractiveObjectsManager.Instance?.getInteractiveObject(props.Int(InteractiveKey))?.Owner ?? go;
                break;
            case CoordSubject.Character:
                node = Character;
                break;
            case CoordSubject.Location:
                node = CasterNode;
                if (props.ContainsKey("locX"))
                    loc = new(props.Float("locX"), props.Float("locY"), props.Float("locZ"));
                break;
        }

        return true;
    }

    void RemoveAfter(float seconds)
    {
        if (destroyWhenFinished && duration != Endless)
            Owner.Destroy(seconds);
    }
}
