namespace Zuvan;

/// <summary>A row in which a rank is renamed or deleted.</summary>
public sealed class UGUIGuildRank : Component
{
    public Label rankText = null!;
    public InputField input = null!;
    public Button deleteButton = null!;

    /// <summary>The level of the rank that it shows; below 0, a name that is entered makes a new rank.</summary>
    public int rankId = -1;

    public void UpdateRankName()
    {
        if (input.Text.Length == 0)
            return;
        if (rankId >= 0)
            ZuvanGuild.Instance?.SendGuildCommand("editRank", null, $"{rankId};rename;{input.Text}");
        else
            ZuvanGuild.Instance?.SendGuildCommand("addRank", null, input.Text);
    }

    public void DeleteRank() => ZuvanGuild.Instance?.SendGuildCommand("delRank", null, $"{rankId}");
}
