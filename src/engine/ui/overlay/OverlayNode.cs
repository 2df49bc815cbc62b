namespace Zuvan.Engine;

/// <summary>The element behind one immediate-mode call. It lives while each frame makes that call in that place.</summary>
sealed class OverlayNode
{
    readonly List<OverlayNode> children = [];
    readonly SceneObject template;
    int next;
    bool wasUsed;

    public OverlayNode(SceneObject template, SceneObject parent)
    {
        this.template = template;
        Element = template.Clone(parent);
        Part<Button>()?.Clicked.Add(() => wasUsed = true);
        Part<Toggle>()?.Changed.Add(_ => wasUsed = true);
        Part<Slider>()?.Changed.Add(_ => wasUsed = true);
        Part<InputField>()?.Changed.Add(_ => wasUsed = true);
        Content = Part<ScrollView>()?.Content.Owner ?? Element;
    }

    public SceneObject Element { get; }

    SceneObject Content { get; }

    public T? Part<T>()
        where T : class => Element.GetInChildren<T>();

    /// <summary>Whether the player has worked the control since this was last asked.</summary>
    public bool TakeUse()
    {
        bool used = wasUsed;
        wasUsed = false;
        return used;
    }

    public OverlayNode Captioned(string text)
    {
        Element.Name = text;
        Part<Label>()?.Text = text;
        return this;
    }

    /// <summary>The child that the last frame had here, if it is of this kind. If not, all from here on are made anew.</summary>
    public OverlayNode NextChild(SceneObject kind)
    {
        if (next < children.Count && children[next].template != kind)
            DropRest();
        if (next == children.Count)
            children.Add(new(kind, Content));
        return children[next++];
    }

    public void End()
    {
        DropRest();
        next = 0;
    }

    void DropRest()
    {
        foreach (OverlayNode child in children.Skip(next))
            child.Element.DestroyNow();
        children.RemoveRange(next, children.Count - next);
    }
}
