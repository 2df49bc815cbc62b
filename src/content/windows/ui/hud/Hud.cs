using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The places of the HUD. Each is a column that takes room only once something is in it.</summary>
public enum HudRegion
{
    PlayerFrame,

    /// <summary>To the right of the player's frame.</summary>
    VipBadge,

    Effects,
    Events,
    Pet,
    Group,
    TargetFrame,

    /// <summary>Under the target's frame.</summary>
    Timer,

    Banners,
    Status,
    Minimap,

    /// <summary>To the left of the minimap: new mail, and the like.</summary>
    Notices,

    Quests,
    Chat,
    Prompt,
    CastingBar,
    ActionBars,
    ExperienceBar,

    /// <summary>Over all else in its corner, so that it moves nothing: the way out of an arena or a dungeon.</summary>
    Exit,

    /// <summary>Above the switches: buttons that are there only for a while, or only in one scene.</summary>
    Buttons,

    Switches,
    MenuBar,
}

/// <summary>Lays the always-on widgets round the edges of the screen, so that they make room for one another.</summary>
public sealed class Hud
{
    /// <summary>The width of each bottom corner, which leaves 548 between them on the smallest canvas.</summary>
    public const float CornerWidth = 350;

    /// <summary>Under the target's frame, its effects and the timer.</summary>
    const float BannersFromTop = 160;

    readonly Dictionary<HudRegion, SceneObject> regions = [];

    public Hud()
    {
        Root = Element("HUD").Filling(Theme.Gap).With(
            Region(HudRegion.Banners, Align.Center).Pinned(Anchor.Top, y: -BannersFromTop),
            TopLeft().Pinned(Anchor.TopLeft),
            TopRight().Pinned(Anchor.TopRight),
            Row(
                Side(Align.Start, HudRegion.Chat).MinWidth(CornerWidth),
                Side(Align.Center, HudRegion.Prompt, HudRegion.CastingBar, HudRegion.ActionBars, HudRegion.ExperienceBar).Grow(),
                Side(Align.End, HudRegion.Exit, HudRegion.Buttons, HudRegion.Switches, HudRegion.MenuBar).MinWidth(CornerWidth))
                .Aligned(Align.End).Filling());

        Controls = Root.With(ControlOverlays.Stick()).Add<Dornwix.InputControllerExtension>();
        regions[HudRegion.Minimap].Grouped().Into(out Controls.minimapCanvas);
        regions[HudRegion.ActionBars].Grouped().Into(out Controls.actionBar);
    }

    public SceneObject Root { get; }

    /// <summary>The holder of the switches, which the action bars and the windows that hide them are given to.</summary>
    public Dornwix.InputControllerExtension Controls { get; }

    /// <summary>Puts a widget under those that the region has.</summary>
    public void Add(HudRegion region, SceneObject widget) => regions[region].With(widget).Active = true;

    SceneObject TopLeft() => Row(
        Column([
            Abreast(HudRegion.PlayerFrame, HudRegion.VipBadge),
            .. Regions(Align.Start, HudRegion.Effects, HudRegion.Events, HudRegion.Pet, HudRegion.Group),
        ]).Aligned(Align.Start).Gap(Theme.TightGap),
        Side(Align.Start, HudRegion.TargetFrame, HudRegion.Timer)).Aligned(Align.Start).Gap(2 * Theme.Gap);

    SceneObject TopRight() => Column(
        Region(HudRegion.Status, Align.End),
        Abreast(HudRegion.Notices, HudRegion.Minimap),
        Region(HudRegion.Quests, Align.End)).Aligned(Align.End);

    SceneObject Abreast(params HudRegion[] parts) => Row(Regions(Align.Start, parts)).Aligned(Align.Start).Gap(Theme.TightGap);

    SceneObject Side(Align align, params HudRegion[] parts) => Column(Regions(align, parts)).Aligned(align);

    Elements Regions(Align align, params HudRegion[] parts) => parts.Select(part => Region(part, align));

    SceneObject Region(HudRegion region, Align align) =>
        regions[region] = Column().Named($"{region} region").Aligned(align).Gap(Theme.TightGap).Inactive();
}
