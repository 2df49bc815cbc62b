namespace Zuvan.Engine;

/// <summary>Fades, mutes or locks a whole tree of elements. The three are independent, and the tree stays active.</summary>
public sealed class CanvasGroup : UiComponent
{
    static readonly GameLocal<List<CanvasGroup>> independent = new(() => []);
    static readonly GameLocal<bool> changesComeByThemselves = new();

    /// <summary>
    /// Set while messages and what they set off are handled. Their changes are no work of the key or button that is used in the same
    /// frame.
    /// </summary>
    public static bool ChangesComeByThemselves
    {
        get => changesComeByThemselves.Value;
        set => changesComeByThemselves.Value = value;
    }

    /// <summary>At 0 the tree is neither laid out nor drawn.</summary>
    public float Alpha
    {
        get;
        set
        {
            bool wasHidden = field <= 0;
            if (!SetLook(ref field, Maths.Clamp01(value)) || !wasHidden)
                return;
            Owner?.RectOrNone?.InvalidateLayout();
            if (IsRunning)
                GuardAgainstHaste();
        }
    } = 1;

    /// <summary>When false, the pointer passes through the tree.</summary>
    public bool BlocksPointer { get; set => SetLook(ref field, value); } = true;

    /// <summary>When false, the tree's controls are greyed and do nothing.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (SetLook(ref field, value))
                RefreshControls();
        }
    } = true;

    public bool IgnoreParents
    {
        get;
        set
        {
            if (SetShape(ref field, value) && IsRunning)
                Register();
        }
    }

    /// <summary>What a press in the tree is about, or does, if that changes. It is guarded against haste then.</summary>
    public object? Meaning
    {
        get;
        set
        {
            if (!Equals(field, value))
                GuardAgainstHaste();
            field = value;
        }
    }

    /// <summary>When the tree has come to mean what it means, and whether by itself. What a key has changed is expected.</summary>
    (float Time, bool ByItself) change = (float.NegativeInfinity, false);

    internal bool Conceals => Alpha <= 0 && !HoldsIndependentGroup;

    bool HoldsIndependentGroup
    {
        get
        {
            foreach (CanvasGroup group in independent.Value)
            {
                if (group != this && group.Owner.IsWithin(Owner))
                    return true;
            }

            return false;
        }
    }

    /// <summary>The alpha that the groups at and above an object give it.</summary>
    public static float AlphaOf(SceneObject element)
    {
        float alpha = 1;
        for (CanvasGroup? group = Nearest(element); group is not null; group = group.Outer)
            alpha *= group.Alpha;
        return alpha;
    }

    public static bool AllowsInteraction(SceneObject element)
    {
        for (CanvasGroup? group = Nearest(element); group is not null; group = group.Outer)
        {
            if (!group.Interactable)
                return false;
        }

        return true;
    }

    /// <summary>
    /// To be called when the tree has come up, or has come to mean something else where it is, so that no press counts that was meant
    /// for what was there before.
    /// </summary>
    public void GuardAgainstHaste()
    {
        bool byItself = ChangesComeByThemselves || !Input.AnyUsed;
        change = (byItself || Input.AnyClicked ? Clock.Real : float.NegativeInfinity, byItself);
    }

    /// <summary>The last such change of an element or what is around it.</summary>
    internal static (float Time, bool ByItself) LastChange(SceneObject? element)
    {
        (float Time, bool ByItself) last = (float.NegativeInfinity, false);
        for (CanvasGroup? group = Nearest(element); group is not null; group = group.Outer)
            last = group.change.Time > last.Time ? group.change : last;
        return last;
    }

    CanvasGroup? Outer => IgnoreParents ? null : Nearest(Owner.Parent);

    protected override void OnEnable() => Register();

    protected override void OnDisable() => Register();

    static CanvasGroup? Nearest(SceneObject? element) =>
        element is null ? null : element.RectOrNone?.Group ?? Nearest(element.Parent);

    void Register()
    {
        Rect.Group = IsRunning ? this : null;
        bool wasIndependent = independent.Value.Remove(this);
        if (IsRunning && IgnoreParents)
            independent.Value.Add(this);
        Rect.InvalidateLayout();
        if (wasIndependent)
            Rect.RootCanvas?.NoteChange();
        if (!Interactable || IgnoreParents || wasIndependent)
            RefreshControls();
    }

    void RefreshControls()
    {
        if (Owner is { ActiveInHierarchy: true })
            Owner.GetAllInChildren<Control>().ForEach(static control => control.RefreshState());
    }
}
