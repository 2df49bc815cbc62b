namespace Zuvan;

/// <summary>Moves and animates one world object, on behalf of its node.</summary>
public abstract class ZuvanMobController : Component
{
    // The server's numbering of "movement_state". It differs from the MovementState enumeration: never cast between them.
    public const int MovementWalking = 1;
    public const int MovementSwimming = 2;
    public const int MovementFlying = 3;

    public long oid;
    public bool isPlayer;
    public float lastLocTimestamp = -1;
    public float lastDirTimestamp = -1;
    public Vector3 lastDirection;

    /// <summary>The server's correction that is still to be worked off, until <see cref="syncOffsetExpiration"/>.</summary>
    public Vector3 syncOffset;
    public float syncOffsetExpiration = -1;

    /// <summary>Where the server has a mob that stands still, and the correction leads.</summary>
    public Vector3? restingPlace;
    public Vector3 desiredDisplacement;
    public float runSpeed = 4;
    public float lastJumpButtonTime = -10;

    /// <summary>The id of the object to face, or -1.</summary>
    public long target = -1;
    public ZuvanPathInterpolator? pathInterpolator;
    public bool jumping;
    public bool jumpingReachedApex;
    public bool followTerrain = true;
    public LayerMask groundLayers = LayerMask.Of(Layers.Default);
    public float rotatingDirection;
    public List<int> waterRegions = [];
    public int movementState = MovementWalking;
    public float nameHeight = 2;
    public SceneObject? mount;

    /// <summary>Setting it also gives the object the player's layer and tag, which <see cref="isPlayer"/> does not.</summary>
    public bool IsPlayer
    {
        get => isPlayer;
        set
        {
            isPlayer = value;
            if (value)
                ZuvanClient.Instance?.MarkAsPlayer(Owner);
        }
    }

    /// <summary>Setting it starts a jump.</summary>
    public float LastJumpButtonTime
    {
        get => lastJumpButtonTime;
        set
        {
            lastJumpButtonTime = value;
            jumping = true;
        }
    }

    public SceneObject? Mount => mount.OrNone;

    /// <summary>Sent when the object has been bound to its node.</summary>
    public virtual void ObjectNodeReady() => Get<ZuvanNode>()?.SetMobController(this);

    public abstract void LockMove(long oid, float duration, bool toggleState);

    /// <summary>This frame's movement of any object but the player's.</summary>
    public abstract Vector3 MoveMob();

    /// <summary>This frame's movement of the player's object.</summary>
    public abstract Vector3 MovePlayer();

    public abstract void PlayAnimation(string animationName, float length, string modSpeedParam, float modSpeed);

    public abstract void PlayAnimation(
        string animationName, float length, string modSpeedParam, float modSpeed, bool isToggle, bool toggleState);

    public abstract void PlayAnimationFloat(string animationName, float value, float length, float valueAfter);

    public abstract void PlayAnimationTrigger(string animationName, string modSpeedParam, float modSpeed);

    /// <summary>The form that a message can carry.</summary>
    public void PlayAnimationTrigger(string animationName) => PlayAnimationTrigger(animationName, modSpeedParam: "", modSpeed: 1);

    public abstract void PlayAnimationInt(string animationName, int value, float length, int valueAfter);

    public abstract void PlayMeleeAttackAnimation(string attackType, string result);

    public abstract void PlayMeleeRecoilAnimation(string result);

    public abstract void WaterRegionEntered(int id);

    public abstract void WaterRegionLeft(int id);
}
