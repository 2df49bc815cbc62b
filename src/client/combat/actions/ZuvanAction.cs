namespace Zuvan;

public enum ActionType
{
    Ability,
    Item,
    None,
}

/// <summary>What one slot of an action bar holds. The object is missing when the client has no definition of it.</summary>
[Shared]
public sealed class ZuvanAction
{
    public ActionType actionType;
    public Activatable? actionObject;

    public void Activate() => actionObject?.Activate();

    public void DrawTooltip(float x, float y) => actionObject?.DrawTooltip(x, y);
}
