/*
 * Puts names containing tags into the character screen, chat, name plates, invitations and event
 * messages, and expects them to appear as written. One test uses the player's own name, the other
 * a rival who stands nearby, speaks and invites.
 */
namespace Vorlesk.Journeys;

/// <summary>Brings names with a tag in them to every place that shows a name. Each check of the labels does the rest.</summary>
public sealed class MarkupJourney : SocialJourney
{
    static readonly string rook = MarkupCheck.Baited("Rook"), crows = MarkupCheck.Baited("Crows");

    [Fact]
    public void ThePlayersOwnNameIsNoMarkup()
    {
        StandIn.World.CreateCharacter(TheAccount(), new Props { ["characterName"] = rook });
        SignIn();
        Player.Click("Name to delete");
        Player.Type(rook);
        Player.Click("Delete");
        Player.WaitFor($"Do you want to delete character: {rook}");
        // The question is there for its text alone; No keeps the character that Enter needs.
        Player.Click("No");

        Enter();
        Player.Press(Key.C);
        Send("hello");
        Assert.Contains($"*[{rook}]: hello", Shown);
    }

    [Fact]
    public void AnotherPlayersWordsAreNoMarkup()
    {
        Enter();
        Vector3 place = Hero.Position + new Vector3(0, 0, 3);
        var rival = new Traveller(rook, "Characters/Elf_Male_Warrior", place, place)
        {
            Scene = Hero.Scene,
            Properties = { ["guildName"] = crows, ["title"] = crows },
        };
        Show(rival);
        ClientAPI.SetTarget(rival.Oid);
        StepSeconds(2.5f);

        int[] channels = [ChatChannel.Say, ChatChannel.Global, ChatChannel.Group, ChatChannel.Guild, ChatChannel.Whisper];
        // Each entry triggers one kind of message, from a real feature where possible and else by
        // a pushed event. Labels are checked after each, as a later message may replace an earlier
        // one.
        Action[] doings =
        [
            .. channels.Select(channel => (Action)(() => Hear(crows, channel, rival))),
            () => StandIn.World.Feature<Groups>().Invite(Hero, rival),
            () => StandIn.World.Feature<Guilds>().Invite(Hero, rival),
            () => Push("Duel_Challenge", new() { ["challenger"] = rook }),
            () => Push("general_event", new() { ["event"] = "DuelVictory", ["val"] = 0, ["data"] = $"{rook},{rook}" }),
            () => Push("general_event", new() { ["event"] = "GuildMemberLeft", ["val"] = 0, ["data"] = rook }),
            () => Push("error_event", new() { ["event"] = "GuildNoDemote", ["val"] = 0, ["data"] = rook }),
        ];
        foreach (Action doing in doings)
        {
            doing();
            AwaitAnswer();
            Player.CheckLabels();
        }

        Screenshot("tags in names");
        Assert.Contains($"[Event]: {rook} has left the Guild.", Shown);
    }
}
