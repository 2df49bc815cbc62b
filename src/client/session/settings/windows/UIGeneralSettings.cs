namespace Zuvan;

/// <summary>The page for the camera, the name plates and auto-loot.</summary>
public sealed class UIGeneralSettings : Component
{
    /// <summary>The game's own page leaves it out, because no camera reads the setting.</summary>
    public Toggle? freeCamera;

    public Toggle showTitle = null!, invertMouse = null!;
    public Slider sensitivityMouse = null!, sensitivityWheelMouse = null!;
    public Dropdown autoLootQualitySelect = null!;

    static ZuvanGeneralSettings General => ZuvanSettings.Required.GetGeneralSettings();

    public void updParam()
    {
        freeCamera?.SetSilently(General.freeCamera);
        showTitle.SetSilently(General.showTitle);
        invertMouse.SetSilently(General.invertMouse);
        sensitivityMouse.SetSilently(General.sensitivityMouse);
        sensitivityWheelMouse.SetSilently(General.sensitivityWheelMouse);
        autoLootQualitySelect.Options = [.. ZuvanSettings.Required.qualityNames.Values];
        autoLootQualitySelect.SetSilently(General.autoLootGroundMinQuality - 1);
    }

    public void ChangeAutoLootQuality(int val) => General.autoLootGroundMinQuality = val + 1;

    public void ChangeFreeCamera()
    {
        if (freeCamera is not null)
            General.freeCamera = freeCamera.Value;
    }

    public void ChangeShowTitle() => General.showTitle = showTitle.Value;

    public void ChangeIvnertMouse(bool v) => General.invertMouse = v;

    public void SetSensitivityMouse(float v)
    {
        General.sensitivityMouse = v;
        ZuvanEventSystem.DispatchEvent(ClientEvents.MouseSensitive);
    }

    public void SetSensitivityWheelMouse(float v)
    {
        General.sensitivityWheelMouse = v;
        ZuvanEventSystem.DispatchEvent(ClientEvents.MouseSensitive);
    }

    public void ResetWindows() => ZuvanSettings.Required.ResetWindows();

    protected override void OnEnable() => updParam();

    protected override void OnStart()
    {
        invertMouse.Changed.Add(ChangeIvnertMouse);
        freeCamera?.Changed.Add(_ => ChangeFreeCamera());
        showTitle.Changed.Add(_ => ChangeShowTitle());
        autoLootQualitySelect.Changed.Add(ChangeAutoLootQuality);
    }
}
