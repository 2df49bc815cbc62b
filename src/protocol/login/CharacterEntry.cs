namespace Zuvan;

/// <summary>One character of the account. The character screens read its other properties by key.</summary>
public sealed class CharacterEntry(Props properties) : Props(properties)
{
    public OID CharacterId => Oid("characterId");

    /// <summary>A world proxy to use without asking the world-login server for one.</summary>
    public string? Hostname => String("hostname", null);

    public int Port => Int("port", 0);

    /// <summary>False in the answer to a creation that was refused.</summary>
    public bool Status => Bool("status", true);
}
