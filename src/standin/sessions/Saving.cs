/*
 * Every 3 seconds, notes where each player is, warns those whose progress cannot be saved, and
 * then starts a save of the accounts in the background.
 */
namespace Vorlesk.StandIn;

/// <summary>Saves whatever has changed every few seconds, between requests, and tells a player once if that fails.</summary>
public sealed class Saving : Feature
{
    public const double SecondsBetweenSaves = 3;
    public const string Failure = "Your progress cannot be saved. Is the disk full, or the data folder read-only?";

    protected internal override void SetUp() => World.Every(SecondsBetweenSaves, Save);

    void Save()
    {
        // With nobody playing, the whole round is skipped, the save included.
        if (World.Players is not { Count: > 0 } players)
            return;
        foreach (Player player in players)
        {
            // Comes before the save, so that the save includes the place.
            player.RecordPlace();
            Warn(player);
        }

        World.Accounts.SaveInBackground();
    }

    void Warn(Player player)
    {
        Warning warning = player.State<Warning>();
        bool isDue = World.Accounts.CannotSave && player.HasEntered;
        if (isDue && !warning.IsGiven)
            Talk.Inform(player, Failure);
        // Follows the state of saving, so a player is warned once for each spell of failure and
        // again if it fails anew after recovering. Someone who has not entered yet is warned in
        // the first round after they do.
        warning.IsGiven = isDue;
    }

    sealed class Warning
    {
        public bool IsGiven { get; set; }
    }
}
