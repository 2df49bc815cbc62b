namespace Zuvan;

// Which objects have a prompt, and which prompt has the focus.
public sealed partial class ContextManager
{
    public SceneObject contextPrefab = null!;
    public SceneObject? contextCanvas, centerPointSensor;
    public LayerMask targetLayers;

    /// <summary>Objects within it get a prompt. It is also as far as the pointer reaches from the camera.</summary>
    public float maxRadiusSensor;

    /// <summary>A prompt within it can take the focus.</summary>
    public float maxDistanceNearby;

    public float secondsToCheck = 1;
    public ContextPrefab? closestContext;
    public ZuvanNode? closestContextNode;

    /// <summary>By the object of the collider that was sensed.</summary>
    readonly Dictionary<SceneObject, ContextPrefab> contextObjects = [];

    /// <summary>In a crowd, prompts come and go several times a second.</summary>
    readonly Stack<ContextPrefab> sparePrompts = [];

    readonly List<Collider> sensed = [];
    readonly HashSet<SceneObject> remaining = [];

    public static float getDistance(Vector3 from, Vector3 to) => Vector3.Distance(from, to);

    public IEnumerator<Wait> checkSensorsAndRange(float waitTime) => Routine.Every(waitTime, () =>
    {
        if (centerPointSensor.OrNone is { } sensor && Camera.Main is not null)
            Sweep(sensor.Position);
    });

    public void UpdateContext(ContextPrefab? prompt)
    {
        if (prompt?.contextInfo.OrNone is not { } info)
            return;

        // No property tells when a claim object comes to offer its action: that goes by where the player is, and doing what.
        if (!(info.contextUpdateNeeded || info.isClaimObject || info.parentNode == closestContextNode))
            return;
        info.UpdateContext();
        prompt.SetContextName(info.contextNameString);
        prompt.SetInteractRow1Text(info.actionName.Translate());
        info.contextUpdateNeeded = false;

        Key key = Hotkeys.Bindings?.action is { } action ? action.key == Key.None ? action.altKey : action.key : Key.None;
        prompt.buttonText.Text = key == Key.None ? "" : key.ToString().ToUpperInvariant();
    }

    void Sweep(Vector3 centre)
    {
        sensed.Clear();
        Physics.InSphere(centre, maxRadiusSensor, sensed, targetLayers);
        remaining.UnionWith(contextObjects.Keys);
        ZuvanNode? hoverObject = ZuvanCursor.NodeUnderPointer(targetLayers, maxRadiusSensor);
        (ContextPrefab? Prompt, float Distance) best = (null, float.PositiveInfinity);
        foreach (Collider collider in sensed)
        {
            if (PromptOf(collider.Owner) is not { contextInfo: { Alive: true } info } prompt)
                continue;
            remaining.Remove(collider.Owner);
            prompt.NoteShape(collider);
            prompt.playerInRange = true;
            prompt.isFocused = false;
            info.parentNode ??= info.Get<ZuvanNode>();

            // A pet or an emptied body must not take the key from the body beside it.
            float distance = getDistance(centre, info.getPointPosition());
            if (distance <= maxDistanceNearby && info.OffersAction)
            {
                float rank = hoverObject is not null && info.parentNode == hoverObject ? float.NegativeInfinity : distance;
                if (rank < best.Distance)
                {
                    best = (prompt, rank);
                    closestContextNode = info.parentNode;
                }
            }

            UpdateContext(prompt);
        }

        Focus(best.Prompt);
        foreach (SceneObject gone in remaining)
            RemovePrompt(gone);
        remaining.Clear();
    }

    ContextPrefab? PromptOf(SceneObject body)
    {
        if (contextObjects.TryGetValue(body, out ContextPrefab? known))
            return known.OrNone;
        ContextInfo? info = body.Get<ContextInfo>() ?? body.Get<ContextInfoChild>()?.parent.OrNone;
        if (info is null || info.parentObject.Alive || !contextCanvas.Alive)
            return null;
        if (!sparePrompts.TryPop(out ContextPrefab? prompt) || !prompt.Alive)
            prompt = contextPrefab.Clone(contextCanvas).Require<ContextPrefab>();
        prompt.Owner.Active = true;
        info.parentObject = prompt.Owner;
        info.contextUpdateNeeded = true;
        prompt.contextInfo = info;
        return contextObjects[body] = prompt;
    }

    void Focus(ContextPrefab? prompt)
    {
        if (prompt is null && closestContext is not null)
        {
            closestContext.OrNone?.interactFiller?.FillAmount = 0;
            lastInteractTime = 0;
        }

        closestContext = prompt;
        prompt?.isFocused = true;

        // Bodies often lie on top of each other, and the names of the others must not cover the key.
        prompt?.Owner.MakeLastSibling();
    }

    void RemovePrompt(SceneObject body)
    {
        if (!contextObjects.Remove(body, out ContextPrefab? prompt))
            return;
        prompt.contextInfo?.parentObject = null;
        if (closestContextNode == prompt.contextInfo?.parentNode)
            closestContextNode = null;
        if (!prompt.Alive)
            return;
        prompt.PutAway(blank: contextPrefab.Require<ContextPrefab>());
        sparePrompts.Push(prompt);
    }
}
