/*
 * Polls the extra key bindings each frame and turns their presses and releases into the actions
 * that the profiles of the equipped weapons list under the binding's name. A press activates an
 * ability or starts the zoom, and may play a coordinated effect; a release activates a charging
 * ability once more. The zoom outlives the press, so its key is remembered and checked in later
 * frames.
 */
namespace Zuvan;

// The extra keys to which an equipped weapon's profile gives a meaning.
public sealed partial class Actions
{
    /// <summary>The key that holds the zoom. By its release, another weapon may be in hand.</summary>
    ZuvanKeyDefinition? zoomKey;

    static bool PointerAllowsAttack => ZuvanCursor.Instance is not { } cursor ||
        (!cursor.IsMouseOverUI() && (cursor.isOverClaimObject() || cursor.isTargetCanBeAttack()));

    protected override void OnUpdate()
    {
        if (ZuvanSettings.Instance is not { } settings || Camera.Main is null)
            return;
        foreach (ZuvanKeyDefinition binding in settings.GetKeySettings().additionalActions)
        {
            // Only presses are held back by an open window, a focused UI or the pointer.
            if (binding.WasPressed && !settings.isWindowOpened() && !ClientAPI.UIHasFocus() && PointerAllowsAttack)
            {
                foreach (WeaponProfileActionData action in WeaponActions(binding.name))
                    Press(action, binding);
            }

            // A release counts at any time, also in the frame of the press, or a charge would never end.
            if (binding.WasReleased)
                WeaponActions(binding.name).ForEach(Release);
        }

        // Asks the key itself and not the weapon's actions, so swapping weapons mid-zoom cannot
        // leave the zoom on.
        if (zoomKey is { IsHeld: false })
        {
            zoomKey = null;
            ClientAPI.GetInputController()?.ZoomActive = false;
        }
    }

    /// <summary>
    /// The slot must match too: a profile may list actions for several slots, and an item gets only
    /// those of its own. A profile id below 1 means none.
    /// </summary>
    static List<WeaponProfileActionData> WeaponActions(string keyName) =>
    [
        .. from item in Inventory.Instance?.equippedItems.Values.AsEnumerable() ?? []
           where item.weaponProfile >= 1
           from action in ZuvanPrefabManager.Required.GetWeaponProfileByID(item.weaponProfile)?.actions ?? []
           where action.action == keyName && action.slot == item.slot
           select action,
    ];

    void Press(WeaponProfileActionData action, ZuvanKeyDefinition binding)
    {
        // An ability wins over the zoom: an action with both never zooms.
        if (action.abilityId >= 1 && ComboAction is not null)
            ComboAction.Activate();
        else if (action.abilityId >= 1)
            ZuvanPrefabManager.Required.LoadAbility(action.abilityId)?.Activate();
        else if (action.zoom)
        {
            zoomKey = binding;
            ClientAPI.GetInputController()?.ZoomActive = true;
        }

        // The effect comes on top of whichever branch ran, with the player as both source and
        // target.
        if (string.IsNullOrEmpty(action.coordEffect))
            return;
        OID? player = OID.fromLong(ClientAPI.GetPlayerOid());
        CoordinatedEffectSystem.ExecuteCoordinatedEffect(
            action.coordEffect, new() { ["sourceOID"] = player, ["targetOID"] = player, ["ceId"] = CoordinatedEffect.Untracked });
    }

    void Release(WeaponProfileActionData action)
    {
        if (action.abilityId < 1 || Abilities.Instance is not { abilityPowerUp: >= 1 })
            return;
        if (ComboAction is not null)
            ComboAction.Activate();
        else if (ZuvanPrefabManager.Required.LoadAbility(action.abilityId) is { IsPowerUp: true } charged)
            charged.Activate();
    }
}
