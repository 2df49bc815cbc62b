namespace Vorlesk.Content;

/// <summary>The pictures of the HUD's buttons. Each is named as its button's hint.</summary>
static class MenuIcons
{
    const string Steel = "#C9D1DC", DarkSteel = "#7F8A9B", Brass = "#E2B659", Paper = "#ECE0C0";
    const string Leather = "#A8713F", DarkLeather = "#7A4E2B", Red = "#C8443C", Blue = "#4F8FD0";

    static readonly Dictionary<MenuEntry, Sprite> pictures = new()
    {
        [MenuEntry.Character] = Draw("Character",
            ("M5 24V12a9 9 0 0 1 18 0v12l-6 2v-8h-6v8z", Steel),
            ("M8 13h12v3h-4v10h-4V16H8z", "#232832"),
            ("M12.5 2h3v9h-3z", Brass)),
        [MenuEntry.Inventory] = Draw("Bags",
            ("M10 7V5a4 3 0 0 1 8 0v2h-2.5V5h-3v2z", DarkLeather),
            ("M4 11a4 4 0 0 1 4-4h12a4 4 0 0 1 4 4v12a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2z", Leather),
            ("M4 11a4 4 0 0 1 4-4h12a4 4 0 0 1 4 4v3l-10 3-10-3z", DarkLeather), ("M12 14h4v5h-4z", Brass)),
        [MenuEntry.Abilities] = Draw("Abilities",
            ("M6 21h17v5H7a2.5 2.5 0 0 1-1-5z", Paper), ("M4.5 5a3 3 0 0 1 3-3H23v19H7.5a3 3 0 0 0-3 2.5z", Blue),
            ("M14 5l1.8 4.7 4.7 1.8-4.7 1.8L14 18l-1.8-4.7-4.7-1.8 4.7-1.8z", Brass)),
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
        [MenuEntry.Social] = Draw("Friends",
            ("M15 9a4 4 0 1 0 8 0 4 4 0 1 0-8 0zM12 23c0-11 14-11 14 0z", Blue),
            ("M5 9a4.5 4.5 0 1 0 9 0 4.5 4.5 0 1 0-9 0zM1.5 25c0-13 16-13 16 0z", Paper)),
        [MenuEntry.Arena] = Draw("Arena",
            ("M25 3v4L10 22l-4-4L21 3z", DarkSteel), ("M3 3v4l15 15 4-4L7 3z", Steel),
            ("M4 16l8 8-2 1.5-3-3-3 3L2.5 24l3-3-3-3zM24 16l-8 8 2 1.5 3-3 3 3 1.5-1.5-3-3 3-3z", Brass)),
        [MenuEntry.LeaveArena] = Draw("Leave the arena",
            ("M4 25V10a7 7 0 0 1 14 0v15z", Leather), ("M12 14h7v-4l7 6-7 6v-4h-7z", "#6DBE5B")),
        [MenuEntry.Admin] = Draw("Administration",
            ("M4 20 2.5 7l6.5 6 5-9 5 9 6.5-6L24 20z", Brass), ("M4 20h20v4H4z", Red)),
        [MenuEntry.Options] = Draw("Options",
            ("M12 2h4l.7 3.5 1.4.6 3-2 2.8 2.8-2 3 .6 1.4L26 12v4l-3.5.7-.6 1.4 2 3-2.8 2.8-3-2-1.4.6L16 26h-4l-.7-3.5" +
                "-1.4-.6-3 2-2.8-2.8 2-3-.6-1.4L2 16v-4l3.5-.7.6-1.4-2-3 2.8-2.8 3 2 1.4-.6z", Steel),
            ("M10 14a4 4 0 1 0 8 0 4 4 0 1 0-8 0z", "#39414F")),
    };

    public static Sprite Of(MenuEntry entry) => pictures[entry];

    static Sprite Draw(string name, params (string Path, string Fill)[] shapes) => Sprite.FromSvg(28, 28,
        string.Concat(shapes.Select(shape =>
            $"""<path d="{shape.Path}" fill="{shape.Fill}" stroke="#14171D" stroke-linejoin="round"/>""")),
        name: name);
}
