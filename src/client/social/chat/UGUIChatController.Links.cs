/*
 * Answers clicks on links: an item's details are requested by command, and another player's name
 * opens a whisper.
 */
namespace Zuvan;

// Clicks on the links in the log.
public sealed partial class UGUIChatController : IClickHandler
{
    /// <summary>
    /// Parsing the id first means that only a number can enter the command; other text throws.
    /// </summary>
    public static void RequestLinkedItem(string id) =>
        NetworkAPI.SendCommand($"/getSpecificItemData {long.Parse(id)}");

    public void OnClick(PointerEvent pointer)
    {
        switch (Pages.Click(scrollView, pointer.Position))
        {
            case [ChatMarkup.ItemLink, var id]:
                RequestLinkedItem(id);
                break;
            case [ChatMarkup.UserLink, var name] when name != ClientAPI.GetPlayerObject()?.Name:
                StartWhisper(name);
                break;
        }
    }
}
