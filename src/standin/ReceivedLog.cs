using System.Collections.Concurrent;
using System.Text.Json.Nodes;

namespace Vorlesk.StandIn;

/// <summary>What clients have sent, oldest first. Safe from any thread.</summary>
public sealed class ReceivedLog(bool records)
{
    readonly ConcurrentQueue<object> entries = new();

    public List<AccountRequest> AccountRequests => Of<AccountRequest>();

    /// <summary>The text of each slash command.</summary>
    public List<string> Commands => Of<CommandMessage>().ConvertAll(command => command.Command);

    /// <summary>The world messages of one class.</summary>
    public List<T> Messages<T>()
        where T : BaseWorldMessage => Of<T>();

    /// <summary>The properties of each extension message of one subtype.</summary>
    public List<Props> Extensions(string subtype) =>
    [
        .. Of<ExtensionMessage>().Select(message => message.Properties)
            .Where(props => props.String(ServerMessages.SubtypeKey, null) == subtype),
    ];

    /// <summary>The properties of each request of one type to the world-login server; empty where the type has none.</summary>
    public List<Props> WorldLogin(WorldTcpMessageType type) =>
        [.. Of<WorldLoginRequest>().Where(request => request.Type == type).Select(request => request.Properties)];

    public List<Props> Definitions(string kind) =>
        [.. Of<DefinitionsRequest>().Where(request => request.Kind == kind).Select(request => request.Properties)];

    /// <summary>The body of each call of one name to the game services, without its password.</summary>
    public List<JsonObject> Services(string call) =>
        [.. Of<ServiceRequest>().Where(request => request.Call == call).Select(request => request.Body)];

    public void Clear() => entries.Clear();

    internal void Add(object entry)
    {
        if (records)
            entries.Enqueue(entry);
    }

    List<T> Of<T>() => [.. entries.OfType<T>()];
}

/// <summary>A login, or with an e-mail address a registration. The password is never kept.</summary>
public sealed record AccountRequest(string Name, string? Email, bool Encrypted, Props Properties);

sealed record WorldLoginRequest(WorldTcpMessageType Type, Props Properties);

sealed record ServiceRequest(string Call, JsonObject Body);

sealed record DefinitionsRequest(string Kind, Props Properties);
