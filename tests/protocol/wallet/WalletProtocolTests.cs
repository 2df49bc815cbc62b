using System.Text.Json.Nodes;

namespace Zuvan.Tests;

/// <summary>Values that other implementations of the protocol have computed.</summary>
public class WalletProtocolTests
{
    const string A = "erd1c6pzvd786vgwc4mz00sqhgje6ffhf8624ajygux0l0jn5d0hxfpq5juza9";

    [Fact]
    public void TheRelayToken() => Assert.EndsWith(
        ".WoYgUeuGY_5ueAsMiCm6OLM5aBODYNaCkznpaBboeFT1i8Mvf6Qm7atnEakeaKP8jH1k7HCpi0AOIhtEePFpCA",
        RelayToken.Write(Key(0x11), new string('a', 64), "wss://relay.walletconnect.org", 1_700_000_000));

    /// <summary>The stand-in's wallet shares these with the game, so no journey would notice a misspelt one.</summary>
    [Fact]
    public void TheNamesAndTagsOfRequests()
    {
        PeerMethod[] methods = [PeerMethod.Propose, PeerMethod.Settle, PeerMethod.Request, PeerMethod.Delete];
        Assert.Equal(
            [
                "wc_sessionPropose 1100 300", "wc_sessionSettle 1102 300",
                "wc_sessionRequest 1108 300", "wc_sessionDelete 1112 86400",
            ],
            methods.Select(method => $"{method.Name} {method.Tag} {method.Lifetime}"));
        Assert.Equal(
            ("mvx", "mvx_signTransaction", "mvx_signMessage", "irn_subscription"),
            (WalletSession.Namespace, WalletSession.SignTransaction, WalletSession.SignMessage, RelayClient.Delivery));
    }

    [Fact]
    public void ARequestAndARefusal()
    {
        Assert.Equal("""{"id":1,"jsonrpc":"2.0","method":"m","params":{}}""", JsonRpc.Request(1, "m", []));
        Assert.Equal(
            """{"id":1,"jsonrpc":"2.0","error":{"code":5000,"message":"User rejected."}}""",
            JsonRpc.Error(1, WalletError.Rejected));
    }

    [Fact]
    public void AnEnvelopeAndItsTopic()
    {
        const string Text = """{"id":1,"jsonrpc":"2.0","result":true}""";
        const string Envelope = "AAAAAAAAAAAAAAAAACvpkhSkOLkgxYk2AbFlpFb1a9TQDQFdhcNBUAXrY0GmvnMB9T6/LrNJvOzLvcpDY7JsTVhbAA==";
        Assert.Equal("9f72ea0cf49536e3c66c787f705186df9a4378083753ae9536d65b3ad7fcddc4", Envelopes.TopicOf(Key(0x22)));
        Assert.Equal(Envelope, Envelopes.Seal(Key(0x22), JsonRpc.Result(1, true), new byte[12]));
        Assert.Equal(Text, Envelopes.Open(Key(0x22), Envelope));
    }

    [Fact]
    public void TheSessionKey()
    {
        const string Peer = "ff2ee45601ec1b67310c7790404585ae697331eee1c1f8cf2419731c1fff3e6b";
        Assert.Equal(Peer, Envelopes.PublicKeyOf(Key(0x44)));
        Assert.Equal(
            "78ac1f7213df8e6b280d9c34f625bc136c144d174027e8445fb3543f843b5849",
            Convert.ToHexStringLower(Envelopes.SessionKey(Key(0x33), Peer)!));
        Assert.Null(Envelopes.SessionKey(Key(0x33), new string('0', 64)));
    }

    [Theory]
    [InlineData("erd1c6pzvd786vgwc4mz00sqhgje6ffhf8624ajygux0l0jn5d0hxfpq5juza8")]
    [InlineData("erx1c6pzvd786vgwc4mz00sqhgje6ffhf8624ajygux0l0jn5d0hxfpq5juza9")]
    [InlineData("erd1c6pzvd786vgwc4mz00sqhgje6ffhf8624ajygux0l0jn5d0hx/../juza9")]
    [InlineData("")]
    public void WhatIsNoAddress(string text) => Assert.False(ChainAddress.IsValid(text));

    [Theory]
    [InlineData($"mvx:T:{A} mvx:D:{A}", 5, A)]
    [InlineData($"mvx:D:{A}", 4, null)]
    [InlineData($"mvx:1:{A}", 5, null)]
    [InlineData($"mvx:D:{A} mvx:D:erd1", 5, null)]
    public void ASessionNeedsEveryMethodAndAnAccountOnItsChain(string accounts, int methods, string? taken)
    {
        var granted = new JsonObject
        {
            ["accounts"] = JsonNodes.ArrayOf(accounts.Split(' ')),
            ["methods"] = JsonNodes.ArrayOf(WalletSession.Methods.Take(methods)),
        };
        Assert.Equal(taken, WalletSession.AccountIn(new JsonObject { ["mvx"] = granted }, "D"));
    }

    static byte[] Key(byte each) => [.. Enumerable.Repeat(each, 32)];
}
