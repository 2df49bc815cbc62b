using System.Runtime.CompilerServices;

namespace Zuvan.Desktop;

/// <summary>What one context keeps on the card for each asset. A copy goes once its asset is destroyed or collected.</summary>
/// <param name="create">Makes a copy, which must hold no reference to the asset.</param>
sealed class GpuCopies<TAsset, TCopy>(Func<TAsset, TCopy> create) : IDisposable
    where TAsset : Asset
    where TCopy : class, IDisposable
{
    readonly ConditionalWeakTable<TAsset, TCopy> byAsset = [];
    readonly List<(WeakReference<TAsset> Asset, TCopy Copy)> all = [];

    public TCopy this[TAsset asset]
    {
        get
        {
            if (byAsset.TryGetValue(asset, out TCopy? copy))
                return copy;
            byAsset.Add(asset, copy = create(asset));
            all.Add((new(asset), copy));
            return copy;
        }
    }

    public void FreeOrphans()
    {
        for (int i = all.Count - 1; i >= 0; i--)
        {
            if (all[i].Asset.TryGetTarget(out TAsset? asset) && asset.Alive)
                continue;
            if (asset is not null)
                byAsset.Remove(asset);
            all[i].Copy.Dispose();
            all.RemoveAt(i);
        }
    }

    public void Dispose() => all.ForEach(entry => entry.Copy.Dispose());
}
