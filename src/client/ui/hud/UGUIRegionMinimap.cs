namespace Zuvan;

/// <summary>Keeps the name of the player's region in its object's label.</summary>
public sealed class UGUIRegionMinimap : Component
{
    string actRegion = "";

    public void Show(string message) => Require<Label>().Text = message;

    protected override void OnStart()
    {
        this.Listen(ClientEvents.RegionMessage, arguments => Show(actRegion = arguments[0]));
        this.Listen(ClientEvents.UpdateLanguage, () => Show(actRegion));
    }
}
