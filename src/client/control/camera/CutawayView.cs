namespace Zuvan;

/// <summary>On the camera: opens the houses that would hide the figure that it follows.</summary>
public sealed class CutawayView : Component
{
    /// <summary>All that makes way, the roofs with the rest of their houses.</summary>
    readonly List<Cutaway> open = [];

    protected override void OnLateUpdate()
    {
        open.Clear();
        if (SightLine.Current is { } sight)
            Open(sight);
        foreach (Cutaway part in Cutaway.Running)
            part.Fade(open.Contains(part));
    }

    void Open(in SightLine sight)
    {
        bool isIndoors = false;
        foreach (Cutaway part in Cutaway.Running)
        {
            if (!part.Hides(sight))
                continue;
            open.Add(part);
            isIndoors |= part.Holds(sight.To);
        }

        // From bay to bay, until all of the house is there.
        for (int i = 0; i < open.Count; i++)
        {
            if (open[i].isWall)
                continue;
            foreach (Cutaway other in Cutaway.Running)
            {
                if (!open.Contains(other) && other.Follows(open[i], sight, isIndoors))
                    open.Add(other);
            }
        }
    }
}
