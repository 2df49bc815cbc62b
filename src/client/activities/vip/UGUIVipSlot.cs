namespace Zuvan;

/// <summary>One bonus, as two neighbouring VIP levels grant it.</summary>
public sealed class UGUIVipSlot : Component
{
    public Label name = null!, vipA = null!, vipB = null!;

    public void UpdateDetaile(string bonusName, string left, string right)
    {
        name.Text = bonusName;
        vipA.Text = left;
        vipB.Text = right;
    }
}
