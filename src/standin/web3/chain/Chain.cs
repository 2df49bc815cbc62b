using System.Security.Cryptography;
using System.Text;

namespace Vorlesk.StandIn;

/// <summary>
/// The make-believe chain: three ledgers, and the contracts' functions and views, which any feature may add to in its
/// <see cref="Feature.SetUp"/>. A function checks all that it needs before it changes anything, because nothing is undone.
/// </summary>
public sealed class Chain : Feature
{
    public const int RoundSeconds = 6, RoundsPerEpoch = 100;

    /// <summary>In dollars.</summary>
    public const float TokenPrice = 0.042f;

    const double DecisionSeconds = 3;

    readonly Dictionary<string, (Action<ContractCall> Run, bool IsOfMainContract)> functions = [];
    readonly Dictionary<string, Func<ContractCall, byte[]>> views = [];

    /// <summary>After a function has succeeded.</summary>
    public Signal<ContractCall> Succeeded { get; } = new();

    /// <summary>The next function fails with these words, whatever it is given.</summary>
    public string? NextFailure { get; set; }

    public long Round => World.WallClock.ToUnixTimeSeconds() / RoundSeconds;

    public int Epoch => (int)(Round / RoundsPerEpoch);

    public Ledger this[int network] => Ledgers[network];

    public IReadOnlyList<Ledger> Ledgers => World.Saved<ChainLedgers>().All;

    /// <summary>A function of the NFT contract, or of the game's main contract.</summary>
    public void OnCall(string function, Action<ContractCall> run, bool ofMainContract = false) =>
        functions.Add(function, (run, ofMainContract));

    public void OnView(string view, Func<ContractCall, string> answer) =>
        views.Add(view, call => Encoding.UTF8.GetBytes(answer(call)));

    public void OnView(string view, Func<ContractCall, BigInteger> answer) => views.Add(
        view, call => answer(call) is { IsZero: false } number ? number.ToByteArray(isUnsigned: true, isBigEndian: true) : []);

    /// <summary>The hash of a transaction that stands for what the game server has just changed on a ledger.</summary>
    public string Issue(Ledger ledger) => Accept(ledger, new(Sender: "", Receiver: "", Data: ""));

    protected internal override void SetUp()
    {
        foreach (Ledger ledger in Ledgers)
        {
            foreach (LedgerTransaction open in ledger.Transactions.Values.Where(each => each.Status == TransactionStatus.Pending))
                World.After(DecisionSeconds, () => Decide(ledger, open));
        }
    }

    /// <summary>Takes a transaction whose signature has been checked, to be decided a little later. Gives its hash.</summary>
    internal string Accept(Ledger ledger, LedgerTransaction transaction)
    {
        string hash = RandomNumberGenerator.GetHexString(64, lowercase: true);
        ledger.Transactions[hash] = transaction;
        World.After(DecisionSeconds, () => Decide(ledger, transaction));
        return hash;
    }

    internal byte[] View(Ledger ledger, string contract, string view, string[] arguments) =>
        contract == Ledger.NftContractOn(ledger.Network) && views.TryGetValue(view, out var answer)
            ? answer(new(ledger, view, arguments))
            : throw new ContractException("function not found");

    void Decide(Ledger ledger, LedgerTransaction transaction)
    {
        ContractCall? done = null;
        try
        {
            if (transaction.Sender != "")
                done = Run(ContractCall.Read(ledger, transaction));
            transaction.Status = TransactionStatus.Success;
        }
        catch (ContractException refusal)
        {
            transaction.Status = TransactionStatus.Fail;
            transaction.Message = refusal.Message;
        }

        if (done is not null)
            Succeeded.RaiseGuarded(done);
    }

    ContractCall Run(ContractCall call)
    {
        string? failure = NextFailure;
        NextFailure = null;
        call.Require(failure is null, failure!);
        int network = call.Ledger.Network;
        call.Require(
            functions.TryGetValue(call.Function, out var function)
            && call.Contract == (function.IsOfMainContract ? Ledger.MainContractOn(network) : Ledger.NftContractOn(network)),
            "function not found");
        call.Require(call.Account.Tokens >= call.Payment, "insufficient funds");
        call.Require(
            call.Nfts.TrueForAll(sent => call.Ledger.InWallet(call.Sender, sent.Collection, sent.Nonce) is not null),
            "the sender does not hold this NFT");
        function.Run(call);
        call.Account.Tokens -= call.Payment;
        return call;
    }

    sealed class ChainLedgers
    {
        public Ledger[] All { get; init; } = [new(), new() { Network = Networks.Test }, new() { Network = Networks.Development }];
    }
}
