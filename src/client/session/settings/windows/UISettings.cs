namespace Zuvan;

/// <summary>The settings window with four tabs. It is shown by activating its object.</summary>
public sealed class UISettings : Component
{
    public Label? buttonSoundsText, buttonGraphicsText, buttonGeneralText, buttonControllText;
    public Image? buttonSoundsImage, buttonGraphicsImage, buttonGeneralImage, buttonControllImage;
    public SceneObject? tabSounds, tabGraphics, tabGeneral, tabControll;

    public Color selectedColor = new(0, 1, 0);
    public Color normalColor = Color.White;
    public Color selectedTextColor = new(0, 1, 0);
    public Color normalTextColor = Color.White;

    enum Tab
    {
        General,
        Sounds,
        Graphics,
        Controls,
    }

    public void ClickGeneral()
    {
        Open(Tab.General);
        tabGeneral?.Get<UIGeneralSettings>()?.updParam();
    }

    public void ClickSound() => Open(Tab.Sounds);

    public void ClickGraphic() => Open(Tab.Graphics);

    public void ClickControll() => Open(Tab.Controls);

    protected override void OnStart() => ClickGeneral();

    protected override void OnEnable() => ZuvanSettings.Instance?.OpenWindow(this);

    protected override void OnDisable()
    {
        ZuvanSettings.Instance?.CloseWindow(this);
        ZuvanSettings.Instance?.SaveWithPreferences();
    }

    void Open(Tab tab)
    {
        Mark(tab == Tab.General, tabGeneral, buttonGeneralText, buttonGeneralImage);
        Mark(tab == Tab.Sounds, tabSounds, buttonSoundsText, buttonSoundsImage);
        Mark(tab == Tab.Graphics, tabGraphics, buttonGraphicsText, buttonGraphicsImage);
        Mark(tab == Tab.Controls, tabControll, buttonControllText, buttonControllImage);
    }

    void Mark(bool selected, SceneObject? page, Label? caption, Image? face)
    {
        page?.Active = selected;
        caption?.Color = selected ? selectedTextColor : normalTextColor;
        face?.Color = selected ? selectedColor : normalColor;
    }
}
