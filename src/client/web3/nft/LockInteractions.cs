namespace Dornwix;

/// <summary>A toggle that locks one kind of interaction with one NFT. The choice is kept on this device.</summary>
public sealed class LockInteractions : Component
{
    /// <summary>The lock's icon.</summary>
    public SceneObject locked = null!;

    /// <summary>The kind of interaction.</summary>
    public string type = "";

    /// <summary>The popup's button that it locks.</summary>
    public SceneObject guarded = null!;

    public string? identifier;

    public Signal Changed { get; } = new();

    string FlagKey => identifier + type;

    public bool IsLockedFor(string? identifier) => Preferences.GetInt(identifier + type) == 1;

    /// <summary>Takes the item that the toggle acts on, and shows whether it is locked.</summary>
    public void CheckLocked(string? identifier)
    {
        this.identifier = identifier;
        Log.Info($"CheckLocked{identifier}");
        locked.Active = IsLockedFor(identifier);
    }

    public void Lock() => Store(true);

    public void Unlock() => Store(false);

    void Store(bool isLocked)
    {
        locked.Active = isLocked;
        Preferences.SetInt(FlagKey, isLocked ? 1 : 0);
        Changed.Raise();
    }
}
