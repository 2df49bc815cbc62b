namespace Dornwix;

/// <summary>Holds what the player is doing, as Discord would show it. The game publishes none of it.</summary>
public sealed class DiscordPresenceController : Component
{
    public DiscordPresence presence = new();

    public static DiscordPresenceController? Instance => Singleton<DiscordPresenceController>.Instance;

    /// <summary>What the player is waiting for, under the game's own picture.</summary>
    public void Show(string details)
    {
        presence.details = details;
        presence.largeImageKey = "icon_game";
        presence.largeImageTooltip = "The Vorlesk Land";
        UpdatePresence();
    }

    /// <summary>Called when <see cref="presence"/> has been filled in.</summary>
    public void UpdatePresence()
    {
    }

    /// <summary>Called when something about the player has changed.</summary>
    public void UpdatePlayer()
    {
    }

    protected override void OnCreate() => presence.startTime = Clock.Real;

    // Not at creation: the script object's later copies are destroyed before they start.
    protected override void OnStart() => Singleton<DiscordPresenceController>.Instance = this;
}

public sealed class DiscordPresence
{
    public string details = "";
    public string largeImageKey = "";
    public string largeImageTooltip = "";

    /// <summary>Seconds after the program started.</summary>
    public float startTime;
}
