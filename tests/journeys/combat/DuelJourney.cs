/*
 * Plays two duels, one in which a shown user challenges the hero and one in which the hero
 * challenges a Traveller by command. Events are recorded before the duel starts, so that the
 * announcements are caught from the first; both tests then check that the loser is still alive.
 */
namespace Vorlesk.Journeys;

public sealed class DuelJourney : FightJourney
{
    [Fact]
    public void ADuelIsAnsweredInTheDialogAndEndsWithoutADeath()
    {
        EnterAs(Warrior);
        // The name opens with markup, which the dialog must show as it stands and the chat line
        // must carry escaped.
        var rival =
            new WorldObject("<b>Rook", "Characters/Elf_Male_Warrior") { Type = ObjectNodeType.User, Position = Near(0, 5) };
        Show(rival);
        List<string> announced = RecordEvents("ANNOUNCEMENT");
        List<string> chat = RecordEvents("CHAT_MSG_SYSTEM");

        StandIn.World.Feature<Duels>().Challenge(rival, Hero);
        Player.WaitFor("<b>Rook has challenged you to a Duel. Do you accept the challenge?");
        Screenshot("duel-challenge");
        Player.Click("Yes");
        StepUntil(() => Own(Stats.Health) < Own(Stats.HealthMax));
        Combat.Damage(Hero, rival, 1000);
        AwaitAnswer();

        Assert.Equal(["3", "2", "1", "Fight!", "Victory!"], announced);
        Assert.Contains("Maren has defeated <lt>b>Rook in a duel|System|", chat);
        Assert.False(rival.IsDead || Combat.CanHarm(Hero, rival));
    }

    [Fact]
    public void AMakeBelievePlayerStopsForADuelWinsItAndRunsOn()
    {
        EnterAs(Warrior);
        var rival = new Traveller("Rook", "Characters/Elf_Male_Warrior", Near(0, 6), Near(9, 6));
        AwaitNode(StandIn.World.Feature<Population>().Add(rival));
        List<string> announced = RecordEvents("ANNOUNCEMENT");

        NetworkAPI.SendTargetedCommand(rival.Oid, "/duel");
        StepUntil(() => announced.Contains("Defeat!"), 60);

        // Defeat leaves the hero exactly 1 health, so he has lost without being dead.
        Assert.Equal((1, false), (Own(Stats.Health), Hero.IsDead));
        StepUntil(() => rival.DistanceTo(Near(9, 6)) < 1);
    }
}
