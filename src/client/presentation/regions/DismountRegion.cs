/*
 * Sends a dismount command whenever the player enters, and nothing on leaving.
 */
namespace Zuvan;

/// <summary>Where nobody rides.</summary>
public sealed class DismountRegion : PlayerTrigger
{
    protected override void OnPlayerEntered() => NetworkAPI.SendForPlayer("zv.DISMOUNT");
}
