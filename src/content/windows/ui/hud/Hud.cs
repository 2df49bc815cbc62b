using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The places of the HUD. Each is a column that takes room only once something is in it.</summary>
public enum HudRegion
{
    PlayerFrame,
    Effects,
    Pet,
    Group,
    TargetFrame,
    Banners,
    Status,
    Minimap,
    Quests,
    Chat,
    Prompt,
    CastingBar,
    ActionBars,
    ExperienceBar,
    Switches,
    MenuBar,
}

/// <summary>Lays the always-on widgets round the edges of the screen, so that they make room for one another.</summary>
public sealed class Hud
{
    /// <summary>The width of each bottom corner, which leaves 548 between them on the smallest canvas.</summary>
    public const float CornerWidth = 350;

    const float BannersFromTop = 120;

    readonly Dictionary<HudRegion, SceneObject> regions = [];
    readonly MenuBar menuBar = new();

    public Hud()
    {
        Root = Element("HUD").Filling(Theme.Gap).With(
            Region(HudRegion.Banners, Align.Center).Pinned(Anchor.Top, y: -BannersFromTop),
            Row(
                Side(Align.Start, HudRegion.PlayerFrame, HudRegion.Effects, HudRegion.Pet, HudRegion.Group),
                Region(HudRegion.TargetFrame, Align.Start)).Aligned(Align.Start).Gap(2 * Theme.Gap).Pinned(Anchor.TopLeft),
            Side(Align.End, HudRegion.Status, HudRegion.Minimap, HudRegion.Quests).Pinned(Anchor.TopRight),
            Row(
                Side(Align.Start, HudRegion.Chat).MinWidth(CornerWidth),
                Side(Align.Center, HudRegion.Prompt, HudRegion.CastingBar, HudRegion.ActionBars, HudRegion.ExperienceBar).Grow(),
                Side(Align.End, HudRegion.Switches, HudRegion.MenuBar).MinWidth(CornerWidth)).Aligned(Align.End).Filling());
        Add(HudRegion.MenuBar, menuBar.Root);

        Controls = Root.With(ControlOverlays.Stick()).Add<Dornwix.InputControllerExtension>();
        regions[HudRegion.Minimap].Grouped().Into(out Controls.minimapCanvas);
        regions[HudRegion.ActionBars].Grouped().Into(out Controls.actionBar);
    }

    public SceneObject Root { get; }

    /// <summary>The holder of the switches, which the action bars and the windows that hide them are given to.</summary>
    public Dornwix.InputControllerExtension Controls { get; }

    /// <summary>Puts a widget under those that the region has.</summary>
    public void Add(HudRegion region, SceneObject widget) => regions[region].With(widget).Active = true;

    /// <summary>Gives the menu bar the button that toggles a window, and gives the window back.</summary>
    public SceneObject InMenu(MenuEntry entry, SceneObject window)
    {
        AddMenuButton(entry, window.As<ZuvanWindow>().Toggle);
        if (entry == MenuEntry.Inventory)
            window.Into(out Controls.inventoryWindow);
        return window;
    }

    public void AddMenuButton(MenuEntry entry, Action clicked) => menuBar.Add(entry, clicked);

    SceneObject Side(Align align, params HudRegion[] parts) => Column(parts.Select(part => Region(part, align))).Aligned(align);

    SceneObject Region(HudRegion region, Align align) =>
        regions[region] = Column().Named($"{region} region").Aligned(align).Gap(Theme.TightGap).Inactive();
}
