namespace Zuvan;

/// <summary>The resolution that the player chose. It is kept on the device, apart from the settings.</summary>
public static class ChosenScreen
{
    const string Width = "screenWidth", Height = "screenHeight", FullScreen = "fullScreen";

    public static void Choose(Resolution size, bool fullScreen)
    {
        Screen.SetMode(size, fullScreen);
        Preferences.SetInt(Width, size.Width);
        Preferences.SetInt(Height, size.Height);
        Preferences.SetInt(FullScreen, fullScreen ? 1 : 0);
    }

    public static void Restore()
    {
        if (Preferences.Has(Width))
            Screen.SetMode(new(Preferences.GetInt(Width), Preferences.GetInt(Height)), Preferences.GetInt(FullScreen) != 0);
    }
}
