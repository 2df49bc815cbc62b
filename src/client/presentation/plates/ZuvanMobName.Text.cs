/*
 * Makes the plate's markup from the node's properties whenever UpdateNameDisplay asks for it.
 * PlateText tries the special cases first: no node, a withheld name, the player's own shop title,
 * a shop. What is left goes to FullPlate with a colour from NameColor. FullPlate keeps its last
 * result and writes new markup only when one of its words has changed.
 */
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

    (PlateWords Words, string Markup) lastPlate;

    /// <summary>
    /// Without a node the comparison is with null and gives false.
    /// </summary>
    bool IsCombatant => node?.GetProperty("adminLevel", 0) <= HighestCombatantAdminLevel;

    bool IsFairGame => !Is("isPlayer") && Is("attackable");

    /// <summary>
    /// An aggressive object counts as -1 even if its reaction is above zero.
    /// </summary>
    int Reaction => Is("aggressive") ? -1 : node?.GetProperty("reaction", 0) ?? 0;

    /// <summary>None while the text has to stay as it is.</summary>
    string? PlateText(bool showName)
    {
        if (node is null || Get<ResourceNode>() is not null)
            return $"<#FFDC64>{Localised(textfield)}</color>";

        string shopTitle = RichText.Escape(node.GetProperty("shopTitle", ""));
        bool advertises = shopTitle != "" && ZuvanSettings.Instance?.visibleShopMessageOnSelf != false;
        bool bearsTitle = titleOnSelf && showTitle && node.GetProperty("title", "") != "";
        // On the player's own plate with nameOnSelf off, a shop title that may be seen stands
        // alone. Without one, a title they bear lets the whole plate through, and with neither the
        // plate is empty.
        bool onlyShopTitle = IsOwn && !nameOnSelf && (advertises || !bearsTitle);
        if (!showName || !node.GetProperty("nameDisplay", true))
            return onlyShopTitle ? "" : $"<#9BD957>{Localised(textfield)}</color>";
        // NameColor compares with the player, so until there is one the old text stays.
        if (ClientAPI.GetPlayerObject() is not { } player)
            return null;

        if (onlyShopTitle)
            return advertises ? shopTitle : "";
        if (mName.Contains("Shop") && !Is("isPlayer"))
            return shopTitle == "" ? RichText.Escape(mName) : GuildColor + shopTitle;
        return FullPlate(node, NameColor(node, player, shopTitle));
    }

    string FullPlate(ZuvanNode own, string color)
    {
        // Compared by value. The default PlateWords has a null Name, so the first plate is never
        // taken for a known one. Titles go in translated, so another language can also count as a
        // change.
        var words = new PlateWords(
            mName,
            color,
            own.GetProperty("guildName", ""),
            own.GetProperty<object?>("level", null),
            HasPortalMark: Is("xPortal") && Is("canShowXName"),
            Title: showTitle ? Translated(own.GetProperty("title", "")) : "",
            Subtitle: Translated(own.GetProperty("subTitle", "")));

        // Every plate is looked over once a second, and nearly always says the same.
        if (words != lastPlate.Words)
            lastPlate = (words, words.ToMarkup());
        return lastPlate.Markup;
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
        // An empty colour also makes ToMarkup leave out the level.
        return shopTitle != "" && mName.Contains("Private Shop") ? "" : NeutralColor;
    }

    static string Translated(string term) => term == "" ? "" : term.Translate();

    string Localised(string text) => isMob || isNode ? text.Translate() : text;

    readonly record struct PlateWords(
        string Name, string Color, string Guild, object? Level, bool HasPortalMark, string Title, string Subtitle)
    {
        public string ToMarkup()
        {
            // The line break stays even without a guild, so the name is on the second line either
            // way.
            string guild = Guild == "" ? "" : GuildColor + RichText.Escape(Guild);
            string level = Color != "" && Level is not null ? $"<#9AD957>Lv{Level} " : "";
            string mark = HasPortalMark ? "<sprite=12>" : "";
            string titles = Bracketed(Subtitle) + Bracketed(Title);
            return $"{guild}\n{level}{Color}{mark}{RichText.Escape(Name)}</color>{titles}<#D1C900>";
        }

        /// <summary>
        /// The brackets go on before the escape, so that they are shown and not read as a tag.
        /// </summary>
        static string Bracketed(string text) => text == "" ? "" : $"\n{RichText.Escape($"<{text}>")}";
    }
}
