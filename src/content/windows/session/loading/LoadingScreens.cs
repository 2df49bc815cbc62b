/*
 * Describes what is shown while a scene loads, and builds the screen that shows it. List gives
 * each scene its title, description and pictures, along with the tips. Loader sets up the
 * SceneLoader, and Screen and Caption fill its widget fields while they lay out the canvas. The
 * two sound sources come last, because they sit on that finished canvas.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The scene loader's screen, and what it shows for each scene.</summary>
static class LoadingScreens
{
    /// <summary>
    /// The loader's canvas must have a higher order than the others, or they would be drawn over
    /// the loading screen.
    /// </summary>
    const int AboveEverything = 5000;
    const float Margin = 64;

    /// <summary>
    /// A faint full ring with a bright quarter from its top, (16, 3), to its right, (29, 16). The
    /// ring alone looks the same at every angle, so only the quarter can show a turn. The strokes
    /// are white so that the icon can be tinted.
    /// </summary>
    static readonly Sprite arc = Sprite.FromSvg(32, 32, """
        <circle cx="16" cy="16" r="13" fill="none" stroke="#fff" stroke-opacity=".2" stroke-width="3"/>
        <path d="M16 3a13 13 0 0 1 13 13" fill="none" stroke="#fff" stroke-width="3" stroke-linecap="round"/>
        """, name: "Arc");

    public static SceneLoaderManager List() => new()
    {
        List =
        [
            Entry(LoginScene.Name, "The Vorlesk Land", "The road will be here when you return.", Vistas.Evening),
            Entry(CharacterScene.Name, "Your heroes", "Choose who takes the road today.", Vistas.Dawn),
            Entry(WorldScenes.ValleyName, "The Valley", "A village, a pond and a meadow, ringed by snow.",
                Vistas.Day, Vistas.Evening),
            Entry(WorldScenes.HollowName, "The Hollow", "Old stones stand here, and the pines keep their counsel.",
                Vistas.Stones),
            Entry(WorldScenes.ArenaName, "The Proving Ring", "Stand ready: the gates rise on the count.", Vistas.Evening),
            Entry(WorldScenes.WorkshopName, "The Workshop", "A quiet yard in which to try things out.", Vistas.Day),
        ],
        TipList =
        [
            "Hold the right mouse button and drag to look around. The wheel zooms.",
            "Tab picks the nearest target, and Space attacks it.",
            "Drag abilities and potions to the action bar, and use them with the digit keys.",
            "V dodges: a blow that lands while you roll misses you.",
            "Click an item in your bags to see what it is, and what you can do with it.",
            "Return opens the chat. Escape opens the options, where keys can be rebound.",
        ],
    };

    public static SceneObject Loader() => Template<SceneLoader>(loader =>
    {
        GameMixer mixer = GameMixer.Current;
        loader.RandomTips = true;
        loader.LoadingTextFormat = "{0}%";
        loader.BackgroundAudio = FrontMusic.Journey;
        loader.AudioVolume = 0.5f;
        loader.FinishSound = FrontMusic.Arrival;
        SceneObject canvas = ScreenCanvas("SceneLoader", Screen(loader)).Set<Canvas>(top => top.Order = AboveEverything);
        // Two sources let the arrival sound overlap the journey music, and put each under its own
        // mixer group.
        loader.Source = canvas.Add(new SoundSource { Group = mixer.Music });
        loader.FinishSource = canvas.Add(new SoundSource { Group = mixer.Interface });
        return canvas;
    }).Owner;

    /// <summary>
    /// The parts are listed from back to front, with the black fade last so that it can cover all
    /// the rest. The shade is 280 high and the caption 220, so the text lies wholly on the shade
    /// with 60 to spare.
    /// </summary>
    static SceneObject Screen(SceneLoader loader) => Element("Loading screen").Filling().Backed(null, Theme.Well).Grouped()
        .Inactive().Into(out loader.RootUI).With(
            Picture(Vistas.Day).Filling().Grouped().Into(out loader.BackgroundImage),
            Picture(null, Theme.Well).Along(Anchor.Bottom, 280)
                .Set<Image>(shade => shade.Gradient = new(Color.White.WithAlpha(0), Color.White)),
            Caption(loader).Along(Anchor.Bottom, 220),
            Picture(null, Color.Black).Named("Fade").Filling().Grouped().Into(out loader.FadeImageCanvas));

    /// <summary>
    /// The column is pushed to the lower end of its strip. The tip keeps a minimum height even when
    /// empty, so that the gauge above it does not move when a tip appears.
    /// </summary>
    static SceneObject Caption(SceneLoader loader) => Column(
        Row(
            Icon(GameTitle.Crest, 56),
            Column(
                Label().FontSize(Theme.BannerSize).Bold().Colored(Theme.Accent).Into(out loader.SceneNameText),
                Label().Into(out loader.DescriptionText)).Gap(0).Grow(),
            PrimaryButton("Continue", loader.LoadNextScene).Inactive().Translated().Into(out loader.ContinueUI),
            Label("Press any key").Inactive().Translated().Into(out loader.SkipKeyText),
            Title().RightAligned().Width(56).Into(out loader.ProgressText),
            Icon(arc, 32).Colored(Theme.Accent).Grouped().Into(out loader.LoadingCircle).Into(out loader.LoadingCircleCanvas))
            .Gap(Theme.WindowPadding),
        Gauge(Theme.Accent, Theme.Gap).Grouped().Into(out loader.LoadBarSlider),
        Label().Named("Tip").Muted().Centered().MinHeight(Theme.SmallControlHeight).Into(out loader.TipText))
        .Gap(Theme.WindowPadding).Justified(Align.End).Padding(new(Margin, 0, Margin, Margin / 2));

    /// <summary>
    /// Without pictures, Backgrounds becomes an empty array, not null.
    /// </summary>
    static SceneLoaderInfo Entry(string scene, string name, string description, params Sprite[] pictures) =>
        new() { SceneName = scene, DisplayName = name, Description = description, Backgrounds = pictures };
}
