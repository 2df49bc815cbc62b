/*
 * Answers game data and icon requests over one lasting link, strictly in turn: each frame is read,
 * recorded, passed to the world's handlers and answered before the next is taken.
 */
namespace Vorlesk.StandIn;

/// <summary>Serves game data and icons. Every request gets an answer, since the client sends no other until it has one.</summary>
public sealed class DefinitionsServer : Server
{
    readonly SampleWorld world;
    readonly ReceivedLog received;

    internal DefinitionsServer(SampleWorld world, ReceivedLog received, Transit transit)
        : base(transit)
    {
        this.world = world;
        this.received = received;
        Listen(new TcpListening("Stand-in definitions server", Serve));
    }

    void Serve(TcpLink link)
    {
        foreach (byte[] frame in link.ReceiveAll())
        {
            var reader = new ZuvanIncomingMessage(frame);
            // The type comes first in the frame and must be read before the rest. Any type but the
            // icon request is answered as a prefab request.
            bool forIcons = reader.ReadWorldTcpMessageType() == WorldTcpMessageType.IconPrefabRequest;
            var request = new DefinitionsRequest(reader.ReadString(), reader.ReadOldMap());
            received.Add(request);

            var writer = new ZuvanOutgoingMessage();
            writer.Write(forIcons ? WorldTcpMessageType.IconPrefabResponse : WorldTcpMessageType.PrefabResponse);
            // The answer is written out while the gate is still held; only the sending happens
            // outside it.
            lock (world.Gate)
            {
                (string kind, Props answer) = world.Handlers.AnswerDefinitions(request.Kind, request.Properties);
                writer.Write(kind);
                writer.WriteOldMap(answer);
            }

            link.Send(writer.GetBytes(), isAnswer: true);
        }
    }
}
