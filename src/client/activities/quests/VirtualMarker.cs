/*
 * Picks the minimap icon of an NPC's spawn marker and decides how it behaves off screen. OnCreate
 * looks up the marker and registers with UGUIQuestState, which calls UpdateMarker when the
 * player's quest lists change. UpdateMarker turns those lists and the marker's data into flags,
 * and UpdateMinimap turns the flags into a single look.
 */
using Zuvan;

namespace Dornwix;

/// <summary>Marks an NPC's home on the maps, by the player's quests or else by its trade.</summary>
public sealed class VirtualMarker : Component
{
    /// <summary>
    /// Matched anywhere in the owner's name, ignoring case, so "Old Miner Tom" counts. A blacksmith
    /// matches here too, but UpdateMinimap tests isBlacksmith first and gives it its own icon.
    /// </summary>
    static readonly string[] crafters = ["blacksmith", "medic", "miner", "easter bunny", "jack pumpkin"];

    ZuvanMobSpawnMarker? marker;

    public void UpdateMarker()
    {
        if (marker is null || UGUIQuestState.Instance is not { } quests)
            return;
        // Completed and running quests are matched against those that this NPC ends, available
        // ones against those that it starts. A merchantTable of -1 counts as no shop.
        UpdateMinimap(
            isMerchant: marker.merchantTable != -1,
            isBank: marker.otherActions.Contains("Bank"),
            isBlacksmith: IsNamed("blacksmith"),
            isCrafting: crafters.Any(IsNamed),
            hasCompletedQuests: quests.completedQuests.Exists(marker.endsQuests.Contains),
            hasAvailableQuests: quests.availableQuests.Exists(marker.startsQuests.Contains),
            hasInProgressQuests: quests.progressQuests.Exists(marker.endsQuests.Contains));
    }

    public void UpdateMinimap(bool isMerchant, bool isBank, bool isBlacksmith, bool isCrafting,
        bool hasCompletedQuests, bool hasAvailableQuests, bool hasInProgressQuests)
    {
        TkMiniMapSettings map = ZuvanSettings.Required.minimapSettings;
        MiniMapItem item = Owner.GetOrAdd<MiniMapItem>();
        item.InfoText = "";
        // The order is the priority, and the first true flag wins: a bank whose NPC also has a
        // quest to offer shows the quest icon.
        if (hasCompletedQuests)
            item.SetLook(
                map.minimapQuestConcludableIcon, map.minimapQuestConcludableIconSize, map.minimapQuestConcludableIconColor);
        else if (hasAvailableQuests)
            item.SetLook(map.minimapQuestAvailableIcon, map.minimapQuestAvailableIconSize, map.minimapQuestAvailableIconColor);
        else if (hasInProgressQuests)
            item.SetLook(map.minimapQuestProgressIcon, map.minimapQuestProgressIconSize, map.minimapQuestProgressIconColor);
        else if (isBank)
            item.SetLook(map.minimapBankIcon, map.minimapBankIconSize, map.minimapBankIconColor);
        else if (isBlacksmith)
            item.SetLook(map.minimapBlacksmithIcon, map.minimapBlacksmithIconSize, map.minimapBlacksmithIconColor);
        else if (isCrafting)
            item.SetLook(map.minimapCraftingIcon, map.minimapCraftingIconSize, map.minimapCraftingIconColor);
        else if (isMerchant)
            item.SetLook(map.minimapShopIcon, map.minimapShopIconSize, map.minimapShopIconColor);
        else
            item.SetLook(map.minimapIcon, map.minimapIconSize, map.minimapIconColor);

        bool hasQuests = hasCompletedQuests || hasAvailableQuests || hasInProgressQuests;
        bool hasTrade = isBank || isBlacksmith || isCrafting || isMerchant;
        // Quests take precedence here as well. A bank without quests is kept on the full map, the
        // same bank with a quest is kept at the edge instead, and a plain NPC gets neither.
        item.SetOffScreen(keepAtEdge: hasQuests, keepOnFullMap: hasTrade && !hasQuests);
    }

    protected override void OnCreate()
    {
        marker = Get<ZuvanMobSpawnMarker>();
        // Registration is skipped if no UGUIQuestState exists yet, and the marker then gets no
        // calls from it. That is why the state has to be created first.
        if (marker is not null)
            UGUIQuestState.Instance?.markers.Add(this);
    }

    bool IsNamed(string word) => Owner.Name.Contains(word, StringComparison.OrdinalIgnoreCase);
}
