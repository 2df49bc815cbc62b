namespace Zuvan;

/// <summary>Reads a slot's "DisplayVAL": a template, then fields that each begin with a letter, all joined by ";".</summary>
public static class WornItemText
{
    /// <summary>None for an empty slot or an unknown template. A field that cannot be read is skipped.</summary>
    public static ZuvanInventoryItem? Read(string? text)
    {
        string[] fields = (text ?? "").Split(';');
        if (!int.TryParse(fields[0], out int template) || ZuvanPrefabManager.Instance?.LoadItem(template) is not { } item)
            return null;
        foreach (string field in fields.Skip(1).Where(field => field.Length > 0))
            Apply(item, field[0], field[1..].Split('|'));
        return item;
    }

    static void Apply(ZuvanInventoryItem item, char letter, string[] parts)
    {
        // Every kind of field ends in its number.
        if (!int.TryParse(parts[^1], out int number))
            return;
        switch (letter, parts)
        {
            case ('E', [_]):
                item.enchantLeval = number;
                break;
            case ('S', [var type, var place, _]) when int.TryParse(place, out int socket):
                item.socketSlots.TryAdd(type, []);
                item.socketSlots[type].TryAdd(socket, number);
                break;
            case ('B', [var stat, _]):
                item.stats[stat] = number;
                break;
            case ('T', [var stat, _]):
                item.enchantStats[stat] = number;
                break;
            case ('D', [var stat, _]):
                item.dynamicStats[stat] = number;
                break;
        }
    }
}
