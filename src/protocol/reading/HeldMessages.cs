namespace Zuvan;

/// <summary>Messages that came before the definitions which they refer to, in the order of their arrival.</summary>
public sealed class HeldMessages
{
    readonly List<Props> held = [];

    public void Hold(Props message) => held.Add(message);

    public void Clear() => held.Clear();

    /// <summary>Hands each message to its handler once. The handler may hold it again, and a bad one costs no other.</summary>
    public void Replay(Action<Props> handle, string? debugLine = null)
    {
        Props[] due = [.. held];
        held.Clear();
        foreach (Props message in due)
        {
            if (debugLine is not null)
                ZuvanLogger.LogDebugMessage(debugLine);
            MessageGuard.Run("HandleMessage Exception ", () => handle(message));
        }
    }
}
