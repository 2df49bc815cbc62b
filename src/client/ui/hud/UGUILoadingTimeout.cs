namespace Zuvan;

/// <summary>Makes a waiting indicator give up: it says so for a moment, and then goes away.</summary>
public sealed class UGUILoadingTimeout : Component
{
    const float SecondsOfNotice = 2;

    /// <summary>Seconds of real time.</summary>
    public int timeout = 10;

    public Label? errorDisplay;

    protected override void OnEnable() => StartRoutine(GiveUp());

    protected override void OnDisable() => StopRoutines();

    IEnumerator<Wait> GiveUp()
    {
        errorDisplay?.Text = "";
        yield return Wait.RealSeconds(timeout);
        errorDisplay?.Text = "Timeout";
        yield return Wait.RealSeconds(SecondsOfNotice);
        errorDisplay?.Text = "";
        Owner.Active = false;
    }
}
