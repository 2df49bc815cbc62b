/*
 * Runs the report form from opening to confirmation. OnShow resets every field and marker,
 * SendRaport checks the entries, and the first one that fails has its marker shown. When all pass,
 * the confirmation is displayed.
 */
namespace Zuvan;

/// <summary>A form for reporting another player. No message exists for a report, so it ends at its confirmation.</summary>
public sealed class ReportPlayer : ZuvanWindow
{
    /// <summary>
    /// Both are the smallest lengths accepted: a name of 2 characters fails and one of 3 passes,
    /// and a description needs at least 11.
    /// </summary>
    const int ShortestName = 3, ShortestDescription = 11;

    static readonly string[] abuses =
    [
        "Insults Verbal Abuse", "Hacking Cheating", "Inappropriate Names or Content", "Exploiting Game Glitches",
        "Fraud or Scamming",
    ];

    public InputField playerName = null!, additionalDetails = null!;
    public Dropdown abuseType = null!;
    public Toggle confirmToggle = null!;
    public SceneObject loading = null!, confirmation = null!;

    /// <summary>Once shown, each stays until the form is opened again.</summary>
    public SceneObject errorPlayerName = null!, errorAdditionalDetails = null!, errorConfirm = null!;

    public static ReportPlayer? Instance => Singleton<ReportPlayer>.Instance;

    /// <summary>Opens the form with a name that cannot be changed.</summary>
    public void Show(string player)
    {
        // Must come before the two lines below, because OnShow empties the name and unlocks the
        // field.
        Show();
        playerName.Text = player;
        playerName.Interactable = false;
    }

    public void SendRaport()
    {
        if (FirstError() is { } marker)
        {
            marker.Active = true;
            return;
        }

        loading.Active = true;
        ConfirmationSent();
    }

    public void ConfirmationSent()
    {
        loading.Active = false;
        confirmation.Active = true;
    }

    protected override void OnCreate() => Singleton<ReportPlayer>.Instance = this;

    protected override void OnShow()
    {
        abuseType.Options = [.. abuses.Select(kind => kind.Translate())];
        playerName.Text = additionalDetails.Text = "";
        playerName.Interactable = true;
        confirmToggle.Value = false;
        foreach (SceneObject mark in new[] { loading, confirmation, errorPlayerName, errorAdditionalDetails, errorConfirm })
            mark.Active = false;
    }

    /// <summary>
    /// Checks the name, then the details, then the toggle, and returns the marker of the first that
    /// fails, or null when the form can be sent.
    /// </summary>
    SceneObject? FirstError()
    {
        if (playerName.Text.Length < ShortestName)
            return errorPlayerName;
        if (additionalDetails.Text.Length < ShortestDescription)
            return errorAdditionalDetails;
        return confirmToggle.Value ? null : errorConfirm;
    }
}
