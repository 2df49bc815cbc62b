/*
 * Lists the running global events and writes a line with the UTC time, scene, channel and world
 * level. The cells come from ZuvanGlobalEvents and are refreshed on its update event. The player's
 * properties feed worldLevel and the channel through FollowPlayer, while OnFixedUpdate gathers
 * these values and writes the label when one of them differs from what was last written.
 */
using Dornwix;

namespace Zuvan;

/// <summary>The strip of running events, with the line that says when and where the player is.</summary>
public sealed class UGUIGlobalEventList : ZuList<UGUIGlobalEventEntry>
{
    public Label serverTime = null!;
    public string instanceText = "", timeText = "";
    public int worldLevel;
    public long instanceOid;
    public List<long> channels = [];

    /// <summary>From 1, or 0 until one is found.</summary>
    int channelId;

    (long Minute, string Scene, int Channel, int WorldLevel) written;

    public static UGUIGlobalEventList? Instance => Singleton<UGUIGlobalEventList>.Instance;

    public int ChannelId => channelId;

    static IReadOnlyList<GlobalEvent> Running => ZuvanGlobalEvents.Instance?.List ?? [];

    public override int NumberOfCells() => Running.Count;

    public override void UpdateCell(int index, UGUIGlobalEventEntry cell) => cell.UpdateDisplay(Running[index]);

    public void UpdateWorldLevel(ZuvanPlayer player) => worldLevel = player.Properties.Int("world_level");

    public void UpdateInstance(ZuvanPlayer player)
    {
        Props properties = player.Properties;
        instanceOid = properties.Long("currentInstance");
        channels = properties.List<long>("instance_channels_count", "instance_channels_");
        // With channels 70, 81, 93 and instance 81 the index is 1 and the channel 2. If the
        // instance isn't listed, the earlier number stays.
        if (channels.IndexOf(instanceOid) is >= 0 and int found)
            channelId = found + 1;
    }

    protected override void OnCreate() => Singleton<UGUIGlobalEventList>.Instance = this;

    protected override void OnStart()
    {
        this.Listen(ClientEvents.GloablEventsUpdate, Refresh);
        Refresh();
        this.FollowPlayer("world_level", UpdateWorldLevel);
        this.FollowPlayer("instance_population", UpdateInstance);
    }

    protected override void OnFixedUpdate()
    {
        // Must compare before instanceText is set below; afterwards a change of scene could no
        // longer be seen.
        if (instanceText != Scenes.ActiveName || channelId != 0)
            DiscordPresenceController.Instance?.UpdatePlayer();
        instanceText = Scenes.ActiveName;

        DateTimeOffset now = Clock.Wall;
        // Ticks are cut to whole minutes, so the text is rebuilt when the minute turns and not on
        // each step.
        var current = (now.UtcTicks / TimeSpan.TicksPerMinute, instanceText, channelId, worldLevel);
        if (current == written)
            return;
        written = current;
        timeText = $"{now.UtcDateTime:HH:mm}";
        string channel = channelId == 0 ? "" : $" (CH {channelId})";
        string level = worldLevel == 0 ? "" : $"<br>World Level: {worldLevel}";
        serverTime.Text = $"{timeText} - {instanceText}{channel}{level}";
    }
}
