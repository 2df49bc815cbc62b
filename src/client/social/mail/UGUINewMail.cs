namespace Zuvan;

/// <summary>The sign on the HUD that mail has come. It stays until the list of letters is opened.</summary>
public sealed class UGUINewMail : Component
{
    public Image image = null!;

    public void Show() => image.Enabled = true;

    public void Hide() => image.Enabled = false;

    public void Click() => ZuvanEventSystem.DispatchEvent(ClientEvents.MailboxOpen);

    protected override void OnCreate()
    {
        image.Enabled = Mailing.Instance is { HasNewMail: true };
        this.Listen(ClientEvents.NewMail, () =>
        {
            Show();
            ItemShopClassic.instance?.NewMail();
        });
        this.Listen(ClientEvents.NoNewMail, Hide);
        this.Listen(ClientEvents.MailboxOpened, Hide);
    }
}
