namespace Zuvan;

/// <summary>Work of the player's that takes a while and is no ability, as the casting bar and the figure show it.</summary>
public static class PlayerTask
{
    static string PlayerOidText => $"{OID.fromLong(ClientAPI.GetPlayerOid())}";

    public static void Start(float seconds) =>
        ZuvanEventSystem.DispatchEvent(ClientEvents.CastingStarted, $"{seconds}", PlayerOidText);

    public static void Interrupt()
    {
        ZuvanEventSystem.DispatchEvent(ClientEvents.CastingCancelled, "", PlayerOidText);
        ClientAPI.GetPlayerObject()?.MobController?.PlayAnimation("", 0, "", 1, isToggle: false, toggleState: false);
    }
}
