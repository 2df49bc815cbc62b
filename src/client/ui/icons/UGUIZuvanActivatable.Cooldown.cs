namespace Zuvan;

public sealed partial class UGUIZuvanActivatable
{
    const float Minute = 60, Hour = 3600;

    /// <summary>A sweep, set through its fill amount.</summary>
    public Image cooldownImage = null!;

    public Label cooldownText = null!;
    public bool showCooldown = true;

    [Transient]
    Routine? cor;

    /// <summary>A running cooldown is on show.</summary>
    public bool cooldownRun => cor is { IsDone: false };

    /// <summary>Starts over with the object's longest cooldown.</summary>
    public void RunCooldownUpdate()
    {
        cor?.Stop();
        ClearCooldown();
        if (showCooldown && Owner.ActiveInHierarchy &&
            activatableObject?.GetLongestActiveCooldown() is { } cooldown)
        {
            cor = StartRoutine(CountDown(cooldown));
        }
    }

    IEnumerator<Wait> CountDown(Cooldown cooldown)
    {
        while (Clock.Now < cooldown.expiration)
        {
            // One second high, so that the last second reads "1s".
            float remaining = cooldown.expiration - Clock.Now + 1;
            cooldownImage.FillAmount = remaining / cooldown.length;
            cooldownText.Text = remaining switch
            {
                > Hour => $"{(int)(remaining / Hour)}h",
                > Minute => $"{(int)(remaining / Minute)}m",
                _ => $"{(int)remaining}s",
            };
            yield return Wait.Frame;
        }

        ClearCooldown();
    }

    void ClearCooldown()
    {
        cooldownImage.FillAmount = 0;
        cooldownText.Text = "";
    }
}
