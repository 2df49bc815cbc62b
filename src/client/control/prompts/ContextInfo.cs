/*
 * Turns the properties of an object's node into what its prompt shows: a name, an action, and
 * whether each is hidden. OnStart finds the node and the components beside it, and links child
 * colliders back here; ObjectNodeReady has changes of the listed properties call
 * PropertyUpdateHandler. That runs UpdateContext, which applies the properties in list order and
 * then lets claim objects, resources and loot override them. The result stays in the public fields
 * until ContextManager, on its sweeps, copies it to the prompt.
 */
namespace Zuvan;

/// <summary>On something that the player can interact with: works out what its prompt says.</summary>
public sealed class ContextInfo : Component
{
    /// <summary>Where the prompt stands, from the object's position.</summary>
    public Vector3 targetPosition = Vector3.Up;

    public Sprite? contextSpriteIcon;
    public string contextNameString = "", actionName = "";

    // In pixels from the prompt's point.
    public float contextObjectXOffset, contextObjectYOffset, contextInteractXOffset, contextInteractYOffset;

    /// <summary>How long the action key must be held.</summary>
    public float interactTime = 0.25f;

    public ZuvanNode? parentNode;

    /// <summary>Its prompt, while it has one.</summary>
    [Transient]
    public SceneObject? parentObject;

    public bool isMob, isResource, isInteractiveObject, isClaimObject, isLoot;
    /// <summary>
    /// Set when the text may have changed. The manager clears it once it has copied the text to the
    /// prompt.
    /// </summary>
    public bool contextUpdateNeeded = true;
    public bool hideContext, hideInteract;

    public ClaimObject? claimObject;
    public InteractiveObject? interactiveObject;
    public ResourceNode? resourceNode;
    public GroundItemDisplay? lootObject;

    /// <summary>Later ones outrank earlier ones.</summary>
    public List<string> nodeProperties =
    [
        "harvestType", "mobType", "displayName", "lootable", "questconcludable", "questavailable", "questinprogress",
        "playerShop", "itemstosell", "dialogue_available", "bankteller", "Usable", "itemavailable", "skinnableLevel", "active",
        "interactiveObject",
    ];

    /// <summary>Whether the action key would do anything. A quest can be handed in without its action being shown.</summary>
    public bool OffersAction => !hideInteract || parentNode.OrNone?.Is("questconcludable") == true;

    /// <summary>
    /// The sensor measures the player's distance to this point, and the name is placed from it.
    /// </summary>
    public Vector3 getPointPosition() => Owner.Position + targetPosition;

    public void ObjectNodeReady()
    {
        parentNode = Get<ZuvanNode>();
        foreach (string name in nodeProperties)
            this.Watch(parentNode?.Node, name, PropertyUpdateHandler);
        // The values already there are read at once, without waiting for a change.
        PropertyUpdateHandler();
    }

    public void PropertyUpdateHandler()
    {
        UpdateContext();
        contextUpdateNeeded = true;
    }

    public void UpdateContext()
    {
        // actionName is not cleared here: OnStart may have set it, and it must last where no
        // property names an action.
        hideContext = false;
        isMob = false;
        if (parentNode.OrNone is not { } node)
            return;
        foreach (string name in nodeProperties)
        {
            if (node.ValueOf(name) is not { } value)
                continue;
            Apply(name, value);
            // It ends here because interactiveObject comes later in the list and would show both
            // parts again.
            if (name == "active" && value is false)
                return;
        }

        if (isClaimObject)
        {
            // The claim object's own check outweighs whatever the properties said.
            ShowBoth(claimObject.OrNone?.InteractiveCheck() == true);
        }
        else if (resourceNode.OrNone is { Active: false })
        {
            // It takes a moment to go, and its own property changes only then.
            ShowBoth(false);
        }
        else if (isLoot)
        {
            actionName = "Loot";
            hideContext = true;
            hideInteract = false;
        }
        else if (actionName == "")
        {
            // With no action to offer, the name is hidden too, even if displayName is set.
            ShowBoth(false);
        }
    }

    protected override void OnStart()
    {
        contextUpdateNeeded = true;
        foreach (Collider collider in Owner.GetAllInChildren<Collider>())
        {
            // An existing link is kept. The object's own collider needs none, since the sensor
            // looks for a ContextInfo on it first.
            if (collider.Owner != Owner && collider.Get<ContextInfoChild>() is null)
                collider.Owner.Add<ContextInfoChild>(child => child.parent = this);
        }

        resourceNode = Get<ResourceNode>();
        interactiveObject = Get<InteractiveObject>();
        claimObject = Get<ClaimObject>();
        lootObject = Get<GroundItemDisplay>();
        isResource = resourceNode is not null;
        isInteractiveObject = interactiveObject is not null;
        isClaimObject = claimObject is not null;
        isLoot = lootObject is not null;

        // These make their own node, but may start after this does.
        parentNode ??= isInteractiveObject || isClaimObject || isLoot ? Owner.GetOrAdd<ZuvanNode>() : Get<ZuvanNode>();
        // As the last in nodeProperties, this puts Interact over the action of any earlier
        // property, unless active is false.
        if (isInteractiveObject || isClaimObject)
            parentNode?.AddLocalProperty("interactiveObject", true);
        // Loot comes before Interact, and Interact before Harvest; anything else keeps the action
        // it was given.
        actionName = isLoot ? "Loot" : isInteractiveObject || isClaimObject ? "Interact" : isResource ? "Harvest" : actionName;
    }

    /// <summary>
    /// Fields that a case leaves alone keep what an earlier property set. For a mob whose only
    /// other property is dialogue_available, mobType hides both parts, then Talk clears
    /// hideInteract alone, so its action shows and its name does not.
    /// </summary>
    void Apply(string property, object value)
    {
        switch (property)
        {
            case "harvestType":
                actionName = "Harvest";
                isResource = true;
                break;
            case "mobType":
                hideContext = true;
                hideInteract = true;
                isMob = true;
                break;
            case "displayName":
                contextNameString = $"{value}";
                break;
            case "lootable" or "itemavailable":
                actionName = "Loot";
                hideContext = false;
                hideInteract = false;
                break;
            case "questconcludable":
                actionName = "Talk";
                // OffersAction makes an exception for this, so the object can still take the focus
                // and the key.
                hideInteract = true;
                break;
            case "questavailable" or "questinprogress" or "dialogue_available":
                actionName = "Talk";
                hideInteract = false;
                break;
            case "playerShop" or "itemstosell":
                actionName = "Shop";
                hideInteract = false;
                break;
            case "bankteller":
                actionName = "Access Bank";
                hideInteract = false;
                break;
            case "Usable":
                actionName = "Interact";
                hideInteract = false;
                break;
            case "skinnableLevel":
                actionName = "Skin";
                hideContext = false;
                hideInteract = false;
                break;
            case "interactiveObject" or "claimObject":
                actionName = "Interact";
                hideContext = false;
                hideInteract = false;
                break;
            case "active":
                ShowBoth(value is not false);
                break;
        }
    }

    void ShowBoth(bool shown) => hideContext = hideInteract = !shown;
}

/// <summary>Leads from a child's collider to the object that it is a part of.</summary>
public sealed class ContextInfoChild : Component
{
    public ContextInfo? parent;
}
