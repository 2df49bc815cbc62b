namespace Zuvan;

/// <summary>One world in the server list. Host and port are those of its world-login server.</summary>
public sealed class WorldServerEntry(Props properties) : Props(properties)
{
    public string Name => String("name");

    public string? Hostname => String("hostname", null);

    public int Port => Int("port", 0);

    /// <summary>The servers send it in thousandths.</summary>
    public float Load => Usable("load", 0) / 1000f;

    /// <summary>This account's characters on that world.</summary>
    public int CharacterCount => Usable("character_count", 0);

    public int Queue => Usable("queue", 0);

    public int Population => Usable("population", 0);

    public int MaxPopulation => Usable("max_population", 0);
}
