using System.Net;
using System.Net.Sockets;

namespace Zuvan.Tests;

/// <summary>
/// A client in its login scene, with no servers. The test plays the server: it hands world messages to the dispatcher, and
/// after <see cref="EnterWorld"/> reads what the client sends.
/// </summary>
public abstract class ClientTest : GameTest
{
    protected const long PlayerOid = 7;

    readonly TcpListener proxy = new(IPAddress.Loopback, 0);
    readonly List<BaseWorldMessage> sent = [];
    TcpClient? connection;
    long framesRead;

    protected ClientTest(Action<ClientAPI>? configure = null)
    {
        proxy.Start();
        Resources.Add("Mob", () => new SceneObject("Mob").With<PuppetController>());
        Scenes.Register("CharacterSelection", () => []);
        Scenes.Register("Valley", () => []);
        Scenes.Register("Login", () =>
        {
            SceneObject scripts = new SceneObject("Scripts").With<NetworkAPI>().With<ZuvanScriptEvent>();
            scripts.KeepAcrossScenes();
            return [new SceneObject("Start-up").With<ClientAPI>(api =>
            {
                api.scriptObject = scripts;
                api.masterServer = "127.0.0.1";
                api.playerTag = "Player";
                api.logLevel = LogLevel.Warning;
                configure?.Invoke(api);
            }), scripts];
        });
        Scenes.Load("Login");
    }

    protected static ZuvanClient Client => ZuvanClient.Required;

    protected static ZuvanWorldManager World => ClientAPI.WorldManager;

    protected static ZuvanPlayer Player => World.Player!;

    protected int ProxyPort => ((IPEndPoint)proxy.LocalEndpoint).Port;

    public override void Dispose()
    {
        GC.SuppressFinalize(this);
        try
        {
            base.Dispose();
        }
        finally
        {
            connection?.Dispose();
            proxy.Dispose();
        }
    }

    /// <summary>The arguments of every such event from now on, joined by "|".</summary>
    protected static List<string> Heard(string eventName)
    {
        List<string> heard = [];
        Client.Listen(eventName, arguments => heard.Add(string.Join('|', arguments)));
        return heard;
    }

    /// <summary>Handles the messages, and delivers the events that they raise, without a frame passing.</summary>
    protected static void Receive(params BaseWorldMessage[] messages)
    {
        Array.ForEach(messages, MessageDispatcher.Instance.QueueMessage);
        MessageDispatcher.Instance.HandleMessageQueue(maximumMessages: 0);
        ZuvanEventSystem.Update();
    }

    protected static ExtensionMessage Extension(string subtype, Props? props = null)
    {
        var message = new ExtensionMessage { Oid = PlayerOid };
        message.Properties.SetAll(props ?? [])[ExtensionMessage.SubtypeKey] = subtype;
        return message;
    }

    protected static ObjectPropertyMessage Properties(long oid, Props props)
    {
        var message = new ObjectPropertyMessage { Oid = oid };
        message.Properties.SetAll(props);
        return message;
    }

    protected static NewObjectMessage NewObject(long oid, Vector3 at = default, ObjectNodeType type = ObjectNodeType.Npc) =>
        new() { ObjectId = oid, Name = $"Object {oid}", Location = at, Orientation = Quaternion.Identity, ObjectType = type };

    protected static ModelInfoMessage Model(long oid, string template = "Mob") =>
        new() { Oid = oid, ModelInfo = { new MeshInfo { MeshFile = template, DisplayID = 3 } } };

    /// <summary>Connects to the test's socket, and puts the player in the world.</summary>
    protected void EnterWorld(string template = "Mob")
    {
        Client.NetworkHelper.Proxy.UseTCP = true;
        Assert.Equal(NetworkHelperStatus.Success, Client.NetworkHelper.Proxy.RdpWorldConnect("127.0.0.1", ProxyPort));
        connection = proxy.AcceptTcpClient();
        World.PlayerId = PlayerOid;
        Client.ZuvanState = GameState.World;
        Receive(NewObject(PlayerOid, type: ObjectNodeType.User), Model(PlayerOid, template));
    }

    /// <summary>Announces a mob, and steps until it has its object.</summary>
    protected ZuvanMobNode SpawnMob(long oid, Vector3 at = default, string template = "Mob")
    {
        Receive(NewObject(oid, at), Model(oid, template));
        var mob = (ZuvanMobNode)World.GetObjectNode(oid)!;
        StepUntil(() => mob.CreatedGo);
        return mob;
    }

    /// <summary>The messages of one class that the client has sent so far.</summary>
    protected List<T> Sent<T>()
    {
        sent.AddRange(TakeFrames().Select(ReadRequest));
        return [.. sent.OfType<T>()];
    }

    /// <summary>The bytes of each message since the last look, for what a decoded one does not show.</summary>
    protected IEnumerable<byte[]> TakeFrames()
    {
        for (; framesRead < Client.NetworkHelper.Proxy.PacketsSentCounter; framesRead++)
            yield return new ZuvanIncomingMessage(connection!.GetStream()).ReadBytes();
    }

    protected List<ExtensionMessage> Sent(string subtype) =>
        Sent<ExtensionMessage>().FindAll(message => message.Properties.String(ExtensionMessage.SubtypeKey) == subtype);

    // The factory reads what a server sends, which is not all that a client does, nor always in the same layout.
    static BaseWorldMessage ReadRequest(byte[] frame)
    {
        var reader = new ZuvanIncomingMessage(frame);
        long oid = reader.ReadInt64();
        BaseWorldMessage? request = (WorldMessageType)reader.ReadInt32() switch
        {
            WorldMessageType.DirLocOrient => new DirLocOrientMessage
            {
                Timestamp = reader.ReadInt64(),
                Direction = reader.ReadVector(),
                Location = reader.ReadVector(),
                Orientation = reader.ReadQuaternion(),
                UpdateId = reader.ReadInt64(),
            },
            WorldMessageType.Ha => new HaMessage { Timestamp = reader.ReadInt64() },
            WorldMessageType.SceneLoaded => new SceneLoadedMessage(),
            WorldMessageType.Logout => new LogoutMessage(),
            WorldMessageType.Command => new CommandMessage { ObjectId = reader.ReadInt64(), Command = reader.ReadString() },
            WorldMessageType.ActivateItem =>
                new ActivateItemMessage { ObjectId = reader.ReadInt64(), ItemId = reader.ReadOID()! },
            _ => WorldMessageFactory.ReadMessage(new ZuvanIncomingMessage(frame)),
        };
        Assert.NotNull(request);
        request.Oid = oid;
        return request;
    }
}
