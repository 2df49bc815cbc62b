/*
 * Leaves a group invitation's outcome and a chat line with the first character, then checks what
 * the chat keeps for the second: the line itself and the global channel.
 */
namespace Vorlesk.Journeys;

public sealed class CompanyTwoCharactersJourney : TwoCharactersJourney
{
    protected override void PlayFirst()
    {
        var leader = new Traveller("Hawisia", "Characters/Elf_Female_Hunter", Near(1, 5), Near(1, 5));
        Show(leader);
        StandIn.World.Feature<Groups>().Invite(Hero, leader);
        Player.Click("Yes");
        Leaves(() => ZuvanGroup.Instance is { members.Count: > 0 } or { leaderOid: not null });
        // Removed before the search, so that her name is not found merely because she stands in
        // the world.
        StandIn.World.Remove(leader);
        LeavesWord("Hawisia");

        Player.Press(Key.Return);
        Player.Type("Farewell, all");
        Player.Press(Key.Return);
        Player.WaitFor("Farewell, all");
        Leaves(() => Player.Texts.Contains(CharacterName));
        UGUIChatController.Instance!.ViewGlobal();
    }

    protected override void PlaySecond()
    {
        Player.WaitFor("Farewell, all");
        Assert.Equal("Global", UGUIChatController.Instance!.channel_display.Text);
    }
}
