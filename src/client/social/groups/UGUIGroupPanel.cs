/*
 * Keeps the group's frames, loot settings and dice window in step with ZuvanGroup. OnStart
 * subscribes to the client events and draws once; after that each GroupUpdate runs Redraw, which
 * refreshes the settings and hands the members to the frames by position. Confirm, Roll and Pass
 * send the player's choices through ZuvanGroup. A GroupDice event opens the dice window, which
 * closes on an answer or when CountDown ends, and cr holds the latest countdown so that it can be
 * stopped.
 */
namespace Zuvan;

/// <summary>The frames of the other members of the group, with the loot settings and the dice that go with them.</summary>
public sealed class UGUIGroupPanel : Component
{
    /// <summary>
    /// Seconds between two refreshes of the countdown, so about 25 a second.
    /// </summary>
    const float CountdownTick = 0.04f;
    const int Minute = 60;

    /// <summary>Members beyond their number are not shown.</summary>
    public readonly List<UGUIGroupMember> memberPanels = [];

    public Button settingsButton = null!, confirmButton = null!;
    public SceneObject panelSettings = null!;
    public Toggle lootFreeForAll = null!, lootRoundRobin = null!, lootLeader = null!, gradeNormal = null!, gradeDice = null!;
    public Dropdown gradeDiceMin = null!;

    public SceneObject dicePanel = null!;
    public UGUIItemDisplay item = null!;
    public Image timeRemaning = null!;
    public Label TMPTimeRemaning = null!;
    public string timeRemaningPrefix = "Remaining Time";

    /// <summary>The leader's controls have been filled, and keep their unsent edits from now on.</summary>
    bool started;

    [Transient]
    Routine? cr;

    static ZuvanGroup Group => Singleton<ZuvanGroup>.Required;

    public void Show()
    {
        Owner.GetOrAdd<CanvasGroup>().SetVisible(true);
        settingsButton.Owner.Active = true;
    }

    public void Hide()
    {
        // Forgetting this makes the next group's settings get copied into the controls, even if
        // the player leads that group too.
        started = false;
        Owner.GetOrAdd<CanvasGroup>().SetVisible(false);
        settingsButton.Owner.Active = false;
        HideSettings();
    }

    public void UpdateGroupMembers()
    {
        // Without a ZuvanGroup the list is empty, which clears the frames and hides the panel.
        List<GroupMember> members = ZuvanGroup.Instance?.members ?? [];
        foreach ((int i, UGUIGroupMember frame) in memberPanels.Index())
        {
            frame.Owner.Active = i < members.Count;
            // Frames past the last member get null, which makes them drop the member they showed.
            frame.UpdateGroupMember(members.ElementAtOrDefault(i));
        }

        if (members.Count > 0)
            Show();
        else
            Hide();
    }

    public void ShowSettings()
    {
        Open(panelSettings);
        UnlockSettingsForLeader();
    }

    public void HideSettings() => panelSettings.Active = false;

    public void Confirm()
    {
        Group.SetLootGroup(
            lootFreeForAll.Value, lootRoundRobin.Value, lootLeader.Value, gradeNormal.Value, gradeDice.Value, gradeDiceMin.Value);
        HideSettings();
    }

    public void Roll()
    {
        Group.Roll();
        CloseDice();
    }

    public void Pass()
    {
        Group.Pass();
        CloseDice();
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.GroupUpdate, Redraw);
        this.Listen(ClientEvents.EffectIconUpdate, () => memberPanels.ForEach(frame => frame.UpdateEffects()));
        this.Listen(ClientEvents.GroupDice, args => OpenDice(seconds: int.Parse(args[0]), template: int.Parse(args[1])));
        CloseDice();

        // The group may have formed in an earlier scene.
        Redraw();
    }

    static void Open(SceneObject window)
    {
        window.Active = true;
        ZuvanUIUtility.BringToFront(window);
    }

    void Redraw()
    {
        if (ZuvanGroup.Instance?.leaderOid is not null)
        {
            // A leader's controls are filled at the first redraw only, since later updates, such
            // as a change in a member's health, would wipe edits not yet confirmed. Anyone else
            // gets the current settings at every redraw.
            if (!started || !Group.PlayerLeads)
                CopySettings();
            started |= Group.PlayerLeads;
            UnlockSettingsForLeader();
        }

        UpdateGroupMembers();
        memberPanels.ForEach(frame => frame.CheckEffects());
    }

    void CopySettings()
    {
        // The order of the array is the meaning of GetRoll: a value of 1 switches on
        // lootRoundRobin and switches the other two off. Reordering it would show the wrong rule.
        foreach ((int roll, Toggle choice) in new[] { lootFreeForAll, lootRoundRobin, lootLeader }.Index())
            choice.Value = Group.GetRoll == roll;
        gradeNormal.Value = Group.GetDice == 0;
        gradeDice.Value = Group.GetDice == 1;
        gradeDiceMin.Value = Group.GetGrade;
    }

    void UnlockSettingsForLeader()
    {
        Control[] controls = [lootFreeForAll, lootRoundRobin, lootLeader, gradeNormal, gradeDice, gradeDiceMin, confirmButton];
        foreach (Control control in controls)
            control.Interactable = Group.PlayerLeads;
    }

    /// <summary>A newer roll takes the place of the one that shows, because the answer goes to the newest.</summary>
    void OpenDice(int seconds, int template)
    {
        // A countdown left running would close the window at the old roll's time and write its own
        // remaining time over the new one.
        cr?.Stop();
        Open(dicePanel);

        // Or the second click on the last item's button would answer for this one.
        dicePanel.GetOrAdd<CanvasGroup>().GuardAgainstHaste();
        item.Reset();
        item.SetItemData(Inventory.Instance?.GetItemByTemplateID(template));
        cr = StartRoutine(CountDown(seconds));
    }

    void CloseDice()
    {
        cr?.Stop();
        dicePanel.Active = false;
    }

    /// <summary>A roll that runs out sends nothing.</summary>
    IEnumerator<Wait> CountDown(float length)
    {
        float expiration = Clock.Now + length;
        // A length of zero or less never enters the loop, so the division by length below can't
        // meet a zero.
        while (expiration - Clock.Now is > 0 and var remaining)
        {
            // Above a minute only whole minutes show, rounded down: 90.5 gives "1m", exactly 60
            // gives "60s" and 0.5 gives "0s".
            string left = remaining > Minute ? $"{(long)remaining / Minute}m" : $"{(long)remaining}s";
            TMPTimeRemaning.Text = $"{timeRemaningPrefix} {left}";
            timeRemaning.FillAmount = remaining / length;
            yield return Wait.Seconds(CountdownTick);
        }

        timeRemaning.FillAmount = 1;
        dicePanel.Active = false;
    }
}
