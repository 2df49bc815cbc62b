/*
 * Lays out the arena windows and hands their labels, buttons and pools to the fields of the UGUI
 * components, which hold the behaviour. AddTo places each piece: two windows, a timer in the HUD,
 * and a bare element for leaving. The scoreboard builds two team tables from one row template, and
 * their columns line up only through a shared width and order.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The arena list, the scoreboard, the timer, and the way out of an arena or a dungeon.</summary>
static class ArenaWindows
{
    /// <summary>
    /// Headers and figures both use this, or the columns would drift apart. Five of them take 320
    /// of the scoreboard's 600.
    /// </summary>
    const float FigureWidth = 64;

    public static void AddTo(WorldInterface ui)
    {
        ui.Add(Window<UGUIArenaList>("Arenas", Size(680, 360), List), MenuEntry.Arena);
        ui.Add(Window<UGUIArenaScore>("Scoreboard", Size(600), Scoreboard));
        ui.Hud.Add(HudRegion.Timer, Bound<UGUITimer>(Timer));
        // This element shows nothing of its own. It only carries the component whose LeaveInstance
        // the menu entry calls.
        UGUIInstanceExit exit = ui.Add(Element("Instance exit"), WindowLayer.Hud).Add<UGUIInstanceExit>();
        ui.Menu.Bind(MenuEntry.LeaveArena, exit.LeaveInstance);
    }

    /// <summary>
    /// The three queue buttons start inactive, so none is offered until it is switched on.
    /// </summary>
    static SceneObject List(UGUIArenaList window)
    {
        window.normalColorText = Theme.Text;
        window.FailedColorText = Theme.Bad;
        return Panes(
            ScrollList(Rows(window, Template<UGUIArenaListEntry>(Entry))).Width(270).Grow(0).Into(out window.arenaListScroll),
            Column(
                Heading().Into(out window.instanceName),
                Label().Into(out window.instanceArenaType),
                Label().Rich().Into(out window.instanceTime),
                Divider(),
                Scroll(Paragraph().Muted().Into(out window.instanceDesc), height: null),
                Actions(
                    Button("Join as group", window.JoinQueueGroup).Inactive().Into(out window.joinGroupButton),
                    PrimaryButton("Join alone", window.JoinQueueSolo).Inactive().Into(out window.joinSoloButton),
                    Button("Leave queue", window.LeaveQueue).Inactive().Into(out window.leaveButton))).Grow());
    }

    static SceneObject Entry(UGUIArenaListEntry row)
    {
        row.normalColorText = Theme.Text;
        row.reqFailedColorText = Theme.Bad;
        return ListRow(row.ArenaEntryClicked,
            Picture(Shapes.BoxEdge, Theme.Edge).Named("Hover").Filling().Inactive().Into(out row.hover),
            Column(
                Label().Bold().Into(out row.arenaTitleText),
                Row(Caption().Into(out row.arenaLevelText), Caption().Into(out row.arenaTimeText))).Gap(2).Grow(),
            Badge("Queued", Theme.Good.Shaded(0.6f)).Inactive().Into(out row.queue))
            .Into("Selected", out row.select);
    }

    /// <summary>
    /// The order of the two Team calls sets each team's index, and with it the colour.
    /// </summary>
    static SceneObject Scoreboard(UGUIArenaScore board)
    {
        ArenaTeamEntity row = Template<ArenaTeamEntity>(Fighter);
        return Column(
            Banner().Named("Score").Into(out board.Score),
            Team(board, row, Theme.Chat.Guild),
            Team(board, row, Theme.Chat.Combat),
            Actions(Button("Close", board.Hide).Named("Done")));
    }

    /// <summary>
    /// One call adds both the row pool and the heading, so the same index in _teams and teamName
    /// means the same team. Adding to one list alone would put names over the wrong rows.
    /// </summary>
    static SceneObject Team(UGUIArenaScore board, ArenaTeamEntity row, Color color)
    {
        SceneObject rows = Rows().Pooling(out RowPool<ArenaTeamEntity> pool, row);
        board._teams.Add(pool);
        // Must keep the order of the figures in Fighter, since nothing else links a caption to its
        // column.
        string[] captions = ["Score", "Kills", "Deaths", "Dealt", "Taken"];
        return Table(
            HeaderRow([
                Heading().Colored(color).Grow().AddTo(board.teamName),
                .. captions.Select(caption => Caption(caption).RightAligned().Width(FigureWidth)),
            ]),
            rows, height: null);
    }

    static SceneObject Fighter(ArenaTeamEntity row) => ListRow(
        Label().Grow().Into(out row.PlyName),
        Figure().Bold().Colored(Theme.Accent).Into(out row.PlyScore),
        Figure().Into(out row.PlyKills),
        Figure().Into(out row.PlyDeaths),
        Figure().Into(out row.PlyDamageDealt),
        Figure().Into(out row.PlyDamageTaken));

    static SceneObject Figure() => Label().RightAligned().OneLine().Width(FigureWidth);

    /// <summary>
    /// Lets clicks through, so that it does not block what lies beneath it.
    /// </summary>
    static SceneObject Timer(UGUITimer timer) => Row(
        Title().OneLine().RightAligned().Width(48).Into(out timer.countdownText),
        Gauge(Theme.Accent, 10).Grow().Into(out timer.progress))
        .Padding(new(Theme.Gap, 0)).Backed(Shapes.Panel, Theme.Glass)
        .Named("Timer").Size(UnitFrames.Width, 28).Hidden().ClickThrough();
}
