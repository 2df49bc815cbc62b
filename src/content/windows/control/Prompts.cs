/*
 * Builds the screen layer for prompts over objects in the world, and the template of a single
 * prompt with its name mark and key hint. Canvas and Template don't call each other. Template
 * hands one ContextPrefab down to the part builders, which write the pieces they make into its
 * fields, so the finished template is already wired.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>What stands over an object that the player can interact with.</summary>
static class Prompts
{
    /// <summary>
    /// Both the height and the least width: a one-letter key gives a square cap, while a longer key
    /// name widens it.
    /// </summary>
    const float KeySize = 28;
    const float AboveActionBars = 150;

    /// <summary>Behind the HUD and the windows.</summary>
    public static SceneObject Canvas()
    {
        SceneObject canvas = ScreenCanvas("Prompts").Set<Canvas>(canvas =>
        {
            // The labels of items on the ground use -2, so prompts lie over them.
            canvas.Order = -1;
            canvas.FollowsWorld = true;
        });
        canvas.Tag = ContextManager.CanvasTag;
        return canvas;
    }

    public static SceneObject Template() => Template<ContextPrefab>(prompt =>
    {
        // The root fills its parent, so it has to let clicks through, or it would take those meant
        // for what lies beneath.
        prompt.lowestAction = AboveActionBars;
        return Element("Prompt").Filling()
            .With(NamePart(prompt).Into(out prompt.contextObject), ActionPart(prompt).Into(out prompt.contextInteract))
            .ClickThrough();
    }).Owner;

    static SceneObject NamePart(ContextPrefab prompt) => Row(
            Icon(Cursors.NameMark, 16).Into(out prompt.contextImage),
            Label().Outlined().Into(out prompt.contextName))
        .Named("Name").Gap(Theme.TightGap).Pinned(Anchor.Center);

    static SceneObject ActionPart(ContextPrefab prompt) => Row(
            Caption("Hold"),
            KeyCap(prompt),
            Column(Label().Bold().Into(out prompt.contextInteractRow1), Caption().Into(out prompt.contextInteractRow2)).Gap(0))
        .Named("Action").Padding(new(Theme.Gap, Theme.TightGap, Theme.WindowPadding, Theme.TightGap))
        .Backed(Shapes.Panel, Theme.Panel).Backed(Shapes.PanelEdge, Theme.Edge).Pinned(Anchor.Center)
        // Names give way to it, though it follows the world as they do.
        .With<Canvas>();

    /// <summary>It fills while the key is held.</summary>
    static SceneObject KeyCap(ContextPrefab prompt) => Row(
            Picture(Shapes.Box, Theme.Edge).Named("Progress").Filling().Set<Image>(fill => fill.FillAmount = 0)
                .Into(out prompt.interactFiller),
            Label().Bold().Into(out prompt.buttonText))
        .Named("Key").MinWidth(KeySize).Height(KeySize).Padding(Theme.TightGap).Justified(Align.Center)
        .Backed(Shapes.Box, Theme.Raised).Backed(Shapes.BoxEdge, Theme.Accent);
}
