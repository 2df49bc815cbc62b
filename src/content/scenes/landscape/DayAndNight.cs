namespace Vorlesk.Content;

/// <summary>A world's two looks, and the hours of its lamps. The night, which players start with, is a bright dusk.</summary>
static class DayAndNight
{
    public static readonly Color NightTint = new(0.78f, 0.78f, 0.95f);

    static readonly Sky dusk = Sky.Night with
    {
        Top = Color.Hex(0x232C7C),
        Horizon = Color.Hex(0xD490B4),
        Disc = Color.Hex(0xFFF6E4),
        Glow = Color.Hex(0xB8B4FF, 0.5f),
        Stars = 0.9f,
        Sunlight = new(0.62f, 0.76f, 1.2f),
    };

    public static SceneObject WithDayAndNight(this SceneObject landscape)
    {
        landscape.FindChild(Landscape.SkyName)!.With<NightMode>(look =>
        {
            Atmosphere day = look.Require<Atmosphere>();
            look.daySkybox = day.Sky;
            look.dayFogColor = day.FogColor;
            look.dayAmbientLightColor = day.Ambient;
            look.nightSkybox = dusk;
            look.nightFogColor = Color.Hex(0x9A80BE);
            look.nightAmbientLightColor = new(0.46f, 0.54f, 0.9f);
            look.affect_ambient_light = true;
        });
        return landscape.With<TimeEventController>(lamps =>
        {
            lamps.objectsToToggle =
                [.. landscape.Tree().Where(part => part.Tag == Landscape.LampTag).Select(lamp => lamp.Children[0])];
            lamps.activateHour = 18;
            lamps.deactivateHour = 7;
        });
    }
}
