/*
 * Shows the guild's ranks and permissions and sends the master's changes to the server as guild
 * commands. OnCreate ties each permission toggle to SendPermission, and OnShow picks the opening
 * page and calls UpdateRanks. UpdateRanks refreshes the dropdown and the rows from Guild.Ranks,
 * then UpdateRankDisplay sets the toggles for the rank at selectedRank. The window alters no rank
 * itself, and it writes to its controls silently so that drawing them isn't taken for an edit.
 */
using Permission = Zuvan.ZuvanGuildRankPermission;

namespace Zuvan;

/// <summary>Where the guild master names, adds and deletes ranks, and switches what each may do.</summary>
public sealed class GuildRanksWindow : ZuvanWindow
{
    /// <summary>
    /// These are positions in the options of settingsDropdown, so they must follow its order.
    /// </summary>
    const int RanksPage = 0, PermissionsPage = 1, OpeningPage = 2;

    public Dropdown settingsDropdown = null!, rankModDropdown = null!;
    public SceneObject guildRanksPanel = null!, rankPermissionsPanel = null!, guildSettingsPanel = null!;

    /// <summary>Their number is the most ranks that can be added here.</summary>
    public readonly List<UGUIGuildRank> guildRanks = [];

    public Button addRankButton = null!;
    public Toggle guildChatListen = null!, guildChatSpeak = null!, inviteMember = null!, removeMember = null!;
    public Toggle promote = null!, demote = null!, setMOTD = null!, editPublicNote = null!, levelUp = null!;
    public Toggle claimAdd = null!, claimEdit = null!, claimAction = null!, warehouseAdd = null!, warehouseGet = null!;

    /// <summary>
    /// An index into Guild.Ranks, not a rankLevel. The commands send the rankLevel of the rank
    /// found there.
    /// </summary>
    int selectedRank;

    /// <summary>Only the master edits permissions, and never those of the master's own rank.</summary>
    public bool MayEditSelectedRank => Guild.PlayerIsMaster && selectedRank != 0;

    protected override WindowTraits Traits => WindowTraits.ComesToFront;

    static ZuvanGuild Guild => Singleton<ZuvanGuild>.Required;

    /// <summary>
    /// Null when the guild has no ranks; the toggles then show nothing granted and SendPermission
    /// sends nothing.
    /// </summary>
    ZuvanGuildRank? Selected => Guild.Ranks.ElementAtOrDefault(selectedRank);

    /// <summary>Whoever may build on a claim may also use what stands there.</summary>
    bool BuildsOnClaims => claimAdd.Value || claimEdit.Value;

    (Toggle Toggle, Permission Permission)[] Switches =>
    [
        (guildChatListen, Permission.chat), (guildChatSpeak, Permission.chat), (inviteMember, Permission.invite),
        (removeMember, Permission.kick), (promote, Permission.promote), (demote, Permission.demote),
        (setMOTD, Permission.setmotd), (editPublicNote, Permission.editPublic), (claimAdd, Permission.claimAdd),
        (claimEdit, Permission.claimEdit), (claimAction, Permission.claimAction), (levelUp, Permission.levelUp),
        (warehouseAdd, Permission.whAdd), (warehouseGet, Permission.whGet),
    ];

    public void ToggleRankPopup() => Toggle();

    public void ShowRankSetings()
    {
        guildRanksPanel.Active = settingsDropdown.Value == RanksPage;
        rankPermissionsPanel.Active = settingsDropdown.Value == PermissionsPage;
        guildSettingsPanel.Active = settingsDropdown.Value == OpeningPage;
    }

    public void RankDropdownClicked()
    {
        selectedRank = rankModDropdown.Value;
        UpdateRankDisplay();
    }

    public void AddRankClick()
    {
        // A rank beyond the last row could not be shown or edited here, so none is requested once
        // the rows are used up.
        if (Guild.Ranks.Count < guildRanks.Count)
            Guild.SendGuildCommand("addRank", null, "NewRank");
    }

    /// <summary>Shows the ranks as the server has them, which also undoes a change that it refused.</summary>
    public void UpdateRanks()
    {
        List<ZuvanGuildRank> ranks = Guild.Ranks;
        // After a deletion the index may point past the end: with index 4 and four ranks left, the
        // selection returns to the first.
        if (selectedRank >= ranks.Count)
            selectedRank = 0;

        // New options would close the list under the pointer.
        List<string> names = ranks.ConvertAll(rank => rank.rankName);
        if (!names.SequenceEqual(rankModDropdown.Options))
            rankModDropdown.Options = names;
        rankModDropdown.SetSilently(selectedRank);

        foreach ((int i, UGUIGuildRank row) in guildRanks.Index())
            ShowRow(row, i, ranks);
        addRankButton.Interactable = ranks.Count < guildRanks.Count;
        UpdateRankDisplay();
    }

    public void UpdateRankDisplay()
    {
        List<Permission> granted = Selected?.permissions ?? [];
        foreach ((Toggle toggle, Permission permission) in Switches)
        {
            // An ordinary assignment would run the handler from OnCreate and send each permission
            // back to the server as if the master had switched it.
            toggle.SetSilently(granted.Contains(permission));
            toggle.Interactable = MayEditSelectedRank;
        }

        claimAdd.SetSilently(BuildsOnClaims);
        claimAction.SetSilently(BuildsOnClaims);
    }

    protected override void OnCreate()
    {
        // The two chat toggles share one permission, so switching either of them sends the same
        // word.
        foreach ((Toggle toggle, Permission permission) in Switches)
            toggle.Changed.Add(_ => SendPermission(toggle, permission));
    }

    protected override void OnShow()
    {
        // Setting the dropdown silently doesn't switch the page, hence the explicit call that
        // follows.
        settingsDropdown.SetSilently(OpeningPage);
        ShowRankSetings();
        UpdateRanks();
    }

    static void ShowRow(UGUIGuildRank row, int index, List<ZuvanGuildRank> ranks)
    {
        row.Owner.Active = index < ranks.Count;
        if (index >= ranks.Count)
            return;
        row.rankId = ranks[index].rankLevel;
        row.rankText.Text = $"Rank {index + 1}:";
        // An update may arrive while the master is typing, and must not replace the unfinished
        // name.
        if (!row.input.IsFocused)
            row.input.Text = ranks[index].rankName;

        // Ranks can be deleted only from the end. With three ranks, the master can delete the
        // third and rename the second and third.
        bool isLowest = index == ranks.Count - 1;
        row.input.Interactable = Guild.PlayerIsMaster && (index > 0 || isLowest);
        row.deleteButton.Interactable = Guild.PlayerIsMaster && isLowest;
    }

    void SendPermission(Toggle toggle, Permission permission)
    {
        // Switching claimAction off while claimAdd or claimEdit is on turns it back on, and the
        // command below then sends 1. Doing so silently keeps this handler from running a second
        // time.
        if (toggle == claimAction && BuildsOnClaims)
            toggle.SetSilently(true);

        // The server expects this one word in lower case, although it sends it with a capital.
        string word = permission == Permission.editPublic ? "editpublic" : $"{permission}";
        // The command joins level, word and state: switching removeMember off for level 3 sends
        // "3;kick;0". The word is the permission's own name, so renaming a permission changes what
        // the server receives.
        if (Selected is { } rank)
            Guild.SendGuildCommand("editRank", null, $"{rank.rankLevel};{word};{(toggle.Value ? 1 : 0)}");
    }
}
