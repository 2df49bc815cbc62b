/*
 * Passes the player's kingdom choice to the creation screen and keeps the newsletter switch in
 * step with the back end. SetEmpire records the choice on that screen and redraws both frames, the
 * emblem and the description from one flag. The switch is filled from the inventory requested at
 * start, unless the player has used it first.
 */
using Zuvan;

namespace Dornwix;

/// <summary>The character scene's choice between the two kingdoms, and its newsletter switch.</summary>
public sealed class CharacterSelectionManager : Component
{
    /// <summary>The back end keeps the subscription as a currency: any balance but 0 means subscribed.</summary>
    const string NewsletterCurrency = "NL";

    /// <summary>
    /// Holds the chosen kingdom; this component only writes it there and keeps no copy.
    /// </summary>
    public CharacterSelectionCreationManager characterSelectionCreationManager = null!;
    public Toggle newsletter = null!;
    public Sprite redKingdom = null!, blueKingdom = null!;

    // The frames of the two buttons, and the chosen kingdom's emblem.
    public Image redKingdomSelect = null!, blueKingdomSelect = null!, kingdomPanelSelect = null!;

    public Label kingdomDescription = null!;

    public string redKingdomDescription =
        "The Eternal Sunshine is an aggressive kingdom ruled by hatred and whose mission is to conquer the other kingdoms.";

    public string blueKingdomDescription = "The Eternal Frost is a peaceful kingdom with a civilized people who are united "
        + "and defend their territory with the cost of their lives.";

    /// <summary>
    /// Set at the first use of the switch, so that an inventory answer arriving later cannot turn
    /// it back.
    /// </summary>
    bool hasChosenNewsletter;

    public Sprite GetKingdomSprite(bool isBlue) => isBlue ? blueKingdom : redKingdom;

    public void SetEmpire(bool isBlue)
    {
        CharacterSelectionCreationManager screen = characterSelectionCreationManager;
        screen.empireHasBeenChosen = true;
        screen.isBlue = isBlue;
        // Both frames are set each time, so the earlier choice loses its mark: for blue, red gets
        // the plain frame and blue the selected one.
        redKingdomSelect.Sprite = screen.FrameSprite(selected: !isBlue);
        blueKingdomSelect.Sprite = screen.FrameSprite(selected: isBlue);
        kingdomPanelSelect.Sprite = GetKingdomSprite(isBlue);
        kingdomDescription.Text = isBlue ? blueKingdomDescription : redKingdomDescription;
    }

    public void CheckNewsletterToggle(bool value)
    {
        hasChosenNewsletter = true;
        GameServices.ExecuteCloudScript(
            value ? "subscribeToNewsletter" : "unsubscribeFromNewsletter", new { }, null, LoginControllerNew.LogFailure);
    }

    protected override void OnStart() => GameServices.GetUserInventory(
        inventory =>
        {
            // Without a currency table or an "NL" entry the switch stays as it is. A balance of 1
            // turns it on and 0 turns it off, silently, so that showing the stored state is not
            // sent back as a new choice. The switch may also be gone by the time the answer comes.
            if (!hasChosenNewsletter && inventory.VirtualCurrency?.TryGetValue(NewsletterCurrency, out int balance) == true)
                newsletter.OrNone?.SetSilently(balance != 0);
        },
        error => Log.Error($"PlayFab Error: {error.ErrorMessage}"));
}
