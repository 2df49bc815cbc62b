namespace Zuvan;

/// <summary>A mailbox in the world. Its object needs a collider.</summary>
public sealed class Mailbox : Component, IMouseHandler
{
    public void OnMouseDown()
    {
        if (ZuvanCursor.PointerIsOverUI || ClickWalking.IsPressTaken || !ClickWalking.IsWithin(Mailing.MailboxReach, Owner))
            return;
        Mailing.Required.RequestMailList(Owner.Position);
        SpentPress.Note();
    }
}
