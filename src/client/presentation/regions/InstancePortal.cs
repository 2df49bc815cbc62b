namespace Zuvan;

/// <summary>Asks the server to take the player to another instance. Walking in always does, and a click may.</summary>
public sealed class InstancePortal : PlayerTrigger, IMouseHandler
{
    const float RestSeconds = 2;

    public Trigger trigger;
    public int instanceID;
    public string? markerName;
    public Vector3 loc;

    float activeTime;

    public enum Trigger
    {
        Collide = 0,
        Click = 1,
    }

    public void OnMouseUp()
    {
        if (trigger == Trigger.Click)
            EnterInstance();
    }

    public void EnterInstance()
    {
        if (Clock.Now <= activeTime)
            return;
        NetworkAPI.SendForPlayer("zv.CHANGE_INSTANCE", ("instanceID", instanceID), ("marker", markerName ?? ""), ("loc", loc));
        activeTime = Clock.Now + RestSeconds;
    }

    protected override void OnStart() => activeTime = Clock.Now;

    protected override void OnPlayerEntered() => EnterInstance();
}
