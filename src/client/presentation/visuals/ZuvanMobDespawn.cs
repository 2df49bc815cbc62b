namespace Zuvan;

/// <summary>Fades a prop in when it appears, and out in the time that the client keeps a removed object.</summary>
public sealed class ZuvanMobDespawn : Component
{
    const float ShareOfDelay = 0.9f;

    /// <summary>With none, all that the object has.</summary>
    public Renderer[]? renderers;

    /// <summary>The steps of a fade.</summary>
    public int num = 100;

    Renderer?[] Parts => renderers ??= [.. Owner.GetAllInChildren<Renderer>()];

    IEnumerable<Material> Materials => Parts.Select(renderer => renderer.OrNone?.OwnMaterial).OfType<Material>().Distinct();

    /// <summary>Only an object that is going to fade in starts invisible.</summary>
    public void ObjectNodeReady()
    {
        foreach (Material material in Materials)
            material.Color = material.Color.WithAlpha(0);
        StartRoutine(DelayObjDespawn(-1));
    }

    public void despawn()
    {
        float faintest = Materials.Select(material => material.Color.A).Append(1).Min();
        StartRoutine(DelayObjDespawn(faintest));
    }

    IEnumerator<Wait> DelayObjDespawn(float alfa)
    {
        foreach (Renderer? part in Parts)
            part.OrNone?.Whole = Owner;
        float interval = ZuvanClient.Required.despawnDelay * ShareOfDelay / num, due = Clock.Now;
        for (int left = num; left >= 2; left--)
        {
            foreach (Material material in Materials)
                material.Color = material.Color.WithAlpha(material.Color.A - alfa / num);

            // Steps can be shorter than a frame, and the fade has to end in time.
            if ((due += interval) > Clock.Now)
                yield return Wait.Seconds(due - Clock.Now);
        }
    }
}
