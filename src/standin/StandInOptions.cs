using System.Globalization;

namespace Vorlesk.StandIn;

/// <param name="Folder">Where accounts and characters are kept.</param>
/// <param name="Time">The clock that the world follows.</param>
public sealed record StandInOptions(string Folder, TimeProvider Time)
{
    /// <summary>The PBKDF2 rounds for a new password. Each account remembers its own.</summary>
    public int HashIterations { get; init; } = 210_000;

    /// <summary>Where people and creatures can walk. Without it, nothing is in their way.</summary>
    public IGround? Ground { get; init; }

    /// <summary><see cref="StandInServers.Delay"/>. Where nobody sets it, VORLESK_DELAY does, in seconds.</summary>
    public TimeSpan Delay { get; init; } = TimeSpan.FromSeconds(FromEnvironment("VORLESK_DELAY"));

    /// <summary><see cref="StandInServers.Loss"/>. Where nobody sets it, VORLESK_LOSS does.</summary>
    public float Loss { get; init; } = FromEnvironment("VORLESK_LOSS");

    /// <summary>Whether to keep all that clients send in <see cref="StandInServers.Received"/>, which only grows.</summary>
    public bool Records { get; init; }

    static float FromEnvironment(string name) => Environment.GetEnvironmentVariable(name) is not { Length: > 0 } text ? 0
        : float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float value) ? value
        : throw new FormatException($"{name} must be a number such as 0.3, not \"{text}\".");
}
