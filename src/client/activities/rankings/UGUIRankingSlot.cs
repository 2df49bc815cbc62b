/*
 * Fills one row's two labels; a position below 1 leaves the name unnumbered, and a value below 1
 * shows as a dash.
 */
namespace Zuvan;

/// <summary>One row of a ranking.</summary>
public sealed class UGUIRankingSlot : Component
{
    public Label playerNameText = null!, valueFieldText = null!;

    public void UpdateInfo(int pos, string playerName, int value)
    {
        RequiredText.Write(playerNameText, pos >= 1 ? $"{pos}. {playerName}" : playerName);
        RequiredText.Write(valueFieldText, value >= 1 ? $"{value}" : "-");
    }
}
