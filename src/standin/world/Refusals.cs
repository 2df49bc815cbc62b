namespace Vorlesk.StandIn;

/// <summary>The three messages that tell a player why not. Each gives false, so that a check can end in it.</summary>
public static class Refusals
{
    extension(Player player)
    {
        /// <summary>In the server's own words.</summary>
        public bool Refuse(string text)
        {
            player.Send("error_message", new() { ["ErrorText"] = text });
            return false;
        }

        /// <summary>By one of the client's error codes.</summary>
        public bool RefuseWithCode(string code, int value = 0, string data = "")
        {
            player.SendCode("error_event", code, value, data);
            return false;
        }

        /// <summary>As a requirement that is not met. The client shows a code that it does not know as it stands.</summary>
        public bool Decline(string codeOrText)
        {
            player.SendCode("requirement_failed_event", codeOrText);
            return false;
        }

        public void SendCode(string subtype, string code, int value = 0, string data = "") =>
            player.Send(subtype, new() { ["event"] = code, ["val"] = value, ["data"] = data });
    }
}
