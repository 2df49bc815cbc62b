/*
 * Builds two overlays, each around a controller that is handed the controls it works with. List
 * puts a table of servers in a sheet borrowed from the sign-in screen, and its rows come from
 * RowTemplate, which gives each row its labels and load signs. Queue holds a small panel with two
 * texts.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The list of worlds and the notice of the login queue. Each fills its canvas, unseen until needed.</summary>
public static class ServerWindows
{
    /// <summary>
    /// Shared by the heading and the rows, as is NumberWidth, so that the columns line up.
    /// </summary>
    const float LoadWidth = 96;
    const float NumberWidth = 72;
    const float SignSize = 16;

    static readonly Sprite low = Bars(1, Theme.Good), medium = Bars(2, Theme.Accent), high = Bars(3, Theme.Bad);

    /// <param name="cancelled">What the player also calls off with the choice.</param>
    public static SceneObject List(Action? cancelled = null) => Bound<UGUIServerList>(list => Element("Server list").Filling().With(
        SignInScreen.Sheet(
            "Choose a server",
            560,
            Table(
                HeaderRow(
                    Caption("Server").Grow(),
                    Caption("Load").Width(LoadWidth),
                    Number(Caption("Players")),
                    Number(Caption("Queue"))),
                Rows(list, RowTemplate()),
                height: 160),
            Actions(Button("Cancel", list.Hide).OnClick(cancelled),
                PrimaryButton("Connect", list.ConnectToSelectedServer).UsableWhile(() => list.CanConnect)))
            .Into(out list.panel))).Translated();

    /// <summary>
    /// Only the inner panel starts inactive. The element around it, which belongs to the
    /// controller, is left as it is.
    /// </summary>
    public static SceneObject Queue() => Bound<UGUIQueue>(queue => Element("Login queue").Filling().With(
        Panel(
            Title().Centered().Into(out queue.countText),
            Label().Centered().Into(out queue.messageText))
            .Width(380).Padding(2 * Theme.Gap).Pinned(Anchor.Center, 0, 128).Inactive().Into(out queue.queuePanel)));

    /// <summary>
    /// The three signs are shared sprites, and the row picks among them for serverPopulationImage,
    /// which starts without one.
    /// </summary>
    static UGUIServerListEntry RowTemplate() => Template<UGUIServerListEntry>(row =>
    {
        row.serverPopulationLow = low;
        row.serverPopulationMedium = medium;
        row.serverPopulationHigh = high;
        return ListRow(
            row.ServerSelected,
            Label().Bold().Grow().Into(out row.serverName),
            Row(Icon(size: SignSize).Into(out row.serverPopulationImage), Label().OneLine().Into(out row.serverLoad))
                .Width(LoadWidth),
            Number(Label()).Into(out row.serverPopulation),
            Number(Label()).Into(out row.serverQueue)).Into("Selected", out row.selectedMark);
    });

    static SceneObject Number(SceneObject label) => label.RightAligned().OneLine().Width(NumberWidth);

    /// <summary>
    /// Bars grow by 4 and start 4 higher each time, so they share a foot at y = 14: tops at 10, 6
    /// and 2, heights 4, 8 and 12. With lit = 2 the first two take the colour and the third stays
    /// in the line colour.
    /// </summary>
    static Sprite Bars(int lit, Color color) =>
        Sprite.FromSvg(SignSize, SignSize, string.Concat(Enumerable.Range(0, 3).Select(bar =>
        $"""
        <rect x="{1 + 5 * bar}" y="{10 - 4 * bar}" width="4" height="{4 + 4 * bar}" rx="1"
              fill="#{(bar < lit ? color : Theme.Line).ToHex()}"/>
        """)), name: $"Load {lit}");
}
