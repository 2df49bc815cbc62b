namespace Zuvan;

/// <summary>The server lets figures stand in one another, so on the client they must not push each other aside.</summary>
static class MobCollisions
{
    /// <summary>From now on the object passes through every mob in view, the player and all mounts included.</summary>
    public static void PassThroughMobs(SceneObject body)
    {
        if (body.Get<Collider>() is null || ZuvanClient.Instance is not { } client)
            return;
        JoinCrowd(body);
        foreach (ZuvanMobNode mob in client.WorldManager.GetMobNodes())
        {
            JoinCrowd(mob.GameObject);
            JoinCrowd(mob.Parent);
        }
    }

    static void JoinCrowd(SceneObject? body)
    {
        if (body is null)
            return;
        foreach (Component component in body.Components)
            (component as Collider)?.InCrowd = true;
    }
}
