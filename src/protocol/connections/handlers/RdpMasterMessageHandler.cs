/*
 * Turns each master server answer into a new table of worlds, then either records the settled
 * world or, if worlds are listed, offers them to the player.
 */
using System.Net;

namespace Zuvan;

/// <summary>The master server, whose answers refill the table of worlds.</summary>
public sealed class RdpMasterMessageHandler(
    IPEndPoint remote, WorldServerTable worldServerMap, IWorldManager client, HandlerContext context)
    : RdpMessageHandler(remote, context)
{
    protected override void HandleMessage(byte[] buffer, IPEndPoint sender)
    {
        if (MasterMessageFactory.ReadMessage(new ZuvanIncomingMessage(buffer, sender)) is not { } answer)
            return;

        // One lock covers table and choice, so no holder of Gate sees one without the other.
        // Refill takes Gate again, which Lock permits its holder.
        lock (worldServerMap.Gate)
        {
            worldServerMap.Refill(answer.ServerEntries);
            if (answer.Status)
                worldServerMap.Settled = answer.WorldName;
            else if (answer.ServerEntries.Count > 0)
                client.OfferWorlds();
        }
    }
}
