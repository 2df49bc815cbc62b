/*
 * Shows players their missions and pays out what they claim. SetUp registers two requests: one
 * sends the list, the other settles a claim and then sends the list again, or refuses with the
 * reason that Claim or PayReward returned. Progress is saved with the player: the lasting missions
 * by id, the daily ones by the epoch of their last claim, which is compared with the chain's
 * current one. The daily mission hands out the key that the daily reward takes, and that reward is
 * paid in tokens on the ledger of the player's wallet.
 */
namespace Vorlesk.StandIn;

/// <summary>Two missions that are done once, one for each epoch, and the tokens that staked NFTs earn in an epoch.</summary>
public sealed class Missions : ItemFeature
{
    /// <summary>Asks for the list of missions, and is its answer.</summary>
    public const string ListType = "web3manager.XMISSION_LIST";

    /// <summary>
    /// These ids are part of the field names sent to the client and are stored in saved progress,
    /// so renumbering them would mix up missions already claimed.
    /// </summary>
    public const int WalletMission = 0, ReferralMission = 1, DailyMission = 2;
    public const int Key = 1420, HaunchesWanted = 3, WalletCopper = 1500, ReferralDraughts = 5;

    /// <summary>An epoch earns the stake divided by this, or for a borrowed NFT so many tokens.</summary>
    const int StakeDivisor = 5, BorrowersTokens = 2;

    /// <summary>Claimed like a mission.</summary>
    const int DailyReward = -1;

    const string Refusal = "You cannot do that.";

    /// <summary>The list follows the NFT properties, which the same request asks for.</summary>
    public override int Order => 1;

    Chain Chain => World.Feature<Chain>();

    NftGear Gear => World.Feature<NftGear>();

    public void SendList(Player player)
    {
        MissionProgress progress = player.Saved<MissionProgress>();
        // The reward is sent as text in the token's smallest units; ten tokens are 10^19 of them,
        // which is more than a long can hold.
        var list = new Props
        {
            ["missionsCount"] = 2,
            ["dailyMissionsCount"] = 1,
            ["currentEpoch"] = Chain.Epoch,
            ["lastClaimEpoch"] = progress.RewardEpoch,
            ["dailyRewards"] = $"{RewardOf(player)}",
        };
        Describe(WalletMission, "Wallet", "Currency", new()
        {
            ["title"] = "A Wallet of Your Own",
            ["subTitle"] = "Your tokens and NFTs are kept in it.",
            ["requirement_0_name"] = "Link a wallet to your account.",
            ["reward_0_count"] = (long)WalletCopper,
            ["reward_0_name"] = "Copper",
        });
        Describe(ReferralMission, "Referral", "Item", new()
        {
            ["title"] = "Word of Mouth",
            ["subTitle"] = "Say who told you of the valley.",
            ["requirement_0_name"] = "Sign a referral code.",
            ["reward_0_count"] = (long)ReferralDraughts,
            ["reward_0_name"] = "Healing Draught",
        });
        Describe(DailyMission, "item", "item", new()
        {
            ["requirement_0_template"] = ItemIds.Meat,
            ["requirement_0_count"] = HaunchesWanted,
            ["reward_0_template"] = Key,
            ["reward_0_count"] = 1,
        });
        player.Send(ListType, list);

        // Adds the fields that all missions share, then copies everything into the flat list under
        // the mission's prefix: "reward_0_count" of mission 2 becomes "mission_2_reward_0_count".
        void Describe(int mission, string requirement, string reward, Props fields)
        {
            fields["id"] = mission;
            fields["claimed"] = IsClaimed(player, mission);
            fields["requirementsCount"] = fields["rewardsCount"] = 1;
            fields["requirement_0_type"] = requirement;
            fields["requirement_0_completed"] = IsCompleted(player, mission);
            fields["reward_0_type"] = reward;
            foreach ((string field, object? value) in fields)
                list[$"mission_{mission}_{field}"] = value;
        }
    }

    protected internal override void SetUp()
    {
        Define(ItemRows.Material(Key, "Vorlesk Key", "VorleskKey", "Unlocks one daily reward.") with { Quality = ItemRows.Rare });
        OnExtension(ListType, (player, _) => SendList(player));
        OnExtension("web3manager.XMISSION_CLAIM", (player, request) =>
        {
            // An id of -1 stands for the daily reward. An id that no mission has ends in Claim,
            // which refuses it because IsCompleted is false for it.
            int mission = request.Int("missionId");
            string? objection = mission == DailyReward ? PayReward(player) : Claim(player, mission);
            if (objection is null)
                SendList(player);
            else
                player.Refuse(objection);
        });
    }

    /// <summary>
    /// The daily mission opens again as soon as the epoch changes; the others stay claimed.
    /// </summary>
    bool IsClaimed(Player player, int mission) => mission == DailyMission
        ? player.Saved<MissionProgress>().DailyEpoch == Chain.Epoch
        : player.Saved<MissionProgress>().Claimed.Contains(mission);

    bool IsCompleted(Player player, int mission) => mission switch
    {
        WalletMission => Gear.AddressOf(player.Character) is not null,
        ReferralMission => World.Feature<Referrals>().CodeOf(player.Character) is not null,
        DailyMission => Owned(player).CountOf(ItemIds.Meat) >= HaunchesWanted,
        _ => false,
    };

    /// <summary>
    /// Empty without a linked wallet, which makes the reward zero as well.
    /// </summary>
    List<LedgerNft> WornBy(Player player) =>
        Gear.AddressOf(player.Character) is { } address ? Gear.LedgerOf(player.Character).WornBy(address) : [];

    /// <summary>
    /// In smallest units. An NFT is found by its wearer, so a lent one here is one that this player
    /// has borrowed. An own NFT with 250 tokens staked and a borrowed one earn 250 / 5 + 2 = 52
    /// tokens.
    /// </summary>
    BigInteger RewardOf(Player player) => WornBy(player).Aggregate(
        BigInteger.Zero, (sum, nft) => sum + (nft.IsLent ? GameToken.FromWhole(BorrowersTokens) : nft.Staked / StakeDivisor));

    /// <summary>Gives the reason when it refuses, here and below.</summary>
    string? Claim(Player player, int mission)
    {
        if (IsClaimed(player, mission) || !IsCompleted(player, mission))
            return Refusal;
        (int item, int count) = mission == DailyMission ? (Key, 1) : (ItemIds.HealingDraught, ReferralDraughts);
        // Copper needs no room, so the item chosen above does not matter for the wallet mission.
        // When the bags cannot take an item, the method returns before any progress is noted, and
        // the mission can be claimed again.
        if (mission == WalletMission)
            Purse.Earn(player, WalletCopper);
        else if (!Bags.Give(player, item, count))
            return "Make room in your bags first.";

        MissionProgress progress = player.Saved<MissionProgress>();
        if (mission == DailyMission)
        {
            // The meat goes only after the key has been handed over, so a refusal for lack of room
            // costs nothing.
            Bags.Take(player, ItemIds.Meat, HaunchesWanted);
            progress.DailyEpoch = Chain.Epoch;
        }
        else
        {
            progress.Claimed.Add(mission);
        }

        return null;
    }

    string? PayReward(Player player)
    {
        MissionProgress progress = player.Saved<MissionProgress>();
        if (WornBy(player).Count == 0)
            return "You can't claim without any nft equipped.";
        if (progress.RewardEpoch == Chain.Epoch)
            return "You can't claim again in this epoch.";
        if (RewardOf(player).IsZero)
            return Refusal;
        // This check comes last because it uses up the key: a refusal after it would lose one.
        // Without a key, it is enough that the daily mission was claimed in this epoch.
        if (!Bags.Take(player, Key, 1) && !IsClaimed(player, DailyMission))
            return "You need a valid Vorlesk Key in order to claim rewards.";

        Ledger ledger = Gear.LedgerOf(player.Character);
        // The address cannot be null here, since WornBy finds nothing without one and the first
        // check would have refused.
        ledger[Gear.AddressOf(player.Character)!].Tokens += RewardOf(player);
        progress.RewardEpoch = Chain.Epoch;
        player.Set("claimRewardHash", Chain.Issue(ledger));
        return null;
    }

    /// <summary>
    /// Both epochs start at 0, so a new player counts as not having claimed as long as the chain's
    /// epoch is not 0.
    /// </summary>
    sealed class MissionProgress
    {
        public List<int> Claimed { get; init; } = [];

        /// <summary>The last epochs in which the daily mission, and the daily reward, were claimed.</summary>
        public int DailyEpoch { get; set; }

        public int RewardEpoch { get; set; }
    }
}
