namespace Zuvan.Engine;

/// <summary>Fades, mutes or locks a whole tree of elements. The three are independent, and the tree stays active.</summary>
public sealed class CanvasGroup : UiComponent
{
    /// <summary>A click this soon after a change is still meant for what was there before.</summary>
    public const float ReactionSeconds = 0.35f;

    /// <summary>A hand that was clicking there already takes longer.</summary>
    const float BusyHandSeconds = 0.5f;

    const float QuickDoubleClickSeconds = 0.15f;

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
            if (SetLook(ref field, Maths.Clamp01(value)) && wasHidden)
                Owner?.RectOrNone?.InvalidateLayout();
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

    /// <summary>When the tree has come to mean what it means, unless a key has brought that.</summary>
    float changedAt = float.NegativeInfinity;

    float closedUntil;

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
    /// To be called when the tree has come up, or has come to mean something else where it is. Clicks that were meant for what was
    /// there before are lost: the next of a hand that was clicking on and on there, and any that comes right after a change that has
    /// come by itself. What a key has changed is expected.
    /// </summary>
    public void GuardAgainstHaste()
    {
        bool cameByItself = ChangesComeByThemselves || !Input.AnyUsed;
        changedAt = cameByItself || Input.AnyClicked ? Clock.Real : float.NegativeInfinity;
        closedUntil = cameByItself ? Clock.Real + ReactionSeconds : 0;
    }

    /// <summary>For what has changed but goes on meaning the same, so that brisk clicks count.</summary>
    public void GuardAgainstDoubleClick() => closedUntil = Clock.Real + QuickDoubleClickSeconds;

    /// <param name="lastLook">When the hand has last seen what it clicks on. Infinity for one that has rested or comes anew.</param>
    internal static bool LosesPress(SceneObject element, float lastLook)
    {
        for (CanvasGroup? group = Nearest(element); group is not null; group = group.Outer)
        {
            bool isUnseen = lastLook <= group.changedAt && Clock.Real < group.changedAt + BusyHandSeconds;
            if (isUnseen || Clock.Real < group.closedUntil)
                return true;
        }

        return false;
    }

    internal static bool HasChangedSince(SceneObject element, float time)
    {
        for (CanvasGroup? group = Nearest(element); group is not null; group = group.Outer)
        {
            if (time <= group.changedAt)
                return true;
        }

        return false;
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
