namespace Zuvan;

/// <summary>The places on characters and buildings at which effects are shown.</summary>
static class EffectAnchors
{
    public const int NoId = -1;

    /// <summary>The object of a claim's building, while it is in the world.</summary>
    public static SceneObject? Building(int claimId, int objectId) =>
        WorldBuilder.Instance?.GetClaim(claimId)?.claimObjects.GetValueOrDefault(objectId).OrNone?.Owner;

    extension(ZuvanObjectNode node)
    {
        public ZuvanMobAppearance? Appearance => node.GameObject?.Get<ZuvanMobAppearance>();

        public Mover? Capsule => node.GameObject?.Get<Mover>();

        /// <summary>What turns when the character does: its mount while it rides.</summary>
        public SceneObject? Carrier => node.MobController?.Mount ?? node.GameObject;

        public SceneObject? Socket(string slot) => node.Appearance?.GetSocketTransform(slot);

        /// <summary>Turns it towards the aim without tilting it. Aiming at itself leaves it as it stands.</summary>
        public void Face(SceneObject? aim)
        {
            if (node.Carrier is not { } carrier || aim is null ||
                (aim.Position - carrier.Position).Flat is not { IsNearZero: false } way)
                return;
            carrier.Rotation = Quaternion.Looking(way);
            if (node == ClientAPI.GetPlayerObject())
                ComboController.Instance?.OnTurned();
        }
    }

    extension(SceneObject template)
    {
        /// <summary>A live copy with the anchor's pose, raised by so many metres.</summary>
        public SceneObject CloneAt(SceneObject anchor, bool attached, float raised = 0) =>
            template.Clone(anchor.Position + Vector3.Up * raised, anchor.Rotation, attached ? anchor : null);
    }
}
