namespace Vorlesk.StandIn;

/// <summary>Tells a client which worlds there are.</summary>
public sealed class MasterServer : Server
{
    // From this version of the answer on, the list of worlds follows.
    const short ListMarker = 2;

    readonly List<Props> worlds;

    internal MasterServer(List<Props> worlds, Transit transit)
        : base(transit)
    {
        this.worlds = worlds;
        Listen(new RdpListening("Stand-in master server", Serve));
    }

    /// <summary>Whether the player chooses from the list, rather than being sent to the first world.</summary>
    public bool OffersList { get; set; }

    void Serve(Link link)
    {
        foreach (byte[] request in link.ReceiveAll())
        {
            if (new ZuvanIncomingMessage(request).ReadMasterMessageType() == MasterMessageType.Resolve)
                link.Send(ResolveAnswer());
            link.CountHandled();
        }
    }

    byte[] ResolveAnswer()
    {
        var writer = new ZuvanOutgoingMessage();
        writer.Write(MasterMessageType.ResolveResponse);
        writer.Write(worlds.FirstOrDefault()?.String("name") ?? "");
        writer.Write(!OffersList && worlds.Count > 0);
        writer.Write(StandInServers.Host);
        writer.Write(Port);

        // The addresses of a patcher and of updates.
        writer.Write("");
        writer.Write("");

        writer.Write(ListMarker);
        writer.Write((short)worlds.Count);
        worlds.ForEach(new EncodedObjectIO(writer).WritePropertyMap);
        return writer.GetBytes();
    }
}
