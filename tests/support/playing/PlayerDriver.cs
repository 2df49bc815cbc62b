using System.Runtime.CompilerServices;

namespace Vorlesk.Testing;

/// <summary>
/// Plays a headless game as a person would: by what is on screen, with real pointer and key events. It waits for what it is
/// told to use, and fails on a control that is covered, clipped, off screen, greyed or unbound, and on text that overflows.
/// </summary>
public sealed partial class PlayerDriver(Func<HeadlessHost> currentHost)
{
    /// <summary>How many seconds of game time to wait for something to appear.</summary>
    public float Patience { get; set; } = 10;

    /// <summary>The plain text of every label that is drawn.</summary>
    public List<string> Texts => OnScreen.Labels().ConvertAll(label => label.PlainText);

    HeadlessHost Host => currentHost();

    /// <summary>The one shown element that a query means. Of several, the only one that is not covered will do.</summary>
    public SceneObject Find(Target target)
    {
        if (target.Query is not { } query)
            return target.Element ?? UiEvents.TopAt(target.Point!.Value) ?? throw Failure($"Nothing is at {target}.");
        List<SceneObject> found = [];
        if (!Host.StepUntil(() => (found = OnScreen.Matches(query)).Count > 0, Patience))
            throw Failure($"{target} is not shown. On screen: {string.Join(" | ", Texts)}");
        Canvas.LayOutAll();
        if (found.Count == 1)
            return found[0];
        List<SceneObject> reachable = found.FindAll(element => OnScreen.Obstacle(OnScreen.Operable(element)) is null);
        if (reachable.Count > 1)
            reachable = reachable.FindAll(element => OnScreen.Operable(element).GetInParents<Control>() is not null);
        return reachable is [var only] ? only : throw Failure($"{target} could be any of {string.Join(", ", found.Take(8))}.");
    }

    /// <summary>The component of a type on, around or inside an element.</summary>
    public T Find<T>(Target target)
        where T : class
    {
        SceneObject element = Find(target);
        return element.GetInChildren<T>() ?? element.GetInParents<T>() ?? throw Failure($"{element} has no {typeof(T).Name}.");
    }

    /// <summary>The texts of the labels in an element, joined by spaces.</summary>
    public string TextOf(Target target) => string.Join(' ', Find(target).GetAllInChildren<Label>()
        .Where(label => label.Enabled && OnScreen.IsShown(label.Owner) && label.PlainText.Length > 0)
        .Select(label => label.PlainText));

    /// <summary>Whether a drawn label contains the text, or a shown element matches it as a query.</summary>
    public bool Sees(string text) => Texts.Exists(shown => shown.Contains(text)) || OnScreen.Matches(text).Count > 0;

    public void WaitFor(string text)
    {
        if (!Host.StepUntil(() => Sees(text), Patience))
            throw Failure($"\"{text}\" is not shown. On screen: {string.Join(" | ", Texts)}");
        CheckLabels();
    }

    public void WaitUntilGone(string text) => WaitUntil(() => !Sees(text), $"\"{text}\" is gone");

    public void WaitUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string description = "")
    {
        if (!Host.StepUntil(condition, Patience))
            throw Failure($"Still not so after {Patience} s: {description}");
        CheckLabels();
    }

    public void CheckLabels()
    {
        Canvas.LayOutAll();
        if (OnScreen.OverflowingLabels().Concat(MarkupCheck.Faults()).ToList() is { Count: > 0 } faults)
            throw Failure(string.Join('\n', faults));
    }

    static Xunit.Sdk.FailException Failure(string message) => Xunit.Sdk.FailException.ForFailure(message);

    void Settle()
    {
        do
            Host.Step();
        while (!Host.Input.IsEmpty);
        CheckLabels();
    }
}
