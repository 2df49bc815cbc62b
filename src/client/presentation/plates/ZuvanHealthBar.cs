/*
 * Draws a value and its maximum from one of two sources: a building given to setClaimObject, or
 * the node that OnStart finds on this object or its parent. Changes in the node reach
 * UpdateProgressBar through watchers; without them, UpdateTimer calls it on each tick. The same
 * tick hides the canvas by fullness, death and distance, and turns it with the camera. OnStart
 * leaves the node alone only if setClaimObject came first.
 */
namespace Zuvan;

/// <summary>On a canvas over an object: shows two of its node's properties as a bar, or the health of a building.</summary>
public sealed class ZuvanHealthBar : Component
{
    const float Interval = 0.02f;

    public float height = 2;
    public float defaultHeight = 2;
    public Vector3 coliderAdditionalHeight;
    public float renderDistance = 50;
    public bool hideWhenFull = true;
    public bool hideWhenDead = true;
    public string prop = "", propMax = "";
    public Image fillImage = null!;
    public Label fillText = null!;

    int value = 1, valueMax = 1;
    (int Value, int Max)? drawn;
    bool death;

    [Transient]
    ZuvanNode? node;

    /// <summary>A node reports its changes; a building has to be asked.</summary>
    [Transient]
    bool hearsChanges;

    [Transient]
    ClaimObject? cObject;

    [Transient]
    Canvas? canvas;

    public void setClaimObject(ClaimObject co)
    {
        cObject = co;
        node = null;
        hearsChanges = false;
        Owner.Position = co.Owner.Position + co.positionHealthBar;
    }

    /// <summary>
    /// Without a living building or a readable prop the last values stay, at first 1 of 1, which
    /// counts as full. As drawn starts at null, the first call always paints.
    /// </summary>
    public void UpdateProgressBar()
    {
        if (cObject.Alive)
        {
            value = cObject.health;
            valueMax = cObject.maxHealth;
        }
        else if (node?.Node?.Properties is { } properties && properties.TryGet(prop, out int current))
        {
            value = current;
            valueMax = properties.TryGet(propMax, out int most) ? most : valueMax;
        }

        if (drawn == (value, valueMax))
            return;
        drawn = (value, valueMax);
        // 30 of 120 fills 0.25; a maximum of zero or less gives an empty bar instead of a division
        // by zero.
        fillImage.FillAmount = valueMax > 0 ? (float)value / valueMax : 0;
        fillText.Text = $"{value} / {valueMax}";
    }

    protected override void OnStart()
    {
        // A building says itself where its bar goes.
        if (cObject is not null)
            return;
        node = Get<ZuvanNode>() ?? Owner.Parent?.Get<ZuvanNode>();
        if (node is not null)
        {
            // A capsule is at least as tall as its two round ends: height 1 with radius 0.8 gives
            // 1.6.
            height = node.Get<Mover>() is { } body ? MathF.Max(body.Height, 2 * body.Radius) : defaultHeight;
            Owner.LocalPosition = default;
            death = node.CheckBooleanProperty("deadstate");
            this.Watch(node.Node, prop, UpdateProgressBar);
            this.Watch(node.Node, propMax, UpdateProgressBar);
            this.Watch(node.Node, "deadstate", (sender, _) => death = sender.CheckBooleanProperty("deadstate"));
            hearsChanges = node.Node is not null;
            UpdateProgressBar();
        }

        Owner.LocalPosition += coliderAdditionalHeight + Vector3.Up * height;
    }

    protected override void OnEnable()
    {
        canvas = Get<Canvas>();
        StartRoutine(Overhead.WithCamera(Interval, UpdateTimer));
    }

    protected override void OnDisable() => StopRoutines();

    void UpdateTimer(SceneObject camera)
    {
        if (!hearsChanges)
            UpdateProgressBar();
        if (canvas is null)
            return;
        // A dead object's bar is never switched on here: hideWhenDead puts it out, and otherwise
        // it stays as it was while in range.
        bool wanted = death ? !hideWhenDead && canvas.Enabled : !hideWhenFull || value != valueMax;
        canvas.Enabled = wanted && Vector3.Distance(Owner.Position, camera.Position) < renderDistance;
        if (canvas.Enabled)
            Owner.Rotation = camera.Rotation;
    }
}
