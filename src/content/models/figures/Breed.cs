namespace Vorlesk.Content;

/// <summary>What one kind of figure needs to live in the world: its bulk, what animates it, and how it sounds.</summary>
public sealed record Breed(float Height, float Radius, Voice Voice, SoundClip Footstep)
{
    public static Breed Person { get; } = new(1.8f, 0.35f, Voices.Man, FigureSounds.Boot)
    {
        Graph = AnimatorGraphs.Person,
        FemaleVoice = Voices.Woman,
        BearsArms = true,
        Fallen = new(new(-0.37f, 0, -0.76f), new(0.47f, 0.25f, 0.28f)),
    };

    public static Breed Wolf { get; } = new(1.1f, 0.5f, Voices.Wolf, FigureSounds.Paw)
    {
        Graph = AnimatorGraphs.Wolf,
        Fallen = new(new(-0.45f, 0, -0.92f), new(0.46f, 0.48f, 0.91f)),
    };

    public static Breed Boar { get; } = new(1.1f, 0.5f, Voices.Boar, FigureSounds.Paw)
    {
        Graph = AnimatorGraphs.Boar,
        Fallen = new(new(-0.65f, 0, -0.74f), new(0.34f, 0.48f, 0.78f)),
    };

    /// <summary>Named clips cannot answer a blow's triggers, so they suit only what is never fought.</summary>
    public static Breed Hog { get; } = new(0.7f, 0.3f, Voices.Boar, FigureSounds.Paw) { Clips = Beast.Boar.Clips };

    /// <summary>For a figure on an animator.</summary>
    public AnimatorGraph? Graph { get; init; }

    /// <summary>For a figure on named clips, instead.</summary>
    public BeastClips? Clips { get; init; }

    public Voice? FemaleVoice { get; init; }

    /// <summary>The box that it fills when it lies dead, as multiples of its height.</summary>
    public Bounds Fallen { get; init; }

    /// <summary>It swings weapons and launches projectiles.</summary>
    public bool BearsArms { get; init; }
}
