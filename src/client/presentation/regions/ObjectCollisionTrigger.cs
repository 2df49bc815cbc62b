namespace Zuvan;

/// <summary>Shows some objects for as long as the player is inside.</summary>
public sealed class ObjectCollisionTrigger : PlayerTrigger
{
    public Trigger trigger;
    public List<SceneObject> objects = [];

    public enum Trigger
    {
        Collide = 0,
        Click = 1,
    }

    /// <summary>For a control to be bound to.</summary>
    public void OnClick()
    {
        if (trigger == Trigger.Click)
            EnterTrigger();
    }

    public void EnterTrigger() => Show(true);

    public void LeaveTrigger() => Show(false);

    protected override void OnPlayerEntered() => EnterTrigger();

    protected override void OnPlayerLeft() => LeaveTrigger();

    void Show(bool shown) => objects.ForEach(each => each.OrNone?.Active = shown);
}
