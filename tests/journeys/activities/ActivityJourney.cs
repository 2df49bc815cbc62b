namespace Vorlesk.Journeys;

/// <summary>A journey through the windows of the More panel.</summary>
public abstract class ActivityJourney : SocialJourney
{
    protected ActivityJourney()
    {
        UseSmallestScreen();

        // Far from midnight, when the daily rewards begin afresh.
        Host.Platform.Time.SetWallClock(new(2030, 6, 15, 12, 0, 0, TimeSpan.Zero));
    }

    protected void Open(string entry) => Choose("More button", $"{entry} button");

    /// <summary>Has the stand-in send something that the client must refuse, with an error that contains the text.</summary>
    protected void PushDamaged(string subtype, Props props, string error)
    {
        Push(subtype, props);
        Assert.Contains(Logged.Errors, logged => logged.Contains(error));
        Logged.Clear();
    }
}
