/*
 * Turns the flat properties of one message into the missions that the menu shows, regular ones
 * first and daily ones after, with the state of the daily reward. The constructor does all the
 * reading, so the counts of held items are those of that moment. No title is read for a daily
 * mission: its texts are composed here with the help of Inventory, whose item data must be loaded
 * before a list is made.
 */
namespace Zuvan;

/// <summary>The server's answer to a request for the missions.</summary>
public sealed class MissionList
{
    /// <summary>The daily missions are numbered from here, however many others there are.</summary>
    const int FirstDailyIndex = 2;

    const string ItemType = "item", Requirements = "requirement_#_*", Rewards = "reward_#_*";

    public MissionList(Props props)
    {
        List<xMission> regular = props.Rows("missionsCount", "mission_#_*").ConvertAll(ReadRegular);
        IsRewardClaimed = props.Int("currentEpoch", 0) == props.Int("lastClaimEpoch", 0);
        DailyReward = TokenAmounts.Parse(props.String("dailyRewards", "0"));

        List<xMission> daily = [];
        // The index follows from how many are already read: a count of 2 reads mission_2_* and
        // mission_3_*, and a count of 0 reads none.
        for (int count = props.Int("dailyMissionsCount", 0); daily.Count < count;)
            daily.Add(ReadDaily(props, FirstDailyIndex + daily.Count));
        IsAnyDailyClaimed = daily.Exists(mission => mission.claimed);
        Missions = [.. regular, .. daily];
    }

    public List<xMission> Missions { get; }

    public bool IsAnyDailyClaimed { get; }

    /// <summary>This epoch's tokens have been paid.</summary>
    public bool IsRewardClaimed { get; }

    /// <summary>In the token's smallest units.</summary>
    public BigInteger DailyReward { get; }

    static xMission ReadRegular(MessageRow mission) => new(
        mission.Int("id"),
        mission.String("title"),
        mission.String("subTitle"),
        mission.Rows("requirementsCount", Requirements)
            .ConvertAll(row => new xMissionRequirement(row.String("type"), row.Bool("completed"), row.String("name"))),
        mission.Rows("rewardsCount", Rewards)
            .ConvertAll(row => new xMissionReward(row.String("type"), row.Long("count"), row.String("name"))),
        mission.Bool("claimed"));

    static xMission ReadDaily(Props props, int index)
    {
        var mission = new MessageRow(props, $"mission_{index}_*");
        bool claimed = mission.Bool("claimed");
        xMissionRequirement requirement = ReadDailyRequirement(new(props, mission.Key("requirement_0_*")), claimed);
        List<xMissionReward> rewards = mission.Rows("rewardsCount", Rewards).ConvertAll(ReadDailyReward);
        // Index 2 becomes "Daily Mission 1", the title by which UGUIxMission knows the row that
        // shows the countdown.
        return new(index, $"Daily Mission {index - 1}", "", [requirement], rewards, claimed);
    }

    static xMissionRequirement ReadDailyRequirement(MessageRow row, bool claimed)
    {
        string type = row.String("type");
        bool completed = claimed || row.Bool("completed");
        if (type != ItemType)
            return new(type, completed, "");
        int template = row.Int("template");
        int needed = row.Int("count");
        // A claimed mission shows a full count whatever the bag holds now, such as 5/5; an
        // unclaimed one with 3 of 5 shows 3/5.
        int held = claimed ? needed : Inventory.Required.GetCountOfItem(template);
        return new(type, completed, $"Collect {held}/{needed} {NameOf(template)}.", template, needed);
    }

    /// <summary>
    /// For a reward that is not an item, only the type is kept.
    /// </summary>
    static xMissionReward ReadDailyReward(MessageRow row) => row.String("type") switch
    {
        ItemType => new(ItemType, row.Int("count"), NameOf(row.Int("template"))),
        var other => new(other, 0, ""),
    };

    static string NameOf(int template) => Inventory.Required.GetItemByTemplateID(template)?.name ?? "";
}
