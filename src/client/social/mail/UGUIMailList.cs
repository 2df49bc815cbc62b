/*
 * Lists the mails in Mailing's MailsLeft and opens the selected one in the read panel. It requests
 * the list when the player arrives and again at each showing. It redraws on MailUpdate while it
 * shows, and when the base list is outdated.
 */
namespace Zuvan;

public sealed class UGUIMailList : ZuList<UGUIMailListEntry>
{
    public UGUIMailBox mailBox = null!;
    public UGUIMailRead mailReadPanel = null!;

    /// <summary>What the list says while it is empty.</summary>
    public SceneObject noMail = null!;

    public bool hideMailListOnStartRead = true;

    protected override WindowTraits Traits => WindowTraits.None;

    public override int NumberOfCells() => Mailing.Required.MailsLeft.Count;

    public override void UpdateCell(int index, UGUIMailListEntry cell) =>
        cell.SetMailEntryDetails(Mailing.Required.MailsLeft[index]);

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.CloseMailWindow, mailBox.Hide);
        this.Listen(ClientEvents.MailSelected, OpenSelected);
        this.Listen(ClientEvents.ShowMail, () =>
        {
            mailBox.ShowList();
            ZuvanEventSystem.DispatchEvent(ClientEvents.CloseReadMailWindow);
        });
        this.Listen(ClientEvents.MailUpdate, () =>
        {
            if (showing)
                Redraw();
        });
    }

    protected override void OnStart() => this.WhenPlayerArrives(_ => Mailing.Required.RequestMailList());

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsOutdated)
            Redraw();
    }

    protected override void OnShow()
    {
        // Without a player nothing is requested yet. The request in OnStart follows on arrival.
        if (ClientAPI.GetPlayerObject() is not null)
            Mailing.Required.RequestMailList();
        Redraw();
    }

    void OpenSelected()
    {
        if (hideMailListOnStartRead)
            Hide();
        mailReadPanel.StartReadingMail();
        Redraw();
    }

    void Redraw()
    {
        Refresh();
        // Read only after Refresh, so that the notice goes by the new cells.
        noMail.Active = cells.Count == 0;
    }
}
