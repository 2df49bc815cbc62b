namespace Zuvan;

/// <summary>Plays the level-up effect when its object's level changes, at most once a second.</summary>
public sealed class ZuvanLevelUp : Component
{
    const float Pause = 1;

    /// <summary>0 until one has been seen.</summary>
    int level;

    float timeDelay;

    protected override void OnStart()
    {
        ZuvanObjectNode? node = Get<ZuvanNode>()?.Node;
        level = node?.Properties.Int("level", 0) ?? 0;
        this.Watch(node, "level", LevelHandler);
    }

    void LevelHandler(ZuvanObjectNode node, PropertyChangeEventArgs args)
    {
        int before = level;
        level = node.Properties.Int("level", 0);
        if (before == 0 || before == level)
            return;
        if (Clock.Now > timeDelay && ZuvanSettings.Instance is { levelUpPrefab: { } effect } settings)
            effect.Value.Clone(Owner.Position, Owner.Rotation, Owner).Destroy(settings.levelUpPrefabDuration);
        timeDelay = Clock.Now + Pause;
    }
}
