/*
 * Shows the player's claims as pooled rows, each with its tax terms and a button to pay. The
 * window component gets the pool and the note for an empty list, and fills the rows itself.
 */
using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

static class ClaimListWindow
{
    /// <summary>So far to the right that no "PAY" lies under a question's "Yes", where the next click would ask again.</summary>
    const float ClearOfAnswers = 96;

    public static SceneObject Build() => Window<UGUIPlayerClaimList>("My claims", Size(440), window =>
        ScrollList(Rows().Pooling(out window.claims, Entry())).With(
            EmptyNote("You own no land. Plots are for sale on Settlers' Field, south of Thornwick.").Into(out window.emptyHint)))
        .Pinned(Anchor.Center, x: ClearOfAnswers);

    /// <summary>
    /// The pay button is stored twice, as the button and as its text, so that the entry can change
    /// the wording as well as the button's state.
    /// </summary>
    static UGUIClaimListEntry Entry() => Template<UGUIClaimListEntry>(entry => ListRow(
        Column(
            Row(
                Heading().Named("Name").OneLine().Grow().Into(out entry.TMPName).Hint().Into(out entry.tooltip),
                Label().Named("Paid for").OneLine().Into(out entry.TMPTaxPayedTime)),
            Caption().Named("Tax terms").Into(out entry.TMPTaxInfo)).Gap(2).Grow(),
        PrimaryButton("PAY", entry.Click).Named("Pay").Width(104).Into(out entry.buttonPay).Into(out entry.TMPButtonText))
        .Named("Claim").Gap(Theme.WindowPadding));
}
