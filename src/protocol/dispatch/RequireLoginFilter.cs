namespace Zuvan;

/// <summary>
/// Until the answer to the login has told us who the player is, lets through only that, and the portal by which a player who
/// still waits to enter chooses again.
/// </summary>
public sealed class RequireLoginFilter(IWorldManager worldManager)
{
    public bool ShouldQueue(BaseWorldMessage message)
    {
        if (worldManager.PlayerInitialized || message is PortalMessage)
            return true;
        if (message is not AuthorizedLoginResponseMessage answer)
            return false;

        if (answer.Success)
        {
            worldManager.PlayerId = answer.Oid;
            ZuvanLogger.LogDebugMessage($"Player initialized -- playerId = {answer.Oid}");
        }
        else
        {
            worldManager.RefuseLogin(ReasonForPlayer(answer.Message));
            ZuvanLogger.LogError($"Failure Login to World with message {answer.Message}");
        }

        return true;
    }

    /// <summary>Empty for a refusal that the client does not know.</summary>
    public static string ReasonForPlayer(string serverText) => serverText switch
    {
        "Login Failed: Unsupported client version" => "Unsupported client version",
        "Login Failed: Servers at capacity, please try again later." => "Servers at capacity, please try again later",
        "Login Failed: Secure token invalid." => "Secure token invalid",
        "Login Failed: Already connected" => "Already connected",
        _ => "",
    };
}
