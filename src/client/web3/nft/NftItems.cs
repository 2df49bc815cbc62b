/*
 * Builds an inventory item for an NFT in two steps. LoadMetadata takes the item of the template
 * and fills in what the server's JSON says, throwing a FormatException that the inventory catches
 * to leave that NFT out. ReadCounters then adds storage, crystals, sockets and bonuses from the
 * contract's answer, and may replace the sockets that the metadata gave. The other methods answer
 * questions about an item's kind and its title.
 */
using System.Text.Json.Nodes;
using Zuvan;

namespace Dornwix;

/// <summary>Makes items of NFTs: from the server's metadata, and from the counters that only the contract knows.</summary>
public static class NftItems
{
    const int EmptySocket = -1;

    /// <summary>A booster is counted rather than single, and has no counters.</summary>
    public static bool IsBooster(this ZuvanInventoryItem item) => item.subType == "Sash";

    public static bool TakesCrystals(this ZuvanInventoryItem item) => item.itemType == "Weapon" || item.subType == "Armor";

    /// <summary>
    /// The effect lists run in parallel, so the index of the last "Sockets" type also finds its
    /// value. No such effect, or a value that is no whole number, gives 0.
    /// </summary>
    public static int CrystalSockets(this ZuvanInventoryItem item) =>
        item.itemEffectTypes.LastIndexOf("Sockets") is >= 0 and int last
        && int.TryParse(item.itemEffectValues[last], out int count)
            ? count
            : 0;

    /// <summary>The identifier in small print, right over the name.</summary>
    public static string Title(this ZuvanInventoryItem nft) =>
        $"<size=11>{ItemText.Title(nft).Replace("<br><br>", "</size><br>")}";

    /// <exception cref="FormatException">The text is malformed, or names an unknown template.</exception>
    public static ZuvanInventoryItem LoadMetadata(string metadata, Web3Category listedUnder)
    {
        JsonObject json = JsonNodes.ReadObject(metadata) ?? throw new FormatException("Its metadata is no JSON object.");
        int template = Int(json, "template");
        ZuvanInventoryItem item = Inventory.Required.GetItemByTemplateID(template)
            ?? throw new FormatException($"Its template {template} is unknown.");
        item.is_nft = true;
        item.nft_equip_slot = Text(json, "slot");
        // The category comes from the list in which the server sent the NFT, whereas the equip
        // slot above comes from the metadata itself. The inventory files the item by the latter.
        item.nft_slot = (int)listedUnder;
        item.collection = Text(json, "collection");
        item.identifier = Text(json, "identifier");
        item.nonce = Int(json, "nonce");
        item.kvr_count = TokenAmounts.Parse(Text(json, "kvr_count"));
        item.currentRoute = json.Text("route") ?? "";
        // Title looks for this double break to close its small print, so the two must change
        // together. Escaping keeps markup in an identifier from taking effect.
        item.name = $"<color=#6c6c6c>#{RichText.Escape(item.identifier)}</color><br><br>{item.name.Translate()}";
        if (json.ContainsKey("count"))
            item.count = Int(json, "count");

        // The count is required even when it is 0. Of two stats with the same name, the first
        // stays.
        for (int i = 0; i < Int(json, "dynamic_stat_count"); i++)
            item.dynamicStats.TryAdd(Text(json, $"dynamic_stat_{i}_name"), Int(json, $"dynamic_stat_{i}_value"));
        OrderedDictionary<int, int> stones = [];
        // A socket_count of 2 reads socket_0_template and socket_1_template, and a missing one
        // rejects the whole NFT.
        for (int i = 0; i < Int(json, "socket_count"); i++)
            stones[i] = Int(json, $"socket_{i}_template");
        item.socketSlots[SocketKey(item)] = stones;
        return item;
    }

    /// <summary>One entry of the contract's NFT data. False for a short or malformed one, which changes nothing.</summary>
    public static bool ReadCounters(this ZuvanInventoryItem item, string entry)
    {
        // Everything is checked before the first assignment, so a rejected entry leaves the item
        // as it was. Six fields are needed, further ones are ignored, and each of the last three
        // must fit 0 to 255. The empty text that the inventory passes for an NFT without known
        // counters fails here.
        if (entry.Split(' ') is not [_, var lent, var storage, var crystals, var sockets, var bonuses, ..]
            || !TokenAmounts.IsAmount(storage)
            || !byte.TryParse(crystals, out byte crystalCount)
            || !byte.TryParse(sockets, out byte socketCount)
            || !byte.TryParse(bonuses, out byte bonusCount))
        {
            return false;
        }

        item.is_lend = lent != "0";
        item.kvr_storage = TokenAmounts.Parse(storage);
        item.crystals = crystalCount;
        item.sockets = socketCount;
        item.bonuses = bonusCount;
        // When the two numbers differ, the stones from the metadata give way to empty sockets: 1
        // crystal and 3 sockets give the keys 0, 1 and 2, each with -1. When they are equal, the
        // metadata's stones stay.
        if (ItemText.IsJewellery(item) && item.crystals != item.sockets)
        {
            item.socketSlots[item.sockettype] =
                new(Enumerable.Range(0, item.sockets).Select(i => KeyValuePair.Create(i, EmptySocket)));
        }

        return true;
    }

    /// <summary>
    /// Weapons and armor with a "Sockets" effect keep their stones under that effect's name, and
    /// the rest under their socket type.
    /// </summary>
    static string SocketKey(ZuvanInventoryItem item) =>
        item.TakesCrystals() && item.itemEffectTypes.LastIndexOf("Sockets") is >= 0 and int last
            ? item.itemEffectNames[last]
            : item.sockettype;

    static string Text(JsonObject json, string key) => json.Text(key) ?? throw new FormatException($"It has no text \"{key}\".");

    /// <summary>
    /// A missing number fails the pattern just as one outside the range of int does, so the cast
    /// cannot overflow.
    /// </summary>
    static int Int(JsonObject json, string key) => json.Number(key) is >= int.MinValue and <= int.MaxValue and long number
        ? (int)number
        : throw new FormatException($"It has no number \"{key}\".");
}
