namespace Zuvan;

/// <summary>Puts the objects of claims into the world, each with its two bars, and takes them away again.</summary>
public sealed class ClaimObjectFactory : Component
{
    /// <summary>Seconds for which a removed object can still be seen falling.</summary>
    public float claimObjectDestroyDelay, claimObjectDestroyDependentDelay = 5;

    public ZuvanProgressBar objectTimerPrefab = null!;
    public ZuvanHealthBar objectHealthPrefab = null!;

    /// <summary>
    /// A floor may have come to lie under the player's feet, or have gone from there. The maps show what stands on the land.
    /// </summary>
    public static void OnLandChanged()
    {
        (ClientAPI.GetPlayerObject()?.MobController as MobController3D)?.FindFooting();
        MapSurvey.Instance?.RetakeSoon();
    }

    public static void DestroyObjects(Claim claim)
    {
        foreach (ClaimObject built in claim.claimObjects.Values)
            built.OrNone?.Body.DestroyNow();
        claim.claimObjects.Clear();
        OnLandChanged();
    }

    /// <summary>None if the model is missing.</summary>
    /// <param name="old">The object whose place and bars it takes. That one is destroyed either way.</param>
    public ClaimObject? Create(Claim claim, ClaimObjectData data, ClaimObject? old)
    {
        claim.claimObjects.Remove(data.objectID);
        if (BuildModels.Load(data.prefabName) is not { } model)
        {
            old?.Body.DestroyNow();
            return null;
        }

        SceneObject body = model.Clone(claim.loc + data.loc, data.orient);
        body.KeepAcrossScenes();
        ClaimObject built = body.GetInChildren<ClaimObject>() ?? body.Add<ClaimObject>();
        built.Become(data);
        built.progressBar = BarFor(built, old?.progressBar, objectTimerPrefab);
        built.progressBar.setClaimObject(built);
        built.healthBar = BarFor(built, old?.healthBar, objectHealthPrefab);
        built.healthBar.setClaimObject(built);
        claim.claimObjects[data.objectID] = built;
        old?.Body.DestroyNow();
        OnLandChanged();
        return built;
    }

    /// <param name="dependent">It falls because what it stood on has gone.</param>
    public void Demolish(ClaimObject removed, bool dependent)
    {
        removed.healthBar.OrNone?.Owner.Destroy();
        removed.progressBar.OrNone?.Owner.Destroy();
        removed.Collapse();
        OnLandChanged();
        removed.Body.Destroy(Math.Max(dependent ? claimObjectDestroyDependentDelay : claimObjectDestroyDelay, 0));
    }

    /// <summary>The bar of the object that this one replaces, or else a new one.</summary>
    static T BarFor<T>(ClaimObject built, T? kept, T template) where T : Component
    {
        T bar = kept.OrNone ?? template.Clone();
        bar.Owner.SetParent(built.Body);
        return bar;
    }
}
