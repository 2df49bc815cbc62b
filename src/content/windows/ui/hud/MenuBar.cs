using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

public enum MenuEntry
{
    Character,
    Inventory,
    Skills,
    Quests,
    Mail,
    Guild,
    Options,
    Friends,
    Factions,
    Arena,
    Rankings,
    Achievements,
    DailyRewards,
    WheelOfFate,
    AuctionHouse,
    MyShops,
    Shop,
    Wallet,
    Nfts,
    Missions,
    Build,
    MyClaims,
    Admin,

    /// <summary>The button that stands above the bar in an arena or a dungeon.</summary>
    LeaveArena,
}

/// <summary>The strip of buttons that open the main windows, and its More panel. An entry shows once it is bound.</summary>
public sealed class MenuBar
{
    const float ButtonSize = 40, LineHeight = 32, LinePictureSize = 24;

    /// <summary>The More panel lies over the windows.</summary>
    const int MoreOrder = 1;

    static readonly MenuEntry[] beforeMore =
        [MenuEntry.Character, MenuEntry.Inventory, MenuEntry.Skills, MenuEntry.Quests, MenuEntry.Mail, MenuEntry.Guild];

    static readonly (string Heading, MenuEntry[] Entries)[] groups =
    [
        ("People", [MenuEntry.Friends, MenuEntry.Factions, MenuEntry.Arena, MenuEntry.Rankings]),
        ("Rewards", [MenuEntry.Achievements, MenuEntry.DailyRewards, MenuEntry.WheelOfFate]),
        ("Trade", [MenuEntry.AuctionHouse, MenuEntry.MyShops, MenuEntry.Shop]),
        ("Tokens", [MenuEntry.Wallet, MenuEntry.Nfts, MenuEntry.Missions]),
        ("Land", [MenuEntry.Build, MenuEntry.MyClaims]),
        ("Tools", [MenuEntry.Admin]),
    ];

    /// <summary>The keys that the player cannot change. The bar writes the others from the bindings.</summary>
    static readonly Dictionary<MenuEntry, string> fixedKeys = new()
    {
        [MenuEntry.Guild] = "Alt+G",
        [MenuEntry.Friends] = "Alt+M",
        [MenuEntry.Build] = "U",
        [MenuEntry.Options] = "Esc",
    };

    readonly Dictionary<MenuEntry, SceneObject> buttons = [];
    readonly UGUIToolBarMenu menu = new();
    readonly MoreMenu more = new();

    public MenuBar()
    {
        SceneObject strip = Row([.. beforeMore.Select(BarButton), MoreButton(), BarButton(MenuEntry.Options), MorePanel()])
            .Named("Buttons").Gap(Theme.TightGap).Add(more).Owner;
        Root = Stack(Column(LeaveButton(), strip).Aligned(Align.End).Gap(Theme.TightGap)).Named("Menu bar").Add(menu).Owner;

        // The windows hear their own keys, so the bar is not told of them: both toggling would cancel out.
        menu.characterKeyText = KeyOf(MenuEntry.Character);
        menu.inventoryKeyText = KeyOf(MenuEntry.Inventory);
        menu.skillsKeyText = KeyOf(MenuEntry.Skills);
        menu.questsKeyText = KeyOf(MenuEntry.Quests);
        menu.mailboxKeyText = KeyOf(MenuEntry.Mail);
        menu.arenaKeyText = KeyOf(MenuEntry.Arena);
    }

    public SceneObject Root { get; }

    /// <summary>Shows the entry, and says what a click on it does.</summary>
    public void Bind(MenuEntry entry, Action clicked)
    {
        SceneObject button = buttons[entry];
        if (button.Active)
            throw new InvalidOperationException($"The menu's entry {entry} is bound already.");
        button.OnClick(clicked).Active = true;

        // These three come and go with the scene and the player's rights.
        switch (entry)
        {
            case MenuEntry.Arena: menu.arenaMenu = button; break;
            case MenuEntry.LeaveArena: menu.arenaExitMenu = button; break;
            case MenuEntry.Admin: menu.adminMenu = button; break;
        }
    }

    /// <summary>The entry's red dot. One in the More panel also shows on the More button.</summary>
    public RedDotNotification Dot(MenuEntry entry) => buttons[entry].As<RedDotNotification>();

    static SceneObject Square(Sprite picture, Action? clicked = null) =>
        IconButton(picture, clicked, ButtonSize).Named($"{picture.Name} button");

    static SceneObject Keyed(SceneObject label, MenuEntry entry) =>
        label.Named("Key").FontSize(Theme.SmallestTextSize).Colored(Theme.Accent)
            .Set<Label>(key => key.Text = fixedKeys.GetValueOrDefault(entry, ""));

    Label KeyOf(MenuEntry entry) => buttons[entry].Part("Key").Require<Label>();

    SceneObject BarButton(MenuEntry entry)
    {
        Sprite picture = MenuIcons.Of(entry);
        SceneObject key = Keyed(SlotText(TextAlign.BottomRight).Filling(2), entry);
        string hint = fixedKeys.TryGetValue(entry, out string? keys) ? $"{picture.Name} ({keys})" : picture.Name;
        return buttons[entry] = Square(picture).With(key, RedDot()).Hint(hint).Inactive();
    }

    SceneObject MoreButton() => Square(MenuIcons.More, more.Toggle).Hint(MenuIcons.More.Name).Inactive().Into(out more.button)
        .With(Picture(Shapes.Disc, Theme.Bad).Named("Red dot").Size(12, 12).Pinned(Anchor.TopRight, 2, 2).Into(out more.dot));

    SceneObject MorePanel() => Panel(Panes(groups.Select(group => Group(group.Heading, group.Entries)))).Named("More panel")
        .Padding(Theme.Gap).Pinned(Anchor.BottomRight, y: ButtonSize + Theme.Gap).Hidden().Into(out more.panel)
        .With<Canvas>(canvas => canvas.Order = MoreOrder);

    SceneObject Group(string heading, MenuEntry[] entries)
    {
        SceneObject[] lines = [.. entries.Select(Line)];
        SceneObject column = Column([Row(Heading(heading)).Padding(Theme.TightGap), Divider(), .. lines])
            .Named($"{heading} entries").Gap(2);
        more.groups.Add(new(column, [.. lines.Select(line => line.As<RedDotNotification>())], lines));
        return column;
    }

    SceneObject Line(MenuEntry entry)
    {
        Sprite picture = MenuIcons.Of(entry);
        return buttons[entry] = FlatButton(more.Close,
                Stack(Icon(picture, LinePictureSize), RedDot()),
                Label(picture.Name).OneLine().Grow(),
                Keyed(Label(), entry))
            .Named($"{picture.Name} button").Padding(new(Theme.TightGap, 0)).Height(LineHeight).Inactive();
    }

    SceneObject LeaveButton()
    {
        Sprite picture = MenuIcons.Of(MenuEntry.LeaveArena);
        return buttons[MenuEntry.LeaveArena] = Button(null, Icon(picture, LinePictureSize), Label(picture.Name).Bold())
            .Named($"{picture.Name} button").Inactive();
    }
}
