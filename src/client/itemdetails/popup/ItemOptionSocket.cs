using Zuvan;

namespace Dornwix;

/// <summary>One socket of the item in the options popup, and the stone in it.</summary>
public sealed class ItemOptionSocket : Component
{
    public SceneObject? spacer;
    public SceneObject parent = null!;
    public Image stoneIcon = null!;
    public Label stoneName = null!, stoneBonus = null!;

    public void Show(Sprite? icon, string name, string bonus)
    {
        stoneIcon.Sprite = icon;
        stoneName.Text = name;
        stoneBonus.ShowText(bonus);
        SetShown(true);
    }

    public void SetShown(bool shown)
    {
        parent.Active = shown;
        spacer?.Active = shown;
    }
}
