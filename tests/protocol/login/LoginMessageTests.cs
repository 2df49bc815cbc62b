/*
 * Checks the bytes of the login, character, prefab and master messages, written as hex. Requests
 * are compared with what CreateMessage gives, and answers go through the factory that reads their
 * kind or, for the account server, through the message itself. The constants are pieces of hex
 * shared by several tests; Frame puts the length in front of a content and Frames joins several
 * into one stream. A random test damages sound answers to check that reading fails in an expected
 * way, and the last one covers entries and settings.
 */
using CsCheck;

namespace Zuvan.Tests;

public sealed class LoginMessageTests : GameTest
{
    // Old-form maps of one entry: the key, the type letter, the text.
    const string KeyIsSeven = "00000001 00000001 6B 00000001 49 00000001 37";
    /// <summary>
    /// The key is "characterId", 11 (0B) bytes long; the letter O marks an identifier, sent as the
    /// text "9".
    /// </summary>
    const string CharacterNine = "00000001 0000000B 6368617261637465724964 00000001 4F 00000001 39";
    const string NamedW = "00000001 00000004 6E616D65 00000001 53 00000001 77";

    /// <summary>
    /// The tagged form of the map above: a tag byte, 01 for a string, stands in place of the length
    /// and letter of the type.
    /// </summary>
    const string TaggedW = "00000001 00000004 6E616D65 01 00000001 77";
    /// <summary>
    /// World "w", status 1, host "h" and port 0x1388 = 5000; an answer may end right here.
    /// </summary>
    const string Resolved = "00000002 00000001 77 00000001 00000001 68 00001388";
    const string Urls = "00000001 70 00000001 75";
    /// <summary>
    /// Type 2, version, token AABB, an empty error, the files address "u", account 5, 3 slots and
    /// one character. The queue position is left off, so a test can add it or not.
    /// </summary>
    const string CharacterList =
        $"00000002 00000001 76 00000002 AABB 00000000 00000001 75 0000000000000005 00000003 00000001 {CharacterNine}";

    static readonly Props sevenUnderK = new() { ["k"] = 7 };

    /// <summary>
    /// World and prefab requests start with the length of what follows: 0E = 14 is the type (4),
    /// "v" with its length (5) and the token with its own (5). Account and master requests have no
    /// such length. In the two account logins the e-mail address is sent only when an account is
    /// created, and k = 1 travels as the ten characters "aw==-MQ==|", key and value in Base64.
    /// </summary>
    static readonly (BaseMessage Message, string Bytes)[] requests =
    [
        (new MasterTcpLoginMessage { Username = "u", Password = "p", EmailAddress = "e" },
            "FFFFFFFF 00000001 00000001 75 00000001 70 00000000 00000000"),
        (new MasterTcpLoginMessage { Username = "u", EmailAddress = "e", CreateAccount = true, Props = { ["k"] = 1 } },
            "FFFFFFFF 00000001 00000001 75 00000000 0000000A 61773D3D 2D 4D513D3D 7C 00000001 00000001 65"),
        (new MasterTcpLoginChallengeResponseMessage { Response = [9] }, "00000001 09"),
        (new ResolveMessage { WorldName = "w", UserName = "u" }, "00000000 00000001 77 00000001 75"),
        (new WorldCharacterRequestMessage { Version = "v", AuthToken = [1] }, "0000000E 0000000A 00000001 76 00000001 01"),
        (new WorldServerListRequestMessage { AuthToken = [1] }, "0000000D 0000000B 00000000 00000001 01"),
        (new WorldServerLoginHeartbeatMessage { AuthToken = [1, 2, 3] }, "0000000F 0000000D 00000000 00000003 010203"),
        (new WorldCharacterDeleteMessage { Properties = sevenUnderK }, $"00000017 00000003 {KeyIsSeven}"),
        (new WorldCharacterCreateMessage { Properties = sevenUnderK }, $"00000017 00000005 {KeyIsSeven}"),
        (new WorldCharacterSelectRequestMessage { Properties = { ["characterId"] = OID.fromLong(9) } },
            $"00000021 00000008 {CharacterNine}"),
        (new PrefabRequestMessage { TypeMsg = "t", Properties = sevenUnderK }, $"0000001C 0000000F 00000001 74 {KeyIsSeven}"),
        (new IconPrefabRequestMessage { TypeMsg = "t", Properties = sevenUnderK }, $"0000001C 00000011 00000001 74 {KeyIsSeven}"),
    ];

    [Fact]
    public void EveryRequestHasItsBytes() =>
        Assert.All(requests, request => Hex.AssertEqual(request.Bytes, request.Message.CreateMessage().GetBytes()));

    [Fact]
    public void TheAccountServersAnswersAreBareFields()
    {
        var login = new MasterTcpLoginResponseMessage();
        var creation = new MasterTcpCreateAccountResponseMessage();
        var reader = new ZuvanIncomingMessage(new MemoryStream(Hex.Bytes("00000006 00000001 00000002 AABB")));

        // Creation is read first from the shared stream. It must take only its four bytes, or the
        // login after it would start in the wrong place.
        creation.ParseMasterTcpMessage(reader);
        login.ParseMasterTcpMessage(reader);

        Assert.Equal((LoginStatus.UsernameUsed, LoginStatus.Success), (creation.LoginStatus, login.LoginStatus));
        Hex.AssertEqual("AABB", login.AuthToken!);
    }

    /// <summary>
    /// With nothing after the port the update address stays null. The first short has to be 2 for
    /// entries to be read: with 1 the entry is ignored. The second short is their count, and where
    /// it says 3 but only two follow, the two are kept.
    /// </summary>
    [Theory]
    [InlineData("", null, 0)]
    [InlineData($"{Urls} 0001 0001 {TaggedW}", "u", 0)]
    [InlineData($"{Urls} 0002 0001 {TaggedW}", "u", 1)]
    [InlineData($"{Urls} 0002 0003 {TaggedW} {TaggedW}", "u", 2)]
    public void AResolveAnswerMayEndAnywhereAfterThePort(string tail, string? updateUrl, int entries)
    {
        var answer = MasterMessageFactory.ReadMessage(new(Hex.Bytes($"{Resolved} {tail}")))!;

        Assert.Equal(("w", true, "h", 5000), (answer.WorldName, answer.Status, answer.Hostname, answer.Port));
        Assert.Equal(updateUrl, answer.UpdateUrl);
        Assert.Equal(Enumerable.Repeat("w", entries), answer.ServerEntries.Select(entry => entry.Name));
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("00000004", 4)]
    public void TheCharacterListMayCarryAQueuePosition(string tail, int position)
    {
        var list = (WorldCharacterResponseMessage)WorldTcpMessageFactory.ReadMessage(Frames($"{CharacterList} {tail}"))!;

        Assert.Equal(("v", "", "u", 5, 3), (list.Version, list.Error, list.WorldFilesUrl, list.Account, list.CharacterSlots));
        Hex.AssertEqual("AABB", list.WorldToken);
        // A list that ends before the position reads as 0, which means no queue.
        Assert.Equal(position, list.PositionInQueue);
        CharacterEntry entry = Assert.Single(list.CharacterEntries);
        // Only the id was sent, so the rest are defaults: no host, port 0 and a status of true.
        Assert.Equal((9, null, 0, true), (entry.CharacterId.ToLong(), entry.Hostname, entry.Port, entry.Status));
    }

    [Fact]
    public void EachFactoryReadsItsOwnAnswersAndStepsOverOthers()
    {
        // The order matters, as each read below takes the next frame. The FFFF after the
        // deletion's map is left over inside its frame and must not disturb the following one.
        var stream = Frames(
            $"00000010 00000001 74 {KeyIsSeven}",
            $"00000004 {KeyIsSeven} FFFF",
            $"00000006 {KeyIsSeven}",
            $"00000009 {TaggedW}",
            $"0000000C 00000000 00000000 00000001 65 00000001 {NamedW}",
            "0000000E 00000001 76",
            "0000000E 00000001 76",
            $"00000010 00000001 74 {KeyIsSeven}",
            $"00000012 00000001 69 {KeyIsSeven}");

        // Type 16 belongs to the prefab factory, so the world factory gives null but still
        // consumes the frame. The second frame of type 14 does the same to the prefab factory
        // further down.
        Assert.Null(WorldTcpMessageFactory.ReadMessage(stream));
        Assert.Equal(7, Next<WorldCharacterDeleteResponseMessage>().Properties["k"]);
        Assert.Equal(7, Next<WorldCharacterCreateResponseMessage>().Properties["k"]);
        Assert.Equal("w", Next<WorldCharacterSelectResponseMessage>().Properties["name"]);
        Assert.True(Next<WorldServerListResponseMessage>() is { Error: "e", ServerEntries: [{ Name: "w" }] });
        Assert.Equal("v", Next<WorldServerLoginHeartbeatResponseMessage>().Version);
        Assert.Null(PrefabTcpMessageFactory.ReadMessage(stream));
        Assert.Equal("t", Assert.IsType<PrefabResponseMessage>(PrefabTcpMessageFactory.ReadMessage(stream)).TypeMsg);
        Assert.Equal(7, Assert.IsType<IconPrefabResponseMessage>(PrefabTcpMessageFactory.ReadMessage(stream)).Properties["k"]);

        T Next<T>() => Assert.IsType<T>(WorldTcpMessageFactory.ReadMessage(stream));
    }

    [Fact]
    public void DamagedAnswersEndInAMessageOrACleanError()
    {
        (byte[] Sound, Func<byte[], object?> Read)[] readers =
        [
            (Frame(CharacterList), bytes => WorldTcpMessageFactory.ReadMessage(new(new MemoryStream(bytes)))),
            (Frame($"00000009 {TaggedW}"), bytes => WorldTcpMessageFactory.ReadMessage(new(new MemoryStream(bytes)))),
            (Frame($"00000010 00000001 74 {KeyIsSeven}"),
                bytes => PrefabTcpMessageFactory.ReadMessage(new(new MemoryStream(bytes)))),
            (Hex.Bytes($"{Resolved} {Urls} 0002 0001 {TaggedW}"), bytes => MasterMessageFactory.ReadMessage(new(bytes))),
        ];
        var anyReader = Gen.Int[0, readers.Length - 1].Select(i => readers[i]);
        // The modulo below brings the place, 0 to 99, into the answer. The last value decides
        // whether the answer ends after the noise.
        var damage = Gen.Select(anyReader, Gen.Int[0, 99], Gen.Byte.Array[0, 8], Gen.Bool);

        damage.Sample(iter: 5000, threads: 1, assert: (reader, place, noise, cut) =>
        {
            int at = place % reader.Sound.Length;
            // Noise overwrites bytes instead of pushing them along. With place 4 and three bytes
            // of noise, bytes 4 to 6 are replaced and the rest follows, or with a cut the answer
            // ends after 7 bytes.
            byte[] bytes = [.. reader.Sound[..at], .. noise, .. cut ? [] : reader.Sound.Skip(at + noise.Length)];
            long before = GC.GetAllocatedBytesForCurrentThread();

            Exception? error = Record.Exception(() => reader.Read(bytes));

            // These are the errors a reader may end in; another kind, such as a null reference,
            // fails the test.
            Assert.True(
                error is null or EndOfStreamException or FormatException or InvalidDataException or ArgumentOutOfRangeException);
            // A damaged length or count can be huge, so it must not decide how much is allocated.
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
        });
    }

    [Fact]
    public void EntriesAreStrictAboutTypesAndSettingsHideThePassword()
    {
        // The load is sent in thousandths, 250 for 0.25. The port is a long on purpose: it is not
        // converted to an int, so reading it throws, just as reading the missing name does.
        var world = new WorldServerEntry(new()
        {
            ["load"] = 250,
            ["port"] = 5L,
            ["character_count"] = 1,
            ["queue"] = 2,
            ["population"] = 3,
            ["max_population"] = 4,
        });

        Assert.Equal((0.25f, 1, 2, 3, 4), (world.Load, world.CharacterCount, world.Queue, world.Population, world.MaxPopulation));
        Assert.Throws<PropertyException>(() => world.Port);
        Assert.Throws<PropertyException>(() => world.Name);
        // The port 9005 is the default, and the password appears only as stars.
        Assert.Equal("h:9005 u/*****", new LoginSettings { tcpServer = "h", username = "u", password = "secret" }.ToString());
    }

    /// <summary>
    /// The length counts the content alone, without its own four bytes: "0000000E 00000001 76" is 9
    /// bytes and gets 00000009 in front.
    /// </summary>
    static byte[] Frame(string content) => [.. ZuvanRdpPacket.ConvertInt(Hex.Bytes(content).Length), .. Hex.Bytes(content)];

    static ZuvanIncomingMessage Frames(params string[] contents) => new(new MemoryStream([.. contents.SelectMany(Frame)]));
}
