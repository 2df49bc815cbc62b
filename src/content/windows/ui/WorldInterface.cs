using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>From back to front. A window that comes to the front does so within its layer.</summary>
public enum WindowLayer
{
    /// <summary>What follows things in the world, such as combat numbers.</summary>
    World,

    Hud,

    /// <summary>Texts that stand over the view for a moment.</summary>
    Banners,

    Windows,

    /// <summary>The options, and what else interrupts the game.</summary>
    Menus,

    Questions,

    /// <summary>What must be read whatever is open: errors and tooltips.</summary>
    Alerts,
}

/// <summary>The canvases of one world scene while they are being built. Each feature adds its own windows and widgets.</summary>
public sealed class WorldInterface
{
    /// <summary>The layers from the menus up have a canvas of their own, so that the wallet's can lie below them.</summary>
    public const int FrontOrder = 100;

    readonly Dictionary<WindowLayer, SceneObject> layers = Enum.GetValues<WindowLayer>()
        .ToDictionary(layer => layer, layer => Element($"{layer} layer").Filling().With<Canvas>());

    readonly List<Component> offered = [];
    readonly List<Action> links = [];

    WorldInterface(string sceneName)
    {
        SceneName = sceneName;
        layers[WindowLayer.Windows].With<WindowHolder>();
        layers[WindowLayer.Menus].With<WindowHolder>();
        Add(Hud.Root, WindowLayer.Hud);
        Popup = Add(ItemPopup.Build()).As<UGUIItemOption>();
    }

    /// <summary>For a feature whose windows differ from scene to scene.</summary>
    public string SceneName { get; }

    public Hud Hud { get; } = new();

    public MenuBar Menu { get; } = new();

    /// <summary>The popup that items are shown in. A window that it passes items to introduces itself here.</summary>
    public UGUIItemOption Popup { get; }

    public static SceneObject[] Build(string sceneName, params IEnumerable<Action<WorldInterface>> features)
    {
        var ui = new WorldInterface(sceneName);
        foreach (Action<WorldInterface> feature in features)
            feature(ui);
        ui.links.ForEach(link => link());
        ui.Hud.Add(HudRegion.MenuBar, ui.Menu.Build());
        if (ui.Menu.Exit is { } exit)
            ui.Hud.Add(HudRegion.Exit, exit);
        SceneObject[] layers = [.. Enum.GetValues<WindowLayer>().Select(layer => ui.layers[layer])];
        const int FirstInFront = (int)WindowLayer.Menus;
        return
        [
            ScreenCanvas("Canvas", layers[..FirstInFront]),
            ScreenCanvas("Front canvas", layers[FirstInFront..]).Set<Canvas>(canvas => canvas.Order = FrontOrder),
        ];
    }

    /// <summary>Puts a window in its layer and gives it back. Its <see cref="ZuvanWindow"/> is offered to the others.</summary>
    public SceneObject Add(SceneObject window, WindowLayer layer = WindowLayer.Windows)
    {
        layers[layer].With(window);
        offered.AddRange(window.GetAll<ZuvanWindow>());
        return window;
    }

    /// <summary>Adds a window that an entry of the menu toggles.</summary>
    public SceneObject Add(SceneObject window, MenuEntry entry, WindowLayer layer = WindowLayer.Windows)
    {
        Menu.Bind(entry, window.As<ZuvanWindow>().Toggle);
        return Add(window, layer);
    }

    /// <summary>Lets other features <see cref="Link{T}"/> to a part that is no window.</summary>
    public void Offer(Component part) => offered.Add(part);

    /// <summary>Hands over another feature's window or offered part once all are built. There must be just one.</summary>
    public void Link<T>(Action<T> link)
        where T : Component => links.Add(() => link(offered.OfType<T>().Distinct().ToList() switch
        {
            [T only] => only,
            var found => throw new InvalidOperationException($"{SceneName} offers {found.Count} of {typeof(T).Name}, not one."),
        }));
}
