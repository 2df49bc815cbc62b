namespace Zuvan;

/// <summary>The player's standing with each faction, which the server keeps among the player's properties.</summary>
public sealed class UGUIFactionStances : ZuvanWindow
{
    public RowPool<UGUIFactionStancesSlot> factions = null!;

    /// <summary>Shows while there is no standing.</summary>
    public SceneObject emptyNote = null!;

    /// <summary>The properties that hold a standing. Each is watched from when it is found.</summary>
    readonly List<string> dKeys = [];

    /// <summary>A standing that cannot be read is logged, and gets no row.</summary>
    public void UpdateDisplay()
    {
        Props player = ClientAPI.GetPlayerObject()?.Properties ?? [];
        factions.Clear();
        foreach (string key in dKeys.Where(player.ContainsKey))
        {
            if (player[key] is string text && text.Split(' ') is [.., var last] fields && int.TryParse(last, out int standing))
                factions.Add().UpdateDisplay(FactionIn(fields), standing);
            else
                ZuvanLogger.LogError($"Property \"{key}\" holds no standing: {player[key]}");
        }

        emptyNote.Active = factions.Count == 0;
    }

    protected override void OnStart() => Hide();

    protected override void OnShow()
    {
        foreach (string key in ClientAPI.GetPlayerObject()?.PropertyNames.Where(IsStanding).Except(dKeys).ToList() ?? [])
        {
            dKeys.Add(key);
            this.WatchPlayer(key, _ => UpdateDisplay());
        }

        UpdateDisplay();
    }

    static bool IsStanding(string property) =>
        property.Contains("Reputation") && !property.EndsWith(ZuvanObjectNode.ArrivalTimeSuffix, StringComparison.Ordinal);

    /// <summary>The first field is the server's own, and with more than three so is the last but one.</summary>
    static string FactionIn(string[] fields) => fields is [_, var name, _] ? name : string.Join(' ', fields.Skip(1).SkipLast(2));
}
