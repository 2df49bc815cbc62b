using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>What the windows about other players have in common.</summary>
static class SocialParts
{
    /// <summary>Leaves room for the item popup to the left of a window that opens beside the bags.</summary>
    public const float BesideBagsWidth = 420;

    /// <summary>For a player's name in a row.</summary>
    public const float NameWidth = 104;

    const float PromptWidth = 300;

    /// <summary>A closed menu for a row, under the member's name. It lies over everything, also beyond its window.</summary>
    public static SceneObject MemberMenu(out Label name, params Elements entries) =>
        Menu([Stack(Heading().OneLine().Into(out name)).Padding(new(Theme.Gap, Theme.TightGap)), Divider(), .. entries])
            .Named("Member menu").MaxWidth(240).Pinned(Anchor.TopLeft).With<Canvas>(canvas => canvas.Order = 1).Inactive();

    /// <summary>A closed dialog over its whole parent, which asks for one line.</summary>
    public static SceneObject Prompt(string title, string placeholder, string action, Action confirmed, Action cancelled) =>
        Bound<TextPrompt>(prompt =>
            Modal(Panel(Heading(title), PromptForm(prompt, placeholder, action, confirmed, cancelled)).Width(PromptWidth)))
            .Named($"{title} prompt").Inactive();

    public static SceneObject PromptForm(
        TextPrompt prompt, string placeholder, string action, Action confirmed, Action cancelled) => Column(
            Field(placeholder).Into(out prompt.input),
            Actions(
                Button("Cancel", cancelled),
                PrimaryButton(action, confirmed).Final().UsableWhile(() => prompt.CanSubmit).Into(out prompt.confirmButton)));

    public static SceneObject UnreadDot() => Picture(Shapes.Disc, Theme.Accent).Named("Unread").Size(Theme.Gap, Theme.Gap);
}
