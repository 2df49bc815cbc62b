/*
 * Shows a requirement as a done or open line and keeps the action for its button, which Fill
 * chooses by type and CallButton runs.
 */
namespace Zuvan;

/// <summary>One thing that a mission asks for, with a button that leads to where it is done.</summary>
public sealed class UGUIxMissionRequirement : Component
{
    const string WalletType = "Wallet", ReferralType = "Referral";

    public Label requirementTitle = null!;
    public Button requirementCallButton = null!;

    [Transient]
    Action? callButton;

    public void Fill(xMissionRequirement requirement)
    {
        int sprite = requirement.completed ? UGUIxMission.DoneSprite : UGUIxMission.ToDoSprite;
        requirementTitle.Text = $"<sprite={sprite}> {requirement.name}";
        callButton = requirement.type switch
        {
            WalletType => () => UGUIWalletConnect.Instance?.Show(),
            ReferralType => () => UGUIReferralMenu.Instance?.Show(),
            _ => null,
        };
        // A wallet button stays after completion. For a type without an action, the button shows
        // while the requirement is open but cannot be pressed.
        requirementCallButton.Owner.Active = !requirement.completed || requirement.type == WalletType;
        requirementCallButton.Interactable = callButton is not null;
    }

    public void CallButton() => callButton?.Invoke();
}
