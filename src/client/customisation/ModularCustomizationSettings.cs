/*
 * Pairs sockets with slots in a plain list, which both lookups search from the top, so the first
 * match counts and an unknown name gives an empty string.
 */
namespace Zuvan;

/// <summary>A two-way table between socket names and equipment slot names. The newest one wins.</summary>
public sealed class ModularCustomizationSettings : Component
{
    public List<ModularSlotSetting> settings = [];

    public static ModularCustomizationSettings? Instance => Singleton<ModularCustomizationSettings>.Instance;

    public string getSlot(string socket) => settings.Find(entry => entry.socket == socket)?.slot ?? "";

    public string getSocket(string slot) => settings.Find(entry => entry.slot == slot)?.socket ?? "";

    protected override void OnStart()
    {
        // The earlier instance must go before this one takes its place.
        Instance?.Destroy();
        Singleton<ModularCustomizationSettings>.Instance = this;
    }
}

public sealed class ModularSlotSetting
{
    public string? socket;
    public string slot = "";
}
