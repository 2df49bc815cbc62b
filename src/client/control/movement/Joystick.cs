namespace Zuvan;

/// <summary>The on-screen stick. At rest, as it always is without a touch screen, it passes on the keys' axes.</summary>
public sealed class Joystick : Component, IPressHandler, IDragHandler
{
    public const string Horizontal = "Horizontal", Vertical = "Vertical";

    /// <summary>The share of the stick's reach in which a resting thumb moves nobody.</summary>
    const float DeadZone = 0.15f;

    /// <summary>All that is seen of it.</summary>
    public SceneObject pad = null!;
    public UiRect knob = null!;

    Vector2 deflection;

    public static Joystick? Instance => Singleton<Joystick>.Instance;

    /// <summary>Both axes, each from -1 to 1.</summary>
    public static Vector2 Axes => new(GetAxis(Horizontal), GetAxis(Vertical));

    public static float GetAxis(string name)
    {
        Vector2 stick = Instance?.deflection ?? default;
        float own = name switch { Horizontal => stick.X, Vertical => stick.Y, _ => 0 };
        return own != 0 ? own : Input.Axis(name);
    }

    public void OnPointerDown(PointerEvent pointer) => OnDrag(pointer);

    public void OnPointerUp(PointerEvent pointer) => Deflect(Vector2.Zero);

    public void OnDrag(PointerEvent pointer)
    {
        Rect area = pad.Rect.ScreenBounds;
        Vector2 pull = (pointer.Position - area.Center) / (area.Width / 2);
        Deflect(pull.Length() > 1 ? pull.Normalized : pull);
    }

    public void OnDragEnd(PointerEvent pointer) => Deflect(Vector2.Zero);

    protected override void OnCreate() => Singleton<Joystick>.Instance = this;

    protected override void OnUpdate() => pad.Active = Input.HasTouchScreen;

    void Deflect(Vector2 pull)
    {
        deflection = pull.Length() < DeadZone ? Vector2.Zero : pull;
        knob.Offset = pull * (pad.Rect.Width - knob.Width) / 2;
    }
}
