namespace Zuvan;

/// <summary>On the root of something that is built on a claim: the server's state of it, and its author's rules for it.</summary>
public sealed partial class ClaimObject : Component
{
    public BuildObjectPlacementType placementType;

    /// <summary>The steps of the grid while it is placed. With 0 the placement input chooses.</summary>
    public float horizontalSnapDistance, verticalSnapDistance;

    /// <summary>It faces away from the wall that it is placed on.</summary>
    public bool autoRotateToHitNormal;

    public bool canHaveParent = true, requiresParent, allowChildren = true, canBeMoved = true;

    /// <summary>If there are any, only these keep other objects away.</summary>
    public List<Collider> blockingCollisionVolumes = [];

    /// <summary>If there are any, only these give its size while it is placed.</summary>
    public List<Renderer> placementMeshes = [];

    public Vector3 positionProgressBar = Vector3.Up, positionHealthBar = Vector3.Up;

    /// <summary>What is left for a while where it is destroyed.</summary>
    public SceneObject? destroySpawnPrefab;

    public float prefabDestroyDelay = 5;

    /// <summary>Each claim numbers its own objects.</summary>
    public int id, claimID, templateID;

    /// <summary>The path of its model, and of the model of its damage.</summary>
    public string prefab = "", damage = "";

    /// <summary>In milliseconds, as of <see cref="lastBuildTimeUpdate"/>. Both are 0 when no work is under way.</summary>
    public float currentTime, totalTime;

    public float timeSpeed, lastBuildTimeUpdate;
    public int health, maxHealth;
    public bool complete, finalStage, attackable, repairable;

    /// <summary>No other player may help to build it.</summary>
    public bool solo;

    /// <summary>How many of each item its next stage still needs.</summary>
    public OrderedDictionary<int, int> itemReqs = [];

    /// <summary>The player has just moved it, and the edit has yet to be closed.</summary>
    public bool objectPlaced;

    [Transient]
    public SceneObject? damageGameObject;

    [Transient]
    public ZuvanProgressBar? progressBar;

    [Transient]
    public ZuvanHealthBar? healthBar;

    [Transient]
    Action? claimObjectProgressUpdate;

    /// <summary>Where the server has it, whatever the player is trying out.</summary>
    (Vector3 Position, Quaternion Rotation) standing;

    /// <summary>It is set to the server's word, and reads as the player's.</summary>
    public string Status
    {
        get;
        set => field = value switch { "REPAIR" => "REPAIRING", "BUILD" => "BUILDING", _ => "" };
    } = "";

    public string TemplateName => Template?.buildObjectName ?? "";

    public ZuvanBuildObjectTemplate? Template => WorldBuilder.Instance?.GetBuildObjectTemplate(this);

    /// <summary>None for a reticle, which stands on no claim yet.</summary>
    public Claim? Claim => WorldBuilder.Instance?.GetClaim(claimID);

    /// <summary>The whole model, also where its author put this component on a part of it.</summary>
    public SceneObject Body => Owner.Root;

    public void setProgressUpdate(Action? updated) => claimObjectProgressUpdate = updated;

    public void UpdateProgress() => claimObjectProgressUpdate?.Invoke();

    /// <summary>Makes a fresh model the object that is described.</summary>
    public void Become(ClaimObjectData data)
    {
        prefab = data.prefabName;
        claimID = data.claimID;
        id = data.objectID;
        templateID = data.templateID;
        complete = data.complete;
        finalStage = data.finalStage;
        standing = (Body.Position, Body.Rotation);
        StateUpdated(data.state);
        Refresh(data);
    }

    /// <summary>Its state, its stage and its place stay as they are.</summary>
    public void Refresh(ClaimObjectData data)
    {
        attackable = data.attackable;
        repairable = data.repairable;
        Show(data.condition);
        UpdateProgress();
    }

    public void Show(ClaimObjectCondition condition)
    {
        health = condition.health;
        maxHealth = condition.maxHealth;
        solo = condition.solo;
        Status = condition.status;
        currentTime = condition.currentBuildTime;
        totalTime = condition.totalBuildTime;
        timeSpeed = (float)condition.timeSpeed;
        lastBuildTimeUpdate = condition.lastBuildTimeUpdate;
        if (damage == condition.damage)
            return;
        damage = condition.damage;
        damageGameObject.OrNone?.Destroy();
        damageGameObject = damage == "" ? null : BuildModels.Load(damage)?.Clone(Body);
    }

    /// <summary>The server has moved it.</summary>
    public void StandAt(Vector3 position, Quaternion rotation)
    {
        standing = (position, rotation);
        PutBack();
    }

    public void PutBack() => (Body.Position, Body.Rotation) = standing;

    /// <summary>The server has removed it. The builder takes it out of the scene later.</summary>
    public void Collapse()
    {
        ZuvanLogger.LogDebugMessage($"Destroy Claim Object {id}");
        destroySpawnPrefab?.Clone(Owner.Position, Owner.Rotation).Destroy(prefabDestroyDelay);
        Get<BuildPiece>()?.Fall();
    }
}
