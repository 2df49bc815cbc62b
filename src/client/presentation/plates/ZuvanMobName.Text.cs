namespace Zuvan;

// What the plate says, and in which colour. Names, guilds and shop titles are written by players, so all are escaped.
public sealed partial class ZuvanMobName
{
    const string NeutralColor = "<#F6D562>";
    const string FriendlyColor = "<#F6D563>";
    const string HostileColor = "<#FF6666>";
    const string GuildColor = "<#DEDEDE>";

    // Staff above this level are nobody's enemy.
    const int HighestCombatantAdminLevel = 4;

    bool IsCombatant => node?.GetProperty("adminLevel", 0) <= HighestCombatantAdminLevel;

    bool IsFairGame => !Is("isPlayer") && Is("attackable");

    int Reaction => Is("aggressive") ? -1 : node?.GetProperty("reaction", 0) ?? 0;

    /// <summary>None while the text has to stay as it is.</summary>
    string? PlateText(bool showName)
    {
        if (node is null || Get<ResourceNode>() is not null)
            return $"<#FFDC64>{Localised(textfield)}</color>";

        bool bearsTitle = titleOnSelf && showTitle && node.GetProperty("title", "") != "";
        bool onlyShopTitle = IsOwn && !nameOnSelf && !bearsTitle;
        if (!showName || !node.GetProperty("nameDisplay", true))
            return onlyShopTitle ? "" : $"<#9BD957>{Localised(textfield)}</color>";
        if (ClientAPI.GetPlayerObject() is not { } player)
            return null;

        string shopTitle = RichText.Escape(node.GetProperty("shopTitle", ""));
        if (onlyShopTitle)
            return ZuvanSettings.Instance?.visibleShopMessageOnSelf == false ? "" : shopTitle;
        if (mName.Contains("Shop") && !Is("isPlayer"))
            return shopTitle == "" ? RichText.Escape(mName) : GuildColor + shopTitle;
        return FullPlate(node, NameColor(node, player, shopTitle));
    }

    string FullPlate(ZuvanNode own, string color)
    {
        string guild = own.GetProperty("guildName", "") is { Length: > 0 } name ? GuildColor + RichText.Escape(name) : "";
        string level = color != "" && own.GetProperty<object?>("level", null) is { } value ? $"<#9AD957>Lv{value} " : "";
        string portalMark = Is("xPortal") && Is("canShowXName") ? "<sprite=12>" : "";
        string title = showTitle ? Bracketed(own.GetProperty("title", "")) : "";
        string subtitle = Bracketed(own.GetProperty("subTitle", ""));
        return $"{guild}\n{level}{color}{portalMark}{RichText.Escape(mName)}</color>{subtitle}{title}<#D1C900>";
    }

    /// <summary>Each rule outranks those after it.</summary>
    string NameColor(ZuvanNode own, ZuvanPlayer player, string shopTitle)
    {
        if (IsOwn)
            return FriendlyColor;
        bool ofOtherEmpire = own.PropertyExists("empire") && player.PropertyExists("empire") &&
            Is("empire") != player.CheckBooleanProperty("empire");
        int reaction = own.PropertyExists("reaction") ? Reaction : 0;
        if (IsFairGame || (IsCombatant && (ofOtherEmpire || reaction < 0)))
            return HostileColor;
        if (reaction > 0)
            return FriendlyColor;
        return shopTitle != "" && mName.Contains("Private Shop") ? "" : NeutralColor;
    }

    static string Bracketed(string term) =>
        term != "" && term.Translate() is { Length: > 0 } text ? $"\n{RichText.Escape($"<{text}>")}" : "";

    string Localised(string text) => isMob || isNode ? text.Translate() : text;
}
