/*
 * Fills a row with one member and passes clicks on it to the panel that filled it, which opens or
 * hides its popup.
 */
namespace Zuvan;

/// <summary>A row of the friend list or of the block list.</summary>
public sealed class UGUISocialMemberEntry : Component, IClickHandler
{
    public Label nameText = null!, statusText = null!;
    public Color onlineColor = new(0, 1, 0), offlineColor = new(0.5f, 0.5f, 0.5f);

    ZuvanSocialMember? socialMember;
    UGUISocialPanel? socialPanel;

    public void SetSocialMemberDetails(ZuvanSocialMember member, UGUISocialPanel panel)
    {
        // Has to run first, since it blanks the status that the next lines set. Blocked members
        // use that method alone and so show no status.
        SetBlokSocialMemberDetails(member, panel);
        statusText.Text = member.status ? "Online" : "Offline";
        statusText.Color = member.status ? onlineColor : offlineColor;
    }

    public void SetBlokSocialMemberDetails(ZuvanSocialMember member, UGUISocialPanel panel)
    {
        socialMember = member;
        socialPanel = panel;
        nameText.Text = member.name;
        statusText.Text = "";
    }

    public void SocialMemberClicked() => ZuvanSocial.Instance?.SelectedMember = socialMember;

    public void OnClick(PointerEvent pointer)
    {
        // Any other button, or a row not yet filled, closes the popup instead.
        if (pointer.IsLeft && socialMember is not null)
        {
            SocialMemberClicked();
            socialPanel?.ShowMemberPopup(this, socialMember);
        }
        else
        {
            socialPanel?.HideMemberPopup();
        }
    }
}
