namespace Vorlesk.Content;

/// <summary>Lamps and fires also burn in the day look, where their full glow would bleach the ground.</summary>
sealed class Lamplight : Component
{
    const float ByNight = 0.5f, ByDay = 0.15f;

    protected override void OnUpdate() =>
        Require<PointLight>().Intensity = NightModeManager.Instance is { IsNight: true } ? ByNight : ByDay;
}
