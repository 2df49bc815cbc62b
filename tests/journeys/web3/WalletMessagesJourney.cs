using System.Text;
using System.Text.Json.Nodes;

namespace Vorlesk.Journeys;

/// <summary>What goes over the wire, and what the game makes of messages that the make-believe wallet would never send.</summary>
public sealed class WalletMessagesJourney : WalletJourney
{
    /// <summary>
    /// Empty until JoinPairing or Connect fills it; the settlement test replaces it midway to move
    /// from the pairing to the session.
    /// </summary>
    byte[] key = [];

    /// <summary>
    /// Worked out at each use, so that a new key moves reading and injecting to the new topic
    /// together.
    /// </summary>
    string Topic => Envelopes.TopicOf(key);

    [Fact]
    public void EachOperationHasItsDataString()
    {
        Connect();
        UGUIWeb3Operations chain = UGUIWeb3Operations.Instance!;
        string contract = UGUIWeb3Operations.CurrentContract, multi = $"MultiESDTNFTTransfer@{ChainAddress.ToHex(contract)}";
        // Amounts are counted in units of 10^-18 and written as hex of whole bytes: 5 becomes
        // 4563918244f40000. The number 10 of the NFT becomes 0a.
        const string Token = "4B56522D356131376333", Nft = "412D6666@0a", Five = "4563918244f40000";
        // The third price is already in smallest units, so the bonus operations pay 256, written
        // 0100. In the table, 01 or 02 after the receiver counts the transfers: an equip price of
        // 0 leaves the payment out, 5 adds it as the second. Mint with -1 names the collection
        // without a number.
        chain.SetPrices("1,2,256");
        (Action Run, string Receiver, string Data)[] operations =
        [
            (() => chain.AddBonusNft(true, "A-ff", 10), Address, $"{multi}@01@{Token}@@0100@616464426F6E7573@{Nft}"),
            (() => chain.AddBonusNft(false, "A-ff", 10), Address, $"{multi}@02@{Token}@@0100@{Nft}@01@616464426F6E7573@{Nft}"),
            (() => chain.EquipNft("A-ff", 10, 0), Address, $"{multi}@01@{Nft}@01@65717569704E6674"),
            (() => chain.EquipNft("A-ff", 10, 5), Address, $"{multi}@02@{Nft}@01@{Token}@@{Five}@65717569704E6674"),
            (() => chain.AddKvrNft(true, "A-ff", 10, 5), Address,
                $"{multi}@01@{Token}@@{Five}@6164644B7672@{ChainAddress.ToHex(Address)}@{Nft}"),
            (() => chain.AddStorageNft(false, "A-ff", 10, 5), Address, $"{multi}@01@{Token}@@{Five}@61646453746F72616765@{Nft}"),
            (() => chain.AddBalancePrivateShop(5), Address,
                $"{multi}@01@{Token}@@{Five}@61646442616C616E63655072697661746553686F70"),
            (() => chain.UnequipNft(0), contract, "unequipNft@"),
            (() => chain.Mint("A-ff", -1, false, "1000"), contract,
                $"ESDTTransfer@{Token}@3635c9adc5dea00000@6D696E744E6674@412D6666"),
            (() => chain.Mint("A-ff", 10, true, "5"), contract, $"ESDTTransfer@{Token}@{Five}@627579536674@{Nft}"),
        ];
        foreach ((Action run, string receiver, string data) in operations)
        {
            run();
            StepUntil(() => Wallet.Waiting is not null);
            // The relay keeps earlier requests too, so the last one is the one just made.
            JsonNode? asked = Sent(1108)[^1].At("params").At("request").At("params").At("transaction");
            Assert.Equal(data, Encoding.UTF8.GetString(Convert.FromBase64String(asked.Text("data")!)));
            Assert.Equal(receiver, asked.Text("receiver"));
            // Declined, so that nothing reaches the chain and the next operation finds no request
            // pending.
            Wallet.Answer(false);
            StepUntil(() => !WalletWindow.IsSigning);
        }

        Logged.AllowError("Invalid decimal string");
        // The bonus price is now empty. With it, and with the amounts -1 and 0, no signature may
        // be asked for; an equip price of 0 was valid above, a negative one is not.
        chain.SetPrices("1,2,");
        chain.AddBonusNft(true, "A-ff", 10);
        chain.EquipNft("A-ff", 10, -1);
        chain.AddKvrNft(true, "A-ff", 10, 0);
        Assert.False(WalletWindow.IsSigning);
    }

    [Fact]
    public void ThePostedBodyCarriesWhatTheWalletChanged()
    {
        Connect();
        Logged.AllowError("invalid signature");
        string contract = UGUIWeb3Operations.CurrentContract;
        // The data text is chosen so that its base64 holds plus signs, which the platform's JSON
        // writer escapes by default. The body must carry them as they are.
        string start = $$"""{"nonce":0,"value":"0","receiver":"{{contract}}","sender":"{{Address}}","gasPrice":1000000000,"""
            + "\"gasLimit\":60000000,\"data\":\"YUA+fn5+\",";

        Assert.Equal(
            start + """
            "guardian":"","signature":"ab","chainID":"1","version":1,"options":0}
            """,
            PostedAfter("""{"signature":"ab"}"""));
        // What the wallet returns replaces the defaults seen above, where the guardian is empty,
        // its signature is left out, the version is 1 and the options are 0.
        Assert.Equal(
            start + """
            "guardian":"g","signature":"ab","guardianSignature":"cd","chainID":"1","version":2,"options":3}
            """,
            PostedAfter("""{"signature":"ab","guardianSignature":"cd","guardian":"g","version":2,"options":3}"""));

        string PostedAfter(string result)
        {
            // The task is not awaited, because the test itself has to give the answer that
            // completes it.
            _ = WalletWindow.SendSignTransaction("0", "a@>~~~", contract, UGUIWeb3Operations.GasLimit);
            StepUntil(() => WaitForSignature.Instance!.showing);
            Step();
            // The answer must bear the id of the request just sent, or the game would go on
            // waiting.
            Inject($$"""{"id":{{Sent(1108)[^1]["id"]}},"jsonrpc":"2.0","result":{{result}}}""");
            StepUntil(() => !WalletWindow.IsSigning);
            return StandIn.Chain.Requests.Last(request => request.Path.EndsWith(MultiversxAPI.SendPath)).Body;
        }
    }

    [Fact]
    public void ForgedReplayedAndGarbledEnvelopesAreDropped()
    {
        Connect();
        const string Delete = """{"id":5,"jsonrpc":"2.0","method":"wc_sessionDelete","params":{}}""";
        // The message inside would end the session, so a single damaged copy that got through
        // would show as a lost connection.
        byte[] sound = Convert.FromBase64String(Envelopes.Seal(key, Delete));
        string[] junk = ["", "[]", "{", """{"id":"x","method":"wc_sessionDelete"}""", """{"id":1,"id":2}""", """{"id":9}"""];
        // The first six fail before their text is read: empty, not base64, too short, sealed with
        // a foreign key, first byte changed, last byte inverted. The rest are properly sealed, but
        // hold text that is no usable message.
        string[] envelopes =
        [
            "", "%%%", "AAAA", Envelopes.Seal(Envelopes.NewKey(), Delete),
            Convert.ToBase64String([1, .. sound[1..]]), Convert.ToBase64String([.. sound[..^1], (byte)~sound[^1]]),
            .. junk.Select(text => Envelopes.Seal(key, text)),
        ];
        foreach (string envelope in envelopes)
            StandIn.Relay.Inject(Topic, envelope);

        string ping = Envelopes.Seal(key, """{"id":6,"jsonrpc":"2.0","method":"wc_sessionPing","params":{}}""");
        // The third copy differs only by a leading space, which base64 decoding skips. It is thus
        // the same envelope in another string, and all three must bring just one answer.
        foreach (string copy in new[] { ping, ping, $" {ping}" })
            StandIn.Relay.Inject(Topic, copy);
        AwaitAnswer();
        Assert.True(WalletWindow.IsConnected);
        Assert.Equal("""{"id":6,"jsonrpc":"2.0","result":true}""", Assert.Single(Sent(1115), Succeeded).Write());

        // Neither an answer under another id nor the game's own request, sent back to it, ends the wait.
        Task<WalletAnswer<SignMessageResponse>> signing = WalletWindow.SendSignMessage("héllo");
        Step(2);
        long id = Sent(1108)[^1].Number("id")!.Value;
        StandIn.Relay.Inject(Topic, StandIn.Relay.Kept.Last(letter => letter.Tag == 1108).Message);
        Inject($$$"""{"id":{{{id + 1}}},"result":{"signature":"ab"}}""");
        Assert.False(signing.IsCompleted);
        // An error without code or text still ends the wait, as its id matches.
        Inject($$$"""{"id":{{{id}}},"error":{}}""");
        Assert.True(signing.IsCompleted && !WaitForSignature.Instance!.showing);
    }

    [Fact]
    public void TheWalletMayExtendTheSessionAndChangeItsAccount()
    {
        Connect();
        // The expiry as settled serves as the measure of the longest session allowed.
        long soon = Clock.Wall.ToUnixTimeSeconds() + 100, longest = WalletWindow.Session!.Expiry;
        Inject("""{"id":1,"method":"wc_sessionExtend","params":{"expiry":99999999999}}""");
        // A date far ahead is cut to the usual length, counted from now; the 60 seconds allow for
        // the time played since settling.
        Assert.InRange(WalletWindow.Session.Expiry, longest, longest + 60);
        Inject($$$"""{"id":2,"method":"wc_sessionExtend","params":{"expiry":{{{soon}}}}}""");
        // A shorter time, unlike a longer one, is taken as it is.
        Assert.Equal(soon, WalletWindow.Session.Expiry);

        Inject(Update(id: 10, Address));
        // Its id is lower than the one handled before, so this late update must not change the
        // account.
        Inject(Update(id: 9, Wallet.Accounts[1].Address));
        // The id is new but the address is malformed, so the game answers with error 1003 and
        // keeps the old account.
        Inject(Update(id: 11, "erd1"));
        Assert.Equal(Address, WalletWindow.Session.Address);
        Assert.Contains(Sent(1105), answer => answer.At("error").Number("code") == 1003);
        // Well formed and newer, so it is accepted as an update, but the account is not the linked
        // one and the session ends.
        Inject(Update(id: 12, Wallet.Accounts[1].Address));
        Player.WaitFor("The connected address is not the one associated with the account.");
        Assert.False(WalletWindow.IsConnected);

        static string Update(int id, string address) =>
            JsonRpc.Request(id, "wc_sessionUpdate", new() { ["namespaces"] = Granting($"mvx:1:{address}") });
    }

    [Theory]
    [InlineData("nothing")]
    [InlineData("controller")]
    [InlineData("expiry")]
    [InlineData("chain")]
    public void ASettlementIsTakenOnlyAsProposed(string wrong)
    {
        JoinPairing();
        JsonObject proposal = Assert.Single(Sent(1100));
        byte[] privateKey = Envelopes.NewKey();
        string publicKey = Envelopes.PublicKeyOf(privateKey);
        // Sent while key is still the pairing's, for the game learns the public key there and can
        // only then derive the session's.
        Inject(JsonRpc.Result(proposal["id"], new JsonObject { ["responderPublicKey"] = publicKey }));
        // Both sides reach the same key from their own private and the other's public key. From
        // here on Topic is the session's.
        key = Envelopes.SessionKey(privateKey, proposal.At("params").At("proposer").Text("publicKey"))!;
        // One value at a time departs from the proposal: a controller other than the responder, a
        // chain that was not asked for, or an expiry that is already reached.
        Inject(JsonRpc.Request(1, "wc_sessionSettle", new()
        {
            ["controller"] = new JsonObject { ["publicKey"] = wrong == "controller" ? new string('a', 64) : publicKey },
            ["namespaces"] = Granting($"mvx:{(wrong == "chain" ? "D" : "1")}:{Address}"),
            ["expiry"] = Clock.Wall.ToUnixTimeSeconds() + (wrong == "expiry" ? 0 : 600),
        }));
        Assert.Equal(wrong == "nothing", WalletWindow.IsConnected);
        // The game answers a bad settlement with error 7000; a good one has no error, so the code
        // read is null.
        Assert.Equal(wrong == "nothing" ? null : 7000, Assert.Single(Sent(1103)).At("error").Number("code"));
    }

    [Fact]
    public void APairingAnswersAPingAndIsReplacedWhenDeleted()
    {
        string first = JoinPairing();
        Inject("""{"id":1,"method":"wc_pairingPing","params":{}}""");
        // An unknown method must be answered with an error, here 10001 under tag 0, and not passed
        // over in silence.
        Inject("""{"id":2,"method":"wc_novelty","params":{}}""");
        Inject("""{"id":3,"method":"wc_pairingDelete","params":{"code":6000}}""");
        Assert.True(Succeeded(Assert.Single(Sent(1003))) && Succeeded(Assert.Single(Sent(1001))));
        Assert.Contains(Sent(0), answer => answer.At("error").Number("code") == 10001);
        StepUntil(() => WalletWindow.Link!.PairingUri is { } next && next != first);
    }

    [Fact]
    public void TheMakeBelieveWalletSignsNothingOutsideItsSession()
    {
        Connect();
        // The first pair has the right chain but another account, the second the right account but
        // another chain.
        foreach ((string sender, string chainId) in new[] { (Wallet.Accounts[1].Address, "1"), (Address, "D") })
        {
            var parameters = new JsonObject { ["transaction"] = new JsonObject { ["sender"] = sender, ["chainID"] = chainId } };
            // Asks through the link itself, so the wallet has to judge the sender and chain in the
            // transaction. It must answer with an error and show no request on the phone.
            Task asked = WalletWindow.Link!.Request("1", WalletSession.SignTransaction, parameters);
            StepUntil(() => asked.IsCompleted);
            Assert.False(Wallet.Waiting is not null || Succeeded(Sent(1109)[^1]));
        }
    }

    static bool Succeeded(JsonObject answer) => answer.ContainsKey("result");

    static JsonObject Granting(string account) => new()
    {
        ["mvx"] = new JsonObject
        {
            ["accounts"] = JsonNodes.ArrayOf(account),
            ["methods"] = JsonNodes.ArrayOf(WalletSession.Methods),
        },
    };

    /// <summary>Opens the wallet window, takes the key from its code, and gives that code.</summary>
    string JoinPairing()
    {
        EnterWorld();
        WalletWindow.Show();
        StepUntil(() => WalletWindow.Link!.PairingUri is not null);
        string uri = WalletWindow.Link!.PairingUri!;
        // The 64 hex digits after "symKey=" make the 32 bytes of the key.
        key = Convert.FromHexString(uri.Split("symKey=")[1][..64]);
        return uri;
    }

    void Connect()
    {
        EnterWithWallet();
        key = Convert.FromHexString(WalletWindow.Session!.Key);
    }

    /// <summary>
    /// Seals with the current key and waits, so callers can check the effect at once.
    /// </summary>
    void Inject(string json)
    {
        StandIn.Relay.Inject(Topic, Envelopes.Seal(key, json));
        AwaitAnswer();
    }

    /// <summary>
    /// Opens the letters kept under the current topic and tag, oldest first, whether the game or
    /// the make-believe wallet posted them. The key must be the one they were sealed with.
    /// </summary>
    List<JsonObject> Sent(int tag) => StandIn.Relay.Kept.FindAll(letter => letter.Topic == Topic && letter.Tag == tag)
        .ConvertAll(letter => JsonNodes.ReadObject(Envelopes.Open(key, letter.Message)!)!);
}
