/*
 * Decides who hears a line of chat, and gives the make-believe players lines of their own on a
 * timer. Client messages, commands and the timer all lead to Say, which picks the hearers by
 * channel and scene and hands each to Tell, where blocking is applied. Whispers and groups call
 * Tell directly because they already know their hearer. Inform goes around both, so notices from
 * the server are not subject to blocking.
 */
namespace Vorlesk.StandIn;

/// <summary>Passes chat on to those who should hear it, and has the make-believe players say something now and then.</summary>
public sealed class Talk : Feature
{
    const double SecondsBetweenRemarks = 45;

    /// <summary>
    /// Spoken in this order, over and over, each on the channel beside it.
    /// </summary>
    static readonly (int Channel, string Text)[] remarks =
    [
        (TalkChannel.Global, "Anyone for the bandits in the hollow? Type /lfg and I will invite you. ..1.."),
        (TalkChannel.Say, "The boars east of the village are easy prey. ..1.."),
        (TalkChannel.Global, "New to the valley? Type /lffriend and one of us will befriend you. ..1.."),
        (TalkChannel.Global, "Wardens of the Gate are recruiting. Type /lfguild to join. ..1.."),
        (TalkChannel.Global, "I have odds and ends to swap. Type /lftrade and one of us will come over. ..1.."),
        (TalkChannel.Say, "Hat jemand mein Pferd gesehen? ..0.."),
        (TalkChannel.Say, "(1)"),
        (TalkChannel.Global, "Je cherche des peaux de loup. ..3.."),
    ];

    /// <summary>
    /// Runs on through the whole list and picks both the remark and its speaker.
    /// </summary>
    int remarksMade;

    /// <summary>A line from the server itself.</summary>
    public static void Inform(Player player, string text) =>
        player.Send(new CommMessage { ChannelId = (int)CommChannel.ServerInfo, Message = text });

    /// <summary>A blocked player's line is not passed on.</summary>
    public static void Tell(Player hearer, WorldObject speaker, int channel, string text)
    {
        if (!Friends.HasBlocked(hearer, speaker))
            hearer.Send(new CommMessage { Oid = speaker.Oid, SenderName = speaker.Name, ChannelId = channel, Message = text });
    }

    /// <summary>A player who is online, real or make-believe.</summary>
    public WorldObject? PersonNamed(string? name) =>
        People.Online.Find(person => person.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>The global and admin channels reach everyone; the others, those in the speaker's scene.</summary>
    public void Say(WorldObject speaker, int channel, string text)
    {
        // Only real players are checked for admin rights; a make-believe speaker passes. The check
        // comes before the record is made, so a refused line is not recorded as speech.
        if (channel == TalkChannel.AdminInfo && speaker is Player { IsAdmin: false } upstart)
        {
            Rights.Refuse(upstart);
            return;
        }
        if (speaker is Player talker)
            Chronicle.Record(talker, "speaks");
        // Negative numbers are the channels without a scene: -1 and -2 reach every player who is
        // in a scene, while 1 or 10 needs the same scene as the speaker. The speaker is not left
        // out, and so hears the line too.
        foreach (Player hearer in World.Players.Where(player => player.InScene && (channel < 0 || player.Scene == speaker.Scene)))
            Tell(hearer, speaker, channel, text);
    }

    protected internal override void SetUp()
    {
        OnMessage<CommMessage>((player, said) => Say(player, TalkChannel.Say, said.Message));
        OnExtension("zv.GLOBAL_CHAT", (player, props) => Say(player, props.Int("channel"), props.String("message").Trim()));
        OnCommand("/1", (player, command) => Say(player, TalkChannel.FirstInstance, command.Text));
        OnCommand("/who", (player, _) =>
            Inform(player, $"Online: {string.Join(", ", People.Online.Select(person => person.Name))}"));
        OnExtension("zv.PLAY_COORD_EFFECT", (player, props) =>
            World.Feature<Visuals>().Play(props.String("coordEffect"), player, player));
        World.Every(SecondsBetweenRemarks, Remark);
    }

    void Remark()
    {
        // Leaving before the counter moves means that no remark is skipped while nobody is there
        // to speak it.
        if (World.Objects.OfType<Traveller>().ToList() is not { Count: > 0 } speakers)
            return;
        // With eight remarks and three speakers, the count 7 gives the last remark to speaker 1 (7
        // % 3), and the count 8 starts again with remark 0 and speaker 0.
        int next = remarksMade++ % remarks.Length;
        Say(speakers[next % speakers.Count], remarks[next].Channel, remarks[next].Text);
    }
}
