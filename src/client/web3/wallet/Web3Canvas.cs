namespace Zuvan;

/// <summary>
/// The home of what must outlive a change of scene in the middle of a transaction. The first world scene's stays for the run.
/// </summary>
public sealed class Web3Canvas : Component
{
    public SceneObject template = null!;

    public static Web3Canvas? Instance => Singleton<Web3Canvas>.Instance;

    protected override void OnCreate()
    {
        if (!Singleton<Web3Canvas>.Claim(this))
        {
            Owner.Destroy();
            return;
        }

        template.Clone(Owner).Name = template.Name;
        Owner.KeepAcrossScenes();
        this.ListenForLeavingWorld(() => Owner.GetAllInChildren<ZuvanWindow>().ForEach(window => window.Hide()));
    }
}
