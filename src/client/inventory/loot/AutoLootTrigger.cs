using Dornwix;

namespace Zuvan;

/// <summary>
/// Picks up the good items that the player walks into, or stands on with the loot key. Every player's model carries one,
/// and only the local player's acts.
/// </summary>
public sealed class AutoLootTrigger : Component, ITriggerHandler
{
    ZuvanNode? node;

    static bool InWorld => Scenes.ActiveName != ZuvanClient.Instance?.LoginScene && !ClientAPI.InCharacterScene;

    public void TriggerEntered(Collider other)
    {
        if (InputControllerExtension.Instance is { AutoLoot: true })
            TryLoot(other);
    }

    public void TriggerStayed(Collider other)
    {
        if ((Input.WasPressed(Key.Z) || Input.WasPressed(Key.BackQuote)) && UiEvents.Selected is null)
            TryLoot(other);
    }

    protected override void OnStart() => node = Get<ZuvanNode>();

    void TryLoot(Collider other)
    {
        long player = ClientAPI.GetPlayerOid();
        if (!InWorld || node?.Oid != player || other.Get<GroundItemDisplay>() is not { } lying)
            return;
        if (lying.lastOwnerOid != GroundItem.Anyone && lying.lastOwnerOid != player)
            return;
        int leastQuality = ZuvanSettings.Required.GetGeneralSettings().autoLootGroundMinQuality;
        if (ZuvanPrefabManager.Required.GetItemTemplateByID(lying.templateId)?.quality >= leastQuality)
            lying.Loot();
    }
}
