using Vorlesk.StandIn;

namespace Vorlesk.Bench;

/// <summary>How a frame of placing grows with what stands on the claim.</summary>
sealed class ClaimsBenchmark : Benchmark
{
    const int Columns = 20;
    const float Spacing = 0.7f;

    /// <summary>A whole frame takes the optimising compiler this long, and the first figure would pay for it.</summary>
    const double WarmUpSeconds = 8;

    public override void Run()
    {
        using var session = new Session(DataFolder);
        session.Character.Position = ValleyPlaces.WestPlot + Vector3.Back * 6;
        session.SignIn();
        session.EnterWorld();
        session.Await(() => WorldBuilder.Required.ActiveClaim is not null);
        WorldBuilder.Required.Requests.PurchaseClaim();
        session.Await(() => WorldBuilder.Required.ActiveClaim!.playerOwned);

        double few = PlacingFrame(session, objects: 40), many = PlacingFrame(session, objects: 400);
        Report("placing_frame_ms_40", few);
        Report("placing_frame_ms_400", many);
        Report("placing_scaling", many / few);
    }

    static Vector3 PlaceOf(int index) => new(index % Columns * Spacing - 7, 6, index / Columns * Spacing - 7);

    // The objects hang over the plot, so the place is free and has to be tested against every one of them.
    static double PlacingFrame(Session session, int objects)
    {
        Plot plot = session.World.Feature<Claims>().Land.Plots[0];
        for (int i = plot.Pieces.Count; i < objects; i++)
            plot.Add(new() { Template = BuildingTable.Fence, Place = PlaceOf(i) });
        session.Hero.Send("claim_object_bulk", new LandMessages(session.World).Bulk(plot));
        session.Await(() => WorldBuilder.Required.ActiveClaim!.claimObjects.Count == objects);

        PieceBuilder.Place(BuildingTable.Foundation);
        session.Host.Input.MovePointer(Camera.Main!.WorldToScreen(ValleyPlaces.WestPlot + Vector3.Right * 2).XY);
        session.Play(1);
        if (!WorldBuilderInterface.Instance!.IsLegalClaimObjectPlacement())
            throw new InvalidOperationException("The place is refused before all the objects are tested.");
        return Milliseconds(Frame, WarmUpSeconds);

        void Frame()
        {
            session.Host.Step();
            session.Servers.Update();
        }
    }
}
