namespace Zuvan.Engine;

/// <summary>The game's one instance of a component. Once destroyed it reads as none, so nothing needs to clear it.</summary>
public static class Singleton<T>
    where T : Component
{
    static readonly GameLocal<T?> instance = new();

    /// <summary>Setting it makes the newest instance win.</summary>
    public static T? Instance
    {
        get => instance.Value.OrNone;
        set
        {
            if (value is { Owner.IsTemplate: true })
                throw new InvalidOperationException($"{value} is a template and cannot be the instance.");
            instance.Value = value;
            Scenes.SweepAfterLoads(ForgetDestroyed);
        }
    }

    /// <summary>The instance, where the caller cannot work without it.</summary>
    public static T Required => Instance ?? throw new InvalidOperationException($"There is no {typeof(T).Name} in the game.");

    /// <summary>The first instance wins: false when another one is alive.</summary>
    public static bool Claim(T candidate) => ReferenceEquals(Instance ??= candidate, candidate);

    static void ForgetDestroyed() => instance.Value = Instance;
}
