namespace Zuvan;

/// <summary>The marker of an area ability, with one look for a point in range and one for a point out of it.</summary>
public sealed class AoeAbilityObject : Component
{
    public SceneObject? posivive, nagative;

    public void SetPositive() => Show(inRange: true);

    public void SetNegative() => Show(inRange: false);

    void Show(bool inRange)
    {
        posivive.OrNone?.Active = inRange;
        nagative.OrNone?.Active = !inRange;
    }
}
