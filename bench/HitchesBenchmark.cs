using Vorlesk.StandIn;
using Zuvan.Desktop;

namespace Vorlesk.Bench;

/// <summary>
/// The frames over 50 ms in three minutes of play, from the moment the loading screen goes, as on a first start. What each of the
/// longest had to do goes to standard error. It needs a display.
/// </summary>
sealed class HitchesBenchmark : Benchmark
{
    public override void Run()
    {
        using HeadlessHost host = ErrorWatch.Headless(DataFolder);
        using var view = new OffscreenView();
        var journal = new Journal(seed: 0, everything: null);
        var watch = new FrameWatch(host, view, journal);

        StandInServers servers = Wiring.StartStandIn(Wiring.StandInDefaults);
        servers.Master.OffersList = true;
        Phone.Start(servers.Wallet);
        Precompiler.Schedule();
        Wiring.Start(Wiring.DeploymentFor(servers));

        var outing = new Outing(host, servers.World, watch, new Hands(host, journal), journal);
        outing.SignIn();
        outing.Play();
        watch.TellLongest();
        Report("hitches", watch.LongFrames);
    }
}
