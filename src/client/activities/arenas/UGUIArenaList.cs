/*
 * Lists the arenas that Arena holds and lets the player join or leave the queue of the selected
 * one. Showing the window asks the server for the list; when ArenaListUpdate arrives,
 * SetArenaDetails redraws the cells, reads the selection back from Arena, and sets the buttons and
 * texts. A click on a cell ends in the same method. The join and leave buttons work on
 * selectedArena, which is only as fresh as the last SetArenaDetails.
 */
namespace Zuvan;

/// <summary>The arenas on offer, the details of the selected one, and the buttons of its queue.</summary>
public sealed class UGUIArenaList : ZuList<UGUIArenaListEntry>
{
    public Button joinGroupButton = null!, joinSoloButton = null!, leaveButton = null!;
    public Label instanceName = null!, instanceArenaType = null!, instanceTime = null!, instanceDesc = null!;
    public Color normalColorText = Color.Black, FailedColorText = new(1, 0, 0, 1);
    public ScrollView arenaListScroll = null!;
    public ArenaEntry? selectedArena;

    /// <summary>None while the player has no level.</summary>
    internal static int? PlayerLevel => ClientAPI.GetPlayerObject()?.Properties.GetValueOrDefault("level") as int?;

    protected override ZuvanKeyDefinition? ToggleBinding => Hotkeys.Bindings?.arena;

    static IReadOnlyList<ArenaEntry> Offered => Arena.Instance?.ArenaEntries ?? [];

    public override int NumberOfCells() => Offered.Count;

    public override void UpdateCell(int index, UGUIArenaListEntry cell) => cell.SetArenaEntryDetails(Offered[index], index, this);

    public void SetArenaDetails()
    {
        Refresh();
        selectedArena = Arena.Instance?.GetSelectedArenaEntry();
        ShowButtons();
        // With nothing selected the buttons are already hidden, but the labels keep their last
        // texts.
        if (selectedArena is not { } arena)
            return;
        string color = ColorTypeConverter.ToRGBHex(arena.IsOpenNow(endsIncluded: false) ? normalColorText : FailedColorText);
        string kind = arena.ArenaType == ArenaEntry.Deathmatch ? "Deathmatch" : "Capture the flag";
        instanceName.Text = $"Instance Name: {arena.ArenaName}";
        instanceArenaType.Text = $"Instance Type: {kind}";
        instanceTime.Text = $"Available: <color={color}> {arena.Opening} - {arena.Closing}</color>";
        instanceDesc.Text = arena.Description;
    }

    public void JoinQueueSolo() => Request("arena.joinQueue", selectedArena);

    public void JoinQueueGroup() => Request("arena.groupJoinQueue", selectedArena);

    public void LeaveQueue()
    {
        // The arena goes along with the question, so the answer leaves this queue even if another
        // arena is selected meanwhile.
        if (selectedArena is { } arena)
            this.Ask($"Are you sure you want abandon queue {arena.ArenaName}?", arena, LeaveQueue);
    }

    public void LeaveQueue(ArenaEntry item, bool accepted)
    {
        if (!accepted)
            return;
        Request("arena.leaveQueue", item);
        Refresh();
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.ArenaListUpdate, SetArenaDetails);
        this.Listen(ClientEvents.GroupUpdate, ShowButtons);
        this.Listen(ClientEvents.UpdateLanguage, SetArenaDetails);
        Hide();
    }

    protected override void OnShow()
    {
        NetworkAPI.SendForPlayer("arena.getList", ("playerOid", ClientAPI.GetPlayerOid()), ("cat", 1));
        Refresh();
        arenaListScroll.Position = 1;
    }

    /// <summary>
    /// Puts the selection back on the first position, so the next opening doesn't start from the
    /// last one clicked.
    /// </summary>
    protected override void OnHide() => Arena.Instance?.ArenaEntrySelected(0);

    static void Request(string subtype, ArenaEntry? arena)
    {
        if (arena is null)
            return;
        var request = new Props { ["arenaType"] = arena.ArenaType, ["arenaTemp"] = arena.ArenaId };
        NetworkAPI.SendForPlayerOnce(subtype, request, costs: false);
    }

    void ShowButtons()
    {
        // A player without a level counts as level 1. The ends of the hours are shut here: an
        // arena open 18:00 to 20:00 can be joined from 18:01 to 19:59.
        bool canJoin = selectedArena is { ArenaQueued: false } arena
            && arena.IsOpenNow(endsIncluded: false) && arena.Admits(PlayerLevel ?? 1);
        // Needs a first team size of 2 or more. Without a group the count is null, and null > 0 is
        // false.
        bool hasTeam = selectedArena?.teamSize is [>= 2, ..] && ZuvanGroup.Instance?.members.Count > 0;
        bool canLeave = selectedArena is { ArenaQueued: true };

        // The buttons take each other's place.
        leaveButton.Owner.Parent?.GetOrAdd<CanvasGroup>().Meaning = canLeave;
        leaveButton.Owner.Active = canLeave;
        joinSoloButton.Owner.Active = canJoin;
        joinGroupButton.Owner.Active = canJoin && hasTeam;
    }
}
