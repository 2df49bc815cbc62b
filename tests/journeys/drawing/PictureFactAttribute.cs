namespace Vorlesk.Journeys;

/// <summary>A test that reads pixels. It needs a display, so it runs only when VORLESK_SCREENS asks for pictures.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PictureFactAttribute : FactAttribute
{
    public PictureFactAttribute()
    {
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("VORLESK_SCREENS")))
            Skip = "Needs a display and VORLESK_SCREENS.";
    }
}
