/*
 * Draws one cell of UGUIArenaList and turns a click into a selection. The list hands over the
 * arena and its position through SetArenaEntryDetails; a click passes that position to Arena and
 * then calls the list's SetArenaDetails, which reads the new selection, so the two calls must keep
 * this order.
 */
namespace Zuvan;

/// <summary>One arena of the list. What keeps the player out of it is coloured as failed.</summary>
public sealed class UGUIArenaListEntry : HoveredElement
{
    public Label arenaTitleText = null!, arenaLevelText = null!, arenaTimeText = null!;
    public SceneObject select = null!, queue = null!, hover = null!;
    public Color normalColorText = Color.Black, reqFailedColorText = new(1, 0, 0, 1);

    ArenaEntry? entry;
    int arenaPos;
    UGUIArenaList? arenaList;

    public void SetArenaEntryDetails(ArenaEntry? shown, int pos, UGUIArenaList list)
    {
        entry = shown;
        arenaPos = pos;
        arenaList = list;
        if (shown is null)
            Log.Error("No Arena Entity");
        UpdateDisplay();
    }

    public void ArenaEntryClicked()
    {
        Arena.Instance?.ArenaEntrySelected(arenaPos);
        arenaList?.SetArenaDetails();
    }

    public void UpdateDisplay()
    {
        if (entry is null)
            return;
        select.Active = Arena.Instance?.GetSelectedArenaEntry()?.ArenaId == entry.ArenaId;
        queue.Active = entry.ArenaQueued;
        arenaTitleText.Text = entry.ArenaName;
        arenaTimeText.Text = $"{entry.Opening}-{entry.Closing}";
        arenaLevelText.Text = entry.MaxLeval > entry.ReqLeval ? $"[{entry.ReqLeval}-{entry.MaxLeval}] " : $"[{entry.ReqLeval}] ";
        // Until the player's level is known the colours stay as they are, even that of the hours.
        if (UGUIArenaList.PlayerLevel is not { } level)
            return;
        // Here the ends count as open, so at 18:00 sharp an arena that opens at 18:00 shows its
        // hours in the normal colour.
        bool open = entry.IsOpenNow(endsIncluded: true);
        arenaTimeText.Color = ColorFor(open);
        arenaLevelText.Color = ColorFor(entry.Admits(level));
        arenaTitleText.Color = ColorFor(open && entry.Admits(level));
    }

    public override void OnPointerEnter(PointerEvent pointer) => hover.Active = true;

    public override void OnPointerExit(PointerEvent pointer) => hover.Active = false;

    Color ColorFor(bool met) => met ? normalColorText : reqFailedColorText;
}
