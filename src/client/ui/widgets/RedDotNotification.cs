namespace Zuvan;

/// <summary>A badge that counts what is new, and adds its count to the badges that lead to it.</summary>
public sealed class RedDotNotification : Component
{
    const float FirstTimeDelay = 2;

    public List<RedDotNotification> parents = [];
    public Image red_dot = null!;
    public int dots;
    public Label dotsDount = null!;

    /// <summary>With a preference key, the badge shows by itself until it has been hidden once on this device.</summary>
    public string playerPref = "";

    bool IsFirstTime => playerPref.Length > 0 && !Preferences.Has(playerPref);

    public void ShowDot()
    {
        SetCount(dots + 1);
        parents.ForEach(static parent => parent.ShowDot());
    }

    public void HideDot()
    {
        SetCount(Math.Max(dots - 1, 0));
        parents.ForEach(static parent => parent.HideDot());
        if (IsFirstTime)
            Preferences.SetText(playerPref, "true");
    }

    public void ResetDot()
    {
        SetCount(0);
        parents.ForEach(static parent => parent.ResetDot());
    }

    protected override void OnCreate()
    {
        SetCount(dots);
        if (IsFirstTime)
            RunAfter(FirstTimeDelay, ShowDot);
    }

    void SetCount(int count)
    {
        dots = count;
        red_dot.Enabled = count > 0;
        dotsDount.Text = count > 0 ? $"{count}" : "";
    }
}
