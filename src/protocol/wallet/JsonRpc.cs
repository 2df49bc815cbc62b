using System.Text.Json.Nodes;

namespace Zuvan;

/// <summary>The frame of every request and answer, to the relay and through it.</summary>
public static class JsonRpc
{
    public static string Request(JsonNode id, string method, JsonObject parameters)
    {
        JsonObject request = Frame(id);
        request["method"] = method;
        request["params"] = parameters;
        return request.Write();
    }

    public static string Result(JsonNode? id, JsonNode result)
    {
        JsonObject answer = Frame(id);
        answer["result"] = result;
        return answer.Write();
    }

    public static string Error(JsonNode? id, WalletError error)
    {
        JsonObject answer = Frame(id);
        answer["error"] = error.ToJson();
        return answer.Write();
    }

    static JsonObject Frame(JsonNode? id) => new() { ["id"] = id?.DeepClone(), ["jsonrpc"] = "2.0" };
}

/// <summary>Why a request failed: in the wallet's words, or in the game's when no answer came.</summary>
public sealed record WalletError(long Code, string Message)
{
    public static WalletError Rejected { get; } = new(5000, "User rejected.");

    public static WalletError Disconnected { get; } = new(6000, "User disconnected.");

    public static WalletError Expired { get; } = new(8000, "The wallet did not answer in time.");

    public static WalletError NoSession { get; } = new(7001, "There is no session with a wallet.");

    public static WalletError UnknownMethod { get; } = new(10001, "Unsupported method.");

    /// <summary>Some wallets give neither code nor message.</summary>
    public static WalletError Read(JsonNode? error) => new(error.Number("code") ?? 0, error.Text("message") ?? "Refused.");

    public JsonObject ToJson() => new() { ["code"] = Code, ["message"] = Message };
}
