namespace Zuvan.Engine;

/// <summary>The renderers that show a thing out to a distance, in metres at a level-of-detail bias of 1.</summary>
public sealed record LodLevel(float Distance, params Renderer[] Renderers);

/// <summary>Shows one level of a thing at a time, by its distance from the camera, and nothing past the last.</summary>
public sealed class LodGroup : Component
{
    /// <summary>Nearest first.</summary>
    public IReadOnlyList<LodLevel> Levels
    {
        get;
        set
        {
            Claim(field, null);
            Claim(field = value, this);
        }
    } = [];

    internal bool Shows(Renderer renderer, DrawList list)
    {
        float distance = Vector3.Distance(Owner.Position, list.View.Position) / list.LodBias;
        for (int i = 0; i < Levels.Count; i++)
        {
            if (distance <= Levels[i].Distance)
                return Array.IndexOf(Levels[i].Renderers, renderer) >= 0;
        }

        return false;
    }

    static void Claim(IReadOnlyList<LodLevel> levels, LodGroup? group)
    {
        foreach (Renderer renderer in levels.SelectMany(level => level.Renderers))
            renderer.LodGroup = group;
    }
}
