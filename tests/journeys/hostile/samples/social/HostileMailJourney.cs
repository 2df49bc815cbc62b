/*
 * Sends one letter, with just a sender name, beside two recorded mail messages.
 */
namespace Vorlesk.Journeys;

[Recorded("MailList", "MailSendResult")]
public sealed class HostileMailJourney : HostileMessagesJourney
{
    protected override void Arrange() => Mailing.Required.SendMail(new() { senderName = "Nobody" });
}
