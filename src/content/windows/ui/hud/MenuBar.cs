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

    readonly Dictionary<MenuEntry, Action> bound = [];
    readonly Dictionary<MenuEntry, RedDotNotification> dots = [];
    readonly Dictionary<MenuEntry, SceneObject> buttons = [];

    /// <summary>Gives the menu the entry, and says what a click on it does.</summary>
    public void Bind(MenuEntry entry, Action clicked) => bound.Add(entry, clicked);

    /// <summary>The entry's red dot. One in the More panel also shows on the More button.</summary>
    public RedDotNotification Dot(MenuEntry entry) =>
        dots.GetValueOrDefault(entry) ?? (dots[entry] = RedDot().As<RedDotNotification>());

    /// <summary>The button that leaves an arena or a dungeon, for a place of its own. Made with the bar.</summary>
    internal SceneObject? Exit { get; private set; }

    internal SceneObject Build() => Bound<UGUIToolBarMenu>(menu =>
    {
        SceneObject bar = Bound<MoreMenu>(Strip);
        Exit = Made([MenuEntry.LeaveArena], Captioned).FirstOrDefault();
        menu.arenaMenu = buttons.GetValueOrDefault(MenuEntry.Arena);
        menu.arenaExitMenu = buttons.GetValueOrDefault(MenuEntry.LeaveArena);
        menu.adminMenu = buttons.GetValueOrDefault(MenuEntry.Admin);

        // The windows hear their own keys, so the bar is not told of them: both toggling would cancel out.
        menu.characterKeyText = KeyOf(MenuEntry.Character);
        menu.inventoryKeyText = KeyOf(MenuEntry.Inventory);
        menu.skillsKeyText = KeyOf(MenuEntry.Skills);
        menu.questsKeyText = KeyOf(MenuEntry.Quests);
        menu.mailboxKeyText = KeyOf(MenuEntry.Mail);
        menu.arenaKeyText = KeyOf(MenuEntry.Arena);
        return Stack(bar).Named("Menu bar");
    });

    static SceneObject Keyed(SceneObject label, MenuEntry entry) =>
        label.Named("Key").FontSize(Theme.SmallestTextSize).Colored(Theme.Accent)
            .Set<Label>(key => key.Text = fixedKeys.GetValueOrDefault(entry, ""));

    static SceneObject Captioned(MenuEntry entry, Sprite picture) =>
        Button(null, Icon(picture, LinePictureSize), Label(picture.Name).Bold());

    static SceneObject MoreButton(MoreMenu more) =>
        IconButton(MenuIcons.More, more.Toggle, ButtonSize).Named("More button").Hint("More").Into(out more.button)
            .With(Picture(Shapes.Disc, Theme.Bad).Named("Red dot").Size(12, 12).Pinned(Anchor.TopRight, 2, 2).Into(out more.dot));

    Label? KeyOf(MenuEntry entry) => buttons.GetValueOrDefault(entry)?.Part("Key").Require<Label>();

    /// <summary>The buttons of those entries that are bound.</summary>
    SceneObject[] Made(MenuEntry[] entries, Func<MenuEntry, Sprite, SceneObject> look) =>
    [
        .. entries.Where(bound.ContainsKey).Select(entry =>
        {
            Sprite picture = MenuIcons.Of(entry);
            return buttons[entry] = look(entry, picture).Named($"{picture.Name} button").OnClick(bound[entry]);
        }),
    ];

    SceneObject Strip(MoreMenu more) =>
        Row([.. Made(beforeMore, Square), MoreButton(more), .. Made([MenuEntry.Options], Square), MorePanel(more)])
            .Named("Buttons").Gap(Theme.TightGap);

    SceneObject Square(MenuEntry entry, Sprite picture) => IconButton(picture, null, ButtonSize)
        .With(Keyed(SlotText(TextAlign.BottomRight).Pinned(Anchor.BottomRight, -2, 2), entry), Dot(entry).Owner)
        .Hint(fixedKeys.TryGetValue(entry, out string? keys) ? $"{picture.Name} ({keys})" : picture.Name);

    SceneObject MorePanel(MoreMenu more) => Panel(Panes(groups.Select(group => Group(more, group.Heading, group.Entries))))
        .Named("More panel").Padding(Theme.Gap).Pinned(Anchor.BottomRight, y: ButtonSize + Theme.Gap)
        .Hidden().Into(out more.panel).With<Canvas>(canvas => canvas.Order = MoreOrder);

    SceneObject Group(MoreMenu more, string heading, MenuEntry[] entries)
    {
        SceneObject[] lines = Made(entries, (entry, picture) => FlatButton(more.Close,
                Stack(Icon(picture, LinePictureSize), Dot(entry).Owner),
                Label(picture.Name).OneLine().Grow(),
                Keyed(Label(), entry))
            .Padding(new(Theme.TightGap, 0)).Height(LineHeight));
        SceneObject column = Column([Row(Heading(heading)).Padding(Theme.TightGap), Divider(), .. lines])
            .Named($"{heading} entries").Gap(2);
        more.groups.Add(new(column, [.. entries.Where(bound.ContainsKey).Select(Dot)], lines));
        return column;
    }
}
