namespace Zuvan;

// What the connections ask and tell, handed on to the client.
public sealed partial class ZuvanWorldManager
{
    string? IWorldManager.WorldId
    {
        get => Client.WorldId;
        set => Client.WorldId = value ?? "";
    }

    bool IWorldManager.IsWorldSettled
    {
        get => Client.loginSuccess;
        set => Client.loginSuccess = value;
    }

    void IWorldManager.ConnectionLost() => Client.ConnectionLost();

    void IWorldManager.OfferWorlds() => ZuvanEventSystem.DispatchEvent(ClientEvents.ShowServerList, "", "");

    void IWorldManager.WaitInQueue(string position, string text) =>
        ZuvanEventSystem.DispatchEvent(ClientEvents.LoginQueue, position, text);

    void IWorldManager.RefuseCharacter(string reason) => ZuvanEventSystem.DispatchEvent(ClientEvents.WorldError, reason);

    void IWorldManager.RefuseLogin(string reason) => ZuvanEventSystem.DispatchEvent(ClientEvents.LoginWorldResponse, reason);
}
