namespace Vorlesk.Bench;

/// <summary>An element that answers the pointer.</summary>
/// <param name="Since">The look at which it came into view.</param>
sealed record Spot(SceneObject Element, Rect Box, int Since)
{
    public Vector2 Point => Box.Center;

    /// <summary>The window that it is in: a child of one of the canvas's layers, or else of the canvas.</summary>
    public SceneObject Window
    {
        get
        {
            SceneObject window = Element;
            while (window.Parent is { Parent: not null } outer && !outer.Name.EndsWith(" layer"))
                window = outer;
            return window;
        }
    }

    public bool IsUncovered => UiEvents.TopAt(Point) is { } top && Eyes.Answerer(top) == Element;

    public bool Is<T>()
        where T : class => Element.Get<T>() is not null;

    /// <summary>Its parts from left to right, for when its middle is covered.</summary>
    public IEnumerable<Spot> Slices(int count) => Enumerable.Range(0, count)
        .Select(i => this with { Box = Box with { X = Box.X + i * Box.Width / count, Width = Box.Width / count } });

    public override string ToString() => Element.Path;
}

/// <summary>Finds what there is to click on, and knows what of it is new.</summary>
sealed class Eyes
{
    Dictionary<SceneObject, Spot> seen = [];
    int looks, lastCalm;

    /// <summary>From back to front.</summary>
    public List<Spot> All { get; private set; } = [];

    /// <summary>What has appeared since the screen was last cleared: the windows, without the HUD.</summary>
    public List<Spot> Opened => All.FindAll(spot => spot.Since > lastCalm);

    /// <summary>What appeared last, such as a question or a menu.</summary>
    public List<Spot> Newest
    {
        get
        {
            int latest = Opened.Select(spot => spot.Since).DefaultIfEmpty().Max();
            return All.FindAll(spot => spot.Since == latest);
        }
    }

    /// <summary>The nearest element, at or above this one, that does something with the pointer.</summary>
    public static SceneObject? Answerer(SceneObject hit)
    {
        for (SceneObject? next = hit; next is not null; next = next.Parent)
        {
            foreach (Component part in next.Components)
            {
                if (part is IClickHandler or IPressHandler or IDragHandler or IDropHandler && part.Enabled)
                    return next;
            }
        }

        return null;
    }

    public void Look()
    {
        looks++;
        Dictionary<SceneObject, Spot> before = seen;
        seen = new(before.Count);
        All = new(before.Count);
        var screen = new Rect(0, 0, Screen.Width, Screen.Height);
        foreach (Canvas canvas in Canvas.Roots.ToArray().Where(canvas => !canvas.InWorld))
        {
            foreach (CanvasItem item in canvas.Hittable)
            {
                Rect box = item.Bounds.Intersection(item.Clip).Intersection(screen);
                if (box.IsEmpty || Answerer(item.Visual.Owner) is not { } element || seen.ContainsKey(element))
                    continue;
                All.Add(seen[element] = new(element, box, before.GetValueOrDefault(element)?.Since ?? looks));
            }
        }
    }

    /// <summary>All that shows now counts as the HUD.</summary>
    public void Calm()
    {
        Look();
        lastCalm = looks;
    }

    /// <summary>Those that can be clicked and have one of the names, the foremost first.</summary>
    public IEnumerable<Spot> Named(params string[] names) => Enumerable.Reverse(All).Where(spot =>
        names.Contains(spot.Element.Name) && spot.Element.Get<Control>() is not { IsInteractable: false } && spot.IsUncovered);
}
