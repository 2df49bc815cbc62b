/*
 * Carries out the animation part of the effect, which Run starts through Animate once the subject
 * is found. Either a clip is played or an animator parameter is set, on a world object, a mount, a
 * resource node or a character. A character's controller is handed the length and sets the
 * parameter back, while a mount's override is remembered here and undone by OnUpdate when it
 * expires, or by OnDestroy if that comes first.
 */
namespace Zuvan;

public enum CoordObjectType
{
    /// <summary>A clip is played on the subject's clip player.</summary>
    AnimationLegacy,

    /// <summary>A parameter is set on the subject's animator.</summary>
    AnimationMecalim,

    /// <summary>Nothing is animated.</summary>
    Projectile,
}

public sealed partial class CoordAnimation
{
    public CoordObjectType coordAnimationType = CoordObjectType.AnimationMecalim;
    public ParameterKind animationType = ParameterKind.Bool;
    public string animationName = "";
    public MotionClip? animationClip;
    /// <summary>
    /// The After values are written only to characters and mounts. A resource node or world object
    /// keeps a Float or Int; only its Bool is cleared, in OnDestroy.
    /// </summary>
    public float animationFloatValue, animationFloatValueAfter;
    public int animationIntValue, animationIntValueAfter;

    /// <summary>Seconds until a character's or a mount's parameter is set back.</summary>
    public float animationLength;
    public string animatorCastingSpeedParamName = "castingMod";
    public bool coordIsToggle, toggleState;

    /// <summary>Animates the character's mount instead, and nothing while it is on foot.</summary>
    public bool onMount;

    // A character's controller sets its parameters back; a mount has nobody to do that.
    [Transient]
    Animator? overriddenMount;
    float mountOverrideExpires;

    bool ActsOnMount => onMount && objectType == CoordSubject.Character;

    SceneObject? Mount => node?.MobController?.Mount;

    void Animate()
    {
        if (coordAnimationType == CoordObjectType.AnimationLegacy)
            SubjectsClipPlayer()?.Play(animationClip);
        else if (coordAnimationType == CoordObjectType.AnimationMecalim && animationName != "")
            AnimateByParameter();
    }

    /// <summary>
    /// A character's clip player is sought among its children, that of a node or world object only
    /// on the object itself.
    /// </summary>
    ClipPlayer? SubjectsClipPlayer() => objectType == CoordSubject.Character
        ? (onMount ? Mount : node?.GameObject)?.GetInChildren<ClipPlayer>()
        : Thing?.Get<ClipPlayer>();

    void AnimateByParameter()
    {
        if (objectType == CoordSubject.WorldObject)
        {
            SetParameter(Thing?.Get<Animator>());
        }
        else if (ActsOnMount)
        {
            overriddenMount = Mount?.GetInChildren<Animator>();
            // An invocation's "length" may have replaced animationLength by now, see
            // PrepareCaster.
            mountOverrideExpires = Clock.Now + animationLength;
            SetParameter(overriddenMount);
        }
        else
        {
            // A gathering effect can animate both sides: the resource node here, with all
            // animators below it if it has none of its own, and then the character. For a
            // Character subject, targetNode is set only with lookAtTarget.
            if (targetNode.OrNone?.Owner is { } gathered)
                (gathered.Get<Animator>() is { } own ? [own] : gathered.GetAllInChildren<Animator>()).ForEach(SetParameter);
            if (node?.MobController is { } controller)
                AnimateCharacter(controller);
        }
    }

    void SetParameter(Animator? animator)
    {
        animator?.SetFloat(animatorCastingSpeedParamName, castingMod);
        // Bool and Trigger have no value field, so they are written as 1; an Int goes through as a
        // float.
        animator?.SetFloat(animationName, animationType switch
        {
            ParameterKind.Float => animationFloatValue,
            ParameterKind.Int => animationIntValue,
            _ => 1,
        });
    }

    /// <summary>
    /// Runs on expiry and again on destruction. Forgetting the mount makes the second call
    /// harmless, and a call without a mount does nothing. With an Int of 3 and an After of 0, the
    /// mount gets 3 at the start and 0 here. A Trigger has no value to set back.
    /// </summary>
    void UndoMountOverride()
    {
        if (animationType != ParameterKind.Trigger)
        {
            overriddenMount.OrNone?.SetFloat(animationName, animationType switch
            {
                ParameterKind.Float => animationFloatValueAfter,
                ParameterKind.Int => animationIntValueAfter,
                _ => 0,
            });
        }

        overriddenMount = null;
    }

    void AnimateCharacter(ZuvanMobController controller)
    {
        switch (animationType)
        {
            case ParameterKind.Bool:
                Hold(animationName, animationLength, targetOid, castingMod);
                break;
            case ParameterKind.Float:
                controller.PlayAnimationFloat(animationName, animationFloatValue, animationLength, animationFloatValueAfter);
                break;
            case ParameterKind.Trigger:
                controller.PlayAnimationTrigger(animationName, animatorCastingSpeedParamName, castingMod);
                break;
            case ParameterKind.Int:
                controller.PlayAnimationInt(animationName, animationIntValue, animationLength, animationIntValueAfter);
                break;
        }
    }

    /// <summary>
    /// An empty name held for zero seconds replaces the running Bool animation. The other kinds are
    /// not cut short: they run out their length.
    /// </summary>
    void EndHeldAnimation(OID? aim, float speed)
    {
        if (animationType == ParameterKind.Bool)
            Hold("", seconds: 0, aim, speed);
    }

    /// <param name="aim">Whom the clip's own events launch their missiles at.</param>
    void Hold(string parameter, float seconds, OID? aim, float speed)
    {
        // Set before the animation starts, so that its events find the new aim; a null aim clears
        // the old one.
        node?.GameObject?.Get<AnimatorEventsManager>()?.targetOid = aim;
        node?.MobController?.PlayAnimation(parameter, seconds, animatorCastingSpeedParamName, speed, coordIsToggle, toggleState);
    }
}
