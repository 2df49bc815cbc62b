/*
 * Takes in ability and effect definitions, and their icons, as messages bring them. Rows go to the
 * cache first; the handlers rebuild what the player has only once CompletesKind returns true. The
 * loaded flags set here also open the property handlers, which ignore changes until then.
 */
namespace Zuvan;

public sealed partial class Abilities
{
    public void AbilitiesPrefabHandler(Props props) => MessageGuard.Run("Exception loading ability prefab data ", () =>
    {
        // Tested here because the text below joins every key and value of the message, which is
        // wasted work when debug logging is off.
        if (ZuvanLogger.isLogDebug)
        {
            ZuvanLogger.LogDebugMessage($"AbilitiesPrefabHandler {Clock.Now}");
            ZuvanLogger.LogDebugMessage(
                $"AbilitiesPrefabHandler: keys:{string.Concat(props.Select(pair => $" [{pair.Key} => {pair.Value}]"))}");
        }

        void Save(MessageRow row) => Cache.SaveAbility(AbilityDefinitionRows.ReadAbility(row));
        if (!props.CompletesKind("abilities", Save, Cache.DeleteAbility, Cache.LoadAbilitiesPrefabData))
            return;

        AbilityLoaded = true;
        // Must precede checkPlayerAbility, which looks up the player's ids in this table and drops
        // those it cannot find.
        TakeAbilitiesFromCache();
        checkPlayerAbility();
        // checkPlayerAbility raises this event too, but not when there is no player object;
        // listeners hear of the new definitions either way.
        ZuvanEventSystem.DispatchEvent(ClientEvents.AbilityUpdate);
        Cache.CountCompleted("All data received. Running Queued ability update message.");
    });

    public void EffectsPrefabHandler(Props props) => MessageGuard.Run("Exception loading effects prefab data ", () =>
    {
        void Save(MessageRow row) => Cache.SaveEffects(AbilityDefinitionRows.ReadEffect(row));
        if (!props.CompletesKind("effects", Save, Cache.DeleteEffect, Cache.LoadEffectsPrefabData))
            return;

        effectsLoaded = true;
        // Abilities are refilled at once, but effects are only emptied; CheckPlayerEffects then
        // looks up each one it needs through GetEffect.
        effects.Clear();
        CheckPlayerEffects();
        Cache.CountCompleted("All data received. Running Queued Effects update message.");
    });

    public void HandleAbilityIcon(Props props) => MessageGuard.Run("Exception loading ability icon prefab data ", () =>
    {
        ZuvanLogger.LogDebugMessage($"HandleAbilityIcon {Clock.Now}");
        props.ApplyIcons(Cache.SaveAbilityIcon);
        ZuvanEventSystem.DispatchEvent(ClientEvents.AbilityUpdate);
        ZuvanLogger.LogDebugMessage("HandleAbilityIcon End");
    });

    public void HandleEffectIcon(Props props) => MessageGuard.Run("Exception loading effect icon prefab data ", () =>
    {
        props.ApplyIcons(Cache.SaveEffectsIcon);
        ZuvanEventSystem.DispatchEvent(ClientEvents.EffectIconUpdate);
    });

    void TakeAbilitiesFromCache() => abilities.Refill(Cache.LoadAllAbilities(), ability => ability.id);
}
