/*
 * Turns chat, system, admin, inventory and combat events into coloured lines that start with the
 * time. Spoken text first passes the language filter, and then becomes an emoji particle, a
 * whisper event or a line in the logs. What players and admins write goes through ChatMarkup
 * before it is set into a line. The handlers read their arguments by position, so the order in
 * which senders pass them matters.
 */
using System.Text.RegularExpressions;

namespace Zuvan;

// Turns what is said, and what happens, into lines.
public sealed partial class UGUIChatController
{
    /// <summary>A line without a language flag counts as English.</summary>
    const int DefaultLanguage = 1;

    /// <summary>
    /// "[to Bob]: hi" gives the partner "Bob" and the body "hi".
    /// </summary>
    [GeneratedRegex(@"^\[(from|to) (?<partner>\w+)\]: (?<body>.*)$")]
    private static partial Regex WhisperPrefix { get; }

    /// <summary>The text without its language flag; empty when the player has switched that language off.</summary>
    public string DeleteCodeFlag(string text) => ChatText.LanguageOf(text) is { } language && !languageChatManager.Reads(language)
        ? ""
        : ChatText.WithoutLanguageFlag(text);

    /// <summary>Takes text, sender, channel and the sender's id, and leaves the filtered text for later listeners.</summary>
    public void HandleChatMessage(string[] arguments)
    {
        ZuvanLogger.LogDebugMessage($"Got chat say event with numargs: {arguments.Length}");
        // The language must be read before the next statement cuts the flag. "hi ..2.." gives
        // language 2 and, if that language is on, the text "hi". The default only picks the flag
        // shown beside the speaker; a line without a flag is not filtered.
        int language = ChatText.LanguageOf(arguments[0]) ?? DefaultLanguage;
        string text = arguments[0] = DeleteCodeFlag(arguments[0]);
        if (text == "")
            return;
        // Only a text that is nothing but a code counts as an emoji, and then no line is added.
        // The third code in the list plays particle 2. "nice (3)" is an ordinary line.
        if (arguments.Length > 3 && EmojiList.Contains(text))
            NodeWithId(arguments[3])?.GameObject?.GetInChildren<EmojiDialog>()?.ShowParticle(EmojiList.ToList().IndexOf(text));
        else
            AddSpokenLine(text, arguments[1], int.Parse(arguments[2]), language);
    }

    /// <summary>
    /// Null when the text holds no object id, which is why callers go on with "?.".
    /// </summary>
    static ZuvanObjectNode? NodeWithId(string text) => OID.NumberIn(text) is { } oid ? ClientAPI.GetObjectNode(oid) : null;

    /// <summary>
    /// The name is escaped whole, while the text may keep its links to items and abilities.
    /// </summary>
    static string Quoted(string sender, string text) => $"{RichText.Escape(sender)}: {ChatMarkup.FromPlayer(text)}";

    void AddSpokenLine(string text, string sender, int channel, int language)
    {
        // Group and guild lines go to the main chat and to a log of their own. A whisper adds no
        // line here but travels on as an event. A channel that no case names is dropped.
        switch (channel)
        {
            case ChatChannel.Group:
                AddTo(AddGroupMessage, GetLine($"({GetTime()}) [Group] {Quoted(sender, text)}", groupColor));
                break;
            case ChatChannel.Guild:
                AddTo(AddGuildMessage, GetLine($"({GetTime()}) [Guild] {Quoted(sender, text)}", guildColor));
                break;
            case ChatChannel.Whisper:
                RelayWhisper(text, sender);
                break;
            case ChatChannel.Say or ChatChannel.Global or >= ChatChannel.FirstInstance:
                // Only three kinds of channel reach this point, so what is neither Say nor Global
                // is an instance, numbered 10 or more.
                Color color =
                    channel == ChatChannel.Say ? chatColor : channel == ChatChannel.Global ? globalColor : instanceColor;
                // The name is a link that OnClick answers by starting a whisper.
                string speaker = $"<sprite={language}>{ChatMarkup.PlayerLink(sender)}";
                AddChatMessage(GetLine($"({GetTime()}){speaker}: {ChatMarkup.FromPlayer(text)}", color));
                break;
        }

        void AddTo(Action<string> sideLog, string line)
        {
            AddChatMessage(line);
            sideLog(line);
        }
    }

    void RelayWhisper(string text, string sender)
    {
        // The prefix tells whose conversation the line belongs to, which may differ from who wrote
        // it. If Ann's client gets "[to Bob]: hi" with Ann as sender, the line reads "Ann: hi" but
        // is filed under Bob. Without a prefix the sender is the partner.
        var (partner, body) = WhisperPrefix.Match(text) is { Success: true, Groups: var parts }
            ? (parts["partner"].Value, parts["body"].Value)
            : (sender, text);
        string line = GetLine($"({GetTime()}) {Quoted(sender, body)}", whisperColor);
        // The last argument is empty here, where StartWhisper passes ShowFlag to open the
        // conversation.
        ZuvanEventSystem.DispatchEvent(ClientEvents.ReceivedWhisperMessage, partner, sender, line, "");
    }

    void HandleSystemMessage(string[] arguments)
    {
        ZuvanLogger.LogDebugMessage($"Got system event with numargs: {arguments.Length}");
        // Needs at least three arguments; a shorter message counts as an ordinary event.
        bool isError = arguments is [_, _, "Error", ..];
        if (isError)
            AddAnnouncement(arguments[0]);
        AddChatMessage(GetLine($"({GetTime()})[Event]: {arguments[0]}", isError ? combatColor : announcementColor));
    }

    void HandleAdminMessage(string[] arguments)
    {
        ZuvanLogger.LogDebugMessage($"Got system event with numargs: {arguments.Length}");
        // One finished line goes to all three logs, so its time and colour agree in each.
        string line = GetLine($"({GetTime()}) [Admin]: {ChatMarkup.FromPlayer(arguments[0])}", eventColor);
        AddChatMessage(line);
        AddGroupMessage(line);
        AddGuildMessage(line);
    }

    void AddAnnouncement(string text)
    {
        string line = GetLine($"({GetTime()}){text}", eventColor);
        AddToSideLog(ChatWindowView.EventLog, Treated(line));
    }

    void HandleInventoryEvent(string[] arguments)
    {
        ZuvanLogger.LogDebugMessage($"Got inventory event with numargs: {arguments.Length}");
        // Other kinds of event, too few arguments and unknown items end here. The template id must
        // be a number, or the parse throws.
        if (arguments is not [("ItemHarvested" or "ItemLooted") and var kind, var templateId, var count, ..] ||
            Inventory.Instance?.GetItemByTemplateID(int.Parse(templateId)) is not { } item)
            return;
        string line = GetLine($"({GetTime()})Received {item.name} x{count}", announcementColor);
        Store(ChatWindowView.EventLog, line);
        // Appended to the labels only, so this line lasts until the next Draw. A harvested item is
        // left out because UGUIAnnouncementText already sends it to the chat as a system message.
        if (kind == "ItemLooted" && WindowView == ChatWindowView.Chat)
            Pages.Append(line);
    }

    void HandleCombatEvent(string[] arguments)
    {
        ZuvanLogger.LogDebugMessage($"Got combat event with numargs: {arguments.Length}");
        string? line = CombatLine(arguments);
        if (line is null)
            Log.Info($"no message type {arguments[0]}");
        AddCombatMessage(line ?? $"({GetTime()}) ");
    }

    /// <summary>
    /// Null for a kind that has no sentence. The kind itself must be present; other missing
    /// arguments become empty text.
    /// </summary>
    static string? CombatLine(string[] arguments)
    {
        string caster = NameOf(At(1)), target = NameOf(At(2));
        // For buffs, the fourth argument is printed as the thing gained or lost, not as a number.
        string amount = At(3), stat = At(7), damageType = At(8);
        return arguments[0] switch
        {
            "CombatDamage" => $"{caster} hit {target} for {amount} {damageType} damage.",
            "CombatDamageCritical" => $"{caster} hit {target} for {amount} {damageType} critical damage.",
            "CombatBuffGained" => $"{target} gained {amount}.",
            "CombatBuffLost" => $"{target} lost {amount}.",
            "CombatHeal" or "CombatHealCritical" => stat == ZuvanCombat.Instance?.healthStat
                ? $"{caster} healed by {amount}."
                : $"{caster} restore {stat} by {amount}.",
            "CombatExpGained" => $"You have received {amount} experience points.",
            "CombatMissed" => $"{caster} has Missed",
            "CombatDodged" => $"{target} have Dodged",
            "CombatBlocked" => $"{target} have Blocked",
            "CombatParried" => $"{target} have Parried",
            "CombatEvaded" => $"{target} have Evaded",
            "CombatImmune" => $"{target} is Immune",
            _ => null,
        };

        string At(int index) => arguments.ElementAtOrDefault(index) ?? "";

        // Ids are compared as numbers, and the player's own becomes "You". An object that cannot
        // be found gets an empty name.
        static string NameOf(string id) =>
            OID.NumberIn(id) == ClientAPI.GetPlayerOid() ? "You" : RichText.Escape(NodeWithId(id)?.Name ?? "");
    }
}
