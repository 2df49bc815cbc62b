/*
 * Announces a fixed set of events and gives the client its world level and channel figures. SetUp
 * defines a row with an icon for each event, and OnEntered sends the names and descriptions under
 * the same ids. The world level is set on joining, while the channel properties are set on each
 * scene entry because they depend on the scene.
 */
namespace Vorlesk.StandIn;

/// <summary>The server-wide events, and the world level and channel that the client shows beside them.</summary>
public sealed class RunningEvents : Feature
{
    const int WorldLevel = 1, Channels = 2, ChannelLimit = 50;

    /// <summary>
    /// The one source for both the defined rows and the list sent to players, so an event added
    /// here appears in both.
    /// </summary>
    static readonly (int Id, string Name, string Description, DefinitionIcon Icon)[] events =
    [
        (150, "Festival of Fate", "Everyone is given twelve tickets for the wheel of fate. Daily rewards hold more.",
            DefinitionIcon.Served("Festival", """
                <circle cx="32" cy="34" r="25" fill="#ECE0C0"/>
                <path d="M32 34 L19.5 12.3 A25 25 0 0 1 44.5 12.3 Z M32 34 H57 A25 25 0 0 1 44.5 55.7 Z
                    M32 34 L19.5 55.7 A25 25 0 0 1 7 34 Z" fill="#C8443C"/>
                <circle cx="32" cy="34" r="6" fill="#E2B659"/><path d="M25 3 H39 L32 17 Z" fill="#E2B659"/>
                """)),
        (151, "Midsummer Tourney", "The Proving Ring is open to all comers. Win there, and your name enters the rankings.",
            DefinitionIcon.Served("Tourney", """
                <path d="M5 11 H59 C59 25 52 31 43 31 H21 C12 31 5 25 5 11 Z" fill="#B0853A"/>
                <path d="M17 7 H47 V25 C47 32 42 37 36 39 V48 H28 V39 C22 37 17 32 17 25 Z" fill="#E2B659"/>
                <path d="M18 48 H46 V57 H18 Z" fill="#7A5234"/>
                """)),
    ];

    /// <summary>
    /// Only the id and the icon go into the row; the texts travel in GlobalEventList.
    /// </summary>
    protected internal override void SetUp() => Define(events.Select(each => new GlobalEventRow(each.Id) { Icon = each.Icon }));

    protected internal override void OnJoining(Player player) => player.Properties["world_level"] = WorldLevel;

    protected internal override void OnEntered(Player player) =>
        player.Send("GlobalEventList", new Props().SetList("num", events, (list, i, running) =>
        {
            list[$"id{i}"] = running.Id;
            list[$"name{i}"] = running.Name;
            list[$"desc{i}"] = running.Description;
        }));

    /// <summary>Everyone is in the first channel of their scene.</summary>
    protected internal override void OnSceneEntered(Player player)
    {
        // Channel ids are built from the scene's: scene 3 has 300 and 301. With 100 ids to a
        // scene, Channels must not exceed 100, or the ids would run into those of the next scene.
        long[] channels = [.. Enumerable.Range(0, Channels).Select(channel => 100L * player.Scene.Id + channel)];
        // The player is put in the first channel, and the population is a count of everyone online
        // in the scene at this moment, not per channel.
        player.Set(new Props
        {
            ["currentInstance"] = channels[0],
            ["instance_limit"] = ChannelLimit,
            ["instance_population"] = People.Online.Count(person => person.Scene == player.Scene),
        }.SetList("instance_channels_count", "instance_channels_", channels));
    }
}
