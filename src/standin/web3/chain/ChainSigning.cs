/*
 * Builds the bytes that a wallet signs, for a plain message or a transaction, and makes and checks
 * Ed25519 signatures over them. What OfMessage or OfTransaction returns goes to Sign with a seed,
 * or to Verify with an address. Both sides must arrive at identical bytes, so the key order and
 * the rule for empty fields must not differ between them.
 */
using System.Text;
using System.Text.Json.Nodes;
using Org.BouncyCastle.Crypto.Parameters;
using Org.BouncyCastle.Math.EC.Rfc8032;
using Org.BouncyCastle.Security;

namespace Vorlesk.StandIn;

/// <summary>What a wallet signs, and how the chain and the game server check it.</summary>
public static class ChainSigning
{
    /// <summary>The bits of a transaction's options.</summary>
    public const int HashedOption = 1, GuardedOption = 2;

    /// <summary>
    /// A transaction's keys in the order in which they are signed. One with a question mark is left out when empty.
    /// </summary>
    static readonly string[] signedKeys =
    [
        "nonce", "value", "receiver", "sender", "senderUsername?", "receiverUsername?", "gasPrice", "gasLimit", "data?",
        "chainID", "version", "options?", "guardian?", "relayer?",
    ];

    public static string AddressOf(byte[] seed) =>
        ChainAddress.Of(new Ed25519PrivateKeyParameters(seed).GeneratePublicKey().GetEncoded());

    public static byte[] OfMessage(string message)
    {
        byte[] text = Encoding.UTF8.GetBytes(message);
        // The length counts UTF-8 bytes, not characters: "é" counts as 2.
        return Keccak([.. Encoding.ASCII.GetBytes($"\u0017Elrond Signed Message:\n{text.Length}"), .. text]);
    }

    public static byte[] OfTransaction(JsonNode transaction)
    {
        JsonObject signed = [];
        foreach (string key in signedKeys)
        {
            JsonNode? value = transaction.At(key.TrimEnd('?'));
            // A missing value, "" and 0 all count as empty, so options of 0 are left out, while an
            // unmarked key stays even when null. The value is cloned because a JsonNode can have
            // only one parent.
            if (!key.EndsWith('?') || $"{value}" is not ("" or "0"))
                signed[key.TrimEnd('?')] = value?.DeepClone();
        }

        byte[] json = Encoding.UTF8.GetBytes(signed.Write());
        return HasOption(transaction, HashedOption) ? Keccak(json) : json;
    }

    /// <summary>
    /// Options count from version 2 on. With options 3, both bits are set.
    /// </summary>
    public static bool HasOption(JsonNode transaction, int option) =>
        transaction.Number("version") >= 2 && ((transaction.Number("options") ?? 0) & option) != 0;

    public static string Sign(byte[] seed, byte[] signed)
    {
        byte[] signature = new byte[Ed25519.SignatureSize];
        Ed25519.Sign(seed, 0, signed, 0, signed.Length, signature, 0);
        return Convert.ToHexStringLower(signature);
    }

    /// <summary>
    /// An address without a key or an unreadable signature gives false.
    /// </summary>
    public static bool Verify(string? address, byte[] signed, string? signature) =>
        ChainAddress.KeyOf(address) is { } key && HexText.Read(signature, Ed25519.SignatureSize) is { } bytes
        && Ed25519.Verify(bytes, 0, key, 0, signed, 0, signed.Length);

    static byte[] Keccak(byte[] bytes) => DigestUtilities.CalculateDigest("KECCAK-256", bytes);
}
