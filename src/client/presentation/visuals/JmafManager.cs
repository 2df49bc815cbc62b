/*
 * Plays one hit effect from two sources: a trigger touched by another's "CharacterHit" collider,
 * and a drop in the player's health. Bind waits for the character selection scene to end, then
 * follows the node's death state, which silences the trigger, and for a player its health as well.
 */
namespace Zuvan;

/// <summary>Sparks and a thud when a creature is struck, or when the player loses health.</summary>
public sealed class JmafManager : Component, ITriggerHandler
{
    public ParticleEmitter particle = null!;
    public SoundSource audioSource = null!;
    public SoundClip hit = null!;
    public ShakeMonster? shakeMonster;

    int oldHealth;
    bool is_death;

    public void TriggerEntered(Collider other)
    {
        // A creature's own blow begins within its reach too.
        if (is_death || other.Owner.Tag != "CharacterHit" || other.Owner.Root == Owner.Root)
            return;
        shakeMonster.OrNone?.TriggerShake();
        PlayHit();
    }

    protected override void OnStart() => StartRoutine(Bind());

    IEnumerator<Wait> Bind()
    {
        yield return Wait.Until(static () => Scenes.ActiveName != "CharacterSelection");
        if (Owner.GetInParents<ZuvanNode>()?.Node is not { } node)
            yield break;
        is_death = node.CheckBooleanProperty("deadstate");
        this.Watch(node, "deadstate", () => is_death = node.CheckBooleanProperty("deadstate"));
        if (!node.CheckBooleanProperty("isPlayer"))
            yield break;
        // Read before the watch begins, so that the first change has something to be compared
        // with.
        oldHealth = node.Properties.Int("health", 0);
        this.Watch(node, "health", StatHandler);
    }

    void StatHandler(ZuvanObjectNode node, PropertyChangeEventArgs args)
    {
        if (node is not ZuvanPlayer || !node.Properties.TryGet("health", out int health))
            return;
        if (health < oldHealth)
            PlayHit();
        // Healing moves the mark too: 100 to 80 plays the hit, 80 to 90 does not, and 90 to 85
        // does again.
        oldHealth = health;
    }

    void PlayHit()
    {
        particle.Play();
        audioSource.PlayOnce(hit);
    }
}
