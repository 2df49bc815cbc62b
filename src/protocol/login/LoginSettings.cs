namespace Zuvan;

/// <summary>The parameters of one login.</summary>
[Shared]
public sealed class LoginSettings
{
    /// <summary>The account server.</summary>
    public string tcpServer = "";
    public ushort tcpPort = 9005;

    /// <summary>The master server, which knows where the worlds run.</summary>
    public string rdpServer = "";
    public ushort rdpPort = 9010;

    public string username = "";
    public string password = "";
    public string loginUrl = "";
    public string worldId = "";
    public bool createAccount;
    public string emailAddress = "";

    /// <summary>Extra properties for the account server.</summary>
    public Props props = [];

    public OID? characterId;

    public LoginSettings Copy() => (LoginSettings)MemberwiseClone();

    /// <summary>Safe to log: it never shows the password.</summary>
    public override string ToString() => $"{tcpServer}:{tcpPort} {username}/*****";
}
