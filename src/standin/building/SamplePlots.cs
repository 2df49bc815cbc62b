/*
 * Describes the two plots that the world starts with, one for sale and one with a neighbour's
 * half-finished homestead, and the dialogue that points players to the first. Claims calls
 * Advertise once at set-up and asks for both plots whenever it restocks. Each call builds a new
 * Plot without a number, which Claims.Add gives it if the place is free.
 */
using static Vorlesk.StandIn.BuildingTable;

namespace Vorlesk.StandIn;

/// <summary>The two plots south of Thornwick.</summary>
public static class SamplePlots
{
    /// <summary>
    /// 15,000 copper, both the asking price and what Claims.Delete pays for the land when it goes
    /// back.
    /// </summary>
    public const long Price = 1_50_00;

    const int Size = 16, LandDialogue = 750;
    const float FloorHeight = 0.3f;

    /// <summary>A new owner is well within the time for paying it.</summary>
    static readonly Tax tax = new(Amount: 5_00, CurrencyTable.Copper, Hours: 24, HoursAhead: 72);

    internal static void Advertise(Conversations talk)
    {
        talk.Dialogues[LandDialogue] = new(
            LandDialogue,
            "Is there land for sale?",
            "Birch Acre is, on Settlers' Field. Take the road south, past the market green, and it lies west of the road. " +
            "Stand between its posts and press U. Timber and stone come with it.",
            Reply.Farewell("I will take a look."));
        talk.RoleOf("Wat").StartsDialogues.Add(LandDialogue);
    }

    /// <summary>
    /// The owner stays 0, which is how a purchase knows that the village is selling.
    /// </summary>
    internal static Plot ForSale() =>
        new() { Name = "Birch Acre", Centre = ValleyPlaces.WestPlot, Size = Size, ForSale = true, Cost = Price, Tax = tax };

    /// <summary>The village has once sold it, whoever owns it now.</summary>
    internal static bool IsVillageLand(Plot plot) => plot.Scene == WorldScene.Valley.Name && plot.Centre == ValleyPlaces.WestPlot;

    internal static Plot Neighbours()
    {
        var plot = new Plot
        {
            Name = "Odo's Croft",
            Centre = ValleyPlaces.EastPlot,
            Size = Size,
            Owner = Plot.Villager,
            OwnerName = "Odo",
        };
        // The foundations come first, because the pieces on them need their numbers, 1 and 2, as
        // parents.
        int front = Put(Foundation, 0, 0).Id, back = Put(Foundation, 4, 0).Id;
        Put(Doorway, -2, 0, yaw: 90, front);
        Put(WindowWall, 0, 2, yaw: 0, front);
        Put(Wall, 0, -2, yaw: 0, front);
        Put(Roof, 0, 0, yaw: 0, front);
        Put(Wall, 4, 2, yaw: 0, back);
        Put(WindowWall, 4, -2, yaw: 0, back);
        Put(Wall, 6, 0, yaw: 90, back);
        Put(Roof, 4, 0, yaw: 0, back);

        Piece well = Put(Well, -4, 5);
        // A third done and without a helper, so it stands still until somebody joins in.
        well.Work = new(Needed: 12) { Done = 4, NeedsHelp = true };
        return plot;

        // A piece with a parent is raised to the floor: the second roof lies at (4, 0.3, 0), the
        // well at height 0.
        Piece Put(int template, float x, float z, float yaw = 0, int parent = 0) => plot.Add(new()
        {
            Template = template,
            Place = new(x, parent == 0 ? 0 : FloorHeight, z),
            Rotation = Quaternion.Euler(0, yaw, 0),
            Parent = parent,
        });
    }
}
