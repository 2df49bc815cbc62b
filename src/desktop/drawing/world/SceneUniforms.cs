using System.Runtime.CompilerServices;

namespace Zuvan.Desktop;

/// <summary>What all shaders know of a picture: the block <c>Scene</c> of scene.glsl, field for field.</summary>
readonly struct SceneUniforms
{
    public const uint Binding = 0;

    /// <summary>The ripples repeat after this many seconds, which keeps their phase precise.</summary>
    const float RipplePeriod = 100 * MathF.Tau;

    /// <summary>How far along its normal a surface looks up its shadow, in texels. Less, and it shades itself.</summary>
    const float ShadowLift = 1.5f;

    /// <summary>What the ground gives back of the ambient light.</summary>
    static readonly Color bounceShare = new(0.82f, 0.68f, 0.52f);

    static readonly Vector3 toStudioLight = new Vector3(-0.5f, 0.6f, -0.8f).Normalized;
    static readonly Color studioLight = new(0.62f, 0.56f, 0.46f), studioAmbient = new(0.62f, 0.64f, 0.7f);

    public readonly Matrix4x4 ViewProjection, SunViewProjection;
    public readonly Vector4 EyeAndTime, ToSun, Sunlight, Ambient, Bounce, SkyTop, SkyHorizon, FogColor, Fog, Shadow;
    public readonly Lamps LampPlaces, LampColors;

    public SceneUniforms(DrawList list)
    {
        Atmosphere air = Atmosphere.Current;
        Sun? sun = Sun.Current;
        ViewProjection = list.View.ViewProjection;
        SunViewProjection = list.Shadows.ViewProjection;
        EyeAndTime = new(list.View.Position, Clock.Now % RipplePeriod);
        ToSun = new(sun is null ? Vector3.Up : -sun.Owner.Forward, 0);
        Sunlight = sun is null ? default : (sun.Color * air.Sky.Sunlight * sun.Intensity).Vector;
        Ambient = air.Ambient.Vector;
        Bounce = (air.Ambient * bounceShare).Vector;
        if (list.View.Camera is { HasStudioLight: true } camera)
        {
            ToSun = new(camera.Owner.Rotation * toStudioLight, 0);
            Sunlight = studioLight.Vector;
            Ambient = studioAmbient.Vector;
            Bounce = (studioAmbient * bounceShare).Vector;
        }

        SkyTop = air.Sky.Top.Vector;
        SkyHorizon = air.Sky.Horizon.Vector;
        FogColor = air.FogColor.Vector;
        if (air.Fog && list.View.Camera.ShowsAtmosphere)
            Fog = new(air.FogStart, 1 / MathF.Max(air.FogEnd - air.FogStart, 0.01f), 0, 0);
        if (list.Shadows is { Exists: true } shadows)
            Shadow = new(
                1 / shadows.Distance, ShadowLift * shadows.TexelSize, Maths.Clamp01(sun!.ShadowStrength), 0.5f / shadows.Size);

        for (int i = 0; i < list.Lights.Length; i++)
        {
            PointLight light = list.Lights[i];
            LampPlaces[i] = new(light.Owner.Position, 1 / light.Range);
            LampColors[i] = (light.Color * light.Intensity).Vector;
        }
    }

    [InlineArray(DrawList.MostLights)]
    public struct Lamps
    {
        Vector4 first;
    }
}
