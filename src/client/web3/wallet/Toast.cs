namespace Zuvan;

/// <summary>The banner on which the wallet and the shops say something briefly.</summary>
public sealed class Toast : Component
{
    public const string ShowTrigger = "show";

    public Animator anim = null!;
    public Label text_display = null!;

    public static Toast? instance => Singleton<Toast>.Instance;

    public static void ShowMessage(string text)
    {
        instance?.anim.Fire(ShowTrigger);
        instance?.text_display.Text = text.Translate();
    }

    protected override void OnCreate() => Singleton<Toast>.Instance = this;
}
