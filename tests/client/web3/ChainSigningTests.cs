/*
 * Pins the address, message signature and transaction signature of one fixed key to known results,
 * so that a change in text encoding or in the written JSON shows at once.
 */
using System.Text.Json.Nodes;
using Vorlesk.StandIn;

namespace Zuvan.Tests;

/// <summary>Values that another implementation has computed.</summary>
public class ChainSigningTests
{
    const string A = "erd1c6pzvd786vgwc4mz00sqhgje6ffhf8624ajygux0l0jn5d0hxfpq5juza9";

    static readonly byte[] key = [.. Enumerable.Repeat<byte>(0x55, 32)];

    [Fact]
    public void AddressAndSignatures()
    {
        Assert.Equal(A, ChainSigning.AddressOf(key));
        // The é is not ASCII, so this also pins how the text is turned into bytes.
        Assert.Equal(
            "1de01b0e976b3effef8938577dc5e6c42720270bfd069a39bda84f9cd0c5059a"
            + "af9ecfd0e142d8d4b2e79a920087513857fbd228f3b36337f57ab1b4ab38ce02",
            ChainSigning.Sign(key, ChainSigning.OfMessage("héllo")));

        var plain = new SignTransaction
        {
            Nonce = 7,
            Value = "0",
            Receiver = A,
            Sender = A,
            GasLimit = 60_000_000,
            Data = "YUA+fn5+",
            ChainID = "D",
        };
        Assert.Equal(
            "e639633961644952206fd8eb19bdcda939bba7815795d1446b7d2c6684c2c8f5"
            + "4f5d2a2a9b43b2bbd5613bd26766135a3407adf4c2dd50fd55ed6e970a842c09",
            ChainSigning.Sign(key, Signed(plain)));
        // Compares the bytes before signing: 64 hex digits are 32 bytes, where the signatures
        // above have 128 digits for 64 bytes.
        Assert.Equal(
            "6145d150d07171be9a6abe5b6e235655fcf9538e80998cef8bf9534b26b9c8ea",
            Convert.ToHexStringLower(Signed(plain with { Version = 2, Options = 3, Guardian = A })));

        // Goes through JSON text, so what JsonText writes decides the bytes, not the object
        // itself.
        static byte[] Signed(SignTransaction transaction) =>
            ChainSigning.OfTransaction(JsonNode.Parse(JsonText.Write(transaction))!);
    }
}
