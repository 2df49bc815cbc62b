using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Zuvan;

// One thing is signed at a time, and a signed transaction is posted once.
public sealed partial class UGUIWalletConnect
{
    const string MaybeNotSent = "The transaction may not have been sent. Check your wallet before you try again.";
    const string AccountUnread = "Your account cannot be read from the chain. Nothing was sent; try again later.";

    /// <summary>A wallet shows one request at a time, so the unanswered one would hold back the next.</summary>
    const string TimedOut = "The wallet did not answer in time. Nothing was sent; reject the request there before you try again.";

    const string StillPosting = "Your last transaction has not reached the chain yet.";
    const string UnderWay = "This transaction is under way already. Wait for its end before you send another one like it.";

    static readonly WalletError busy = new(0, "Another request is waiting for the wallet.");
    static readonly WalletError loggedOut = new(0, "The player has logged out.");
    static readonly WalletError unsigned = new(0, "The wallet's answer holds no signature.");
    static readonly WalletError wrongAddress = new(0, "The sender or the receiver is no address.");

    /// <summary>Counts the logouts, so that what began before one goes no further.</summary>
    int logouts;

    /// <summary>What the wallet is being asked to sign.</summary>
    string? asked;

    /// <summary>The chain has yet to take a signed transaction. The next would be signed with the same number.</summary>
    bool isPosting;

    /// <summary>From the press until the wallet has answered, and the chain has what was signed.</summary>
    public bool IsSigning => asked is not null || isPosting;

    public Task<WalletAnswer<SignMessageResponse>> SendSignMessage(string message) => Alone(message, async () =>
    {
        string address = GetAddress();
        if (!ChainAddress.Check(address))
            return wrongAddress;
        WalletAnswer<JsonNode> answer = await AskToSign(chainID, WalletSession.SignMessage, new SignMessage(address, message));
        return answer.Error ?? new WalletAnswer<SignMessageResponse>(new(answer.Response.Text("signature")!));
    });

    /// <summary>
    /// Has the wallet sign a transaction for the network that is selected now, and starts to post it. The answer comes before
    /// the chain's, which opens the transaction window.
    /// </summary>
    /// <param name="notSent">Runs when the chain has refused the signed transaction, or cannot be reached.</param>
    public Task<WalletAnswer<SignTransactionResponse>> SendSignTransaction(
        string value, string message, string receiver, ulong gasLimit, Action? notSent = null) =>
        Alone(message, () => SignAndPost(new SignTransaction
        {
            Value = value,
            Receiver = receiver,
            Sender = GetAddress(),
            GasLimit = gasLimit,
            Data = Convert.ToBase64String(Encoding.UTF8.GetBytes(message)),
            ChainID = MultiversxAPI.Required.getChainID(),
        }, notSent));

    async Task<WalletAnswer<T>> Alone<T>(string message, Func<Task<WalletAnswer<T>>> sign)
    {
        // Whoever asks for the same once more is only impatient.
        if (isPosting)
            Toast.ShowMessage(StillPosting);
        else if (asked is not null && asked != message)
            Toast.ShowMessage(busy.Message);
        if (IsSigning)
            return busy;
        asked = message;
        try
        {
            return await sign();
        }
        finally
        {
            asked = null;
        }
    }

    async Task<WalletAnswer<SignTransactionResponse>> SignAndPost(SignTransaction transaction, Action? notSent)
    {
        if (!ChainAddress.Check(transaction.Sender) || !ChainAddress.Check(transaction.Receiver))
            return wrongAddress;
        if (TransactionProcess.Required.IsUnderWay(transaction.Sender, transaction.Data))
        {
            Toast.ShowMessage(UnderWay);
            return new WalletError(0, UnderWay);
        }

        MultiversxAPI api = MultiversxAPI.Required;
        int network = Networks.WithId(transaction.ChainID), logoutsBefore = logouts;
        await api.setGuardianInfo(transaction.Sender, network);
        if (logouts != logoutsBefore)
            return loggedOut;
        if (!api.HasNonceOf(transaction.Sender, network))
        {
            Toast.ShowMessage(AccountUnread);
            return new WalletError(0, AccountUnread);
        }

        transaction = transaction.From(api.accountInfo);
        WalletAnswer<JsonNode> answer =
            await AskToSign(transaction.ChainID, WalletSession.SignTransaction, new MvxSignTransaction(transaction));
        if (answer.Error is { } error)
            return error;

        var response = SignTransactionResponse.Read(answer.Response);
        string body = JsonSerializer.Serialize(transaction.SignedAs(response), JsonNodes.Unescaped);
        isPosting = true;
        StartRoutine(api.GetRequestQuerryPOST(body, MultiversxAPI.SendPath, posted =>
        {
            isPosting = false;
            if (!TransactionCallback(posted, transaction, isOnScreen: logouts == logoutsBefore))
                notSent?.Invoke();
        }, network));
        return new(response);
    }

    /// <summary>An answer that succeeds holds a signature.</summary>
    async Task<WalletAnswer<JsonNode>> AskToSign<T>(string chainId, string method, T parameters)
    {
        if (Link is null)
            return WalletError.NoSession;
        WaitForSignature.Instance?.Show();
        WalletAnswer<JsonNode> answer = await Link.Request(chainId, method, JsonSerializer.SerializeToNode(parameters));
        WaitForSignature.Instance?.Hide();
        if (answer.Error == WalletError.Expired)
            Toast.ShowMessage(TimedOut);
        return answer.Success && string.IsNullOrEmpty(answer.Response.Text("signature")) ? unsigned : answer;
    }

    /// <summary>Handles the chain's answer to a post. False unless the chain has taken the transaction.</summary>
    bool TransactionCallback(string answer, SignTransaction posted, bool isOnScreen)
    {
        if (JsonNodes.ReadObject(answer) is not { } outcome)
        {
            Toast.ShowMessage(MaybeNotSent);
            return false;
        }

        int network = Networks.WithId(posted.ChainID);
        bool isTaken = outcome.Text("code") == "successful";
        if (!isTaken)
            Toast.ShowMessage(outcome.Text("error") is { Length: > 0 } refusal ? refusal : MaybeNotSent);
        else if (!TransactionProcess.Required.Follow(
            outcome["data"].Text("txHash"), Networks.NameOf(network), isOnScreen, (posted.Sender, posted.Data)))
        {
            Toast.ShowMessage(MaybeNotSent);
        }

        _ = MultiversxAPI.Required.setGuardianInfo(posted.Sender, network);
        return isTaken;
    }

    void GiveUpSigning()
    {
        logouts++;
        Link?.FailRequests(loggedOut);
    }
}
