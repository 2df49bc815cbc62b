namespace Vorlesk.StandIn;

/// <summary>Where the valley has level, open ground for what the server puts there. All of it lies at height 0.</summary>
public static class ValleyPlaces
{
    public static readonly Vector3 MarketGreen = new(11, 0, -44);

    /// <summary>In front of the auction tent, which faces west.</summary>
    public static readonly Vector3 Auctioneer = new(19.5f, 0, -44);

    public static readonly Vector3 WestPlot = new(-8, 0, -68), EastPlot = new(22, 0, -68);

    /// <summary>Round the green, clear of the way in and of the auctioneer.</summary>
    public static IReadOnlyList<Vector3> Stalls { get; } =
        [new(6.5f, 0, -38.5f), new(13, 0, -37), new(15.5f, 0, -50), new(10.5f, 0, -51.5f), new(5.5f, 0, -49)];
}
