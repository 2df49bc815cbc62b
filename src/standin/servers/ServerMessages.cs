namespace Vorlesk.StandIn;

/// <summary>World messages as a server writes them, ready for <see cref="Player.Send(byte[])"/>.</summary>
public static class ServerMessages
{
    /// <summary>The property that says what an extension message is about.</summary>
    public const string SubtypeKey = "ext_msg_subtype";

    const string ServerVersion = "10.9.0";

    // The header, both numbers, the count of fragments and the payload's length.
    const int FragmentOverhead = 12 + 4 * sizeof(int);

    /// <summary>Any message, from its subject, its type and a writer for its body.</summary>
    public static byte[] Write(long oid, WorldMessageType type, Action<ZuvanOutgoingMessage> writeBody)
    {
        var writer = new ZuvanOutgoingMessage();
        writer.Write(oid);
        writer.Write(type);
        writeBody(writer);
        return writer.GetBytes();
    }

    public static byte[] LoginAnswer(long player, long timestamp, string? refusal = null) =>
        Write(player, WorldMessageType.AuthorizedLoginResponse, writer =>
        {
            writer.Write(timestamp);
            writer.Write(refusal is null);
            writer.Write(refusal ?? "Login Succeeded");
            writer.Write(ServerVersion);
        });

    /// <summary>With a token the client goes back to its characters, and without one to the login screen.</summary>
    public static byte[] LogoutAnswer(long player, byte[]? authToken) => Write(player, WorldMessageType.Logout, writer =>
    {
        writer.Write(true);
        writer.Write(authToken is not null);
        if (authToken is null)
            return;
        writer.Write(authToken.Length);
        writer.Write(authToken);
    });

    public static byte[] Scene(long player, string name, Vector3 position) => Write(player, WorldMessageType.WorldFile, writer =>
    {
        writer.Write(name);
        writer.Write(true);
        writer.Write(position);
    });

    public static byte[] NewObject(long viewer, WorldObject shown, long timestamp) => Bytes(new NewObjectMessage
    {
        Oid = viewer,
        ObjectId = shown.Oid,
        Name = shown.Name,
        Location = shown.Position,
        Orientation = shown.Rotation,
        ScaleFactor = Vector3.One,
        ObjectType = shown.Type,
        FollowTerrain = shown.FollowsTerrain,
        LastInterp = timestamp,
    });

    public static byte[] Model(WorldObject shown) => Bytes(new ModelInfoMessage
    {
        Oid = shown.Oid,
        ModelInfo = { new MeshInfo { MeshFile = shown.Model, DisplayID = shown.DisplayId } },
    });

    public static byte[] FreeObject(long viewer, long oid) => Bytes(new FreeObjectMessage { Oid = viewer, ObjectId = oid });

    public static byte[] Properties(long oid, Props props) =>
        Write(oid, WorldMessageType.ObjectProperty, new PropertyMap(props).WriteMessage);

    public static byte[] Extension(long subject, long target, string subtype, Props props)
    {
        var message = new ExtensionMessage(target, clientTargeted: false) { Oid = subject };
        message.Properties.SetAll(props)[SubtypeKey] = subtype;
        return Bytes(message);
    }

    public static byte[] Effect(long oid, string name, Props args)
    {
        var message = new InvokeEffectMessage { Oid = oid, EffectName = name };
        message.Args.SetAll(args);
        return Bytes(message);
    }

    public static byte[] Pose(WorldObject moved, Vector3 velocity, long timestamp) =>
        Write(moved.Oid, WorldMessageType.DirLocOrient, writer =>
        {
            writer.Write(timestamp);
            writer.Write(velocity);
            writer.Write(moved.Position);
            writer.Write(moved.Rotation);

            // Not a correction of what the client reported.
            writer.Write(false);
        });

    public static byte[] Path(long oid, long startTime, float speed, List<Vector3> points) =>
        Write(oid, WorldMessageType.MobPath, writer =>
        {
            writer.Write(startTime);
            writer.Write("linear");
            writer.Write(speed);

            // One letter a point: T for one that lies on the terrain.
            writer.Write(new string('T', points.Count));
            writer.WriteList(points, writer.Write);

            // Not arrived yet, and no note of what made the path.
            writer.Write(false);
            writer.Write("");
        });

    public static byte[] Aggregate(params byte[][] messages) =>
        Write(0, WorldMessageType.AggregatedRDP, writer => writer.WriteList(messages, writer.Write));

    /// <summary>The message in slices, each of which is a message no longer than the limit.</summary>
    public static List<byte[]> Fragments(byte[] message, int messageNumber, int longest)
    {
        byte[][] payloads = [.. message.Chunk(longest - FragmentOverhead)];
        return [.. payloads.Select((payload, number) => Write(0, WorldMessageType.FragmentMessage, writer =>
        {
            writer.Write(messageNumber);
            writer.Write(number);
            if (number == 0)
                writer.Write(payloads.Length);
            writer.Write(payload);
        }))];
    }

    /// <summary>For the classes that the client can write as a server would.</summary>
    public static byte[] Bytes(BaseWorldMessage message) => message.CreateMessage().GetBytes();
}
