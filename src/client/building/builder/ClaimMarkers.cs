namespace Zuvan;

/// <summary>The objects that show the areas of claims, and whether they are shown.</summary>
public sealed class ClaimMarkers
{
    readonly Dictionary<string, SceneObject> claimGameObjects = [];

    /// <summary>The markers, by the names of their objects.</summary>
    public IReadOnlyDictionary<string, SceneObject> GetClaimGameObjects => claimGameObjects;

    public bool ShowClaims
    {
        get;
        set
        {
            field = value;
            foreach (SceneObject marker in claimGameObjects.Values)
                marker.OrNone?.Active = value;
        }
    }

    public void ClaimAppeared(SceneObject marker)
    {
        claimGameObjects[marker.Name] = marker;
        marker.Active = ShowClaims;
    }

    public void ClaimRemoved(SceneObject marker) => claimGameObjects.Remove(marker.Name);

    public void OnMarkerAdded(string[] args)
    {
        if (Scenes.Find(args[0]) is { } marker)
            ClaimAppeared(marker);
    }

    // The marker's successor may have been announced by now.
    public void OnMarkerRemoved(string[] args)
    {
        if (!claimGameObjects.GetValueOrDefault(args[0]).Alive)
            claimGameObjects.Remove(args[0]);
    }

    public void Resize(Claim claim, Vector3 size) =>
        claimGameObjects.GetValueOrDefault(claim.MarkerName).OrNone?.LocalScale = size;

    public void Destroy(Claim claim)
    {
        if (claimGameObjects.Remove(claim.MarkerName, out SceneObject? marker))
            marker.DestroyNow();
    }
}
