/*
 * Builds the minimap, the full map window and the camera that surveys the land for them. Both maps
 * come from Map and get their border from Framed; they differ in side, in the isFull flag and in
 * the place names, which only the full one is given. AddTo joins the two by handing the window's
 * Toggle to the minimap's button. Configure fills in the icons and sizes for the marks.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The minimap, the full map, and the camera that takes their picture.</summary>
static class Maps
{
    const float SmallSide = 178;
    const float FullSide = 496;

    /// <summary>Keeps the large map clear of the action bar.</summary>
    const float FullLift = 24;
    /// <summary>
    /// Added on each side by Framed, so the minimap takes 178 + 6 = 184 in all and the full map
    /// 502.
    /// </summary>
    const float FrameWidth = 3;
    public const float IconSize = 20;
    const float ArrowSize = 24;
    const int PicturePixels = 1024;

    // Over the highest ground, and low enough for the trees to be drawn.
    const float CameraHeight = 60;

    static readonly Sprite arrow = Sprite.FromSvg(24, 24, """
        <path d="M12 1.2 18 21.5 12 16.5 6 21.5z" fill="#fff" stroke="#14161C" stroke-width="1.8" stroke-linejoin="round"/>
        <path d="M12 3.5 16.6 19 12 15.2z" fill="#B9C2D0"/>
        """, name: "Player arrow");

    /// <summary>
    /// The red half points up in the unturned picture, the pale half down.
    /// </summary>
    static readonly Sprite needle = Sprite.FromSvg(26, 26, """
        <circle cx="13" cy="13" r="12.2" fill="#1B1F27" stroke="#8A7040" stroke-width="1.4"/>
        <path d="M13 3l4 10H9z" fill="#D9534A"/><path d="M13 23l4-10H9z" fill="#ECE6D8"/>
        """, name: "Compass");

    static readonly Sprite enlarge = Glyphs.Lines("Open map", "M9.5 3H13v3.5M6.5 13H3V9.5M13 3 9.5 6.5M3 13l3.5-3.5");

    public static void AddTo(WorldInterface ui)
    {
        // The window comes first, since the minimap's button needs its Toggle.
        FullMapWindow fullMap = ui.Add(Full()).As<FullMapWindow>();
        ui.Hud.Add(HudRegion.Minimap, Small(fullMap.Toggle));
    }

    public static void Configure(TkMiniMapSettings marks)
    {
        marks.minimapIcon = Marks.Dot;
        marks.minimapIconSize = 10;
        marks.minimapIconColor = Color.Hex(0x7FD8FF);
        marks.minimapQuestConcludableIcon = Marks.QuestDone;
        marks.minimapQuestConcludableIconSize = IconSize;
        marks.minimapQuestProgressIcon = Marks.QuestInProgress;
        marks.minimapQuestProgressIconSize = IconSize;
        marks.minimapQuestAvailableIcon = Marks.QuestAvailable;
        marks.minimapQuestAvailableIconSize = IconSize;
        marks.minimapShopIcon = Marks.Shop;
        marks.minimapShopIconSize = IconSize;
        marks.minimapBankIcon = Marks.Bank;
        marks.minimapBankIconSize = IconSize;
        marks.minimapBlacksmithIcon = Marks.Blacksmith;
        marks.minimapBlacksmithIconSize = IconSize;
        marks.minimapCraftingIcon = Marks.Crafting;
        marks.minimapCraftingIconSize = IconSize;
    }

    /// <param name="span">Metres from west to east, around the origin.</param>
    public static SceneObject Survey(float span)
    {
        // Turned 90 degrees about x, the camera looks straight down from above the origin.
        var survey = new SceneObject("Map camera") { LocalPosition = Vector3.Up * CameraHeight, LocalAngles = new(90, 0, 0) };
        Camera camera = survey.Add<Camera>();
        // The orthographic size is half of what the view spans, and the square target makes width
        // and height alike. A span of 512 gives a size of 256 and two pixels to the metre.
        camera.OrthographicSize = span / 2;
        camera.HasStudioLight = true;
        camera.ShowsAtmosphere = false;
        camera.Target = new(PicturePixels, PicturePixels);
        // Whatever is on another layer stays out of the picture.
        camera.VisibleLayers = LayerMask.Of(Layers.Default, Layers.Water, GameLayers.Scenery, GameLayers.Props);
        return survey.With<NoFog>().With<MapSurvey>(map => map.camera = camera);
    }

    /// <summary>
    /// The compass is placed from the map's centre: 16 - 178 / 2 = -73 both ways puts its middle 16
    /// in from the left and bottom edges. Being 26 wide, it ends 3 short of them, the same margin
    /// as the button has on the right.
    /// </summary>
    public static SceneObject Small(Action openFullMap) => Framed(Map(SmallSide, isFull: false).With(
        Icon(needle, 26).Named("Compass").Pinned(Anchor.Center, x: 16 - SmallSide / 2, y: 16 - SmallSide / 2).With<Compass>(),
        IconButton(enlarge, openFullMap, Theme.SmallControlHeight).Pinned(Anchor.BottomRight, -3, 3).Hint("Map")))
        .Named("Minimap");

    public static SceneObject Full() => Window<FullMapWindow>("Map", _ => Framed(Map(FullSide, isFull: true)))
        .Pinned(Anchor.Center, y: FullLift);

    static SceneObject Framed(SceneObject map) =>
        Column(map).Padding(FrameWidth).Backed(Shapes.Box, Theme.Panel).Backed(Shapes.BoxEdge, Theme.Edge).Catching();

    static SceneObject Map(float side, bool isFull) => Bound<MiniMap>(map =>
    {
        map.isFullMap = isFull;
        // Made ahead of the picture because placeNames needs it as well. On the minimap it is
        // added too, but stays without a label template.
        SceneObject names = Element("Place names").Filling();
        if (isFull)
            map.placeNames = new(names, MapText().Named("Place name").Pinned(Anchor.Center).AsTemplate().As<Label>());
        return Picture().Named("Land").Size(side, side).Set<Image>(land => land.HidesWhenEmpty = true).Into(out map.picture).With(
            names,
            Element("Marks").Filling().Pooling(out map.marks, Mark()),
            Icon(arrow, ArrowSize).Named("Player arrow").Pinned(Anchor.Center).Into(out map.playerArrow),
            MapText("N").Named("North").Pinned(Anchor.Top, y: -2));
    });

    static SceneObject MapText(string text = "") => Caption(text).Colored(Theme.Text).Bold().Outlined();

    /// <summary>
    /// Hint has to come before the second Into, which looks for the hint on the icon and throws if
    /// it finds none.
    /// </summary>
    static MiniMapMark Mark() => Template<MiniMapMark>(mark =>
        Icon().Named("Mark").Pinned(Anchor.Center).Hint().Into(out mark.icon).Into(out mark.hint));
}
