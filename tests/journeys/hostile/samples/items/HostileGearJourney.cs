/*
 * Supplies reports of socketing, socket resetting and enchanting, beside the recorded equipment
 * update.
 */
namespace Vorlesk.Journeys;

[Recorded("EquippedInventoryUpdate")]
public sealed class HostileGearJourney : HostileMessagesJourney
{
    /// <summary>
    /// Each name yields three reports by swapping its Msg ending: EnchantingMsg gives
    /// EnchantingStarted, EnchantingFailed and EnchantingUpdate.
    /// </summary>
    [Sample("SocketingMsg", "SocketResetMsg", "EnchantingMsg")]
    static Props[] Reports(string subtype) =>
    [
        new() { ["PluginMessageType"] = subtype.Replace("Msg", "Started"), ["creationTime"] = 2f },
        new() { ["PluginMessageType"] = subtype.Replace("Msg", "Failed"), ["ErrorMsg"] = "It broke." },
        new()
        {
            ["PluginMessageType"] = subtype.Replace("Msg", "Update"), ["creationCost"] = 50L, ["creationCurrency"] = 1,
            ["nextLevel"] = 2, ["statNumber"] = 1, ["stat0name"] = "defence", ["stat0value"] = 4,
        },
    ];
}
