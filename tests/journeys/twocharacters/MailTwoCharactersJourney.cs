/*
 * Leaves a received mail, a half-written one and an open trade with the first character, which
 * must be absent for the second.
 */
namespace Vorlesk.Journeys;

public sealed class MailTwoCharactersJourney : TwoCharactersJourney
{
    protected override void PlayFirst()
    {
        StandIn.World.Feature<PostOffice>().Post(Hero.Character, new("Corbin", "Gooseberries", ""));
        UGUIMailBox.Instance!.Show();
        LeavesWord("Gooseberries");
        // The list is filled by now, as LeavesWord has waited for the answer and found the mail's
        // subject.
        Mailing.Required.SelectedMail = Mailing.Required.MailList[0];
        Mailing.Required.StartComposingMail("Quince");
        LeavesWord("Quince");

        ZuvanObjectNode partner = Show(new Traveller("Corbin", Hero.Model, Near(2, 2), Near(2, 2)));
        NetworkAPI.SendTargetedCommand(partner.Oid, "/trade");
        Leaves(() => ZuvanTrade.Required.TheirOffers[0] is not null);
        Leaves(() => ZuvanTrade.Required.TradePartnerOid is not null);
    }
}
