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
        const string Pattern = "wheelOfFate#*";
        int position = props.Int("wheelOfFateCurrentPos");
        int total = props.Int("wheelOfFateTotalRolls");
        bool[] chests = [.. props.Rows(UGUIWheelOfFate.claimRollButtonsTargets.Count, Pattern).Select(row => row.Bool("Chest"))];
        List<MessageRow> cells = props.Rows(WheelOfFateCells, Pattern);
        int[] rewards = [.. cells.Select(cell => cell.Int("Reward"))];
        int[] counts = [.. cells.Select(cell => cell.Int("Count"))];

        wheelOfFateCurrentPos = position;
        wheelOfFateTotalRolls = total;
        wheelOfFateChests = chests;
        wheelOfFateRewards = rewards;
        wheelOfFateCount = counts;
        wheelOfFateUpdate = true;
        NetworkAPI.EndWait(UGUIWheelOfFate.RequestType);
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
