using System.Text.RegularExpressions;

namespace Vorlesk.Testing;

/// <summary>What a player can see of the interface right now, and what is wrong with it.</summary>
public static partial class OnScreen
{
    const float Tolerance = 1;

    /// <summary>The labels that are drawn and have a text, from back to front.</summary>
    public static List<Label> Labels() =>
        [.. Canvas.Roots.ToArray()
            .SelectMany(canvas => canvas.Items.ToArray())
            .Select(item => item.Visual)
            .OfType<Label>()
            .Where(label => label.Color.A > 0 && label.PlainText.Length > 0)];

    public static bool IsShown(SceneObject element) =>
        element.ActiveInHierarchy && CanvasGroup.AlphaOf(element) > 0 &&
            Lineage(element).All(next => next.Get<Canvas>()?.Enabled != false);

    /// <summary>The shown elements that a query means, also those that are scrolled out of view.</summary>
    public static List<SceneObject> Matches(string query)
    {
        List<SceneObject> found = [.. Canvas.Roots.ToArray().Select(canvas => canvas.Owner)];
        foreach (var (depth, step) in query.Split(" > ").Index())
        {
            Match indexed = IndexedStep().Match(step);
            string wanted = indexed.Success ? indexed.Groups[1].Value : step;
            List<SceneObject> all = [.. found
                .SelectMany(scope => scope.Tree(includeInactive: false).Skip(depth == 0 ? 0 : 1))
                .Where(element => element.Name == wanted ||
                    element.Get<Label>() is { Enabled: true } label && label.PlainText == wanted)
                .Where(IsShown)
                .Distinct()];

            // A button and its caption, or a window and its title, are one match.
            found = all.FindAll(element => !all.Exists(outer => outer != element && element.IsWithin(outer)));
            if (indexed.Success)
                found = [.. found.Skip(int.Parse(indexed.Groups[2].Value)).Take(1)];
        }

        return found;
    }

    /// <summary>The control that an element is or belongs to; failing that, the only one in it.</summary>
    public static SceneObject Operable(SceneObject element) =>
        element.GetInParents<Control>() is not null || element.GetInParents<IClickHandler>() is not null ||
            element.Get<IDragHandler>() is not null
            ? element
            : element.GetAllInChildren<Control>() is [var only] ? only.Owner : element;

    /// <summary>Why the pointer cannot get at an element; none when it can.</summary>
    public static string? Obstacle(SceneObject element)
    {
        if (!IsShown(element))
            return "is not shown";
        Rect box = element.Rect.ScreenBounds;
        if (box.IsEmpty)
            return "has no size";
        if (ClipperOf(element) is { } clipper)
            return $"is clipped by {clipper}";
        if (!Holds(new(0, 0, Screen.Width, Screen.Height), box))
            return $"is off screen, at {box}";
        SceneObject? top = UiEvents.TopAt(box.Center);
        if (top is null)
            return "lets the pointer through";
        SceneObject? control = element.GetInParents<Control>()?.Owner;
        return top.IsWithin(element) || (element.IsWithin(top) && (control is null || top.IsWithin(control)))
            ? null : $"is covered by {top}";
    }

    /// <summary>The pointer can get at an element, and a click there is not lost for coming too soon.</summary>
    public static bool IsReady(SceneObject element) =>
        Obstacle(element) is null && !UiEvents.LosesPress(element, element.Rect.ScreenBounds.Center);

    /// <summary>The element that cuts off a part of this one, although it would have room for it.</summary>
    public static SceneObject? ClipperOf(SceneObject element)
    {
        foreach (SceneObject next in Lineage(element))
        {
            if (next.Get<Clip>() is { Enabled: true } && !Holds(next.Rect.ScreenBounds, element.Rect.ScreenBounds))
                return next;
            if (next.Get<Canvas>() is { Order: not null })
                break;
        }

        return null;
    }

    public static List<string> OverflowingLabels() =>
        [.. Labels().Where(label => label.Overflows)
            .Select(label => $"\"{label.PlainText}\" overflows {label.Owner}, which is {label.Rect.Size}.")];

    /// <summary>Tells if a window leaves the screen, and which of its controls and labels stick out of it.</summary>
    /// <param name="windows">Those of them that hang in this one answer for themselves.</param>
    public static IEnumerable<string> Misfits(SceneObject window, List<SceneObject> windows)
    {
        Rect frame = window.Rect.ScreenBounds;
        if (!Encloses(new(0, 0, Screen.Width, Screen.Height), frame))
            yield return $"{window} leaves the screen, at {frame}.";
        foreach (SceneObject part in window.Tree(includeInactive: false).Where(IsControlOrText).Where(IsShown))
        {
            bool isHeldByAnother = Lineage(part).TakeWhile(next => next != window)
                .Any(next => next.Get<Clip>() is not null || next.Get<Canvas>()?.Order is not null || windows.Contains(next));
            if (!isHeldByAnother && !Encloses(frame, part.Rect.ScreenBounds))
                yield return $"{part} sticks out of its window.";
        }
    }

    static bool IsControlOrText(SceneObject part) => part.Get<Control>() is not null || part.Get<Label>() is { Text: not "" };

    static bool Encloses(Rect frame, Rect box) =>
        frame.Grown(Tolerance).Contains(box.Min) && frame.Grown(Tolerance).Contains(box.Max);

    static IEnumerable<SceneObject> Lineage(SceneObject element)
    {
        for (SceneObject? next = element; next is not null; next = next.Parent)
            yield return next;
    }

    // What is larger than its frame can never be in it whole; its middle has to be.
    static bool Holds(Rect frame, Rect box) => frame.Contains(box.Center) &&
        (box.Width > frame.Width || (box.X >= frame.X - Tolerance && box.Max.X <= frame.Max.X + Tolerance)) &&
        (box.Height > frame.Height || (box.Y >= frame.Y - Tolerance && box.Max.Y <= frame.Max.Y + Tolerance));

    [GeneratedRegex(@"^(.+)\[(\d+)\]$")]
    private static partial Regex IndexedStep();
}
