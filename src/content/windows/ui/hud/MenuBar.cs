using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The buttons that the menu bar can have, from left to right.</summary>
public enum MenuEntry
{
    Character,
    Inventory,
    Abilities,
    Skills,
    Quests,
    Mail,
    Guild,
    Social,
    Arena,
    LeaveArena,
    Admin,
    Options,
}

/// <summary>The strip of buttons that open the main windows. It has only those that it is given.</summary>
sealed class MenuBar
{
    const float ButtonSize = 40;
    const int MostColumns = 8;

    readonly SortedList<MenuEntry, SceneObject> entries = [];
    readonly SceneObject buttons = Grid(1).Named("Buttons").Gap(Theme.TightGap).CellSize(ButtonSize, ButtonSize);
    readonly UGUIToolBarMenu menu;

    public MenuBar() => menu = Stack(buttons).Named("Menu bar").Add<UGUIToolBarMenu>();

    public SceneObject Root => menu.Owner;

    public void Add(MenuEntry entry, Action clicked)
    {
        Sprite picture = MenuIcons.Of(entry);
        SceneObject key = SlotText(TextAlign.BottomRight).Named("Key").FontSize(Theme.SmallestTextSize).Colored(Theme.Accent);
        SceneObject button = IconButton(picture, clicked, ButtonSize)
            .Named($"{picture.Name} button").With(key).Hint(picture.Name);
        entries.Add(entry, button);
        buttons.With(button).Set<GridLayout>(grid => grid.Columns = Math.Min(entries.Count, MostColumns));
        button.SiblingIndex = entries.IndexOfKey(entry);
        Wire(entry, button, key.Require<Label>());
    }

    // The windows hear their own keys, so the bar is not told of them: both toggling would cancel out.
    void Wire(MenuEntry entry, SceneObject button, Label key)
    {
        switch (entry)
        {
            case MenuEntry.Character: menu.characterKeyText = key; break;
            case MenuEntry.Inventory: menu.inventoryKeyText = key; break;
            case MenuEntry.Skills: menu.skillsKeyText = key; break;
            case MenuEntry.Quests: menu.questsKeyText = key; break;
            case MenuEntry.Mail: menu.mailboxKeyText = key; break;
            case MenuEntry.Guild: menu.guildKeyText = key; break;
            case MenuEntry.Social: menu.socialKeyText = key; break;
            case MenuEntry.Arena: (menu.arenaMenu, menu.arenaKeyText) = (button, key); break;
            case MenuEntry.LeaveArena: menu.arenaExitMenu = button; break;
            case MenuEntry.Admin: menu.adminMenu = button; break;
        }
    }
}
