/*
 * Shows name, icon and health of the WorldBuilder's selected object. The selection event shows the
 * frame and fills it, an update event refills it, and OnUpdate hides it once nothing is selected.
 */
namespace Zuvan;

/// <summary>The frame of the object that is being edited.</summary>
public sealed class UGUIBuildObjectTarget : UGUIEditObjectDropPanel
{
    public Label nameText = null!;
    public Image portrait = null!;
    public Slider healthBar = null!;

    bool showing;

    static ClaimObject? Edited => WorldBuilder.Instance?.SelectedObject;

    public void Show() => SetShowing(true);

    public void Hide() => SetShowing(false);

    public void UpdateClaimObject()
    {
        if (Edited is not { Template: { } template } edited)
            return;
        nameText.Text = template.buildObjectName;
        portrait.Sprite = template.Icon;
        // The cast comes before the division, so 30 of 40 gives 0.75 and not 0. A maximum of 0
        // gives an empty bar.
        healthBar.Value = edited.maxHealth > 0 ? (float)edited.health / edited.maxHealth : 0;
    }

    protected override void OnCreate()
    {
        Hide();
        this.Listen(ClientEvents.ClaimObjectUpdated, UpdateClaimObject);
        this.Listen(ClientEvents.ClaimObjectSelected, () =>
        {
            Show();
            UpdateClaimObject();
        });
    }

    // No event tells that the selection has ended.
    protected override void OnUpdate()
    {
        if (showing && Edited is null)
            Hide();
    }

    void SetShowing(bool shown)
    {
        showing = shown;
        // Only the canvas group is hidden, not the owner switched off.
        Owner.GetOrAdd<CanvasGroup>().SetVisible(shown);
    }
}
