using Dornwix;

namespace Vorlesk.Journeys;

/// <summary>A journey on the market green.</summary>
public abstract class MarketJourney : VillageJourney
{
    protected const string SetUp = "Set up a shop", Popup = UGUIItemOption.ObjectName;

    protected static UGUICreateShop SetUpWindow => UGUICreateShop.Instance!;

    protected List<Stall> Stalls => StandIn.World.Feature<PlayerShops>().Open;

    protected void EnterMarket(params (int Template, int Count)[] carried)
    {
        Populate();
        TheCharacter().Position = ValleyPlaces.MarketGreen;
        EnterCarrying(carried);
    }

    /// <summary>Types into a field, and ends the edit.</summary>
    protected void Enter(string field, object value)
    {
        Player.Fill(field, $"{value}");
        Player.Press(Key.Return);
        AwaitAnswer();
    }

    /// <summary>The stand-in's clock keeps up with frames of any length.</summary>
    protected void Pass(double seconds)
    {
        float usual = Host.FrameSeconds;
        Host.FrameSeconds = (float)seconds / 4;
        Step(5);
        Host.FrameSeconds = usual;
        AwaitAnswer();
    }
}
