namespace Zuvan;

/// <summary>Tells the server while the player is in a place where no claim may be made.</summary>
public sealed class NoBuildClaimRegion : PlayerTrigger
{
    bool isInside, wasToldInside;

    protected override void OnPlayerEntered() => isInside = true;

    protected override void OnPlayerLeft() => isInside = false;

    // A player may arrive inside, and nothing can be sent until the scene has loaded.
    protected override void OnUpdate()
    {
        if (isInside == wasToldInside || ClientAPI.GetPlayerObject() is null || !ClientAPI.WorldManager.SceneLoaded)
            return;
        wasToldInside = isInside;
        NetworkAPI.SendForPlayer("voxel.NO_BUILD_CLAIM_TRIGGER", ("noBuild", isInside ? 1 : 0));
    }
}
