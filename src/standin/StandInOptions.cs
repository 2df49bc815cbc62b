namespace Vorlesk.StandIn;

/// <param name="Folder">Where accounts and characters are kept.</param>
/// <param name="Time">The clock that the world follows.</param>
public sealed record StandInOptions(string Folder, TimeProvider Time)
{
    /// <summary>The PBKDF2 rounds for a new password. Each account remembers its own.</summary>
    public int HashIterations { get; init; } = 210_000;

    /// <inheritdoc cref="StandInServers.Delay"/>
    public TimeSpan Delay { get; init; }

    /// <summary>Whether to keep all that clients send in <see cref="StandInServers.Received"/>, which only grows.</summary>
    public bool Records { get; init; }
}
