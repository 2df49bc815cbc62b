/*
 * Turns a name and a set of properties into a running copy of an effect template, or ends a copy
 * started earlier. ExecuteCoordinatedEffect checks the "ceId", then picks cancelling, the client's
 * resource manager or the built-in resources. Both ways of starting clone a template and meet in
 * Run, which sends "Execute" and files the copy in effectList. Cancel takes the copy out again,
 * and so does Forget once a component of it is torn down. The table of registered effects stands
 * apart from this path.
 */
namespace Zuvan;

/// <summary>Starts effects by name, and remembers the running ones by their "ceId" so that they can be cancelled.</summary>
public static class CoordinatedEffectSystem
{
    const string Folder = "Content/CoordinatedEffects/";

    /// <summary>
    /// One entry stands for a whole clone, however many effect components it holds.
    /// </summary>
    static readonly GameLocal<Dictionary<long, SceneObject>> effectList = new(() => []);
    static readonly GameLocal<Dictionary<string, CoordinatedEffect>> effectRegistry = new(() => []);

    /// <summary>A look-up table for game code; starting an effect does not consult it.</summary>
    public static IReadOnlyDictionary<string, CoordinatedEffect> EffectRegistry => effectRegistry.Value;

    /// <summary>The "ceId" of every effect that can still be cancelled.</summary>
    public static IReadOnlyCollection<long> Running => effectList.Value.Keys;

    /// <summary>Starts an effect or, with the key "cancel", ends one. "ceId" must be a <see cref="long"/>.</summary>
    public static void ExecuteCoordinatedEffect(string effectName, Props props)
    {
        // Listing the properties walks them all and builds a string, so it is done only when debug
        // messages are wanted.
        if (ZuvanLogger.isLogDebug)
        {
            string listed = string.Concat(props.Select(entry => $" ; {entry.Key} => {entry.Value}"));
            ZuvanLogger.LogDebugMessage($"Executing effect with name: {effectName}\n [ {listed}");
        }

        // The type must match exactly: a boxed 5L passes, while a boxed int 5 throws, before
        // anything is loaded or cancelled.
        if (!props.TryGetValue("ceId", out object? value) || value is not long ceId)
            throw new ArgumentException($"The effect \"{effectName}\" needs a 64-bit \"ceId\".", nameof(props));

        ZuvanResourceManager? external = ZuvanClient.Instance?.resourceManager.OrNone;
        if (external is not null)
            ZuvanLogger.LogDebugMessage("Loading coordinated effect from external resource manager");

        // Only the key's presence counts, so "cancel" with the value false cancels too.
        if (props.ContainsKey("cancel"))
        {
            Cancel(ceId, endsItself: external is not null);
        }
        else if (external is not null)
        {
            StartFromManager(external, effectName, ceId, props);
        }
        else
        {
            // A bare name such as "Fireball" becomes "Content/CoordinatedEffects/Fireball"; a file
            // path is turned into its key instead.
            effectName = TemplateName.IsFilePath(effectName) ? TemplateName.KeyOf(effectName) : Folder + effectName;
            if (!StartFromResources(effectName, ceId, props))
                return;
        }

        ZuvanLogger.LogDebugMessage($"ExecuteCoordinatedEffect end {effectName}");
    }

    /// <summary>
    /// Drops only the entry: the object runs on, but its id can no longer cancel it. An unknown id
    /// does nothing.
    /// </summary>
    public static void RemoveCoordinatedEffect(long ceId) => effectList.Value.Remove(ceId);

    public static void RegisterCoordinatedEffect(string effectName, CoordinatedEffect effect)
    {
        // A name registered twice keeps the later effect.
        effectRegistry.Value[effectName] = effect;
        ZuvanLogger.LogInfoMessage($"Registered coordinated effect: {effectName}");
    }

    public static void UnregisterCoordinatedEffect(string effectName) => effectRegistry.Value.Remove(effectName);

    static bool StartFromResources(string key, long ceId, Props props)
    {
        ZuvanLogger.LogDebugMessage($"Executing effect with filename: {key}");
        if (Resources.Load<SceneObject>(key) is not { } template)
            return false;
        ZuvanLogger.LogDebugMessage($"Got coord prefab: {template.Name}");
        SceneObject instance = template.Clone(Vector3.Zero, Quaternion.Identity);
        ZuvanLogger.LogDebugMessage($"About to execute matching coord effect {key} {instance}");
        Run(instance, ceId, props);
        return true;
    }

    static void StartFromManager(ZuvanResourceManager manager, string effectName, long ceId, Props props)
    {
        var (folder, file) = TemplateName.Split(effectName);
        if (manager.LoadAsset(props, folder, file) is not { } template)
            return;
        SceneObject instance = template.Clone(Vector3.Zero, Quaternion.Identity);
        ZuvanLogger.LogDebugMessage("About to execute matching coord effect");
        Run(instance, ceId, props);
    }

    static void Run(SceneObject instance, long ceId, Props props)
    {
        var running = effectList.Value;
        foreach (CoordinatedEffect effect in instance.GetAll<CoordinatedEffect>())
        {
            // The id has to be in place before "Execute" is sent, so that the effect can read it
            // there.
            effect.id = ceId;
            effect.AtTeardown(() => Forget(ceId, instance));
        }

        instance.Send("Execute", props);
        if (ceId == CoordinatedEffect.Untracked)
            return;
        // An entry whose object is already gone does not block the id; it is overwritten below.
        if (running.GetValueOrDefault(ceId).Alive)
            throw new InvalidOperationException($"An effect with the ceId {ceId} is already running.");
        running[ceId] = instance;
    }

    static void Cancel(long ceId, bool endsItself)
    {
        // The entry goes first, which frees the id for a new effect at once. Untracked effects are
        // never filed, so cancelling -1 ends here.
        if (!effectList.Value.Remove(ceId, out SceneObject? instance) || !instance.Alive)
            return;
        // With a resource manager the object is only told to cancel and is left to end itself;
        // otherwise it is destroyed right after the message.
        instance.Send("CancelCoordEffect", required: !endsItself);
        if (!endsItself)
            instance.Destroy();
    }

    // A cancelled effect goes at the end of the frame, and by then its id may belong to a new one.
    static void Forget(long ceId, SceneObject instance)
    {
        // Runs once for each component of the clone; after the first has removed the entry, the
        // rest find nothing to match.
        if (effectList.Value.GetValueOrDefault(ceId) == instance)
            RemoveCoordinatedEffect(ceId);
    }
}
