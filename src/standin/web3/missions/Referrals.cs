namespace Vorlesk.StandIn;

/// <summary>The main contract records one referral code for each wallet, and the game server passes it on.</summary>
public sealed class Referrals : Feature
{
    const string Function = "setReferralCodeInvitee", Property = "usedReferralCode";

    public static IReadOnlyList<string> SampleCodes { get; } = ["BRANNOCH", "ILSEVET", "TASHKA"];

    Chain Chain => World.Feature<Chain>();

    /// <summary>None until the main network has one for the account's wallet.</summary>
    public string? CodeOf(Character character) => World.Feature<NftGear>().AddressOf(character) is { } address
        ? Chain[Networks.Main].Saved<ReferralCodes>().ByWallet.GetValueOrDefault(address)
        : null;

    protected internal override void SetUp()
    {
        Chain.OnCall(Function, Record, ofMainContract: true);

        // The client reports a code when it is signed, which is before the chain has it.
        OnExtension("web3manager.SET_USED_REFERRAL_CODE", (player, _) => Report(player));
        Chain.Succeeded.Add(call =>
        {
            if (call.Function == Function)
                World.Players.ForEach(Report);
        });
    }

    protected internal override void OnJoining(Player player)
    {
        if (CodeOf(player.Character) is { } code)
            player.Properties[Property] = code;
    }

    static void Record(ContractCall call)
    {
        bool isFirst = call.Ledger.Saved<ReferralCodes>().ByWallet.TryAdd(call.Sender, call.Text(0));
        call.Require(isFirst, "referred already");
    }

    void Report(Player player)
    {
        if (CodeOf(player.Character) is not { } code || player.Properties.ContainsKey(Property))
            return;
        player.Set(Property, code);
        World.Feature<Missions>().SendList(player);
    }

    sealed class ReferralCodes
    {
        public Dictionary<string, string> ByWallet { get; init; } = [];
    }
}
