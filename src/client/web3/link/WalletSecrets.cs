namespace Zuvan;

/// <summary>
/// What the wallet link keeps from one start of the game to the next. Of the copies that run from a data folder, one has the
/// right to it. The others begin without, or they would share a session, and each would end it when its player has another
/// wallet.
/// </summary>
sealed class WalletSecrets : IDisposable
{
    readonly IDisposable? right = TakeRight();

    /// <summary>None is read, and nothing is stored, without the right.</summary>
    public string? this[string name]
    {
        get => right is null ? null : Secrets.Get(name);
        set
        {
            if (right is null)
                return;
            if (value is null)
                Secrets.Delete(name);
            else
                Secrets.Set(name, value);
        }
    }

    public void Dispose() => right?.Dispose();

    static IDisposable? TakeRight()
    {
        try
        {
            Directory.CreateDirectory(Folders.Data);
            return FileLock.TryTake(Path.Combine(Folders.Data, "wallet.lock"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Nothing can be kept there anyway.
            return null;
        }
    }
}
