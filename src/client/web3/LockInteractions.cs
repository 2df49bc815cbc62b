namespace Dornwix;

/// <summary>A toggle that locks one kind of interaction with one NFT. The choice is kept on this device.</summary>
public sealed class LockInteractions : Component
{
    /// <summary>The lock's icon.</summary>
    public SceneObject locked = null!;

    /// <summary>The kind of interaction.</summary>
    public string type = "";

    public string? identifier;

    string FlagKey => identifier + type;

    /// <summary>Takes the item that the toggle acts on, and shows whether it is locked.</summary>
    public void CheckLocked(string? identifier)
    {
        this.identifier = identifier;
        Log.Error($"CheckLocked{identifier}");
        locked.Active = Preferences.GetInt(FlagKey) == 1;
    }

    public void Lock() => Store(true);

    public void Unlock() => Store(false);

    void Store(bool isLocked)
    {
        locked.Active = isLocked;
        Preferences.SetInt(FlagKey, isLocked ? 1 : 0);
    }
}
