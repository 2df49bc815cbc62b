/*
 * Answers HTTP requests about the chain with JSON, and takes in signed transactions. Serve reads a
 * request and, under the world's lock, has Answer choose by path among fixed data, ledger
 * look-ups, contract views and posted transactions. A posted transaction is checked and queued in
 * Chain, which decides it later, so the sender gets a hash and asks for the status under it.
 * Refusals raised as ContractException become a bad-request status.
 */
using System.Buffers.Text;
using System.Net;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vorlesk.StandIn;

/// <summary>The chain's public API, over HTTP. Each network is under its name, as in "/devnet/stats".</summary>
public sealed class ChainServer : Server
{
    const string About = "In the stand-in, an NFT can be borrowed once in an epoch, while you have none equipped.";

    readonly SampleWorld world;
    readonly Chain chain;
    readonly bool records;

    internal ChainServer(SampleWorld world, StandInOptions options, Transit transit)
        : base(transit)
    {
        this.world = world;
        records = options.Records;
        chain = world.Feature<Chain>();
        Listen(new TcpListening("Stand-in chain", Serve));
    }

    public string Address => $"http://{StandInServers.Host}:{Port}";

    /// <summary>Each request's path and body, when the stand-in records.</summary>
    public List<(string Path, string Body)> Requests { get; } = [];

    /// <summary>A request whose path this holds for is neither carried out nor answered.</summary>
    public Func<string, bool> Ignores { get; set; } = _ => false;

    /// <summary>A request whose path this holds for gets an error status.</summary>
    public Func<string, bool> Refuses { get; set; } = _ => false;

    /// <summary>
    /// Has the same fields as Take's success, so a client can read the error whatever the status
    /// code.
    /// </summary>
    static object Refusal(string error) => new { data = (object?)null, error, code = "bad_request" };

    /// <summary>
    /// The balance goes out as text in the token's smallest unit, and as "0" where none is given,
    /// as in the plain token listing.
    /// </summary>
    static object Token(Ledger ledger, BigInteger? balance = null) => new
    {
        identifier = Ledger.TokenOn(ledger.Network),
        decimals = GameToken.Decimals,
        price = Chain.TokenPrice,
        balance = $"{balance ?? 0}",
    };

    /// <summary>
    /// The balance is a constant single unit, whatever the account holds; the game token's balance
    /// is found under the account's "tokens" path.
    /// </summary>
    static object Account(string address, LedgerAccount account) => new
    {
        address,
        balance = $"{GameToken.Unit}",
        shard = account.Shard,
        nonce = account.Nonce,
        isGuarded = account.Guardian is not null,
        activeGuardianAddress = account.Guardian ?? "",
    };

    /// <summary>
    /// A message is present only after a contract refused, so pending and successful transactions
    /// have no operations.
    /// </summary>
    static object Status(LedgerTransaction transaction) => new
    {
        status = $"{transaction.Status}".ToLowerInvariant(),
        data = transaction.Data,
        operations = transaction.Message == "" ? [] : new[] { new { message = transaction.Message } },
    };

    /// <summary>None for a transaction that is signed by its sender, and by the guardian if the sender has one.</summary>
    static string? FaultOfSignatures(JsonObject posted, LedgerAccount sender)
    {
        // Sender and guardian sign the same bytes, so both signatures are checked against this one
        // value.
        byte[] signed = ChainSigning.OfTransaction(posted);
        if (!ChainSigning.Verify(posted.Text("sender"), signed, posted.Text("signature")))
            return "invalid signature";
        bool isGuarded = ChainSigning.HasOption(posted, ChainSigning.GuardedOption);
        // The guarded option and the account must agree: an account without a guardian may not set
        // it, and one with a guardian must set it, name that guardian and carry a valid second
        // signature.
        bool isSound = sender.Guardian is null
            ? !isGuarded
            : isGuarded && posted.Text("guardian") == sender.Guardian
                && ChainSigning.Verify(sender.Guardian, signed, posted.Text("guardianSignature"));
        return isSound ? null : "invalid guardian signature";
    }

    void Serve(TcpLink link)
    {
        HttpCall request = HttpCall.Read(link.Stream);
        (HttpStatusCode Status, object Body)? answer;
        // Game state is read and changed only under this lock. Reading the request and writing the
        // answer stay outside it, so a slow client does not hold up the world.
        lock (world.Gate)
        {
            if (records)
                Requests.Add((request.Path, request.Body));
            answer = Ignores(request.Path) ? null : Answer(request);
        }

        // An ignored request has no answer. The read then waits until the client sends more or
        // hangs up, which keeps the connection open and leaves the client waiting.
        if (answer is var (status, body))
            link.Finish(HttpCall.Answer(status, JsonSerializer.Serialize(body)));
        else
            link.Stream.ReadByte();
    }

    (HttpStatusCode, object) Answer(HttpCall request)
    {
        string[] pathAndQuery = request.Path.Split('?', 2);
        // A path starts with a slash, so its first part is empty: "/devnet/stats" splits into "",
        // "devnet" and "stats", and only "stats" is matched below.
        if (Refuses(request.Path) || pathAndQuery[0].Split('/') is not ["", var network, .. var path])
            return (HttpStatusCode.NotFound, Refusal("not found"));
        Ledger ledger = chain[Networks.Named(network)];
        // The query must be exactly this one parameter. Without a query the last element is the
        // path itself, which starts with a slash and so cannot match.
        bool asksForToken = pathAndQuery[^1] == $"identifier={Ledger.TokenOn(ledger.Network)}";
        // A missing or unreadable body becomes an empty object, so that look-ups need no body and
        // the posting paths meet absent fields instead of null.
        JsonObject body = JsonNodes.ReadObject(request.Body) ?? [];
        try
        {
            // Null means not found, whether the path is unknown, the address invalid or the hash
            // not on this ledger. An account without tokens gets an empty list instead, which
            // counts as found.
            object? found = path switch
            {
                ["about"] => About,
                ["stats"] => Statistics(),
                ["tokens"] => asksForToken ? new[] { Token(ledger) } : [],
                ["accounts", var address] when ChainAddress.IsValid(address) => Account(address, ledger[address]),
                ["accounts", var address, "tokens"] when ChainAddress.IsValid(address) =>
                    asksForToken && ledger[address].Tokens > 0 ? new[] { Token(ledger, ledger[address].Tokens) } : [],
                ["transactions", var hash] when ledger.Transactions.TryGetValue(hash, out var transaction) => Status(transaction),
                ["query"] => Query(ledger, body),
                ["transaction", "send"] => Take(ledger, body),
                _ => null,
            };
            return found is null ? (HttpStatusCode.NotFound, Refusal("not found")) : (HttpStatusCode.OK, found);
        }
        catch (ContractException refusal)
        {
            return (HttpStatusCode.BadRequest, Refusal(refusal.Message));
        }
    }

    /// <summary>
    /// The refresh rate is in milliseconds, 6 * 1000 = 6000. In round 1234 the epoch is 12 and 34
    /// rounds have passed.
    /// </summary>
    object Statistics() => new
    {
        shards = 3,
        refreshRate = Chain.RoundSeconds * 1000,
        epoch = chain.Epoch,
        roundsPassed = chain.Round % Chain.RoundsPerEpoch,
        roundsPerEpoch = Chain.RoundsPerEpoch,
    };

    object Query(Ledger ledger, JsonObject query)
    {
        // A missing contract or function name becomes empty text, which leaves the refusal to
        // Chain's View.
        byte[] value = chain.View(ledger, query.Text("scAddress") ?? "", query.Text("funcName") ?? "", query.Texts("args"));
        return new { returnData = new[] { Convert.ToBase64String(value) }, returnCode = "ok" };
    }

    object Take(Ledger ledger, JsonObject posted)
    {
        string? sender = posted.Text("sender"), receiver = posted.Text("receiver");
        string data = posted.Text("data") ?? "";
        // Checked before the ledger is asked for the account and before the data is decoded, both
        // of which rely on it. Absent data counts as empty and passes.
        if (!ChainAddress.IsValid(sender) || !ChainAddress.IsValid(receiver) || !Base64.IsValid(data))
            throw new ContractException("malformed transaction");
        LedgerAccount account = ledger[sender];
        if (FaultOfSignatures(posted, account) is { } fault)
            throw new ContractException(fault);
        // This refusal and the next are returned, not thrown, so they go out with status OK and
        // the error in the body.
        if (posted.Text("chainID") != Networks.IdOf(ledger.Network))
            return Refusal("The transaction is meant for another network.");
        if (posted.Number("nonce") != account.Nonce)
            return Refusal("The transaction's nonce is not the account's next.");

        // The nonce is used up on acceptance, even if the contract later refuses the call. Posting
        // the same transaction again then fails the check above.
        account.Nonce++;
        string decoded = Encoding.UTF8.GetString(Convert.FromBase64String(data));
        string txHash = chain.Accept(ledger, new(sender, receiver, decoded));
        // Success here means only that the transaction was taken; it stays pending until Chain
        // decides it about three seconds later.
        return new { data = new { txHash }, error = "", code = "successful" };
    }
}
