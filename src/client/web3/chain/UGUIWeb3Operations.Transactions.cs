/*
 * Turns the player's NFT actions into calls of the NFT contract. A public operation wraps the
 * making of its data in a lambda and gives it to Call, through CallWithTokens if the data is a
 * multi-transfer. Call checks the wallet, builds the data and awaits Send. Only after a signature
 * does it touch the state shared with other classes: NFT_NEEDS_UPDATE, the item of
 * TransactionProcess and the inventory's processing marks. Listed prices come from
 * Web3Manager.prices_list, which SetPrices fills from the contract's answer.
 */
using Dornwix;

namespace Zuvan;

// Each operation builds a data string, has the wallet sign it and returns at once. An "identifier" is the NFT's collection.
public sealed partial class UGUIWeb3Operations
{
    public const ulong GasLimit = 60_000_000;

    /// <summary>
    /// Read anew at each use, because OnStart can put a new list in the place of the old one.
    /// </summary>
    static Prices Price => Web3Manager.prices_list;

    static string OwnAddress => UGUIWalletConnect.Required.GetAddress();

    /// <summary>
    /// Has a transaction signed and posted on the selected network, and logs how that went. True if it was signed.
    /// </summary>
    /// <param name="notSent">Runs when the chain has refused the signed transaction, or cannot be reached.</param>
    public static async Task<bool> Send(CallData data, string receiver, Action? notSent = null)
    {
        var answer = await UGUIWalletConnect.Required.SendSignTransaction("0", $"{data}", receiver, GasLimit, notSent);
        Log.Info(answer.Error is { } error ? $"Transaction Request Error: {error.Message}" : "Done!");
        return answer.Success;
    }

    /// <summary>
    /// The price is parsed inside the lambda, so that Build catches one that is not all digits.
    /// Parsed out here, its FormatException would reach the caller.
    /// </summary>
    public void AddBonusNft(bool isEquipped, string identifier, int nonce) =>
        CallWithTokens(() => Improvement("addBonus", Price.add_bonus_price, isEquipped, identifier, nonce));

    public void AddCrystalNft(bool isEquipped, string identifier, int nonce) =>
        CallWithTokens(() => Improvement("addCrystal", Price.add_crystal_price, isEquipped, identifier, nonce));

    public void AddSocketNft(bool isEquipped, string identifier, int nonce) =>
        CallWithTokens(() => Improvement("addSocket", Price.add_socket_price, isEquipped, identifier, nonce));

    public void AddRefinementNft(bool isEquipped, string identifier, int nonce) =>
        CallWithTokens(() => Improvement("addRefinement", Price.add_refinement_price, isEquipped, identifier, nonce));

    /// <summary>
    /// Passing the item makes Call mark it as being processed. The add operations pass none, and so
    /// set NFT_NEEDS_UPDATE instead.
    /// </summary>
    public void ChangeBonusNft(bool isEquipped, string identifier, int nonce, ZuvanInventoryItem item) =>
        CallWithTokens(() => Improvement("changeBonus", Price.change_bonus_price, isEquipped, identifier, nonce), item);

    public void ChangeCrystalNft(bool isEquipped, string identifier, int nonce, ZuvanInventoryItem item) =>
        CallWithTokens(() => Improvement("changeCrystal", Price.change_crystal_price, isEquipped, identifier, nonce), item);

    public void UpgradeNft(bool isEquipped, string identifier, int nonce, ZuvanInventoryItem item) =>
        CallWithTokens(() => Improvement("upgradeNft", Price.nft_upgrade_price, isEquipped, identifier, nonce), item);

    /// <param name="amountToSend">Whole tokens to stake in it, here and below.</param>
    public void EquipNft(string identifier, int nonce, int amountToSend)
    {
        var nft = new TokenTransfer(identifier, nonce, 1);
        // With 0 the NFT travels alone; with 5, a second transfer of 5 × 10^18 units follows it. A
        // negative amount fails only when the lambda writes it in hex, where Build catches it.
        TokenTransfer[] transfers = amountToSend == 0 ? [nft] : [nft, Payment(TokenAmounts.FromWhole(amountToSend))];
        CallWithTokens(() => CallData.MultiTransfer(CurrentContract, transfers, "equipNft"));
    }

    public void AddKvrNft(bool isEquipped, string identifier, int nonce, int amountToSend)
    {
        if (amountToSend == 0)
            return;
        CallWithTokens(() => Paid("addKvr", TokenAmounts.FromWhole(amountToSend), Unless(isEquipped, identifier, nonce))
            .Address(OwnAddress).Text(identifier).Number(nonce));
    }

    /// <summary>The NFT itself never goes with it.</summary>
    public void AddStorageNft(bool isEquipped, string identifier, int nonce, int amountToSend)
    {
        if (amountToSend != 0)
            CallWithTokens(() => Paid("addStorage", TokenAmounts.FromWhole(amountToSend)).Text(identifier).Number(nonce));
    }

    public void AddBalancePrivateShop(long amountToSend) =>
        CallWithTokens(() => Paid("addBalancePrivateShop", TokenAmounts.FromWhole(amountToSend)));

    /// <summary>
    /// No token moves, so the contract is the direct receiver. Slot 3 gives "unequipNft@03", and
    /// slot 0 gives "unequipNft@".
    /// </summary>
    public void UnequipNft(int slot) => Call(() => new CallData("unequipNft").Number(slot), CurrentContract);

    /// <param name="price_denominated">In whole tokens.</param>
    public void Mint(string collection, int nonce, bool is_sft, string price_denominated) => Call(() =>
    {
        // "2" becomes 2 × 10^18 units, while "0.5" is a FormatException, for only digits pass, and
        // nothing is sent.
        BigInteger price = TokenAmounts.FromWhole(TokenAmounts.Parse(price_denominated));
        CallData call = CallData.Transfer(CurrentToken, price, is_sft ? "buySft" : "mintNft").Text(collection);
        return is_sft ? call.Number(nonce) : call;
    }, CurrentContract);

    static TokenTransfer Payment(BigInteger amount) => new(CurrentToken, 0, amount);

    /// <summary>An NFT goes with the call unless it is equipped, for then the contract holds it already.</summary>
    static TokenTransfer[] Unless(bool isEquipped, string identifier, int nonce) => isEquipped ? [] : [new(identifier, nonce, 1)];

    static CallData Paid(string function, BigInteger amount, params TokenTransfer[] nfts) =>
        CallData.MultiTransfer(CurrentContract, [Payment(amount), .. nfts], function);

    /// <summary>
    /// The listed price is in smallest units already, so it is not multiplied as amountToSend is.
    /// The identifier and nonce follow the function's name because an equipped NFT is not among the
    /// transfers: there is one then, and otherwise two.
    /// </summary>
    static CallData Improvement(string function, string price, bool isEquipped, string identifier, int nonce) =>
        Paid(function, TokenAmounts.Parse(price), Unless(isEquipped, identifier, nonce)).Text(identifier).Number(nonce);

    static void CallWithTokens(Func<CallData> build, ZuvanInventoryItem? rolled = null) => Call(build, OwnAddress, rolled);

    /// <param name="rolled">An NFT whose outcome the server rolls. It is marked until its route changes.</param>
    static async void Call(Func<CallData> build, string receiver, ZuvanInventoryItem? rolled = null)
    {
        // Without a session on the right network the wallet window opens and this call is dropped,
        // not resumed later.
        if (!CheckWallet(true, CurrentChainId) || Build(build) is not { } data)
            return;
        bool isMarked = false;
        // Send may run this after it has returned, so it reads isMarked at that moment and lifts
        // only a mark that this call has set.
        void Unmark()
        {
            if (isMarked)
                UGUIWeb3Inventory.Instance?.EndProcessing(rolled!.identifier);
        }

        if (!await Send(data, receiver, notSent: Unmark))
            return;
        if (rolled is null)
        {
            NFT_NEEDS_UPDATE = true;
            return;
        }

        TransactionProcess.Required.item = rolled;
        // Without an inventory, or when it declines the mark, NFT_NEEDS_UPDATE stays as it was.
        isMarked = UGUIWeb3Inventory.Instance?.BeginProcessing(rolled) == true;
        if (isMarked)
            NFT_NEEDS_UPDATE = false;
    }

    /// <summary>
    /// Null means that a field could not be written; other exceptions pass through.
    /// </summary>
    static CallData? Build(Func<CallData> build)
    {
        try
        {
            return build();
        }
        catch (FormatException e)
        {
            Log.Error($"The transaction cannot be made: {e.Message}");
            return null;
        }
    }
}
