/*
 * Builds the canvas of the character scene: music, two darkened edges, the selection and creation
 * screens, the view controls, the server windows and the popup. Build connects them to the two
 * managers, and the screens take their shared buttons, frames and margin from here. It is an
 * iterator, so nothing is set or made until the caller goes through the result, and it has to go
 * to the end for dialogWindow to be assigned.
 */
using Dornwix;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The character scene's canvas, and what its two screens share. Both leave the middle to the figure.</summary>
static class CharacterScreens
{
    public const float Margin = 2 * Theme.Gap;

    static readonly Sprite plainFrame = Frame("Frame", $"""stroke="#{Theme.Line.ToHex()}" fill="none" """);

    /// <summary>
    /// Differs from the plain frame in colour, in its double line and in a faint fill, but has the
    /// same outline, so a choice keeps its shape when the sprites are swapped.
    /// </summary>
    static readonly Sprite chosenFrame = Frame(
        "Chosen frame",
        $"""stroke="#{Theme.Accent.ToHex()}" stroke-width="2" fill="#{Theme.Accent.ToHex()}" fill-opacity="0.14" """);

    static readonly Sprite pause = Glyphs.Lines("Pause", "M5.5 3.5v9M10.5 3.5v9", width: 2.2f);

    public static IEnumerable<SceneObject> Build(CharacterSelectionCreationManager manager, CharacterSelectionManager kingdoms)
    {
        manager.defaultButtonTextSprite = plainFrame;
        manager.selectedButtonTextSprite = chosenFrame;
        kingdoms.redKingdom = Kingdoms.Sunshine;
        kingdoms.blueKingdom = Kingdoms.Frost;
        // The server list and the music are made before they are yielded, because the selection
        // screen and the view controls need them.
        SceneObject servers = ServerWindows.List();
        SceneObject music = SoundSwitch.Music().Set<SoundSource>(source => source.PlaysWhenEnabled = true);

        yield return music;
        yield return Dusk(Anchor.Top, 230, new(Color.White, Color.White.WithAlpha(0)));
        yield return Dusk(Anchor.Bottom, 170, new(Color.White.WithAlpha(0), Color.White));
        yield return SelectionScreen.Build(manager, kingdoms, servers.As<UGUIServerList>()).AddTo(manager.selectUI);
        // Starts inactive, so that the scene opens with the selection alone.
        yield return CreationScreen.Build(manager, kingdoms).Inactive().AddTo(manager.createUI);
        yield return ViewControls(manager, music).Pinned(Anchor.BottomRight, -Margin, Margin);
        yield return servers;
        yield return ServerWindows.Queue();
        yield return Dialogs.Popup(manager.DialogNoClicked, manager.DialogYesClicked, manager.DialogNoClicked).Translated()
            .Into(out manager.dialogWindow);
    }

    /// <summary>A button round anything, with a part "Frame" that shows whether it is the chosen one.</summary>
    public static SceneObject Choice(Action clicked, SceneObject content) =>
        FlatButton(clicked, Picture(plainFrame).Named("Frame").Filling(), content.Grow()).Padding(Theme.TightGap);

    /// <summary>The button that a screen ends with.</summary>
    public static SceneObject MainButton(string text, Action clicked) =>
        PrimaryButton(text, clicked).FontSize(Theme.TitleSize).Height(44);

    public static SceneObject GameTitleAt(float scale) =>
        GameTitle.Build().Set<SceneObject>(title => title.LocalScale = new(scale));

    /// <summary>Darkens an edge of the screen, so that the title stands out from the snow behind it.</summary>
    static SceneObject Dusk(Vector2 edge, float depth, ImageGradient fade) =>
        Picture(null, Theme.Shade).Named("Dusk").Along(edge, depth).Set<Image>(shade => shade.Gradient = fade);

    /// <summary>
    /// GlyphButton is passed as the maker of the sound switch's button, which gives it the look of
    /// its neighbours.
    /// </summary>
    static SceneObject ViewControls(CharacterSelectionCreationManager manager, SceneObject music) => Glass(Row(
        Caption("Drag to turn").Colored(Theme.Text).OneLine(),
        VerticalDivider(),
        GlyphButton(Glyphs.Plus, manager.view.ZoomCameraIn).Named("Zoom in"),
        GlyphButton(Glyphs.Minus, manager.view.ZoomCameraOut).Named("Zoom out"),
        GlyphButton(pause, manager.preview.ToggleAnim),
        VerticalDivider(),
        SoundSwitch.For(music, isLogin: false, GlyphButton)))
        .Named("View").Padding(new(Theme.WindowPadding, Theme.TightGap)).Translated();

    static Sprite Frame(string name, string paint) =>
        Sprite.FromSvg(16, 16, $"""<rect x="1" y="1" width="14" height="14" rx="{Theme.SmallCorner}" {paint}/>""", 6, name);
}
