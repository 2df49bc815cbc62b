namespace Zuvan;

/// <summary>The banner that names a region as the player enters it. Its object has the label and a canvas group.</summary>
public sealed class UGUIRegions : Component
{
    const float SecondsShown = 4;

    public bool showing;

    float stopDisplay;
    string actRegion = "";

    public void Show(string message)
    {
        Require<Label>().Text = message;
        Require<CanvasGroup>().Alpha = 1;
        showing = true;
        stopDisplay = Clock.Now + SecondsShown;
    }

    public void Hide()
    {
        Require<CanvasGroup>().Alpha = 0;
        showing = false;
    }

    protected override void OnStart()
    {
        Hide();
        this.Listen(ClientEvents.RegionMessage, arguments =>
        {
            if (arguments[0] != actRegion)
                Show(actRegion = arguments[0]);
        });
    }

    protected override void OnUpdate()
    {
        if (showing && Clock.Now > stopDisplay)
            Hide();
    }
}
