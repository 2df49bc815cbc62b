/*
 * Turns the player's play-time properties into a row of claimable rewards. A change of
 * "playtimeToday" runs PlaytimeTodayUpdate, which copies the properties into fields and raises
 * needUpdate; the next OnFixedUpdate draws from those fields. ClaimRewards sends the claim, and
 * the property change ends the wait on it. Thresholds, the three arrays, dailyRewards and
 * redDotList share one index, so both lists need an entry for each threshold, in the same order.
 */
namespace Zuvan;

/// <summary>The rewards for the time played today. All that it shows are properties of the player.</summary>
public sealed class UGUIDailyActivity : ZuvanWindow
{
    /// <summary>In place of a reward's position: all that are ready.</summary>
    public const int All = -1;

    const string ClaimRequest = "zv.DAILY_ACTIVITY_REWARD";

    /// <summary>The minutes of play that earn each reward. They are part of the properties' names.</summary>
    public static readonly IReadOnlyList<int> Thresholds = [15, 30, 45, 60, 120];

    public List<DailyActivityReward> dailyRewards = [];
    public List<RedDotNotification> redDotList = [];
    public Label timePlayed = null!, claimAllButtonText = null!;
    public Button claimAllButton = null!;
    public int playtimeToday;
    public bool needUpdate, dailyActivityClaimAll;
    public bool[] dailyActivityClaims = [];
    public int[] dailyActivityRewards = [], dailyActivityCount = [];

    protected override WindowTraits Traits => WindowTraits.ComesToFront | WindowTraits.CoversActionBar;

    public void ClaimRewards(int index) => NetworkAPI.SendForPlayerOnce(ClaimRequest, ("index", index));

    public void ResetDots() => redDotList.ForEach(dot => dot.ResetDot());

    /// <summary>The other properties are read only along with "playtimeToday".</summary>
    public void PlaytimeTodayUpdate(ZuvanPlayer player)
    {
        // Ended before any property is read, so a read that throws still releases the claim
        // request.
        NetworkAPI.EndWait(ClaimRequest);
        Props properties = player.Properties;
        // Everything is read into locals before a field is assigned, so a read that throws leaves
        // the last complete state in place.
        int played = properties.Int("playtimeToday");
        bool claimedAll = properties.Bool("dailyActivityClaimAll", false);
        // The minutes complete the name: 15 reads "dailyActivityClaim15". Changing a threshold
        // therefore also changes which properties are read.
        bool[] claims = [.. Thresholds.Select(minutes => properties.Bool($"dailyActivityClaim{minutes}", false))];
        int[] rewards = [.. Thresholds.Select(minutes => properties.Int($"dailyActivity{minutes}Reward", 0))];
        int[] counts = [.. Thresholds.Select(minutes => properties.Int($"dailyActivity{minutes}Count", 0))];

        // DrawReward only lights dots, so they are put out here and the redraw lights those that
        // are still ready.
        ResetDots();
        playtimeToday = played;
        dailyActivityClaimAll = claimedAll;
        dailyActivityClaims = claims;
        dailyActivityRewards = rewards;
        dailyActivityCount = counts;
        needUpdate = true;
    }

    protected override void OnStart() => this.FollowPlayer("playtimeToday", PlaytimeTodayUpdate);

    protected override void OnFixedUpdate()
    {
        if (!needUpdate)
            return;
        needUpdate = false;
        timePlayed.Text = $"<color=#6E767E>{"Time Played".Translate()}:</color> {playtimeToday} {"Minutes".Translate()}";
        for (int position = 0; position < Thresholds.Count; position++)
            DrawReward(position);
        claimAllButtonText.Text = dailyActivityClaimAll ? "Claimed" : "Claim All";
        // Must follow the loop, because it looks at the claim buttons that DrawReward has just
        // set.
        claimAllButton.Interactable = !dailyActivityClaimAll && dailyRewards.Exists(cell => cell.claimButton.Interactable);
    }

    void DrawReward(int position)
    {
        DailyActivityReward cell = dailyRewards[position];
        bool claimed = dailyActivityClaims[position];
        // With 45 minutes played, positions 0 to 2 (15, 30 and 45) are ready unless claimed, and
        // 60 and 120 are not.
        bool ready = !claimed && playtimeToday >= Thresholds[position];
        cell.uguiItemDisplay.ShowReward(dailyActivityRewards[position], dailyActivityCount[position]);
        cell.claimedOver.Enabled = cell.claimedOverIcon.Enabled = claimed;
        cell.claimButtonText.Text = claimed ? "Claimed" : "Claim";
        cell.claimButton.Interactable = ready;
        if (ready)
            redDotList[position].ShowDot();
    }

    public sealed class DailyActivityReward
    {
        public UGUIItemDisplay uguiItemDisplay = null!;
        public Image claimedOver = null!, claimedOverIcon = null!;
        public Button claimButton = null!;
        public Label claimButtonText = null!;
    }
}
