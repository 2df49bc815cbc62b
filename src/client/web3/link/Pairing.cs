using System.Text.Json.Nodes;

namespace Zuvan;

/// <summary>One proposal of a session, from its code on the screen to the wallet's settlement.</summary>
sealed class Pairing(string chainId, long expiry)
{
    readonly byte[] privateKey = Envelopes.NewKey();
    string? responder;

    public byte[] Key { get; } = Envelopes.NewKey();

    public string ChainId => chainId;

    public long Expiry => expiry;

    public bool IsPublished { get; set; }

    /// <summary>Known once the wallet has accepted.</summary>
    public byte[]? SessionKey { get; private set; }

    public string Topic => Envelopes.TopicOf(Key);

    public string Uri => $"wc:{Topic}@2?relay-protocol=irn&symKey={Convert.ToHexStringLower(Key)}&expiryTimestamp={expiry}";

    public JsonObject Proposal() => new()
    {
        ["relays"] = new JsonArray(new JsonObject { ["protocol"] = "irn" }),
        ["requiredNamespaces"] = new JsonObject
        {
            [WalletSession.Namespace] = new JsonObject
            {
                ["chains"] = JsonNodes.ArrayOf(WalletSession.ChainNamed(chainId)),
                ["methods"] = JsonNodes.ArrayOf(WalletSession.Methods),
                ["events"] = new JsonArray(),
            },
        },
        ["optionalNamespaces"] = new JsonObject(),
        ["proposer"] = new JsonObject
        {
            ["publicKey"] = Envelopes.PublicKeyOf(privateKey),
            ["metadata"] = new JsonObject
            {
                ["name"] = "The Vorlesk Land",
                ["description"] = "An online role-playing game",
                ["url"] = Deployment.Current.Links.Website,
                ["icons"] = new JsonArray(),
            },
        },
        ["expiryTimestamp"] = expiry,
    };

    /// <summary>Gives the session's key; none when the wallet has sent no usable key of its own.</summary>
    public byte[]? Accept(string? responderPublicKey)
    {
        responder = responderPublicKey;
        return SessionKey = Envelopes.SessionKey(privateKey, responder);
    }

    /// <summary>None unless the wallet that accepted grants all that was proposed.</summary>
    public WalletSession? SessionFrom(JsonNode? settlement, long now) =>
        SessionKey is not null
        && settlement.At("controller").Text("publicKey") == responder
        && settlement.Number("expiry") is { } end && end > now
        && WalletSession.AccountIn(settlement.At("namespaces"), chainId) is { } address
            ? new(Convert.ToHexStringLower(SessionKey), chainId, address, end)
            : null;
}
