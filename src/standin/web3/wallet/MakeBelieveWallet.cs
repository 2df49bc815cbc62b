/*
 * Plays the phone's side of WalletConnect: it pairs by a scanned code, agrees on sessions and
 * signs for its accounts once the owner has said yes. Scan joins a pairing topic, and requests
 * then reach Handle, which refuses them, answers them or queues a question whose callback sends
 * the reply when Answer is called. An approved proposal becomes a session with a key and topic of
 * its own. Accounts and sessions live in contents, which the world saves, while open questions are
 * lost with the wallet. Update has to be called regularly, as it expires questions and drives the
 * messenger.
 */
using System.Buffers.Text;
using System.Text;
using System.Text.Json.Nodes;
using System.Web;
using ZXing;
using ZXing.Common;
using ZXing.QrCode;

namespace Vorlesk.StandIn;

/// <summary>Something that the phone asks its owner: a title, and lines of a caption and a value.</summary>
public sealed record PhoneQuestion(string Title, (string Caption, string Value)[] Details, Action<bool> Answered);

/// <summary>
/// A wallet that speaks WalletConnect through the stand-in's relay, as one on a phone would. It takes no key from outside, and
/// belongs to the thread that runs the world.
/// </summary>
public sealed class MakeBelieveWallet : IDisposable
{
    static readonly WalletError wrongChain = new(3005, "The session is not for this chain.");
    static readonly WalletError wrongAccount = new(5000, "The session is not for this account.");
    static readonly WalletError unsupported = new(5101, "The wallet does not do that.");

    readonly SampleWorld world;
    readonly WalletContents contents;
    readonly PeerMessenger messenger;
    /// <summary>
    /// Only the first is shown, and Answer settles that one. Topic ties a question to its session,
    /// so that End can withdraw it; it is null for questions from the phone itself, which no
    /// session's end removes.
    /// </summary>
    readonly List<(PhoneQuestion Question, string? Topic, DateTimeOffset Expiry)> questions = [];

    internal MakeBelieveWallet(SampleWorld world, string relay, TimeProvider time)
    {
        this.world = world;
        contents = world.Saved<WalletContents>();
        messenger = new(new(relay, RelayServer.ProjectId, Envelopes.NewKey(), time), time, Handle);
        // Expired sessions go first, so that only live ones are joined again. Joining needs just
        // the saved key, from which the topic follows.
        contents.Sessions.RemoveAll(session => session.Expiry <= world.WallClock.ToUnixTimeSeconds());
        contents.Sessions.ForEach(session => messenger.Join(Convert.FromHexString(session.Key)));
    }

    /// <summary>A plain account and a guarded one, made when they are first asked for.</summary>
    public IReadOnlyList<WalletAccount> Accounts => contents.Accounts.Count > 0 ? contents.Accounts : MakeAccounts();

    /// <summary>The account that a new session gets.</summary>
    public WalletAccount Selected => Accounts[contents.Selected];

    /// <summary>The newest.</summary>
    public WalletSession? Session => contents.Sessions.LastOrDefault();

    /// <summary>The oldest that is unanswered. It holds back the others.</summary>
    public PhoneQuestion? Waiting => questions is [var first, ..] ? first.Question : null;

    /// <summary>
    /// With two accounts the index goes 0, 1, 0. Existing sessions keep the address they were made
    /// with.
    /// </summary>
    public void SwitchAccount() => contents.Selected = (contents.Selected + 1) % Accounts.Count;

    /// <summary>Reads a pairing code. False when the picture holds none.</summary>
    public bool Scan(Texture picture)
    {
        var source = new RGBLuminanceSource(
            picture.Pixels.ToArray(), picture.Width, picture.Height, RGBLuminanceSource.BitmapFormat.RGBA32);
        // Tells the reader to expect a bare, upright code with nothing around it, as in a rendered
        // picture and unlike a photograph.
        var hints = new Dictionary<DecodeHintType, object> { [DecodeHintType.PURE_BARCODE] = true };
        // A picture without a code gives an empty text, which then fails the test for wc: below.
        string uri = new QRCodeReader().decode(new(new GlobalHistogramBinarizer(source)), hints)?.Text ?? "";
        // Takes what follows the last question mark as the query. In
        // wc:abc@2?relay-protocol=irn&symKey=12ef… only symKey is used, since the topic comes from
        // the key.
        string? symKey = HttpUtility.ParseQueryString(uri.Split('?')[^1])["symKey"];
        if (!uri.StartsWith("wc:") || HexText.Read(symKey, Envelopes.KeySize) is not { } key)
            return false;
        // Nothing is connected yet: this only listens on the pairing topic, where the game's
        // proposal arrives and is passed to Handle.
        messenger.Join(key);
        return true;
    }

    /// <summary>For anything else on the phone that wants a yes or a no.</summary>
    public void Ask(PhoneQuestion question) => questions.Add((question, null, DateTimeOffset.MaxValue));

    public void Answer(bool approved)
    {
        if (Waiting is not { } question)
            return;
        // Removed before its callback runs, because a callback can itself add or withdraw
        // questions, and the first in the list might then be another one.
        questions.RemoveAt(0);
        lock (world.Gate)
            question.Answered(approved);
    }

    public void Disconnect()
    {
        // Works on a copy, since End removes each session from the list.
        foreach (WalletSession session in contents.Sessions.ToList())
        {
            // The other side is told before End leaves the topic.
            messenger.Ask(TopicOf(session), PeerMethod.Delete, WalletError.Disconnected.ToJson());
            lock (world.Gate)
                End(session);
        }
    }

    public void Dispose() => messenger.Dispose();

    internal void Update()
    {
        // An expired question vanishes without a call to Answered, so no reply is sent for it.
        questions.RemoveAll(open => open.Expiry <= world.WallClock);
        messenger.Update();
    }

    static string TopicOf(WalletSession session) => Envelopes.TopicOf(Convert.FromHexString(session.Key));

    static (string, string) NetworkLine(string chainId) => ("Network", Networks.NameOf(Networks.WithId(chainId)));

    List<WalletAccount> MakeAccounts()
    {
        // The ledgers belong to the world, so they are changed under its gate. Both accounts exist
        // before the loop, and each is endowed on each network's ledger.
        lock (world.Gate)
        {
            contents.Accounts.Add(new("Plain account", Envelopes.NewKey(), GuardianSeed: null));
            contents.Accounts.Add(new("Guarded account", Envelopes.NewKey(), GuardianSeed: Envelopes.NewKey()));
            foreach (Ledger ledger in world.Feature<Chain>().Ledgers)
                contents.Accounts.ForEach(account => account.Endow(ledger));
        }

        return contents.Accounts;
    }

    void End(WalletSession session)
    {
        // Questions of this session go too, or the owner could still approve a request on a topic
        // that has been left.
        questions.RemoveAll(open => open.Topic == TopicOf(session));
        messenger.Leave(TopicOf(session));
        contents.Sessions.Remove(session);
    }

    void Ask(PeerRequest request, string title, (string, string)[] details, Func<JsonNode> approve)
    {
        var question = new PhoneQuestion(title, details, approved =>
        {
            // The approval does its work first and its result is the reply, so signing or settling
            // happens only after a yes.
            if (approved)
                messenger.Answer(request, approve());
            else
                messenger.Refuse(request, WalletError.Rejected);
            // A pairing topic serves for one proposal. It is left after the reply, whether that
            // was yes or no, as the session has its own topic.
            if (request.Method == PeerMethod.Propose)
                messenger.Leave(request.Topic);
        });
        questions.Add((question, request.Topic, world.WallClock.AddSeconds(request.Method.Lifetime)));
    }

    void Handle(PeerRequest request)
    {
        // The topic decides what is allowed: a proposal must come on one that is no session's, a
        // request or a deletion on one that is. A proposal on a session's topic is therefore
        // refused as an unknown method.
        WalletSession? session = contents.Sessions.Find(known => TopicOf(known) == request.Topic);
        if (session is null && request.Method == PeerMethod.Propose)
        {
            Consider(request);
        }
        else if (session is not null && request.Method == PeerMethod.Request)
        {
            if (AskToSign(request, session) is { } objection)
                messenger.Refuse(request, objection);
        }
        else if (session is not null && request.Method == PeerMethod.Delete)
        {
            // Answered first, because End leaves the topic that the answer travels on.
            messenger.Answer(request, true);
            End(session);
        }
        else
        {
            messenger.Refuse(request, WalletError.UnknownMethod);
        }
    }

    void Consider(PeerRequest proposal)
    {
        // A fresh key pair for each proposal, so that no two sessions share a secret. Joined with
        // the proposer's public key it gives the session key, and the proposer can derive the same
        // from the public key in the reply.
        byte[] privateKey = Envelopes.NewKey();
        JsonNode? proposer = proposal.Parameters.At("proposer");
        JsonNode? wanted = proposal.Parameters.At("requiredNamespaces").At(WalletSession.Namespace);
        // Exactly one chain is accepted, written as the namespace, a colon and the chain's
        // identifier. None, two or another namespace is refused without asking the owner.
        if (Envelopes.SessionKey(privateKey, proposer.Text("publicKey")) is not { } key
            || wanted.Texts("chains") is not [var chain] || chain.Split(':') is not [WalletSession.Namespace, var chainId])
        {
            messenger.Refuse(proposal, unsupported);
            return;
        }

        Ask(proposal, "Connect?", [("To", proposer.At("metadata").Text("name") ?? ""), NetworkLine(chainId)], () =>
        {
            string publicKey = Envelopes.PublicKeyOf(privateKey);
            long expiry = world.WallClock.ToUnixTimeSeconds() + WalletSession.LongestLife;
            // Selected is read when the owner approves, so switching accounts while the question
            // waits changes which one connects. Settle runs before the reply is sent; the relay
            // keeps the settlement until the game subscribes to the new topic.
            Settle(new(Convert.ToHexStringLower(key), chainId, Selected.Address, expiry), publicKey, wanted.Texts("methods"));
            return new JsonObject { ["relay"] = new JsonObject { ["protocol"] = "irn" }, ["responderPublicKey"] = publicKey };
        });
    }

    void Settle(WalletSession session, string publicKey, string[] methods)
    {
        contents.Sessions.Add(session);
        var granted = new JsonObject
        {
            ["accounts"] = JsonNodes.ArrayOf($"{session}"),
            ["methods"] = JsonNodes.ArrayOf(methods),
            ["events"] = new JsonArray(),
        };
        var settlement = new JsonObject
        {
            ["relay"] = new JsonObject { ["protocol"] = "irn" },
            ["controller"] = new JsonObject
            {
                ["publicKey"] = publicKey,
                ["metadata"] = new JsonObject { ["name"] = "Make-believe wallet" },
            },
            ["namespaces"] = new JsonObject { [WalletSession.Namespace] = granted },
            ["expiry"] = session.Expiry,
        };
        // The session counts as open from the moment it is added above. If the other side rejects
        // the settlement, it is ended again.
        messenger.Ask(messenger.Join(Convert.FromHexString(session.Key)), PeerMethod.Settle, settlement, answer =>
        {
            if (!answer.Success)
                End(session);
        });
    }

    /// <summary>Gives the reason when the owner is not even asked.</summary>
    WalletError? AskToSign(PeerRequest request, WalletSession session)
    {
        // The outer chainId carries the namespace, whereas the transaction's own chainID further
        // down is the bare identifier. Both must match the session.
        if (request.Parameters.Text("chainId") != WalletSession.ChainNamed(session.ChainId))
            return wrongChain;
        // Found by the session's address and not by Selected, so a session goes on signing with
        // the account it was opened for.
        WalletAccount account = Accounts.Single(known => known.Address == session.Address);
        JsonNode? inner = request.Parameters.At("request"), parameters = inner.At("params");
        if (inner.Text("method") == WalletSession.SignMessage && parameters.Text("message") is { } message)
        {
            if (parameters.Text("address") != session.Address)
                return wrongAccount;
            Ask(request, "Sign a message?", [NetworkLine(session.ChainId), ("Text", message)],
                () => account.SignMessage(message));
            // Null means that the question is queued; the reply follows from its callback.
            return null;
        }

        if (inner.Text("method") != WalletSession.SignTransaction || parameters.At("transaction") is not JsonObject transaction)
            return unsupported;
        if (transaction.Text("chainID") != session.ChainId)
            return wrongChain;
        if (transaction.Text("sender") != session.Address)
            return wrongAccount;
        Ask(request, "Sign a transaction?", [NetworkLine(session.ChainId), .. Explain(transaction, session)],
            () => account.SignTransaction(transaction));
        return null;
    }

    (string, string)[] Explain(JsonObject transaction, WalletSession session)
    {
        int network = Networks.WithId(session.ChainId);
        string encoded = transaction.Text("data") ?? "";
        // The data field is Base64 of the call's text. If it is not valid Base64, the call is read
        // as having no data.
        string data = Base64.IsValid(encoded) ? Encoding.UTF8.GetString(Convert.FromBase64String(encoded)) : "";
        try
        {
            Ledger ledger = world.Feature<Chain>()[network];
            var call = ContractCall.Read(ledger, new(session.Address, transaction.Text("receiver") ?? "", data));
            // A token's identifier is its ticker, a hyphen and a suffix, so ABC-12cd34 is shown as
            // ABC.
            string ticker = Ledger.TokenOn(network).Split('-')[0];
            return [("Function", call.Function), ("Amount", $"{GameToken.Display(call.Payment)} {ticker}")];
        }
        catch (ContractException e)
        {
            // A call that the ledger cannot read is still put to the owner, with the reason in
            // place of the function and amount.
            return [("Warning", e.Message)];
        }
    }

    sealed class WalletContents
    {
        public List<WalletAccount> Accounts { get; init; } = [];

        public int Selected { get; set; }

        public List<WalletSession> Sessions { get; init; } = [];
    }
}
