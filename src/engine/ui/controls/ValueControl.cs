namespace Zuvan.Engine;

/// <summary>A control that holds a value.</summary>
public abstract class ValueControl<T> : Control
    where T : struct, IEquatable<T>
{
    T current;

    /// <summary>Raised at once when the value really changes, by the player or by code. A listener may set it again.</summary>
    public Signal<T> Changed { get; } = new();

    public T Value
    {
        get => current;
        set => Set(value, announce: true);
    }

    /// <summary>Sets the value without raising <see cref="Changed"/>.</summary>
    public void SetSilently(T value) => Set(value, announce: false);

    /// <summary>The nearest value that the control can hold.</summary>
    protected virtual T Coerce(T value) => value;

    protected abstract void ShowValue();

    protected virtual void BeforeAnnouncing(bool announce)
    {
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        ShowValue();
    }

    void Set(T value, bool announce)
    {
        value = Coerce(value);
        bool changed = !value.Equals(current);
        current = value;
        ShowValue();
        if (!changed)
            return;
        BeforeAnnouncing(announce);
        if (announce)
            Changed.Raise(value);
    }
}
