namespace Zuvan;

/// <summary>The chain's epoch, and when it ends.</summary>
public sealed class EpochManager : Component
{
    const int RoundSeconds = 6;

    /// <summary>By then the chain and the game server have both turned over.</summary>
    const int MarginSeconds = 30;

    /// <summary>No chain has longer epochs, and a date could not hold much more.</summary>
    const double MostRounds = 1e9;

    public DateTime expiration_epoch;
    public TimeSpan time_left;
    public NetworkStatistics networkStatistics = new();

    public static EpochManager? instance => Singleton<EpochManager>.Instance;

    public void Refresh() => GetNetworkStatistics();

    /// <summary>Asks the chain once the epoch is over, and before that only in the last second of each minute left.</summary>
    public void GetNetworkStatistics()
    {
        if (Reckon(margin: 0).Seconds >= 1 || Deployment.Current.Web3 is null)
            return;
        UGUIWeb3Operations.SelectCurrentNetwork();
        StartRoutine(MultiversxAPI.Required.GetRequest("/stats", OnStatistics));
    }

    public TimeSpan TimeLeft() => Reckon(MarginSeconds);

    protected override void OnCreate() => Singleton<EpochManager>.Instance = this;

    TimeSpan Reckon(int margin)
    {
        double roundsLeft = Math.Clamp(networkStatistics.roundsPerEpoch - networkStatistics.roundsPassed, 0, MostRounds);
        expiration_epoch = networkStatistics.updated_time.AddSeconds(roundsLeft * RoundSeconds + margin);
        return time_left = expiration_epoch - Clock.Wall.UtcDateTime;
    }

    void OnStatistics(string answer)
    {
        if (!JsonText.TryRead(answer, out NetworkStatistics? statistics))
        {
            Log.Error("The chain's statistics cannot be read.");
            return;
        }

        statistics.updated_time = Clock.Wall.UtcDateTime;
        networkStatistics = statistics;
    }
}
