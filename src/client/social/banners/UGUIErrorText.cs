/*
 * Shows error texts that come from a client event or from two server messages. Server codes are
 * first turned into English sentences, and the result is translated before Show displays it. Show
 * also passes the text on to the chat as a system message.
 */
namespace Zuvan;

/// <summary>Tells the player what could not be done, in a frame in front of every window.</summary>
public sealed class UGUIErrorText : FramedBanner
{
    public void Show(string text)
    {
        // Trimmed before the frame is measured, so that leading blanks reach neither the frame nor
        // the chat.
        text = text.TrimStart();
        ZuvanUIUtility.BringToFront(Owner);
        DisplayFramed(text);
        // HandleSystemMessage in the chat looks for "Error" as the third argument, and by it picks
        // the colour and adds the line to the event log as well.
        ZuvanEventSystem.DispatchEvent(ClientEvents.ChatMsgSystem, text, "System", "Error");
    }

    protected override void OnStart()
    {
        this.Listen(ClientEvents.ErrorMessage, arguments => Show(arguments[0].Translate()));
        this.ListenToServer("error_message", props => Show(TextOf(props.String("ErrorText")).Translate()));
        this.ListenToServer("ability_error", HandleAbilityError);
    }

    /// <summary>
    /// A code without an entry here passes through unchanged, so the server can also send a
    /// finished sentence.
    /// </summary>
    static string TextOf(string code) => code switch
    {
        "NotEnoughCurrency" => "You do not have enough currency to perform that action",
        "cooldownNoEnd" => "Cooldown has not finished yet",
        "SocialPlayerOffline" => "Can not add Friend because is offline",
        "InstanceRequiresGuild" => "You must be in a Guild to enter this Instance",
        _ => code,
    };

    /// <summary>
    /// Code 5 alone reads a second property: with "data" set to "Mana" it gives "Not enough Mana".
    /// That sentence is put together before translation, so Translate receives it with the name
    /// already in it.
    /// </summary>
    static string AbilityErrorText(int code, Props props) => code switch
    {
        1 => "Invalid target",
        2 => "Target is too far away",
        3 => "Target is too close",
        4 => "You cannot perform that action yet",
        5 => $"Not enough {props.String("data")}",
        6 => "You do not have the required reagent",
        7 => "You do not have the required tool",
        8 => "You do not have the required ammo equipped",
        9 => "You are not in the correct stance",
        10 => "You do not have the required weapon equipped",
        11 => "You do not have a shield equipped",
        12 => "Not Enough Vigor",
        13 => "You do not have the required effect",
        14 => "You have no target",
        15 => "You do not have the required weapon type equipped",
        16 => "You cannot activate a passive ability",
        17 => "Interrupted",
        18 => "You cannot do that while you are dead",
        19 => "You must be facing your target to use that ability",
        20 => "You must be behind your target to use that ability",
        21 => "You must see your target to use that ability",
        22 => "You must be dead to use that ability",
        23 => "You must be in spirit to use that ability",
        24 => "You must be in combat to use that ability",
        25 => "You must not be in combat to use that ability",
        _ => "",
    };

    void HandleAbilityError(Props props)
    {
        // The property has the same name as in "error_message", but here it is read as a number.
        int code = props.Int("ErrorText");
        if (code == 0)
            Log.Warning("Unknown error");
        Show(AbilityErrorText(code, props).Translate());
    }
}
