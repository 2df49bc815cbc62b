/*
 * Forms one row of the chooser, which reports a click and its coming into view through the two
 * callbacks it was given. SetEntryDetails must run first; until then both events do nothing.
 */
namespace Zuvan;

public delegate void AdminChooseEntryClicked(int id);

/// <summary>An item, currency, skill or weather in the administrator's chooser.</summary>
public sealed class UGUIAdminChooseEntry : Component, IVisibilityHandler
{
    public Label text = null!;
    public Image icon = null!;

    AdminChooseEntryClicked? entryClicked, entryIconUpdate;

    public int id { get; private set; }

    public void SetEntryDetails(
        AdminChooseEntryClicked entryClicked, int id, string name, Sprite? image, AdminChooseEntryClicked entryIconUpdate)
    {
        // Replaces id and callbacks together, so a row that is filled again reports its new
        // choice.
        this.entryClicked = entryClicked;
        this.entryIconUpdate = entryIconUpdate;
        this.id = id;
        text.Text = name;
        icon.Sprite = image.OrDefaultIcon;
    }

    public void EntryClicked() => entryClicked?.Invoke(id);

    public void OnBecameVisible()
    {
        ZuvanLogger.LogDebugMessage($"AdminEntry {id}");
        entryIconUpdate?.Invoke(id);
    }
}
