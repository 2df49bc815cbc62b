namespace Quenmark.Zuvan;

/// <summary>Shows the creation screen's colour panels one at a time, and knows which body part armour colours go to.</summary>
public sealed class ZuvanColorPicker : Component
{
    public Canvas? eyeCanvas, eyebrowCanvas, hairCanvas, beardCanvas, scarCanvas, skinCanvas;
    public Canvas? bodyartCanvas, stubbleCanvas, mouthCanvas;
    public Canvas? primaryCanvas, secondaryCanvas, tertiaryCanvas;
    public Canvas? metalPrimaryCanvas, metalSecondaryCanvas, metalDarkCanvas;
    public Canvas? leatherPrimaryCanvas, leatherSecondaryCanvas, leatherTertiaryCanvas;
    public Label bodyPartLabel = null!;
    public int currentUI = -1;
    public int currentBodyPart;

    /// <summary>
    /// Labels for hips, torso, hands, lower legs, upper arms, lower arms and feet; any more mean the whole body.
    /// </summary>
    public string[] bodyParts = [];

    Canvas?[] Panels =>
    [
        eyeCanvas, eyebrowCanvas, hairCanvas, beardCanvas, scarCanvas, skinCanvas, bodyartCanvas, stubbleCanvas, mouthCanvas,
        primaryCanvas, secondaryCanvas, tertiaryCanvas, metalPrimaryCanvas, metalSecondaryCanvas, metalDarkCanvas,
        leatherPrimaryCanvas, leatherSecondaryCanvas, leatherTertiaryCanvas,
    ];

    public void toggleUi()
    {
        Canvas?[] panels = Panels;
        currentUI = currentUI + 1 == panels.Length ? 0 : currentUI + 1;
        if (panels.Holds(currentUI))
            ShowCurrentPanel();
    }

    public void togglebodyPart()
    {
        currentBodyPart = bodyParts.Step(currentBodyPart);
        ShowBodyPart();
    }

    protected override void OnStart()
    {
        ShowBodyPart();
        currentUI = 0;
        ShowCurrentPanel();
    }

    void ShowCurrentPanel()
    {
        foreach (var (number, panel) in Panels.Index())
            panel.OrNone?.Enabled = number == currentUI;
    }

    void ShowBodyPart() => bodyPartLabel.Text = bodyParts.ElementAtOrDefault(currentBodyPart) ?? "";
}
