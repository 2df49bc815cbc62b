namespace Zuvan;

/// <summary>A trigger volume that heeds only the player, on foot or riding.</summary>
public abstract class PlayerTrigger : Component, ITriggerHandler
{
    public void TriggerEntered(Collider other)
    {
        if (IsPlayers(other))
            OnPlayerEntered();
    }

    public void TriggerExited(Collider other)
    {
        if (IsPlayers(other))
            OnPlayerLeft();
    }

    protected abstract void OnPlayerEntered();

    protected virtual void OnPlayerLeft()
    {
    }

    static bool IsPlayers(Collider collider) => collider.Owner == ClientAPI.GetPlayerObject()?.GameObject;
}
