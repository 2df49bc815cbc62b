/*
 * Gives the first character a friend, a blocked player and a selected member, and registers them
 * and the name Corbin as things the second must not find.
 */
namespace Vorlesk.Journeys;

public sealed class FriendsTwoCharactersJourney : TwoCharactersJourney
{
    static ZuvanSocial Social => ZuvanSocial.Instance!;

    protected override void PlayFirst()
    {
        var corbin = new Traveller("Corbin", Hero.Model, Near(2, 2), Near(2, 2));
        Show(corbin);
        Social.SendInvitation(null, "Osric");
        Social.SendAddBlock(null, "Corbin");
        Leaves(() => Social.Friends.Count + Social.Banneds.Count > 0);
        Social.SelectedMember = Social.Friends[0];
        Leaves(() => Social.SelectedMember is not null);
        LeavesWord("Corbin");

        // Or the second would meet him too, in the rankings.
        StandIn.World.Remove(corbin);
    }
}
