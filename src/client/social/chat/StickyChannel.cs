namespace Zuvan;

/// <summary>Where a typed line goes that has no command of its own.</summary>
/// <param name="Label">What the channel's label changes to, if anything.</param>
sealed record StickyChannel(string Command, string Placeholder, string? ShortCommand = null, string? Label = null)
{
    public static StickyChannel Say { get; } = new("/say", "Say:", "/s");

    public static StickyChannel Group { get; } = new("/group", "Group:", "/p");

    public static StickyChannel Guild { get; } = new("/guild", "Guild:", "/g");

    public static StickyChannel Global { get; } = new("/2", "Global:", Label: "Global");

    public static StickyChannel AdminInfo { get; } = new("/admininfo", "Admin:", Label: "Admin");

    static StickyChannel[] All { get; } = [Say, Group, Guild, Global, AdminInfo];

    /// <summary>The channel whose command, and a blank, the line begins with.</summary>
    public static StickyChannel? Of(string line) => line.Split(' ', 2) is [var command, _]
        ? Array.Find(All, channel => command == channel.Command || command == channel.ShortCommand)
        : null;
}
