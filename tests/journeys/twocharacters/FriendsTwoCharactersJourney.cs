namespace Vorlesk.Journeys;

public sealed class FriendsTwoCharactersJourney : TwoCharactersJourney
{
    static ZuvanSocial Social => ZuvanSocial.Instance!;

    protected override void PlayFirst()
    {
        Show(new Traveller("Corbin", Hero.Model, Near(2, 2), Near(2, 2)));
        Social.SendInvitation(null, "Osric");
        Social.SendAddBlock(null, "Corbin");
        Leaves(() => Social.Friends.Count + Social.Banneds.Count > 0);
        Social.SelectedMember = Social.Friends[0];
        LeavesWord("Osric");
    }
}
