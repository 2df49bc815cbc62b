using Zuvan;

namespace Vorlesk;

/// <summary>Puts the game together in whichever host is running: the window, or a headless one.</summary>
public static class Wiring
{
    public const string Title = "The Vorlesk Land";

    /// <summary>Whatever is started here and must be stopped belongs in a <see cref="GameLocal{T}"/>, and goes with the game.</summary>
    public static void Start(Deployment? deployment)
    {
        Deployment.Current = deployment ?? new Deployment();
    }
}
