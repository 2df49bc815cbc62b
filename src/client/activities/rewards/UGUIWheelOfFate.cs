namespace Zuvan;

/// <summary>The prize wheel. The server decides where a roll lands, and the window spins its highlight there.</summary>
public sealed class UGUIWheelOfFate : ZuvanWindow
{
    public const int TicketTemplate = 1222;
    public const string RequestType = "zv.WHEEL_OF_FATE_ROLL";

    const int None = -1;
    const int LookAction = -1, RollAction = 0, ClaimAction = 1;

    /// <summary>The total of rolls at which each chest opens.</summary>
    public static readonly IReadOnlyList<int> claimRollButtonsTargets = [10, 30, 60, 100, 200];

    public List<WheelOfFateReward> wheelOfFateRewards = [];
    public List<Button> claimRollButtons = [];
    public Slider totalRollsSlider = null!;
    public Label totalRollsText = null!;
    public Button rollx1Button = null!, rollx5Button = null!;
    public float animationSpeed = 100, animationDelay = 0.025f;

    /// <summary>The laps of a spin.</summary>
    public int animationSteps = 3;

    public int currentPos, newPos = None;
    public bool inAnimation;

    /// <summary>A spin has finished. The first is a quick one, to where the wheel was left.</summary>
    public bool init;

    protected override WindowTraits Traits => WindowTraits.ComesToFront | WindowTraits.CoversActionBar;

    public void Roll(int index) => Request(RollAction, index);

    public void ClaimRoll(int index) => Request(ClaimAction, index);

    protected override void OnStart()
    {
        Highlight(currentPos);
        this.Listen(ClientEvents.InventoryUpdate, AllowRolls);
    }

    protected override void OnShow() => Request(LookAction, None);

    protected override void OnUpdate()
    {
        if (NpcInteraction.Instance is { wheelOfFateUpdate: true } wheel)
        {
            wheel.wheelOfFateUpdate = false;
            Draw(wheel);
        }

        // In the same frame, so that the buttons are grey before they could roll again.
        if (newPos != None && newPos != currentPos && !inAnimation)
            StartRoutine(Spin(currentPos, newPos));
    }

    static void Request(int action, int index) =>
        NetworkAPI.SendForPlayerOnce(
            RequestType, new() { ["action"] = action, ["index"] = index }, costs: action == RollAction);

    void Draw(NpcInteraction wheel)
    {
        if (wheel.wheelOfFateCurrentPos >= 0 && wheel.wheelOfFateCurrentPos < wheelOfFateRewards.Count)
            newPos = wheel.wheelOfFateCurrentPos;

        // A chest that is still ahead keeps its colours, and only a claimed one is greyed.
        int total = wheel.wheelOfFateTotalRolls;
        foreach ((int i, Button chest) in claimRollButtons.Index())
        {
            bool reached = total >= claimRollButtonsTargets[i];
            chest.Interactable = !(reached && wheel.wheelOfFateChests[i]);
            chest.Enabled = reached;
        }

        foreach ((int i, WheelOfFateReward cell) in wheelOfFateRewards.Index())
        {
            ZuvanInventoryItem? prize = cell.uguiItemDisplay.ShowReward(wheel.wheelOfFateRewards[i], wheel.wheelOfFateCount[i]);
            cell.itemNameText.Text = prize?.name ?? "";
        }

        totalRollsSlider.SetSilently(total);
        totalRollsText.Text = $"{"Total".Translate()} x <color=#008900>{total}</color>";
    }

    IEnumerator<Wait> Spin(int from, int to)
    {
        inAnimation = true;
        AllowRolls();
        int cells = wheelOfFateRewards.Count;
        int budget = cells * (animationSteps + 1) - from + 1;
        int laps = init ? animationSteps : 1;
        for (int step = from; step <= cells * (laps - 1) + to; step++)
        {
            Highlight(step % cells);
            int lap = step / cells + 1;
            yield return init ? Wait.Seconds(animationDelay * (animationSpeed / (budget - step) * lap)) : Wait.Frame;
        }

        inAnimation = false;
        currentPos = to;

        // A position that came during the spin is spun to next.
        if (newPos == to)
            newPos = None;
        AllowRolls();
        init = true;
    }

    void AllowRolls()
    {
        rollx1Button.Interactable = !inAnimation;
        rollx5Button.Interactable = !inAnimation && Inventory.Required.GetCountOfItem(TicketTemplate) > 4;
    }

    void Highlight(int position)
    {
        foreach ((int i, WheelOfFateReward cell) in wheelOfFateRewards.Index())
            cell.activeImage.Enabled = i == position;
    }

    public sealed class WheelOfFateReward
    {
        public Label itemNameText = null!;
        public Image activeImage = null!;
        public UGUIItemDisplay uguiItemDisplay = null!;
    }
}
