/*
 * Fills one roster row from a guild member and passes clicks on it to the window that owns the
 * list. SetGuildMemberDetails stores the member and window that OnClick later needs, so the window
 * must call it before a click can select anyone.
 */
namespace Zuvan;

/// <summary>A row of the guild's roster.</summary>
public sealed class UGUIGuildMemberEntry : Component, IClickHandler
{
    public Label nameText = null!, rankText = null!, levelText = null!, statusText = null!;
    public Color onlineColor = new(0, 1, 0), offlineColor = new(1, 0, 0), awayColor = new(0.5f, 0.5f, 0.5f);

    ZuvanGuildMember? guildMember;
    UGUIGuildPanel? guildPanel;

    public void SetGuildMemberDetails(ZuvanGuildMember member, UGUIGuildPanel window)
    {
        guildMember = member;
        guildPanel = window;
        nameText.Text = member.name;
        // Matches on the rank's own rankLevel; without a match, or without a guild, the text is
        // left empty.
        rankText.Text = ZuvanGuild.Instance?.Ranks.Find(rank => rank.rankLevel == member.rank)?.rankName ?? "";
        levelText.Text = $"{member.level}";
        (statusText.Text, statusText.Color) = member.status switch
        {
            1 => ("Online", onlineColor),
            > 1 => ("Away", awayColor),
            _ => ("Offline", offlineColor),
        };
    }

    public void GuildMemberClicked() => ZuvanGuild.Instance?.SelectedMember = guildMember;

    public void OnClick(PointerEvent pointer)
    {
        // A left click selects the member and opens the popup; another button only closes it.
        if (pointer.IsLeft && guildMember is not null)
        {
            GuildMemberClicked();
            guildPanel?.ShowMemberPopup(guildMember);
        }
        else
        {
            guildPanel?.HideMemberPopup();
        }
    }
}
