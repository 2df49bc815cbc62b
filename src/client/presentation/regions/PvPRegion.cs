/*
 * Reports both crossings of the edge with the same message, pvpState being true on entry and false
 * on leaving.
 */
namespace Zuvan;

/// <summary>Where players may fight each other.</summary>
public sealed class PvPRegion : PlayerTrigger
{
    protected override void OnPlayerEntered() => Report(true);

    protected override void OnPlayerLeft() => Report(false);

    static void Report(bool inside) => NetworkAPI.SendForPlayer("faction.UPDATE_PVP_STATE", ("pvpState", inside));
}
