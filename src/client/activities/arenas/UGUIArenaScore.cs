/*
 * Shows the teams held by Arena, with a score for each and a row for each player. ArenaScoreSetup
 * clears the rows and redraws, ArenaScoreUpdate only redraws, and the server's arena_end opens the
 * window with the last figures. The lists teamName and _teams go by position and belong together:
 * the same index is the same team.
 */
namespace Zuvan;

/// <summary>The scoreboard. F2 toggles it during a match, and it opens by itself at the end.</summary>
public sealed class UGUIArenaScore : ZuvanWindow
{
    public Label Score = null!;

    /// <summary>One for each team that the layout has room for.</summary>
    public List<Label> teamName = [];

    /// <inheritdoc cref="teamName"/>
    public List<RowPool<ArenaTeamEntity>> _teams = [];

    public void ArenaSetup()
    {
        _teams.ForEach(rows => rows.Clear());
        UpdateDisplay();
    }

    public void UpdateDisplay()
    {
        Score.Text = "";
        if (Arena.Instance?.ArenaTeamEntries is not { Count: > 0 } teams)
        {
            ZuvanLogger.LogDebugMessage(Arena.Instance is null ? "UpdateDisplay teams null" : "UpdateDisplay teams = 0");
            return;
        }

        Score.Text = string.Join(" : ", teams.Select(team => team.score));
        // Zip stops at the shortest list: with three teams and two labels the third has no table,
        // though its score is still in the line above, as in "3 : 5 : 1".
        foreach ((ArenaTeamEntry team, Label name, RowPool<ArenaTeamEntity> rows) in teams.Zip(teamName, _teams))
        {
            name.Text = team.teamName;
            rows.Show(team.players, (row, player) => row.Fill(player));
        }
    }

    public void HandleArenaEndMessage(Props props)
    {
        Show();
        UpdateDisplay();
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.ArenaScoreSetup, ArenaSetup);
        this.Listen(ClientEvents.ArenaScoreUpdate, UpdateDisplay);
        this.Listen(ClientEvents.UpdateLanguage, UpdateDisplay);
        this.ListenToServer("arena_end", HandleArenaEndMessage);
        ArenaSetup();
        Hide();
    }

    protected override void OnUpdate()
    {
        if (Hotkeys.WasPressed(Key.F2) && Arena.Instance is { InArena: true })
            Toggle();
    }
}
