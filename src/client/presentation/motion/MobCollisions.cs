namespace Zuvan;

/// <summary>The server lets figures stand in one another, so on the client they must not push each other aside.</summary>
static class MobCollisions
{
    /// <summary>From now on the object passes through every mob in view, the player and all mounts included.</summary>
    public static void PassThroughMobs(SceneObject body)
    {
        List<Collider> own = body.GetAll<Collider>();
        if (own.Count == 0 || ZuvanClient.Instance is not { } client)
            return;
        foreach (ZuvanMobNode mob in client.WorldManager.GetMobNodes())
        {
            PassThrough(mob.GameObject);
            PassThrough(mob.Parent);
        }

        void PassThrough(SceneObject? other)
        {
            if (other is null || other == body)
                return;
            foreach (Component component in other.Components)
            {
                if (component is not Collider theirs)
                    continue;
                foreach (Collider collider in own)
                    collider.Ignore(theirs);
            }
        }
    }
}
