namespace Zuvan.Engine;

/// <summary>Where spatial sources are heard from. Of several, the one enabled last listens; with none, they are silent.</summary>
public sealed class SoundListener : Component
{
    static readonly GameLocal<List<SoundListener>> enabled = new(() => []);

    public static SoundListener? Current => enabled.Value is [.., var last] ? last : null;

    protected override void OnEnable() => enabled.Value.Add(this);

    protected override void OnDisable() => enabled.Value.Remove(this);
}
