using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Vorlesk.StandIn;

/// <summary>Ends a contract's function or view, with the words that the player is shown.</summary>
public sealed class ContractException(string message) : Exception(message);

/// <summary>What a contract's function or view is given. Reading an argument that is not there fails the call.</summary>
public sealed class ContractCall
{
    readonly string[] fields;

    /// <summary>The index in <see cref="fields"/> of the first argument.</summary>
    int first;

    /// <summary>A view's.</summary>
    internal ContractCall(Ledger ledger, string function, string[] arguments)
    {
        Ledger = ledger;
        Function = function;
        fields = arguments;
    }

    public Ledger Ledger { get; }

    public string Function { get; private set; }

    public string Sender { get; private init; } = "";

    public string Contract { get; private set; } = "";

    public LedgerAccount Account => Ledger[Sender];

    /// <summary>The game tokens that come with it. They leave the sender's account once the function has returned.</summary>
    public BigInteger Payment { get; private set; }

    /// <summary>The NFTs that come with it. They stay in the sender's wallet unless the function takes them.</summary>
    public List<(string Collection, int Nonce)> Nfts { get; } = [];

    public int ArgumentCount => fields.Length - first;

    /// <summary>Reads a transaction's data string. Whether the sender has what it transfers is not checked here.</summary>
    public static ContractCall Read(Ledger ledger, LedgerTransaction transaction)
    {
        string[] fields = transaction.Data.Split('@');
        var call = new ContractCall(ledger, fields[0], fields[1..])
        {
            Sender = transaction.Sender,
            Contract = transaction.Receiver,
        };
        if (call.Function == "ESDTTransfer")
        {
            call.Take(call.Text(0), nonce: 0, call.Number(1));
            call.FunctionFollows(2);
        }
        else if (call.Function == "MultiESDTNFTTransfer")
        {
            call.Require(transaction.Receiver == transaction.Sender, "a multi-transfer must be sent to its sender");
            call.Contract = call.Address(0);
            int next = 2;
            for (int left = call.Int(1); left > 0; left--, next += 3)
                call.Take(call.Text(next), call.Int(next + 1), call.Number(next + 2));
            call.FunctionFollows(next);
        }

        return call;
    }

    public string Text(int index) => Encoding.UTF8.GetString(Bytes(index));

    public BigInteger Number(int index) => new(Bytes(index), isUnsigned: true, isBigEndian: true);

    public int Int(int index) => int.CreateSaturating(Number(index));

    public string Address(int index) =>
        Bytes(index) is { Length: 32 } key ? ChainAddress.Of(key) : throw new ContractException("bad address");

    public void Require([DoesNotReturnIf(false)] bool holds, string otherwise)
    {
        if (!holds)
            throw new ContractException(otherwise);
    }

    public void RequirePayment(BigInteger wholeTokens) =>
        Require(Payment == GameToken.FromWhole(wholeTokens), "wrong payment amount");

    byte[] Bytes(int index)
    {
        Require(index < ArgumentCount, "wrong number of arguments");
        string hex = fields[first + index];
        return HexText.Read(hex, hex.Length / 2) ?? throw new ContractException("argument decode error");
    }

    void Take(string token, int nonce, BigInteger amount)
    {
        if (nonce == 0)
        {
            Require(token == Ledger.TokenOn(Ledger.Network), "wrong payment token");
            Payment += amount;
        }
        else
        {
            Require(amount == 1, "only one of an NFT can be sent");
            Nfts.Add((token, nonce));
        }
    }

    void FunctionFollows(int index)
    {
        Function = Text(index);
        first = index + 1;
    }
}
