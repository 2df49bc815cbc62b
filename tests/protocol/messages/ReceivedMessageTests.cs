using CsCheck;

namespace Zuvan.Tests;

public sealed class ReceivedMessageTests : GameTest
{
    const string Subject = "000000000000002A";
    const string Nine = "0000000000000009";
    const string A = "00000001 61";
    const string B = "00000001 62";
    const string UnitX = "3F800000 00000000 00000000";
    const string Identity = "00000000 00000000 00000000 3F800000";
    const string Add = "00000003 616464";
    const string NewObjectBody = $"{Nine} {A} {UnitX} {Identity} {UnitX} 00000003 00000001";
    const string LightBody = $"{A} FF0000FF FF0000FF 3F800000 00000000 00000000 00000000";

    [Fact]
    public void TheHeaderGivesTheSubjectAndTheClass()
    {
        ZuvanTimeTool.TimeOverride = 1234;
        var free = Read<FreeObjectMessage>(10, Nine);
        Assert.Equal((42, 9, 1234), (free.Oid, free.ObjectId, free.ReceivedTickCount));
    }

    [Theory]
    [InlineData(6, "OldTerrainConfig")]
    [InlineData(13, "Command")]
    [InlineData(58, "58")]
    public void ATypeThatIsNotReceivedIsLoggedAndDropped(int type, string name)
    {
        Assert.Null(WorldMessageFactory.ReadMessage(new ZuvanIncomingMessage(Hex.Bytes($"{Subject} {type:X8}"))));
        Logged.ExpectError("Unhandled world message type: " + name);
    }

    [Fact]
    public void OptionalTailsKeepTheirDefaults()
    {
        var bare = Read<NewObjectMessage>(8, NewObjectBody);
        Assert.Equal(
            ("a", ObjectNodeType.User, true, Vector3.Zero), (bare.Name, bare.ObjectType, bare.FollowTerrain, bare.Direction));
        var moving = Read<NewObjectMessage>(8, NewObjectBody + UnitX);
        Assert.Equal((Vector3.UnitX, 0), (moving.Direction, moving.LastInterp));
        Assert.Null(Read<UiThemeMessage>(50, $"00000001 {A}").KeyBindingsFile);
        Assert.True(Read<DirLocOrientMessage>(79, $"{Nine} {UnitX} {UnitX} {Identity} 00000001").Correction);
        Assert.Empty(Logged.Errors);

        Assert.False(Read<DirLocOrientMessage>(79, $"{Nine} {UnitX} {UnitX} {Identity}").Correction);
        Logged.ExpectError("Exception DirLocOrientMessage ");
        Assert.Equal(-1, Read<RoadInfoMessage>(54, $"{A} 00000000").HalfWidth);
        Logged.ExpectError("RoadInfoMessage Exception");
    }

    [Fact]
    public void FlagsDecideWhichFieldsFollow()
    {
        Assert.Equal(Vector3.UnitX, Read<WorldFileMessage>(85, $"{A} 00000001 {UnitX}").Location);
        Assert.Equal([0xAA, 0xBB], Read<LogoutMessage>(5, "00000001 00000001 00000007 00000002 AABB").AuthToken);
        Assert.Null(Read<LogoutMessage>(5, "00000001 00000000").AuthToken);
        Assert.Equal(3, Read<FragmentMessage>(53, $"00000007 00000000 00000003 {A}").NumFragments);
        Assert.Equal(-1, Read<FragmentMessage>(53, $"00000007 00000001 {A}").NumFragments);
        Assert.True(Read<ExtensionMessage>(83, $"FF {Nine} 00000000") is { ClientTargeted: true, TargetOid: not null });
        Assert.Equal(
            Color.Red, Read<AddParticleEffectMessage>(63, $"{Nine} {A} {B} {Identity} 3F800000 3F800000 04 FF0000FF").Color);
        Assert.Equal(Quaternion.Identity, Read<NewLightMessage>(32, $"{Nine} 00000001 {LightBody} {Identity}").Orientation);
        Assert.Equal(1, Read<NewLightMessage>(32, $"{Nine} 00000002 {LightBody} {UnitX} {Identity} {UnitX}").SpotlightInnerAngle);
        Assert.Equal(
            "Invalid light node type: 3",
            Assert.Throws<FormatException>(() => Read<NewLightMessage>(32, $"{Nine} 00000003 {LightBody}")).Message);
    }

    [Fact]
    public void ListsAndRecordsAreReadInWireOrder()
    {
        var path = Read<MobPathMessage>(73, $"{Nine} {A} 40000000 00000000 00000001 {UnitX} 00000001 {B}");
        Assert.Equal(
            ("a", 2, Vector3.UnitX, true, "b"),
                (path.InterpKind, path.Speed, path.PathPoints.Single(), path.Arrived, path.Source));
        MeshInfo mesh = Read<ModelInfoMessage>(77, $"00000001 {A} 00000000 00000007 00000000").ModelInfo.Single();
        Assert.Equal(("a", null, 7), (mesh.MeshFile, mesh.SubmeshList, mesh.DisplayID));
        Assert.Equal([null, "b"], Read<AttachMessage>(18, $"{Nine} {A} {A} 00000002 {A} 00000000 {A} {B}").MaterialNames);
        Assert.True(Read<UnequipResponseMessage>(17, $"{Nine} {A} 00000001") is { SlotName: "a", Status: true });
        Assert.Equal(
            new InventoryUpdateEntry(9, 1, 2, "a", "b"),
            Read<InventoryUpdateMessage>(43, $"00000001 {Nine} 00000001 00000002 {A} {B}").Inventory.Single());
    }

    [Fact]
    public void ANewAnimationOrSoundReplacesALoopingOne()
    {
        var animations = Read<AnimationMessage>(26, $"00000003 {Add} {A} 00000001 {A} {Add} {B} 00000000");
        Assert.Equal("b", animations.Animations.Single().AnimationName);
        const string Idle = "00000004 69646C65", Run = "00000003 72756E";
        var sounds = Read<SoundMessage>(27, $"00000003 {Add} {A} 00000000 {Add} {Idle} {Add} {Run} 00000001");
        Assert.Equal((true, "gravelwalk.wav (looping)"), (sounds.Clear, sounds.Sounds.Single().ToString()));
    }

    [Fact]
    public void AnAggregateSkipsUnknownAndUnreadableMessagesAndPassesTheClockOn()
    {
        string direction = $"0000002C {Subject} 00000002 {Nine} {UnitX} {UnitX}";
        string unknown = $"0000000C {Subject} 000000C8", decal = $"0000000C {Subject} 0000004C";
        string cutShort = $"0000000C {Subject} 00000002";
        byte[] bytes = Hex.Bytes($"{Subject} 0000004A 00000004 {direction} {unknown} {cutShort} {decal}");
        var reader = new ZuvanIncomingMessage(bytes) { AdjustTimestamp = stamp => stamp + 100 };
        Assert.True(WorldMessageFactory.ReadMessage(reader) is AggregatedRDPMessage
        {
            SubMessages: [DirectionMessage { Timestamp: 109 }, FreeDecalMessage],
        });
        Logged.ExpectError("Unhandled world message type: 200");
        Logged.ExpectError("Dropped an unreadable");
    }

    [Fact]
    public void AggregatesNestNoDeeperThan64()
    {
        string message = $"{Subject}0000004C";
        for (int depth = 0; depth < 65; depth++)
            message = $"{Subject}0000004A00000001{message.Length / 2:X8}{message}";
        WorldMessageFactory.ReadMessage(new ZuvanIncomingMessage(Hex.Bytes(message)));
        Logged.ExpectError(nameof(FormatException));
    }

    [Fact]
    public void AnyBytesEndInAMessageOrACleanErrorWithinBoundedMemory()
    {
        Array.ForEach(["Unhandled world message type", "Exception DirLocOrientMessage", "RoadInfoMessage"], Logged.AllowError);
        Logged.AllowError("Dropped an unreadable");

        // Small counts and valid tags lead deep into a body; huge and negative ones try the limits.
        Gen<byte[]> piece = Gen.OneOf(
            Gen.Int[0, 3].Select(count => new byte[] { 0, 0, 0, (byte)count }),
            Gen.Byte[0, 25].Select(tag => new[] { tag }),
            Gen.OneOf("7FFFFFFF", "FFFFFFFF", A, Add, UnitX, Nine).Select(Hex.Bytes),
            Gen.Byte.Array[1, 8]);
        Gen.Select(Gen.Int[0, 89], piece.Array[0, 40]).Sample(
            (type, pieces) =>
            {
                byte[] body = [.. pieces.SelectMany(bytes => bytes)];
                ReadsCleanly([.. Hex.Bytes($"{Subject} {type:X8}"), .. body], reader => WorldMessageFactory.ReadMessage(reader));
                ReadsCleanly(body, new PropertyMap().OldParseMessage);
            },
            iter: 10_000,
            threads: 1);
    }

    [Fact]
    public void AMessageCutOrFlippedAnywhereReadsCleanly()
    {
        Logged.AllowError("Unhandled world message type");
        Logged.AllowError("Exception DirLocOrientMessage");
        var message = new ExtensionMessage(9, true);
        message.Properties.SetList("num", "value", ValueCodecTests.Values.Select(row => row[0]));
        byte[] whole = message.CreateMessage().GetBytes();
        for (int at = 0; at < whole.Length; at++)
        {
            ReadsCleanly(whole[..at], reader => WorldMessageFactory.ReadMessage(reader));
            for (int bit = 1; bit < 256; bit <<= 1)
            {
                byte[] flipped = [.. whole];
                flipped[at] ^= (byte)bit;
                ReadsCleanly(flipped, reader => WorldMessageFactory.ReadMessage(reader));
            }
        }
    }

    static void ReadsCleanly(byte[] bytes, Action<ZuvanIncomingMessage> read)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        Exception? error = Record.Exception(() => read(new ZuvanIncomingMessage(bytes)));
        if (error is not (null or EndOfStreamException or FormatException or ArgumentOutOfRangeException { ParamName: "count" }))
            Assert.Fail($"{Convert.ToHexString(bytes)}: {error}");
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
    }

    static T Read<T>(int type, string body)
    {
        var reader = new ZuvanIncomingMessage(Hex.Bytes($"{Subject} {type:X8} {body}"));
        BaseWorldMessage? message = WorldMessageFactory.ReadMessage(reader);
        Assert.Equal(((WorldMessageType)type, 0), (message?.MessageType, reader.Remaining));
        return Assert.IsType<T>(message);
    }
}
