namespace Zuvan;

/// <summary>A place where equipment is worn.</summary>
[Shared]
public sealed class ItemSlot
{
    public string name = "";

    /// <summary>The slot types that it accepts.</summary>
    public string[] type = [];

    public override string ToString() => $"[ItemSlot: name:{name} types:{type}]";
}

/// <summary>The equipment slots that an item naming this group can go into.</summary>
[Shared]
public sealed class ItemGroupSlot
{
    public string name = "";
    public List<ItemSlot> slots = [];

    /// <summary>The item fills all of the slots at once, as a two-handed weapon does.</summary>
    public bool all;

    public override string ToString() => $"[ItemGroupSlot: name:{name} slots:{slots.Count}]";
}
