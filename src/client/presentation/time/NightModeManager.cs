/*
 * Owns the night flag and spreads it three ways: to two global shader colours, to the preferences
 * and to the listeners of OnToggleNightMode. The first instance claims the singleton and outlives
 * its scene, and a later one destroys its object.
 */
namespace Zuvan;

/// <summary>Holds the player's choice between the day and the night look, whatever the world's clock says.</summary>
public sealed class NightModeManager : Component
{
    public const string TintName = "_Color_Pelq";
    public const string SnowTintName = "_SnowColor";

    const string PreferenceKey = "night_mode";

    public Color dayAmbientLightColor = Color.White, nightAmbientLightColor = Color.Grey;

    public static NightModeManager? Instance => Singleton<NightModeManager>.Instance;

    public Signal OnToggleNightMode { get; } = new();

    public bool IsNight { get; private set; }

    public void Toggle()
    {
        IsNight = !IsNight;
        SetTints();
        Preferences.SetText(PreferenceKey, IsNight ? "true" : "false");
        // Raised last, so that listeners find the flag and the tints already changed.
        OnToggleNightMode.Raise();
    }

    protected override void OnCreate()
    {
        if (Singleton<NightModeManager>.Claim(this))
            Owner.KeepAcrossScenes();
        else
            Owner.Destroy();
    }

    protected override void OnStart()
    {
        // Only the instance that holds the claim may touch the global tints and the preference.
        if (Instance != this)
            return;
        SetTints();
        // With nothing stored, the answer is "true" and the game starts in the night look. The
        // IsNight check keeps Toggle from turning an earlier switch to night back to day.
        if (Preferences.GetText(PreferenceKey, "true") == "true" && !IsNight)
            Toggle();
    }

    void SetTints()
    {
        Color tint = IsNight ? nightAmbientLightColor : dayAmbientLightColor;
        GlobalColors.Set(TintName, tint);
        GlobalColors.Set(SnowTintName, tint);
    }
}
