using System.Text.Json.Nodes;

namespace Zuvan;

/// <summary>What a wallet has granted: one account on one chain, until the expiry.</summary>
/// <param name="Key">The secret that seals its messages, in hex.</param>
/// <param name="LastUpdate">The id of the newest update, so that an older one cannot undo it.</param>
public sealed record WalletSession(string Key, string ChainId, string Address, long Expiry, long LastUpdate = 0)
{
    public const string Namespace = "mvx";
    public const string SignTransaction = "mvx_signTransaction", SignMessage = "mvx_signMessage";

    /// <summary>A week, in seconds.</summary>
    public const int LongestLife = 604_800;

    public static IReadOnlyList<string> Methods { get; } =
        ["mvx_signTransactions", SignTransaction, "mvx_signLoginToken", "mvx_cancelAction", SignMessage];

    public static string ChainNamed(string chainId) => $"{Namespace}:{chainId}";

    /// <summary>The first account on the chain; none unless every method is granted and every account is well formed.</summary>
    public static string? AccountIn(JsonNode? namespaces, string chainId)
    {
        JsonNode? granted = namespaces.At(Namespace);
        string[][] accounts = [.. granted.Texts("accounts").Select(account => account.Split(':'))];
        bool isSound = !Methods.Except(granted.Texts("methods")).Any()
            && accounts.All(parts => parts is [Namespace, not "", var address] && ChainAddress.IsValid(address));
        return isSound ? Array.Find(accounts, parts => parts[1] == chainId)?[2] : null;
    }

    /// <summary>Without the key.</summary>
    public override string ToString() => $"{ChainNamed(ChainId)}:{Address}";
}
