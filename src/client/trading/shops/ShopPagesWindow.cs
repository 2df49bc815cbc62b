namespace Zuvan;

/// <summary>A window of a player's shop, with a tab for what the shop sells and one for what it buys.</summary>
public abstract class ShopPagesWindow : ZuvanWindow
{
    /// <summary>Is on only while the window shows.</summary>
    public SceneObject panel = null!;

    public List<SkillTypeButton> tabButtons = [];
    public Color buttonMenuSelectedColor = new(0, 1, 0, 1), buttonMenuNormalColor = Color.White;
    public Color buttonMenuSelectedTextColor = Color.Black, buttonMenuNormalTextColor = Color.Black;

    protected override WindowTraits Traits => WindowTraits.Usual | WindowTraits.CoversActionBar;

    protected override void OnShow() => panel.Active = true;

    protected override void OnHide() => panel.Active = false;

    protected void MarkTab(int typeId)
    {
        foreach (SkillTypeButton tab in tabButtons)
        {
            tab.Button.Color = tab.typeId == typeId ? buttonMenuSelectedColor : buttonMenuNormalColor;
            tab.ButtonText.Color = tab.typeId == typeId ? buttonMenuSelectedTextColor : buttonMenuNormalTextColor;
        }
    }
}
