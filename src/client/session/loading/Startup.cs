namespace Zuvan;

/// <summary>Keeps its object across scenes. The copy that comes with each later visit to the scene destroys itself.</summary>
public sealed class Startup : Component
{
    public static Startup? Instance => Singleton<Startup>.Instance;

    protected override void OnStart()
    {
        if (Singleton<Startup>.Claim(this))
            Owner.KeepAcrossScenes();
        else
            Owner.DestroyNow();
    }
}
