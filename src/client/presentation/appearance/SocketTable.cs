namespace Zuvan;

/// <summary>A model's attachment points. Each slot can have a socket where its item is held, and one where it rests.</summary>
public abstract class SocketTable : Component
{
    // Three parallel lists.
    public List<string> slots = [];
    public List<SceneObject?> sockets = [], restsockets = [];

    /// <summary>The slot's socket, or else the model itself.</summary>
    public SceneObject GetSocketTransform(string? slot) => GetSocketTransformOrNull(slot) ?? Owner;

    public SceneObject? GetSocketTransformOrNull(string? slot) => Find(sockets, slot);

    /// <summary>The slot's rest socket, or else the model itself.</summary>
    public SceneObject GetRestSocketTransform(string? slot) => GetRestSocketTransformOrNull(slot) ?? Owner;

    public SceneObject? GetRestSocketTransformOrNull(string? slot) => Find(restsockets, slot);

    public void SetSocketTransform(string slot, SceneObject? trans) => Register(sockets, slot, trans);

    public void SetRestSocketTransform(string slot, SceneObject? trans) => Register(restsockets, slot, trans);

    SceneObject? Find(List<SceneObject?> list, string? slot) =>
        slot is null ? null : list.ElementAtOrDefault(slots.IndexOf(slot)).OrNone;

    void Register(List<SceneObject?> list, string slot, SceneObject? socket)
    {
        if (slot == "")
        {
            Log.Error("Slot name cant be empty");
            return;
        }

        if (!slots.Contains(slot))
        {
            slots.Add(slot);
            sockets.Add(null);
            restsockets.Add(null);
        }

        list[slots.IndexOf(slot)] = socket;
    }
}

/// <summary>The sockets of a model that is loaded later, for the appearance above it to take over.</summary>
public sealed class ZuvanMobSockets : SocketTable;
