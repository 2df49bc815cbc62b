namespace Zuvan;

/// <summary>The date, time and weather by the weather system's calendar.</summary>
public sealed class UGUIWorldTimeWAPIDisplay : Component
{
    /// <summary>With none, the label of the widget's own object.</summary>
    public Label? timeText;

    string[]? shown;

    protected override void OnStart()
    {
        timeText ??= Get<Label>();
        this.Listen(ClientEvents.WorldTimeUpdateWapi, ShowCalendar);
    }

    void ShowCalendar(string[] arguments)
    {
        if (arguments == shown)
            return;
        shown = arguments;
        if (arguments is [var minute, var hour, var day, var month, var year, var profile, ..])
            timeText?.Text = $"{year}-{month}-{day} {hour}:{minute.PadLeft(2, '0')} {profile}";
    }
}
