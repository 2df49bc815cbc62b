/*
 * Draws the menu's pictures from vector shapes and hands them out by entry. Draw turns a caption
 * and a list of coloured paths into a sprite; the table holds one for each MenuEntry, and More is
 * kept apart because its button stands for no entry. MenuBar asks for a picture through Of while
 * it builds a button, and takes the button's name, caption and hint from the sprite's name. A
 * change to a name here therefore changes what the player reads.
 */
namespace Vorlesk.Content;

/// <summary>The pictures of the menu's entries. Each is named as its entry is captioned.</summary>
static class MenuIcons
{
    /// <summary>
    /// The colours go unchanged into the fill attribute of a path, so each must be a colour that
    /// SVG can read. They are shared: a new Steel, for example, alters the Character and Options
    /// pictures and the More button alike.
    /// </summary>
    const string Steel = "#C9D1DC", DarkSteel = "#7F8A9B", Brass = "#E2B659", Paper = "#ECE0C0";
    const string Leather = "#A8713F", DarkLeather = "#7A4E2B", Red = "#C8443C", Blue = "#4F8FD0";
    const string Green = "#6DBE5B", Violet = "#A86FD8", DarkBrass = "#B0853A";

    /// <summary>
    /// All the pictures are drawn together, once, when the class is first used, and the same sprite
    /// is given out on each request. The indexer form lets a second line for the same entry replace
    /// the first without an error. A caption may differ from its entry: LeaveArena reads "Leave",
    /// and DailyRewards reads "Daily rewards", which makes its button "Daily rewards button".
    /// </summary>
    static readonly Dictionary<MenuEntry, Sprite> pictures = new()
    {
        [MenuEntry.Character] = Draw("Character",
            ("M5 24V12a9 9 0 0 1 18 0v12l-6 2v-8h-6v8z", Steel),
            ("M8 13h12v3h-4v10h-4V16H8z", "#232832"),
            ("M12.5 2h3v9h-3z", Brass)),
        [MenuEntry.Inventory] = Draw("Inventory",
            ("M10 7V5a4 3 0 0 1 8 0v2h-2.5V5h-3v2z", DarkLeather),
            ("M4 11a4 4 0 0 1 4-4h12a4 4 0 0 1 4 4v12a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2z", Leather),
            ("M4 11a4 4 0 0 1 4-4h12a4 4 0 0 1 4 4v3l-10 3-10-3z", DarkLeather), ("M12 14h4v5h-4z", Brass)),
        [MenuEntry.Skills] = Draw("Skills",
            ("M3 22l12-12 3 3L6 25z", Leather), ("M11 7l5-5 10 10-5 5z", Steel), ("M18 14l5-5 3 3-5 5z", DarkSteel)),
        [MenuEntry.Quests] = Draw("Quests",
            ("M6 4h16v20H6z", Paper),
            ("M4 2h20v4H4zM4 22h20v4H4z", Leather),
            ("M12.5 8h3l-.5 8h-2zM12.7 17.5h2.6v2.6h-2.6z", Red)),
        [MenuEntry.Mail] = Draw("Mail",
            ("M2.5 6h23v16h-23z", Paper), ("M2.5 6h23L14 16z", "#CDBE96"), ("M11 15a3 3 0 1 0 6 0 3 3 0 1 0-6 0z", Red)),
        [MenuEntry.Guild] = Draw("Guild",
            ("M6 4h16v21l-8-5-8 5z", Red), ("M3 2h22v3H3z", Leather), ("M14 8l4 4.5-4 4.5-4-4.5z", Brass)),
        [MenuEntry.Friends] = Draw("Friends",
            ("M15 9a4 4 0 1 0 8 0 4 4 0 1 0-8 0zM12 23c0-11 14-11 14 0z", Blue),
            ("M5 9a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0-9 0zM1.5 25c0-13 16-13 16 0z", Paper)),
        [MenuEntry.Arena] = Draw("Arena",
            ("M25 3v4L10 22l-4-4L21 3z", DarkSteel), ("M3 3v4l15 15 4-4L7 3z", Steel),
            ("M4 16l8 8-2 1.5-3-3-3 3L2.5 24l3-3-3-3zM24 16l-8 8 2 1.5 3-3 3 3 1.5-1.5-3-3 3-3z", Brass)),
        [MenuEntry.Factions] = Draw("Factions",
            ("M14 2l10 3v9c0 6-5 10-10 12C9 24 4 20 4 14V5z", Blue), ("M14 2l10 3v9c0 6-5 10-10 12z", Paper),
            ("M14 8l4 5-4 5-4-5z", Brass)),
        [MenuEntry.Rankings] = Draw("Rankings",
            ("M2 14h8v11H2z", Steel), ("M18 18h8v7h-8z", Leather), ("M10 10h8v15h-8z", Brass),
            ("M14 1l1.3 2.6 2.9.4-2.1 2 .5 2.8L14 7.5l-2.6 1.3.5-2.8-2.1-2 2.9-.4z", Paper)),
        [MenuEntry.Achievements] = Draw("Achievements",
            ("M2 5h24c0 6-3 9-7 9H9c-4 0-7-3-7-9zM5 7.5c.3 2 1.3 3.5 3 4v-4zM20 11.5c1.7-.5 2.7-2 3-4h-3z", DarkBrass),
            ("M7.5 3h13v8c0 3-2 5.5-5 6v4h-3v-4c-3-.5-5-3-5-6z", Brass), ("M8 21h12v4H8z", DarkLeather)),
        [MenuEntry.DailyRewards] = Draw("Daily rewards",
            ("M5 13h18v12H5z", Red), ("M3 8.5h22V13H3z", Red), ("M12 8.5h4V25h-4z", Brass),
            ("M14 8.5C6 9 6 2 9.5 2.5 12 3 13 6 14 8.5 15 6 16 3 18.5 2.5 22 2 22 9 14 8.5z", Brass)),
        [MenuEntry.WheelOfFate] = Draw("Wheel of fate",
            ("M3 15a11 11 0 1 0 22 0 11 11 0 1 0-22 0z", Paper),
            ("M14 15 8.5 5.5a11 11 0 0 1 11 0zM14 15h11a11 11 0 0 1-5.5 9.5zM14 15l-5.5 9.5A11 11 0 0 1 3 15z", Red),
            ("M11.5 15a2.5 2.5 0 1 0 5 0 2.5 2.5 0 1 0-5 0zM10.5 1h7L14 8z", Brass)),
        [MenuEntry.AuctionHouse] = Draw("Auction house",
            ("M12 11l2.5-2.5L26 20l-2.5 2.5z", DarkLeather), ("M3 11l9-9 6 6-9 9z", Leather),
            ("M2 22h14v4H2z", Brass)),
        [MenuEntry.MyShops] = Draw("My shops",
            ("M4 11h2.5v8H4zM21.5 11H24v8h-2.5z", DarkLeather), ("M3 18h22v7H3z", Leather),
            ("M5 3h18l3 9H2z", Paper), ("M5 3h3.6L7 12H2zM12.2 3h3.6l.7 9h-5zM19.4 3H23l3 9h-5z", Red)),
        [MenuEntry.Shop] = Draw("Shop",
            ("M3 13V9c0-3 2-5 5-5h12c3 0 5 2 5 5v4z", Leather), ("M3 13h22v11H3z", DarkLeather),
            ("M6 4.5h2.5V24H6zM19.5 4.5H22V24h-2.5zM11.5 10.5h5v6h-5z", Brass)),
        [MenuEntry.Wallet] = Draw("Wallet",
            ("M8 8a5 5 0 1 1 10 0v2H8z", Brass), ("M3 8h21v16H3z", Leather), ("M17 13h9v6h-9a3 3 0 0 1 0-6z", DarkLeather),
            ("M17 16a1.5 1.5 0 1 0 3 0 1.5 1.5 0 1 0-3 0z", Brass)),
        [MenuEntry.Nfts] = Draw("NFTs",
            ("M8 4h12l6 7-12 14L2 11z", Violet), ("M9 11h10l-5 14z", "#C9A2EC"), ("M8 4h12l-1 7H9z", "#E4D0F7")),
        [MenuEntry.Missions] = Draw("Missions",
            ("M5 4h18v22H5z", Leather), ("M7.5 7h13v16.5h-13z", Paper), ("M10 2h8v5h-8z", Steel),
            ("M8.5 15.5l2.2-2.2 2.5 2.5 5.3-6 2.4 2.2-7.6 8.5z", Green)),
        [MenuEntry.Build] = Draw("Build",
            ("M5 13h18v12H5z", Paper), ("M14 2l12.5 12h-25z", Red), ("M11.5 17h5v8h-5z", DarkLeather)),
        [MenuEntry.MyClaims] = Draw("My claims",
            ("M14 15l12.5 5.5L14 26 1.5 20.5z", Green), ("M11.5 2H14v19h-2.5z", Leather),
            ("M14 3l11 4-11 4.5z", Red)),
        [MenuEntry.LeaveArena] = Draw("Leave",
            ("M4 25V10a7 7 0 0 1 14 0v15z", Leather), ("M12 14h7v-4l7 6-7 6v-4h-7z", Green)),
        [MenuEntry.Admin] = Draw("Admin",
            ("M4 20 2.5 7l6.5 6 5-9 5 9 6.5-6L24 20z", Brass), ("M4 20h20v4H4z", Red)),
        [MenuEntry.Options] = Draw("Options",
            ("M12 2h4l.7 3.5 1.4.6 3-2 2.8 2.8-2 3 .6 1.4L26 12v4l-3.5.7-.6 1.4 2 3-2.8 2.8-3-2-1.4.6L16 26h-4l-.7-3.5" +
                "-1.4-.6-3 2-2.8-2.8 2-3-.6-1.4L2 16v-4l3.5-.7.6-1.4-2-3 2.8-2.8 3 2 1.4-.6z", Steel),
            ("M10 14a4 4 0 1 0 8 0 4 4 0 1 0-8 0z", "#39414F")),
    };

    /// <summary>
    /// Four squares with a gap of 3 between them: the first brass one runs from 4 to 12.5 both
    /// ways, the second from 15.5 to 24, and the steel ones fill the other two corners. It is an
    /// initialised property, so the sprite is drawn once and not at each read.
    /// </summary>
    public static Sprite More { get; } = Draw("More",
        ("M4 4h8.5v8.5H4zM15.5 15.5H24V24h-8.5z", Brass), ("M15.5 4H24v8.5h-8.5zM4 15.5h8.5V24H4z", Steel));

    /// <summary>
    /// Throws KeyNotFoundException for an entry without a picture. MenuBar calls this only for
    /// bound entries, so a new MenuEntry needs its line in the table before a feature binds it.
    /// </summary>
    public static Sprite Of(MenuEntry entry) => pictures[entry];

    /// <summary>
    /// Shapes are painted in the order given, each over the ones before, so a background comes
    /// first and details last: Mail is the sheet, then the flap, then the seal. Coordinates lie on
    /// a field of 28 by 28. Each path also gets the same dark outline, which straddles its edge by
    /// half a unit, so a shape drawn right up to the border would lose part of it. Path and fill
    /// are put between quotation marks without escaping and must contain none.
    /// </summary>
    static Sprite Draw(string name, params (string Path, string Fill)[] shapes) => Sprite.FromSvg(28, 28,
        string.Concat(shapes.Select(shape =>
            $"""<path d="{shape.Path}" fill="{shape.Fill}" stroke="#14171D" stroke-linejoin="round"/>""")),
        name: name);
}
