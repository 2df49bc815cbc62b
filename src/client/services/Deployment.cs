namespace Zuvan;

/// <summary>
/// What differs from one installation of the game to another. The program sets it before the first scene loads.
/// </summary>
[Shared]
public sealed record Deployment
{
    static readonly GameLocal<Deployment> current = new(() => new Deployment());

    public static Deployment Current
    {
        get => current.Value;
        set => current.Value = value;
    }

    public ServerSettings Servers { get; init; } = new();

    public ServiceSettings Services { get; init; } = new();

    public LinkSettings Links { get; init; } = new();

    public VersionSettings Versions { get; init; } = new();

    /// <summary>None for a game without a chain, in which no wallet can be linked.</summary>
    public Web3Settings? Web3 { get; init; }
}

public sealed record ServerSettings
{
    /// <summary>The host of the account server and the master server.</summary>
    public string Host { get; init; } = "";

    public ushort AccountPort { get; init; } = 9005;

    public ushort MasterPort { get; init; } = 9010;

    /// <summary>The world proxy is reached over TCP instead of reliable UDP.</summary>
    public bool UseTcp { get; init; }

    /// <summary>Empty for the account server's host.</summary>
    public string DefinitionsHost { get; init; } = "";

    public ushort DefinitionsPort { get; init; } = 5566;

    /// <summary>Where <see cref="PublicKey"/> is read from, relative to the deployment file.</summary>
    public string PublicKeyFile { get; init; } = "";

    /// <summary>The PEM text of the key that credentials are encrypted with; none when there is no key file.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public string? PublicKey { get; init; }
}

public sealed record ServiceSettings
{
    /// <summary>The base address of the game-services back end.</summary>
    public string GameServices { get; init; } = "";

    public string TitleId { get; init; } = "";

    /// <summary>The page to which the mail that confirms an address leads.</summary>
    public string ConfirmLink { get; init; } = "";

    /// <summary>The back end's template for the mail that resets a password.</summary>
    public string RecoveryTemplateId { get; init; } = "";
}

/// <summary>The pages that buttons open in the browser. A button whose link is empty opens nothing.</summary>
public sealed record LinkSettings
{
    /// <summary>The legal documents are pages of this site.</summary>
    public string Website { get; init; } = "";

    public string CreateAccount { get; init; } = "";

    public string ResetPassword { get; init; } = "";

    public string Shop { get; init; } = "";

    /// <summary>Explains the players' shops that are paid in the game token.</summary>
    public string TokenShops { get; init; } = "";

    public string Discord { get; init; } = "";

    public string Telegram { get; init; } = "";

    public string Twitter { get; init; } = "";
}

public sealed record VersionSettings
{
    /// <summary>The back end must ask for this label or for <see cref="Previous"/>, or the player is told to update.</summary>
    public string Current { get; init; } = "1.0.0";

    public string Previous { get; init; } = "1.0.0";

    /// <summary>Accounts that may sign in with any version.</summary>
    public IReadOnlyList<string> Testers { get; init; } = [];
}
