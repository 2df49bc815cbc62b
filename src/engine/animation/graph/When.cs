namespace Zuvan.Engine;

/// <summary>A condition of a transition: a parameter lies within a range, both ends included, or else outside it.</summary>
public readonly record struct When(string Parameter, ParameterKind Kind, float Least, float Most, bool Outside = false)
{
    public When Not => this with { Outside = !Outside };

    public static When On(string flag) => Off(flag).Not;

    public static When Off(string flag) => new(flag, ParameterKind.Bool, 0, 0);

    public static When Fired(string trigger) => new(trigger, ParameterKind.Trigger, 0, 0, Outside: true);

    public static When Is(string number, int value) => new(number, ParameterKind.Int, value, value);

    internal bool Holds(float value) => (value >= Least && value <= Most) != Outside;
}
