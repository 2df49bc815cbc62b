using System.Text;

namespace Zuvan;

/// <summary>Some of a token, or with a nonce of an NFT, that goes with a call.</summary>
public readonly record struct TokenTransfer(string Token, int Nonce, BigInteger Amount);

/// <summary>
/// The data string of a transaction: a function's name and its fields in hex, joined by "@". A negative number or a wrong
/// address is a <see cref="FormatException"/>.
/// </summary>
public sealed class CallData(string function)
{
    readonly StringBuilder data = new(function);

    /// <summary>A call that carries one fungible token. It is sent to the contract.</summary>
    public static CallData Transfer(string token, BigInteger amount, string function) =>
        new CallData("ESDTTransfer").Text(token).Number(amount).Text(function);

    /// <summary>A call that carries several tokens. It is sent to oneself, and the chain passes it on to the contract.</summary>
    public static CallData MultiTransfer(string contract, IReadOnlyList<TokenTransfer> transfers, string function)
    {
        CallData call = new CallData("MultiESDTNFTTransfer").Address(contract).Number(transfers.Count);
        foreach (TokenTransfer transfer in transfers)
            call.Text(transfer.Token).Number(transfer.Nonce).Number(transfer.Amount);
        return call.Text(function);
    }

    public CallData Text(string text) => Field(Convert.ToHexString(Encoding.UTF8.GetBytes(text)));

    /// <summary>Zero is an empty field.</summary>
    public CallData Number(BigInteger number) => Field(MultiversxAPI.DecimalToHexadecimal($"{number}"));

    public CallData Address(string address) => Field(ChainAddress.ToHex(address));

    public override string ToString() => data.ToString();

    CallData Field(string hex)
    {
        data.Append('@').Append(hex);
        return this;
    }
}
