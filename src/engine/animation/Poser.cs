namespace Zuvan.Engine;

/// <summary>
/// Plays clips on its object's tree, after the updates of each frame. While no camera can see the figure, time and events go
/// on but its bones stay as they are, and far from every camera they move less often. Clip events are messages to its object.
/// </summary>
public abstract class Poser : Component
{
    /// <summary>How far past its resting bounds a figure may reach, or throw a shadow that would be missed.</summary>
    const float SightMargin = 3;

    /// <summary>Metres beyond which a figure is too small on the screen to need a new pose in every frame.</summary>
    const float FarDistance = 25;

    /// <summary>Seconds between poses at <see cref="FarDistance"/>, growing with the distance.</summary>
    const float FarInterval = 0.025f;
    const float LongestInterval = 0.09f;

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

    [Transient]
    float sincePose = LongestInterval;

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

    internal void Animate(float seconds, ReadOnlySpan<Viewpoint> views)
    {
        poseIsDue |= Advance(seconds, passed) || rig is null;
        if (rig is null)
            Bind();
        sincePose += seconds;
        if (poseIsDue && IsWorthPosing(views) && rig is { } bound)
        {
            poseIsDue = false;
            sincePose = 0;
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

    bool IsWorthPosing(ReadOnlySpan<Viewpoint> views)
    {
        if (PosesUnseen || reach is null || views.IsEmpty)
            return true;
        Vector3 place = Owner.Position;
        Bounds around = new Bounds(place, place).Grown(reach.Value * Size() + SightMargin);
        foreach (ref readonly Viewpoint view in views)
        {
            if (view.Frustum.Touches(around) && sincePose >= IntervalAt(Vector3.Distance(view.Eye, place)))
                return true;
        }

        return false;
    }

    static float IntervalAt(float distance) =>
        distance < FarDistance ? 0 : MathF.Min(FarInterval * distance / FarDistance, LongestInterval);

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
