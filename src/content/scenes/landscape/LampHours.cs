namespace Vorlesk.Content;

/// <summary>Lamps and windows are lit from dusk to dawn, and at any hour in the night look.</summary>
sealed class LampHours : Component
{
    const int Dusk = 18, Dawn = 7;

    protected override void OnUpdate()
    {
        (int from, int until) = NightModeManager.Instance is { IsNight: true } ? (0, 24) : (Dusk, Dawn);
        TimeEventController lamps = Require<TimeEventController>();
        if (lamps.deactivateHour == until)
            return;
        (lamps.activateHour, lamps.deactivateHour) = (from, until);
        lamps.UpdateObjectStatus();
    }
}
