namespace Zuvan;

// Clicks on the links in the log.
public sealed partial class UGUIChatController : IClickHandler
{
    /// <summary>The id of the link that was clicked last.</summary>
    string? selectedLink;

    public void OnClick(PointerEvent pointer)
    {
        string? link = LinkAt(pointer.Position);
        if (selectedLink is not null && link != selectedLink)
            UGUITooltip.Instance?.Hide();
        selectedLink = link;

        switch (link?.Split('#', 2))
        {
            case [ChatMarkup.ItemLink, var id]:
                NetworkAPI.SendTargetedCommand(ClientAPI.GetPlayerOid(), $"/getSpecificItemData {long.Parse(id)}");
                break;
            case [ChatMarkup.UserLink, var name] when name != ClientAPI.GetPlayerObject()?.Name:
                StartWhisper(name);
                break;
        }
    }

    // Lines that are scrolled out of view lie under the rest of the window.
    string? LinkAt(Vector2 point) => scrollView.Rect.ContainsScreenPoint(point)
        ? ChatWindows.Select(label => label.LinkAt(point)).FirstOrDefault(link => link is not null)
        : null;
}
