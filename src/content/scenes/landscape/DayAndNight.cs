/*
 * WithDayAndNight takes a freshly built landscape, gives its sky a NightMode that holds both
 * looks, and puts the lamp switching on its root. The day look is read from the sky's own
 * Atmosphere, while the evening's values are fixed here.
 */
namespace Vorlesk.Content;

/// <summary>A world's two looks, and its lamps. The night, which players start with, is a golden evening.</summary>
static class DayAndNight
{
    public static readonly Color NightTint = new(1, 0.94f, 0.84f);

    static readonly Sky evening = new(Color.Hex(0x2E64C0), Color.Hex(0xFFDAA2))
    {
        Disc = Color.Hex(0xFFF0CC),
        Glow = Color.Hex(0xFFC674, 0.9f),
        Sunlight = new(1.3f, 1.13f, 0.92f),
    };

    public static SceneObject WithDayAndNight(this SceneObject landscape)
    {
        // Landscape.Finish is what adds the sky, so the landscape must be finished before it comes
        // here.
        landscape.FindChild(Landscape.SkyName)!.With<NightMode>(look =>
        {
            Atmosphere day = look.Require<Atmosphere>();
            look.daySkybox = day.Sky;
            look.dayFogColor = day.FogColor;
            look.dayAmbientLightColor = day.Ambient;
            look.nightSkybox = evening;
            look.nightFogColor = Color.Hex(0xF0D0AC);
            look.nightAmbientLightColor = new(0.54f, 0.6f, 0.77f);
            look.affect_ambient_light = true;
        });
        // Lamps are gathered once, so one added later would not be switched. What is toggled is
        // the light under each tagged object, not that object.
        return landscape.With<LampHours>().With<TimeEventController>(lamps => lamps.objectsToToggle =
            [.. landscape.Tree().Where(part => part.Tag == Landscape.LampTag).Select(lamp => lamp.Children[0])]);
    }
}
