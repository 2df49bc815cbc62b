/*
 * Turns the first argument of each AdminMessage event into player markup and shows it, trimmed, in
 * the banner.
 */
namespace Zuvan;

/// <summary>Shows what an administrator says to everyone.</summary>
public sealed class UGUIAdminMessage : FramedBanner
{
    public UGUIAdminMessage() => displayTime = 4;

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen(ClientEvents.AdminMessage, arguments => DisplayFramed(ChatMarkup.FromPlayer(arguments[0]).TrimStart()));
    }
}
