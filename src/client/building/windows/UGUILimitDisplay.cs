namespace Zuvan;

/// <summary>How many objects of one category a claim has, and may have.</summary>
public sealed class UGUILimitDisplay : Component
{
    public Label nameText = null!, valueText = null!;

    public void Display(string value, string name)
    {
        valueText.Text = value;
        nameText.Text = name;
    }
}
