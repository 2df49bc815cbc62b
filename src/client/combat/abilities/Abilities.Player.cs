/*
 * Turns the "abilities" and "effects" properties of game objects into lists of abilities and
 * effects. The player's two lists are rebuilt whole, either when a property changes or when the
 * definitions finish loading, whichever makes both available. Effects on other objects are read
 * afresh at each call and not kept. Each rebuild asks for missing icons and then raises an event.
 */
namespace Zuvan;

public sealed partial class Abilities
{
    /// <summary>
    /// The toggles that the last HandleToggle message named as active; each message replaces them
    /// all.
    /// </summary>
    readonly List<int> activeToggle = [];

    /// <summary>In the order of the player's "abilities" property.</summary>
    public List<ZuvanAbility> PlayerAbilities { get; } = [];

    /// <summary>The effects to show, oldest first. One that has run out stays until the server drops it.</summary>
    public List<ZuvanEffect> PlayerEffects { get; } = [];

    public ZuvanAbility? GetPlayerAbility(int abilityID) => PlayerAbilities.Find(ability => ability.id == abilityID);

    public ZuvanEffect? GetPlayerEffect(int effectID) => PlayerEffects.Find(effect => effect.id == effectID);

    public bool isToggleActive(int id) => activeToggle.Contains(id);

    /// <summary>Every effect on an object, hidden ones too, in the server's order.</summary>
    public List<ZuvanEffect> GetTargetEffects(long oid) =>
        EffectsOn(ClientAPI.GetObjectNode(oid), (entry, definition) => entry.Instance(definition));

    /// <summary>The same for the current target, with only their timing filled in.</summary>
    public List<ZuvanEffect> GetTargetEffects() =>
        EffectsOn(ClientAPI.GetTargetObject(), (entry, definition) => entry.Timed(definition));

    /// <summary>
    /// Only asks the server: PlayerEffects keeps the effect until the list is next rebuilt.
    /// </summary>
    public void RemoveBuff(ZuvanEffect effect, int pos) =>
        NetworkAPI.SendForPlayer("zv.REMOVE_BUFF", ("effectID", effect.id), ("pos", pos), ("id", effect.stateid));

    /// <summary>
    /// Without a player object the old list stays and no event is raised.
    /// </summary>
    public void checkPlayerAbility()
    {
        if (ClientAPI.GetPlayerObject() is not { } player)
            return;
        List<int> ids = ListProperty<int>(player, "abilities", "player");
        PlayerAbilities.Clear();
        foreach (int id in ids)
        {
            // The player's list holds clones, not the entries of the shared table. An id without a
            // definition is logged and left out, so positions can differ from those in the
            // property.
            if (abilities.TryGetValue(id, out ZuvanAbility? ability))
                PlayerAbilities.Add(ability.Clone());
            else
                ZuvanLogger.LogWarning($"Ability {id} does not exist");
        }

        AskForIcons("AbilityIcon", PlayerAbilities.Where(ability => ability.Icon is null).Select(ability => ability.id));
        ZuvanEventSystem.DispatchEvent(ClientEvents.AbilityUpdate);
    }

    public void CheckPlayerEffects()
    {
        ZuvanLogger.LogDebugMessage("CheckPlayerEffects Start");
        if (ClientAPI.GetPlayerObject() is not { } player)
            return;
        List<string> entries = ListProperty<string>(player, "effects", "player");
        PlayerEffects.Clear();
        entries.HandleEach(AddPlayerEffect);

        // Copied into a list at once, because a lazy query would find nothing after the Clear
        // below. The sort is stable: start times 30, 10, 30 become 10, 30, 30, with the two 30s in
        // the server's order.
        List<ZuvanEffect> oldestFirst = [.. PlayerEffects.OrderBy(effect => effect.startTime)];
        AskForIcons("EffectIcon", PlayerEffects.Where(effect => effect.Icon is null).Select(effect => effect.id));
        PlayerEffects.Clear();
        PlayerEffects.AddRange(oldestFirst);
        ZuvanEventSystem.DispatchEvent(ClientEvents.EffectUpdate);
        ZuvanLogger.LogDebugMessage("CheckPlayerEffects End");
    }

    public void HandleToggle(Props props)
    {
        List<int> active = props.List<int>("num", "a");
        // Covers toggles that went off as well as those now on: with 3 and 5 active and a message
        // of 5 and 8, the wait ends for 3, 5 and 8. The loop must finish before activeToggle is
        // cleared, since Union reads it lazily.
        foreach (int id in activeToggle.Union(active))
            AbilityCommand.EndWait(id);
        activeToggle.Clear();
        activeToggle.AddRange(active);
        ZuvanEventSystem.DispatchEvent(ClientEvents.AtoggleUpdate);
    }

    void AbilitiesPropertyHandler(ZuvanObjectNode node)
    {
        // A change that comes before the definitions is not lost: AbilitiesPrefabHandler reads the
        // property itself once they are complete.
        if (AbilityLoaded && node.Oid == ClientAPI.GetPlayerOid())
            checkPlayerAbility();
    }

    void EffectsPropertyHandler(ZuvanObjectNode node)
    {
        ZuvanLogger.LogDebugMessage("EffectsPropertyHandler Start");
        // As with abilities, EffectsPrefabHandler catches up on changes skipped here before
        // loading.
        if (!effectsLoaded || node.Oid != ClientAPI.GetPlayerOid())
            return;
        CheckPlayerEffects();
        ZuvanLogger.LogDebugMessage("EffectsPropertyHandler End");
    }

    void AddPlayerEffect(string text)
    {
        ZuvanLogger.LogDebugMessage($"Effect: {text}");
        var entry = new EffectEntry(text);
        if (DefinitionOf(entry) is not { } definition)
            return;
        // Hidden effects are kept out of PlayerEffects only; EffectsOn does not test this flag.
        if (!definition.show)
        {
            ZuvanLogger.LogDebugMessage($"Effect {entry.Id} cant be showed");
            return;
        }

        ZuvanLogger.LogDebugMessage($"Effect {entry.Id} get data secondsLeft={entry.SecondsLeft}");
        PlayerEffects.Add(entry.Instance(definition));
    }

    /// <summary>
    /// The copy function decides how much of each entry is filled in. A missing node gives an empty
    /// list, not null, so callers can loop over the result directly.
    /// </summary>
    List<ZuvanEffect> EffectsOn(ZuvanObjectNode? node, Func<EffectEntry, ZuvanEffect, ZuvanEffect> copy)
    {
        List<ZuvanEffect> found = [];
        if (node is null)
            return found;
        ListProperty<string>(node, "effects", "target").HandleEach(text =>
        {
            var entry = new EffectEntry(text);
            if (DefinitionOf(entry) is { } definition)
                found.Add(copy(entry, definition));
        });
        return found;
    }

    /// <summary>
    /// Null for an unknown id, which both callers take as a sign to skip the entry.
    /// </summary>
    ZuvanEffect? DefinitionOf(EffectEntry entry)
    {
        ZuvanLogger.LogInfoMessage($"Got effect {entry.Id} active? {entry.Active}");
        ZuvanEffect? definition = GetEffect(entry.Id);
        if (definition is null)
            ZuvanLogger.LogWarning($"Effect {entry.Id} does not exist");
        return definition;
    }

    static List<T> ListProperty<T>(ZuvanObjectNode node, string property, string whose)
    {
        // An absent property counts as empty, so a player who loses it ends up with a cleared
        // list.
        List<T> values = node.Properties.GetValueOrDefault(property) is null ? [] : [.. node.Properties.Items<T>(property)];
        ZuvanLogger.LogDebugMessage($"Got {whose} {property} property change: {string.Join(' ', values)}");
        return values;
    }

    /// <summary>
    /// The ids are copied out here, so callers may pass a query over a list that they clear right
    /// afterwards.
    /// </summary>
    static void AskForIcons(string type, IEnumerable<int> ids) => new IconRequests<int>(type).Send([.. ids]);
}
