namespace Zuvan;

/// <summary>Fades a character in and out, and makes it see-through while it sneaks.</summary>
public sealed class ZuvanMobStealth : Component
{
    public float stealthAlpha = 0.6f;
    public string stealthParam = "stealth";

    /// <summary>With none, all that the object has, including gear that it puts on later.</summary>
    public Renderer[]? renderers;

    /// <summary>When false, the fade moves the materials' <see cref="shaderSpawnParam"/> instead of their alpha.</summary>
    public bool useSpawnAlphaColor = true;

    public float spawnAlpha = 1;
    public string shaderSpawnParam = "";
    public float shaderSpawnParamValue = 1;
    public float spawnTime = 2;
    public int spawnTickNum = 60;
    public SceneObject? spawnCoordEffect;

    public bool useDespawnAlphaColor = true;
    public float despawnAlpha;
    public string shaderDespawnParam = "";
    public float shaderDespawnParamValue;
    public float despawnTime = 2;
    public int despawnTickNum = 60;
    public SceneObject? despawnCoordEffect;

    [Transient]
    ZuvanObjectNode? node;

    [Transient]
    HashSet<Renderer>? collected;

    [Transient]
    bool started, despawning;

    /// <summary>Once it is in step with a node that reports its changes, it need not ask in every frame.</summary>
    [Transient]
    bool hearsChanges, inStep;
    bool hasComplained;

    [Transient]
    Routine? fade;

    int stealth;
    float destAlfa = -1, destParamValue = -1;

    float StealthedAlpha => stealth < 1 ? 1 : stealthAlpha;

    public void ObjectNodeReady()
    {
        node = Get<ZuvanNode>()?.Node;
        destAlfa = StealthLevel() > 0 ? stealthAlpha : spawnAlpha;
        destParamValue = shaderSpawnParamValue;
        PlayEffect(spawnCoordEffect);
        StartFade(useSpawnAlphaColor, shaderSpawnParam, spawnTime, spawnTickNum);
    }

    public void despawn()
    {
        despawning = true;
        destAlfa = despawnAlpha;
        destParamValue = shaderDespawnParamValue;
        StartFade(useDespawnAlphaColor, shaderDespawnParam, despawnTime, despawnTickNum);
        PlayEffect(despawnCoordEffect);
    }

    /// <summary>Gear that is put on while the character sneaks, and what was under it, would stay solid.</summary>
    public void IncludeWhatAppeared()
    {
        if (started && !despawning && stealth > 0)
            SetAlpha(destAlfa);
    }

    protected override void OnStart()
    {
        node = Get<ZuvanNode>()?.Node;
        this.Watch(node, stealthParam, StealthHandler);
        hearsChanges = node is not null;

        // A copy in a character panel has no node, and nothing would ever fade it in.
        if (node is not null && useSpawnAlphaColor && !ClientAPI.InCharacterScene)
            SetAlpha(0);
    }

    // A fade ends with its routine when the object is switched off, and must not leave it half seen when it comes back.
    protected override void OnEnable()
    {
        if (fade is { IsDone: true } && !started && !despawning)
            StartFade(useSpawnAlphaColor, shaderSpawnParam, spawnTime, spawnTickNum);
    }

    protected override void OnUpdate()
    {
        if (despawning || inStep)
            return;
        node ??= Get<ZuvanNode>()?.Node;
        int? level = StealthLevel();
        if (!started)
        {
            if (level is not null)
            {
                stealth = level.Value;
                destAlfa = level < 1 ? 1 : stealthAlpha;
            }
        }
        else if (node is null)
        {
            if (IsFirstComplaint())
                Log.Error($"Node and renderers is null ({Owner})");
        }
        else if (level is null)
        {
            if (IsFirstComplaint())
                ZuvanLogger.LogWarning($"{stealthParam} is not defined", Owner);
        }
        else if (level != stealth)
        {
            StealthHandler();
        }
        else
        {
            inStep = hearsChanges;
        }
    }

    // What is missing in one frame is missing in all that follow.
    bool IsFirstComplaint()
    {
        bool first = !hasComplained;
        hasComplained = true;
        return first;
    }

    int? StealthLevel() => node is not null && node.Properties.TryGet(stealthParam, out int level) ? level : null;

    void StealthHandler()
    {
        if (despawning || StealthLevel() is not { } level)
            return;
        stealth = level;
        SetAlpha(destAlfa = StealthedAlpha);
    }

    void PlayEffect(SceneObject? effect)
    {
        if (effect is not null)
            CoordinatedEffectSystem.ExecuteCoordinatedEffect(
                effect.Name, new Props { ["gameObject"] = Owner, ["ceId"] = CoordinatedEffect.Untracked });
    }

    void StartFade(bool byAlpha, string parameter, float seconds, int ticks)
    {
        fade?.Stop();
        fade = StartRoutine(Fade(byAlpha, parameter, seconds, ticks));
    }

    /// <summary>Each step goes an equal share of what is left, so the target may change on the way.</summary>
    IEnumerator<Wait> Fade(bool byAlpha, string parameter, float seconds, int ticks)
    {
        float due = Clock.Now;
        for (int left = ticks - 1; left >= 1; left--)
        {
            foreach (Material material in Materials())
            {
                if (byAlpha)
                    material.Color = material.Color.WithAlpha(float.Lerp(material.Color.A, destAlfa, 1f / left));
                else
                    material.SetFloat(parameter, float.Lerp(material.GetFloat(parameter), destParamValue, 1f / left));
            }

            if ((due += seconds / ticks) > Clock.Now)
                yield return Wait.Seconds(due - Clock.Now);
        }

        started = true;
    }

    void SetAlpha(float alpha)
    {
        foreach (Material material in Materials())
            material.Color = material.Color.WithAlpha(alpha);
    }

    /// <summary>Each only once: the parts of a character share theirs.</summary>
    HashSet<Material> Materials()
    {
        HashSet<Material> materials = [];
        foreach (Renderer part in (renderers?.AsEnumerable() ?? Collect()).Where(renderer => renderer.Alive))
        {
            part.Whole = Owner;
            materials.UnionWith(part.OwnMaterials);
        }

        return materials;
    }

    /// <summary>What joins later counts only if it is solid: passing effects have their own fading.</summary>
    HashSet<Renderer> Collect()
    {
        collected ??= [.. Owner.GetAllInChildren<Renderer>()];
        collected.RemoveWhere(renderer => !renderer.Alive);
        collected.UnionWith(Owner.GetAllInChildren<MeshRenderer>());
        return collected;
    }
}
