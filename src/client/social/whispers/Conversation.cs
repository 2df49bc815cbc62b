namespace Zuvan;

/// <summary>All that was whispered to and by one partner.</summary>
[Shared]
public sealed class Conversation
{
    public ChatLog Log { get; } = new();

    /// <summary>The player has opened it since the partner last wrote.</summary>
    public bool IsSeen { get; set; }

    /// <summary>What the player has written and not sent, while another one is open.</summary>
    public (string? Partner, string? Message, bool HasLink) Unsent { get; set; }
}
