namespace Zuvan;

/// <summary>The large banner. It never shows the same text twice in a row.</summary>
public sealed class UGUIAnnouncementSpecialText : TimedBanner
{
    string lastmessage = "";

    public void Show(string? text)
    {
        if (!string.IsNullOrEmpty(text) && text != lastmessage)
            Display(lastmessage = text);
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.AnnouncementSpecial, arguments => Show(arguments[0]));
        this.ListenToServer("announcement_special", props => Show(props.String("AnnouncementText")));
    }
}
