/*
 * Writes a reward as one line, with its count from 2 up and an extra sprite for "Currency".
 */
namespace Zuvan;

public sealed class UGUIxMissionReward : Component
{
    public Label rewardTitle = null!;

    public void Fill(xMissionReward reward)
    {
        string count = reward.count >= 2 ? $"x{reward.count:n0}" : "";
        string coin = reward.type == "Currency" ? " <sprite=11>" : "";
        rewardTitle.Text = $"<sprite=18> {count} {reward.name}{coin}";
    }
}
