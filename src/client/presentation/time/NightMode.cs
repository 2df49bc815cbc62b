/*
 * Applies one of two looks to the atmosphere and to a list of materials, following
 * NightModeManager's IsNight. Join waits for the manager, subscribes to its signal and applies the
 * look; OnDisable ends the subscription. New materials bring on another update.
 */
namespace Zuvan;

/// <summary>Gives its scene the day or the night look.</summary>
public sealed class NightMode : Component
{
    /// <summary>Dims <see cref="materials"/> at night.</summary>
    public bool affect_material;

    public List<Material> materials = [];

    /// <summary>Swaps the sky, the fog's colour and the ambient light.</summary>
    public bool affect_ambient_light;

    public Sky daySkybox = Sky.Day, nightSkybox = Sky.Night;
    public Color dayFogColor = Color.White, nightFogColor = Color.Grey;

    /// <summary>Multiplies all four channels of <see cref="originalColor"/> at night.</summary>
    public float material_light = 0.5f;

    public Color dayAmbientLightColor = Color.White, nightAmbientLightColor = Color.Grey;
    public Color originalColor = Color.White;

    public void UpdateNightMode()
    {
        // Without a manager everything stays as it is, and Join updates once there is one.
        if (NightModeManager.Instance?.IsNight is not { } isNight)
            return;
        if (affect_ambient_light)
        {
            Atmosphere air = Atmosphere.Current;
            (air.Sky, air.FogColor, air.Ambient) =
                isNight ? (nightSkybox, nightFogColor, nightAmbientLightColor) : (daySkybox, dayFogColor, dayAmbientLightColor);
        }

        if (!affect_material)
            return;
        foreach (Material material in materials.Where(material => material.Alive))
        {
            // Shader Graph materials take their colour under a different property name.
            string property = material.Shader.Name.Contains("Shader Graphs") ? NightModeManager.TintName : Shader.MainColor;
            // Worked out from originalColor and not from the material's present colour, so
            // repeated calls do not darken it further. At 0.5, a channel of 0.8 is 0.4 at night
            // and 0.8 again by day.
            material.SetColor(property, originalColor * (isNight ? material_light : 1));
        }
    }

    public void SetMaterials(IEnumerable<Material> added)
    {
        // Adds to the list, and drops the destroyed materials on the way.
        materials = [.. materials.Where(material => material.Alive), .. added];
        UpdateNightMode();
    }

    protected override void OnStart() => UpdateNightMode();

    protected override void OnEnable() => StartRoutine(Join());

    protected override void OnDisable()
    {
        // Join may still be waiting for the manager; left running, it would subscribe after the
        // disable.
        StopRoutines();
        NightModeManager.Instance?.OnToggleNightMode.Remove(UpdateNightMode);
    }

    IEnumerator<Wait> Join()
    {
        while (NightModeManager.Instance is null)
            yield return Wait.Frame;
        NightModeManager.Instance.OnToggleNightMode.Add(UpdateNightMode);
        // Catches up with a toggle made before the subscription.
        UpdateNightMode();
    }
}
