namespace Zuvan;

/// <summary>Covers the screen while the wallet is asked to sign.</summary>
public sealed class WaitForSignature : ZuvanWindow
{
    public static WaitForSignature? Instance => Singleton<WaitForSignature>.Instance;

    protected override WindowTraits Traits => WindowTraits.None;

    protected override void OnCreate() => Singleton<WaitForSignature>.Instance = this;

    protected override void OnShow() => TransactionProcess.instance?.item = null;
}
