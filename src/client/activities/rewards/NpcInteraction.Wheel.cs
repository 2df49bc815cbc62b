namespace Zuvan;

// The wheel of fate, as the server last described it.
public sealed partial class NpcInteraction
{
    public const int WheelOfFateCells = 14;

    /// <summary>There is news that the window has not drawn yet.</summary>
    public bool wheelOfFateUpdate;

    public int wheelOfFateCurrentPos, wheelOfFateTotalRolls;

    /// <summary>Whether each chest has been claimed.</summary>
    public bool[] wheelOfFateChests = [];

    /// <summary>Each cell's item template, and how many of it.</summary>
    public int[] wheelOfFateRewards = [], wheelOfFateCount = [];

    public void HandleWheelOfFateUpdate(Props props)
    {
        int position = props.Int("wheelOfFateCurrentPos");
        int total = props.Int("wheelOfFateTotalRolls");
        bool[] chests = Each<bool>("Chest", UGUIWheelOfFate.claimRollButtonsTargets.Count);
        int[] rewards = Each<int>("Reward", WheelOfFateCells);
        int[] counts = Each<int>("Count", WheelOfFateCells);

        wheelOfFateCurrentPos = position;
        wheelOfFateTotalRolls = total;
        wheelOfFateChests = chests;
        wheelOfFateRewards = rewards;
        wheelOfFateCount = counts;
        wheelOfFateUpdate = true;

        T[] Each<T>(string field, int count) =>
            [.. Enumerable.Range(0, count).Select(i => props.Get<T>($"wheelOfFate{i}{field}"))];
    }

    void ListenForWheelOfFate()
    {
        this.ListenToServer("wheel_of_fate_update", HandleWheelOfFateUpdate);
        this.ListenForLeavingWorld(ForgetWheelOfFate);
    }

    void ForgetWheelOfFate()
    {
        wheelOfFateUpdate = false;
        wheelOfFateCurrentPos = wheelOfFateTotalRolls = 0;
        wheelOfFateChests = [];
        wheelOfFateRewards = wheelOfFateCount = [];
    }
}
