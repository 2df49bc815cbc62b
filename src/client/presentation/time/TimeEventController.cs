namespace Zuvan;

/// <summary>Switches objects on for a part of each day, which may span midnight.</summary>
public sealed class TimeEventController : Component
{
    public List<SceneObject> objectsToToggle = [];
    public int activateHour, activateMinute, deactivateHour, deactivateMinute;

    bool currentlyActive;

    public void UpdateObjectStatus()
    {
        int from = 60 * activateHour + activateMinute, until = 60 * deactivateHour + deactivateMinute;
        int now = TimeManager.Instance is { } time ? 60 * time.hour + time.minute : 0;
        bool inside = until < from ? now < until || now >= from : now >= from && now < until;
        if (inside != currentlyActive)
            Switch(inside);
    }

    // All is off until the next minute is complete.
    protected override void OnStart()
    {
        this.Listen(ClientEvents.WorldTimeUpdate, UpdateObjectStatus);
        Switch(false);
    }

    void Switch(bool on)
    {
        currentlyActive = on;
        foreach (SceneObject each in objectsToToggle)
            each.OrNone?.Active = on;
    }
}
