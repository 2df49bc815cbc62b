/*
 * Answers each framed request on a TCP link with one message, working under the world's lock
 * because it uses the same accounts and characters as the proxy. A request with a token comes
 * first and decides which account the link speaks for. Create, delete and select requests then act
 * on that account. Selecting ends in a world token and the proxy's port, and the proxy later looks
 * that token up to let the character in. The settable properties replace the normal answers with
 * refusals or queue places.
 */
namespace Vorlesk.StandIn;

/// <summary>Serves the character screen: lists, creates and deletes characters, and sends the chosen one to the proxy.</summary>
public sealed class WorldLoginServer : Server
{
    public const string WorldName = "Vorlesk Vale";

    readonly SampleWorld world;
    readonly ReceivedLog received;
    readonly int proxyPort;

    internal WorldLoginServer(SampleWorld world, ReceivedLog received, int proxyPort, Transit transit)
        : base(transit)
    {
        this.world = world;
        this.received = received;
        this.proxyPort = proxyPort;
        // Serve uses the fields above, so they are set before the port opens. AddWorld must come
        // after, because it reads Port, which has no listener to ask until Listen has run.
        Listen(new TcpListening("Stand-in world-login server", Serve));
        AddWorld(WorldName);
    }

    /// <summary>The server list, here and on the master server.</summary>
    public List<Props> Worlds { get; } = [];

    /// <summary>While above 0, the character list is withheld and this place in the queue is reported.</summary>
    public int LoginQueuePosition { get; set; }

    /// <summary>While above 0, the chosen character waits at this place in the queue.</summary>
    public int EntryQueuePosition { get; set; }

    /// <summary>While set, the error that every request for the character list gets.</summary>
    public string? LoginRefusal { get; set; }

    /// <summary>While set, the reason why no character may enter the world.</summary>
    public string? EntryRefusal { get; set; }

    /// <summary>While set, what every request to create a character gets instead.</summary>
    public Props? CreationAnswer { get; set; }

    /// <summary>Lists one more name for the sample world.</summary>
    public Props AddWorld(string name)
    {
        Worlds.Add(new Props
        {
            ["name"] = name,
            ["hostname"] = StandInServers.Host,
            ["port"] = Port,
            ["status"] = "Online",
            ["load"] = 120,
            ["population"] = 12,
            ["max_population"] = 100,
        });
        return Worlds[^1];
    }

    static Props Refuse(string reason) => new() { ["status"] = false, ["errorMessage"] = reason };

    /// <summary>
    /// These three carry a version and a token, and set the link's account. Other types carry a
    /// property map and need an account already set.
    /// </summary>
    static bool CarriesToken(WorldTcpMessageType type) => type
        is WorldTcpMessageType.SecureCharacterRequest or WorldTcpMessageType.ServerListRequest or WorldTcpMessageType.Heartbeat;

    void Serve(TcpLink link)
    {
        // Kept for the life of the link and replaced by each token request. An unknown token sets
        // it back to null, and the next character request then ends the loop without an answer.
        Account? account = null;
        foreach (byte[] frame in link.ReceiveAll())
        {
            var reader = new ZuvanIncomingMessage(frame);
            var writer = new ZuvanOutgoingMessage();
            WorldTcpMessageType type = reader.ReadWorldTcpMessageType();
            // Held while the answer is built, so that accounts and characters can't change
            // halfway. Sending waits until it is released, so a slow link doesn't hold up the
            // world.
            lock (world.Gate)
            {
                if (CarriesToken(type))
                    account = AnswerTokenRequest(type, reader, writer);
                else if (account is not null)
                    AnswerCharacterRequest(type, account, reader.ReadOldMap(), writer);
                else
                    return;
            }

            link.Send(writer.GetBytes(), isAnswer: true);
        }
    }

    /// <summary>Gives the account that the request's token proves, if any.</summary>
    Account? AnswerTokenRequest(WorldTcpMessageType type, ZuvanIncomingMessage reader, ZuvanOutgoingMessage writer)
    {
        // Logged before the token is checked, so refused requests are recorded too. The properties
        // are empty because this kind of request has no map.
        received.Add(new WorldLoginRequest(type, []));
        string version = reader.ReadString();
        Account? account = world.Accounts.AuthTokens.Find(reader.ReadBytes());
        // A bad token outranks LoginRefusal: with a refusal of "Closed", an unknown token still
        // gets "Invalid token" and a known one gets "Closed". An empty text means no error.
        string error = account is null ? "Invalid token" : LoginRefusal ?? "";

        // The last arm stands for SecureCharacterRequest alone, since CarriesToken lets only three
        // types through to here.
        writer.Write(type switch
        {
            WorldTcpMessageType.Heartbeat => WorldTcpMessageType.HeartbeatResponse,
            WorldTcpMessageType.ServerListRequest => WorldTcpMessageType.ServerListResponse,
            _ => WorldTcpMessageType.CharacterResponse,
        });
        writer.Write(version);
        // A heartbeat's answer ends after the version, with no error text, but its token still
        // sets the link's account.
        if (type == WorldTcpMessageType.Heartbeat)
            return account;

        // The world token comes only with a chosen character.
        writer.Write(Array.Empty<byte>());
        writer.Write(error);
        if (type == WorldTcpMessageType.ServerListRequest)
            writer.WriteList(Worlds, writer.WriteOldMap);
        else
            WriteCharacterList(account, writer);
        return account;
    }

    /// <summary>
    /// Without an account the id is 0 and the list is empty, so the message keeps the same fields
    /// in the same order beside its error.
    /// </summary>
    void WriteCharacterList(Account? account, ZuvanOutgoingMessage writer)
    {
        // The address of the world's files.
        writer.Write("");
        writer.Write(account?.Id ?? 0);
        writer.Write(Account.CharacterSlots);
        writer.WriteList(account?.Characters ?? [], character => writer.WriteOldMap(world.Describe(character)));
        writer.Write(LoginQueuePosition);
    }

    void AnswerCharacterRequest(WorldTcpMessageType type, Account account, Props request, ZuvanOutgoingMessage writer)
    {
        // Logged before it is carried out, so refused and unknown requests are recorded as well.
        received.Add(new WorldLoginRequest(type, request));
        switch (type)
        {
            case WorldTcpMessageType.CharacterCreateRequest:
                writer.Write(WorldTcpMessageType.CharacterCreateResponse);
                // Create runs only if CreationAnswer is null, so a preset answer leaves the
                // account without a new character.
                writer.WriteOldMap(CreationAnswer ?? Create(account, request));
                break;
            case WorldTcpMessageType.CharacterDeleteRequest:
                writer.Write(WorldTcpMessageType.CharacterDeleteResponse);
                writer.WriteOldMap(Delete(account, request));
                break;
            case WorldTcpMessageType.CharacterSelectRequest:
                writer.Write(WorldTcpMessageType.CharacterSelectResponse);
                // Unlike the two answers above, this one is written with WriteMessage and not in
                // the old text form.
                new PropertyMap(Select(account, request)).WriteMessage(writer);
                break;
            default:
                // Thrown before Serve reaches its Send, so an unknown type gets no answer.
                throw new FormatException($"There is no request of type {type}.");
        }
    }

    Props Create(Account account, Props request)
    {
        // A missing name is checked as an empty one. Nothing is created unless there is no
        // objection.
        if (world.Accounts.ObjectionTo(account, request.String("characterName", "")) is { } objection)
            return Refuse(objection);
        return world.Describe(world.CreateCharacter(account, request)).SetAll([new("status", true)]);
    }

    Props Delete(Account account, Props request)
    {
        if (account.FindCharacter(request.OidOrNone("characterId")) is not { } character)
            return Refuse("There is no such character.");
        world.Accounts.Delete(account, character);
        return new() { ["characterId"] = OID.fromLong(character.Id), ["status"] = true };
    }

    Props Select(Account account, Props request)
    {
        // The order matters: an unknown character is reported first, then EntryRefusal, then the
        // queue. A token is issued only when none of them applies, so a waiting client has to ask
        // again.
        if (account.FindCharacter(request.OidOrNone("characterId")) is not { } character)
            return Refuse("There is no such character.");
        if (EntryRefusal is { } refusal)
            return Refuse(refusal);
        if (EntryQueuePosition > 0)
            return new() { ["positionInQueue"] = EntryQueuePosition };
        // The token is tied to this character: the proxy finds the character by it and compares
        // the id with the one in the login.
        return new()
        {
            ["token"] = world.Accounts.WorldTokens.Issue(character),
            ["proxyHostname"] = ":same",
            ["proxyPort"] = proxyPort,
        };
    }
}
