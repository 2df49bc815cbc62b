namespace Zuvan.Engine;

/// <summary>Data that many objects use at once, such as a mesh, a picture or a sound. Clones share it.</summary>
public abstract class Asset : EngineObject
{
    public string Name { get; set; } = "";

    public sealed override void DestroyNow()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        try
        {
            OnDestroy();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }

    public override string ToString() => $"{GetType().Name} \"{Name}\"";

    protected virtual void OnDestroy()
    {
    }
}
