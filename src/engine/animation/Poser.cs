namespace Zuvan.Engine;

/// <summary>
/// Plays clips on its object's tree, after the updates of each frame. While no camera can see the figure, time and events go
/// on but its bones stay as they are. Clip events are messages to its own object.
/// </summary>
public abstract class Poser : Component
{
    /// <summary>How far past its resting bounds a figure may reach, or throw a shadow that would be missed.</summary>
    const float SightMargin = 3;

    // Not transient: a clone of a figure in mid-stride must still know its rest pose.
    readonly List<RigSlot> slots = [];

    [Transient]
    readonly List<ClipEvent> passed = [];

    [Transient]
    Rig? rig;

    /// <summary>How far what it draws reaches from its origin; none where that cannot tell whether it is seen.</summary>
    [Transient]
    float? reach;

    [Transient]
    bool poseIsDue;

    private protected Poser()
    {
    }

    /// <summary>0 stands still.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>For a figure whose bones matter while nobody looks.</summary>
    public bool PosesUnseen { get; set; }

    private protected abstract IEnumerable<MotionClip> ClipsInUse { get; }

    /// <summary>Looks for the bones again before the next pose. Call it after adding or replacing some.</summary>
    public void Rebind() => rig = null;

    internal void Animate(float seconds, ReadOnlySpan<Frustum> views)
    {
        poseIsDue |= Advance(seconds, passed) || rig is null;
        if (rig is null)
            Bind();
        if (poseIsDue && IsSeen(views) && rig is { } bound)
        {
            poseIsDue = false;
            bound.BeginPose();
            if (Overlay(bound))
                bound.ApplyPose();
        }

        SendEvents();
    }

    protected override void OnEnable() => AnimationSystem.Current.Add(this);

    protected override void OnDisable() => AnimationSystem.Current.Remove(this);

    /// <summary>Adds the events that are passed, and tells whether the pose changed.</summary>
    private protected abstract bool Advance(float seconds, List<ClipEvent> passed);

    /// <summary>False when nothing plays, and the bones are to stay as they are.</summary>
    private protected abstract bool Overlay(Rig rig);

    private protected void RebindUnlessKnown(MotionClip clip)
    {
        if (rig?.Knows(clip) == false)
            Rebind();
    }

    void Bind()
    {
        rig = new(Owner, ClipsInUse, slots);
        reach = null;
        if (Owner.RectOrNone is not null || slots.Exists(slot => slot.Target == Owner || slot.Value is not null))
            return;
        foreach (Renderer renderer in Owner.GetAllInChildren<Renderer>(includeInactive: true))
        {
            Bounds drawn = renderer.Bounds;
            reach = MathF.Max(reach ?? 0, (Vector3.Distance(drawn.Center, Owner.Position) + drawn.HalfSize.Length()) / Size());
        }
    }

    float Size() => MathF.Max(MathF.Abs(Owner.Scale.Y), 1e-3f);

    bool IsSeen(ReadOnlySpan<Frustum> views)
    {
        if (PosesUnseen || reach is null || views.IsEmpty)
            return true;
        Bounds around = new Bounds(Owner.Position, Owner.Position).Grown(reach.Value * Size() + SightMargin);
        foreach (ref readonly Frustum view in views)
        {
            if (view.Touches(around))
                return true;
        }

        return false;
    }

    void SendEvents()
    {
        foreach (ClipEvent cue in passed)
        {
            try
            {
                Owner.Send(cue.Method, cue.Argument);
            }
            catch (Exception e)
            {
                Log.Exception(e, this);
            }
        }

        passed.Clear();
    }
}
