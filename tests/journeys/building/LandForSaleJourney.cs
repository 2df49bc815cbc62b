/*
 * Asks the farmer about land and expects an answer that names the plot.
 */
namespace Vorlesk.Journeys;

public sealed class LandForSaleJourney : VillageJourney
{
    [Fact]
    public void TheFarmerPointsToThePlot()
    {
        EnterVillage();
        TalkTo("Wat", "Is there land for sale?");
        Player.WaitFor("Birch Acre is, on Settlers' Field.");
    }
}
