namespace Vorlesk.StandIn;

/// <summary>The sounds are names in the client's list of item sounds.</summary>
public sealed record ItemAudioRow(int Id, string Name) : Definition(Id)
{
    public string Use { get; init; } = "";
    public string DragBegin { get; init; } = "";
    public string DragEnd { get; init; } = "";
    public string Delete { get; init; } = "";
    public string Broke { get; init; } = "";
    public string PickUp { get; init; } = "";
    public string Fall { get; init; } = "";
    public string Drop { get; init; } = "";
}

public sealed class ItemAudioTable() : DefinitionTable<ItemAudioRow>("ItemAudioProfile",
[
    new(1, "Metal"),
])
{
    protected override Props Describe(ItemAudioRow sounds) => new()
    {
        ["name"] = sounds.Name,
        ["u"] = sounds.Use,
        ["db"] = sounds.DragBegin,
        ["de"] = sounds.DragEnd,
        ["d"] = sounds.Delete,
        ["b"] = sounds.Broke,
        ["pu"] = sounds.PickUp,
        ["f"] = sounds.Fall,
        ["dr"] = sounds.Drop,
    };
}
