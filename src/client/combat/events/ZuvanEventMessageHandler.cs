/*
 * Subscribes to three server messages that share one shape, a code with a number and a string, and
 * dispatches readable text for them as client events. General events go by their code to an
 * announcement, the duel timer, a chat line or a guild error. Error events are looked up in
 * ErrorText, and failed requirements are reduced to a few fixed phrases. Only the instance that
 * claims the singleton subscribes, so that each message is handled once.
 */
namespace Zuvan;

/// <summary>Puts the server's event codes into words: announcements, lines of chat and error banners.</summary>
public partial class ZuvanEventMessageHandler : Component
{
    /// <summary>
    /// A string because it is sent as an event argument. The length is fixed here and not read from
    /// the DuelStart message.
    /// </summary>
    const string DuelSeconds = "120";

    public static ZuvanEventMessageHandler? Instance => Singleton<ZuvanEventMessageHandler>.Instance;

    /// <summary>
    /// Looked up afresh on each use, and null while there is no player object, in which case nobody
    /// counts as the winner or loser.
    /// </summary>
    static string? PlayerName => ClientAPI.GetPlayerObject()?.Name;

    public virtual void HandleGeneralEvent(Props props)
    {
        (string code, int val, string data) = Read(props);
        switch (code)
        {
            // The amount is taken from data, not val: name \"Miners\" with data \"25\" gives
            // \"Reputation for faction Miners increased by: 25\".
            case "ReputationChanged":
                Announce($"Reputation for faction {props.String("name")} increased by: {data}");
                break;
            case "DuelCountdown":
                Announce($"{val}");
                break;
            case "DuelStart":
                ZuvanEventSystem.DispatchEvent(ClientEvents.TimerStart, DuelSeconds);
                Announce("Fight!");
                break;
            case "DuelVictory":
                ReportVictory(data);
                break;
            case "DuelDefeat":
                // Stops for whoever receives this, while the banner needs data to be the player's
                // name.
                ZuvanEventSystem.DispatchEvent(ClientEvents.TimerStop);
                if (data == PlayerName)
                    Announce("Defeat!");
                break;
            case "DuelOutOfBounds":
                Announce("You have left the Duel Area, if you do not return you will forfeit the duel");
                break;
            case "DuelNotOutOfBounds":
                Announce("You have returned to the Duel Area");
                break;
            default:
                // Codes without a case of their own end here, including those that are only
                // logged.
                ReportQuietly(code, data);
                Announce("");
                break;
        }
    }

    public void HandleErrorEvent(Props props)
    {
        (string code, int val, string data) = Read(props);
        ProcessErrorEvent(code, val, data);
    }

    public virtual void ProcessErrorEvent(string eventType, int val, string data)
    {
        string? text = ErrorText(eventType, val, data);
        // A code without a text is logged by name, and the error event still goes out with an
        // empty message.
        if (text is null)
            ZuvanLogger.LogError($"No translate to :{eventType}");
        ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, text ?? "");
    }

    public virtual void HandleRequirementFailedEvent(Props props)
    {
        (string code, _, string data) = Read(props);
        // The Mining arm must stay first, or the general one below would take its code. Contains
        // minds case, so \"Mining\" matches and \"mining\" does not. An unlisted code is shown as
        // it came.
        ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, code switch
        {
            "RequirementResultSkillTooLow" when data.Contains("Mining") => "You already maxed that skill!",
            "RequirementResultSkillTooLow" or "RequirementResultWrongRace" or "RequirementResultWrongClass"
                or "RequirementResultLevelTooLow" or "RequirementResultStatTooLow" or "RequirementResultGuildTooLow" =>
                "You do not meet the requirements",
            _ => code,
        });
    }

    protected override void OnStart()
    {
        // The claim comes before the subscriptions, so an instance that fails it handles no
        // messages.
        if (!Singleton<ZuvanEventMessageHandler>.Claim(this))
            return;
        this.ListenToServer("general_event", HandleGeneralEvent);
        this.ListenToServer("error_event", HandleErrorEvent);
        this.ListenToServer("requirement_failed_event", HandleRequirementFailedEvent);
    }

    static (string Code, int Val, string Data) Read(Props props) =>
        (props.String("event"), props.Int("val"), props.String("data"));

    static void Announce(string text) => ZuvanEventSystem.DispatchEvent(ClientEvents.Announcement, text);

    static void Chat(string text) => ZuvanEventSystem.DispatchEvent(ClientEvents.ChatMsgSystem, text, "System", "");

    static void GuildError(string text) => ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, text, "System", "");

    /// <summary>
    /// Expects \"winner,loser\": \"Ann,Bob\" puts \"Ann has defeated Bob in a duel\" in chat, and
    /// for Ann alone also stops the timer and announces the victory. Further names are ignored, and
    /// a single one throws.
    /// </summary>
    static void ReportVictory(string names)
    {
        if (names.Split(',') is not [var winner, var loser, ..])
            throw new FormatException($"\"{names}\" does not name a duel's winner and loser.");
        Chat($"{RichText.Escape(winner)} has defeated {RichText.Escape(loser)} in a duel");
        // Compares the raw name, since the escaped one may differ from the player's.
        if (winner != PlayerName)
            return;
        ZuvanEventSystem.DispatchEvent(ClientEvents.TimerStop);
        Announce("Victory!");
    }

    static void ReportQuietly(string code, string data)
    {
        // The name is escaped before it is put into a chat line. Null from ChatLine means that the
        // code has none, and the checks below then decide between an error banner, silence for
        // StatIncrease and a warning.
        if (ChatLine(code, RichText.Escape(data)) is { } line)
            Chat(line);
        else if (code == "GuildRankNoDeleteIsMember")
            GuildError("Can't delete rank because rank is assign to Guild member.");
        else if (code == "GuildMasterNoLeave")
            GuildError("Guild Master can't leave Guild.");
        else if (code != "StatIncrease")
            ZuvanLogger.LogWarning($"general_event {code} is not found");
    }

    static string? ChatLine(string code, string name) => code switch
    {
        "GuildMemberJoined" => $"{name} has joined the Guild.",
        "GuildMemberLeft" => $"{name} has left the Guild.",
        "SocketingFail" => "Socketing Failed.",
        "SocketingSuccess" => "Socketing Succeeded",
        "EnchantingFail" => "Enchanting Failed.",
        "EnchantingSuccess" => "Enchanting Succeeded.",
        "RepairSuccessful" => "Repair Succeeded.",
        "ClaimPurchased" => "Claim Purchased.",
        _ => null,
    };
}
