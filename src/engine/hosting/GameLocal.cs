using System.Runtime.CompilerServices;

namespace Zuvan.Engine;

/// <summary>
/// A static variable with one value for each game, and the only form that changeable static state may take. Keep it in a
/// <c>static readonly</c> field. A disposable value is disposed with its game. Code that runs outside any game, such as
/// a codec in a tool, shares one process-wide value.
/// </summary>
[Shared]
public sealed class GameLocal<T>(Func<T>? create = null)
{
    readonly int slot = GameLocalStore.ReserveSlot();

    public ref T Value
    {
        get
        {
            GameLocalStore store = Game.CurrentLocals ?? GameLocalStore.OutsideAnyGame;
            return ref Unsafe.As<StrongBox<T>>(store.Find(slot) ?? store.Create(slot, create)).Value!;
        }
    }
}

sealed class GameLocalStore
{
    static readonly StrongBox<int> slotCount = new();

    readonly Lock gate = new();
    readonly List<IStrongBox> inOrderOfCreation = [];
    volatile IStrongBox?[] boxes = [];

    public static GameLocalStore OutsideAnyGame { get; } = new();

    public static int ReserveSlot() => Interlocked.Increment(ref slotCount.Value) - 1;

    public IStrongBox? Find(int slot) => boxes is var all && slot < all.Length ? all[slot] : null;

    public IStrongBox Create<T>(int slot, Func<T>? create)
    {
        lock (gate)
        {
            if (Find(slot) is { } madeMeanwhile)
                return madeMeanwhile;
            var box = create is null ? new StrongBox<T>() : new StrongBox<T>(create());
            IStrongBox?[] all = boxes;
            if (slot >= all.Length)
                Array.Resize(ref all, slot + 64);
            Volatile.Write(ref all[slot], box);
            boxes = all;
            inOrderOfCreation.Add(box);
            return box;
        }
    }

    /// <summary>Newest first, so that a value outlives those that were built on it.</summary>
    public void DisposeValues()
    {
        IStrongBox[] made;
        lock (gate)
            made = [.. inOrderOfCreation];
        for (int i = made.Length - 1; i >= 0; i--)
        {
            try
            {
                (made[i].Value as IDisposable)?.Dispose();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
