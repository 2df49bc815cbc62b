namespace Zuvan;

/// <summary>Offers the ways back to life, for as long as the player is dead and not yet a spirit.</summary>
public sealed class UGUIDeathPopup : ZuvanWindow
{
    public Label releaseHereLabel = null!;
    public Button releaseHereButton = null!;

    [Transient]
    Routine? releaseHereCoroutine;

    string releaseHereText = "";

    public void ReleaseClicked() => Release("/release");

    public void ReleaseClicked(bool releaseHere) => Release(releaseHere ? "/release 1" : "/release 0");

    public void ReleaseToSpiritClicked() => Release("/releaseToSpirit");

    protected override void OnStart()
    {
        Hide();

        // The HUD is up before the player arrives, so there is no node yet to register with.
        this.FollowPlayer("deadstate", Follow);
        this.FollowPlayer("state", Follow);
    }

    protected override void OnShow()
    {
        // They would hide it. Whoever opens them now wants to leave.
        if (Dornwix.UGUIGameOptions.Instance is { showing: true } options)
            options.Hide();
        Owner.Position = new(Screen.Middle, 0);
        if (releaseHereText.Length == 0)
            releaseHereText = releaseHereLabel.Text;
        releaseHereCoroutine?.Stop();
        releaseHereCoroutine = StartRoutine(CountDown(Actions.Instance?.ReleaseCooldown ?? 0));
    }

    /// <summary>Leaves the killer behind as well.</summary>
    static void Release(string command)
    {
        ClientAPI.ClearTarget();
        NetworkAPI.SendCommandOnce(command, costs: false);
    }

    void Follow(ZuvanPlayer player)
    {
        if (player.IsFallen)
            Show();
        else
            Hide();
    }

    IEnumerator<Wait> CountDown(float seconds)
    {
        releaseHereButton.Interactable = false;
        for (; seconds >= 1; seconds--)
        {
            releaseHereLabel.Text = $"{releaseHereText} ({seconds.FormatTimer()})";
            yield return Wait.Seconds(1);
        }

        releaseHereLabel.Text = releaseHereText;
        releaseHereButton.Interactable = true;
    }
}
