namespace Zuvan;

/// <summary>
/// Keeps the place name true where no region's edge is crossed alive: on leaving one region for another that overlaps it or
/// for open country, on coming back to life, and on a spirit's way.
/// </summary>
public sealed class RegionWatch : Component
{
    const float Interval = 0.25f;

    // In metres. A region announces itself to a body that only touches it, and a short gap between two is not worth a name.
    const float Touching = 1.5f, Gap = 8;

    /// <summary>The name of all that no region covers.</summary>
    public string elsewhere = "";

    string current = "";

    protected override void OnStart()
    {
        Region[] regions = [.. Scenes.FindAll<Region>()];
        this.Listen(ClientEvents.RegionMessage, arguments =>
        {
            if (Array.Exists(regions, region => region.regionName == arguments[0]))
                current = arguments[0];
        });
        StartRoutine(Routine.Every(Interval, () => Check(regions)));
    }

    static float Beyond(Region region, Vector3 position) =>
        Vector3.Distance(region.Owner.Position, position) - region.Require<SphereCollider>().Radius;

    void Check(Region[] regions)
    {
        if (ClientAPI.GetPlayerObject() is not { } player || player.GameObject.OrNone is not { } body)
            return;
        if (body.Layer != Layers.IgnoreRaycast && !player.IsSpirit)
            return;
        Vector3 position = body.Position;
        bool IsCurrentWithin(float metres) =>
            Array.Exists(regions, region => region.regionName == current && Beyond(region, position) < metres);
        if (IsCurrentWithin(Touching))
            return;

        string name = Array.Find(regions, region => Beyond(region, position) < 0)?.regionName
            ?? (IsCurrentWithin(Gap) ? current : elsewhere);
        if (name != current)
            ZuvanEventSystem.DispatchEvent(ClientEvents.RegionMessage, current = name);
    }
}
