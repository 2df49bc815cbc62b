/*
 * Implements IWorldManager explicitly, so these members are reached only through the interface;
 * they read or set the client's login state, or turn a connection's news into client events.
 */
namespace Zuvan;

// What the connections ask and tell, handed on to the client.
public sealed partial class ZuvanWorldManager
{
    string IWorldManager.WorldId => Client.WorldId;

    bool IWorldManager.IsWorldSettled => Client.loginSuccess;

    void IWorldManager.SettleOnWorld(string worldId)
    {
        // The id is written first, so that it is in place when IsWorldSettled turns true.
        Client.WorldId = worldId;
        Client.loginSuccess = true;
    }

    void IWorldManager.OfferWorlds() => Client.LoginHelper?.Tell(ClientEvents.ShowServerList, "", "");

    void IWorldManager.ConnectionLost() => Client.ConnectionLost();

    void IWorldManager.WaitInQueue(string position, string text) =>
        ZuvanEventSystem.DispatchEvent(ClientEvents.LoginQueue, position, text);

    void IWorldManager.RefuseCharacter(string reason) => ZuvanEventSystem.DispatchEvent(ClientEvents.WorldError, reason);

    void IWorldManager.RefuseLogin(string reason) => ZuvanEventSystem.DispatchEvent(ClientEvents.LoginWorldResponse, reason);
}
