/*
 * Keeps one ranking's id and description behind its label. UpdateInfo has to fill the slot first;
 * after that Select requests the stored id, checkSelected recolours the label by comparing ids,
 * and hovering hands the description to the shared tooltip.
 */
namespace Zuvan;

/// <summary>One category of the rankings, with its description as a hint.</summary>
public sealed class UGUIRankingMenuSlot : HoveredElement
{
    public Label menuName = null!;
    public Color currentRankingColor = new(0, 1, 0, 1), defaultRankingColor = Color.White;

    /// <summary>
    /// Stays -1 until UpdateInfo runs, so an earlier Select would request ranking -1.
    /// </summary>
    int id = -1;
    string desc = "";

    public void UpdateInfo(int rankingId, string name, string description)
    {
        id = rankingId;
        desc = description;
        menuName.Text = name;
    }

    public void Select() => UGUIRanking.RequestRanking(id);

    public void checkSelected(int shownId) => menuName.Color = id == shownId ? currentRankingColor : defaultRankingColor;

    public override void ShowTooltip()
    {
        UGUIMiniTooltip.Instance?.SetDescription(desc);
        UGUIMiniTooltip.Instance?.Show(Owner);
    }

    public override void HideTooltip() => UGUIMiniTooltip.Instance?.Hide();
}
