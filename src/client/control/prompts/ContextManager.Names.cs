namespace Zuvan;

// Which names show: none through a wall, and only the nearest where several would lie across each other.
public sealed partial class ContextManager
{
    /// <summary>The walls, and what stands about.</summary>
    public LayerMask nameHiddenBy;

    /// <summary>The prompts that want to show their names, from near to far.</summary>
    readonly List<(ContextPrefab Prompt, float Distance)> named = [];

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera)
            return;
        named.Clear();
        foreach (ContextPrefab prompt in contextObjects.Values)
        {
            if (prompt is { Alive: true, WantsName: true })
                named.Add((prompt, getDistance(camera.Owner.Position, prompt.contextInfo!.getPointPosition())));
        }

        named.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        for (int i = 0; i < named.Count; i++)
        {
            ContextPrefab prompt = named[i].Prompt;
            prompt.isCovered = IsTaken(prompt.contextObject.Rect.ScreenBounds, nearer: i)
                || IsBehindWall(prompt.contextInfo!, camera);
        }
    }

    bool IsBehindWall(ContextInfo info, Camera camera)
    {
        var walls = new CastFilter(nameHiddenBy) { SkipsTriggers = true, SkipsSeenThrough = true };
        return Physics.CastLine(camera.Owner.Position, info.getPointPosition(), out CastHit hit, walls)
            && !hit.Object.IsWithin(info.Owner);
    }

    /// <summary>By a nearer name, by the action, by somebody's plate or the HUD, or because the screen ends there.</summary>
    bool IsTaken(Rect room, int nearer)
    {
        for (int i = 0; i < nearer; i++)
        {
            ContextPrefab other = named[i].Prompt;
            if (!other.isCovered && other.contextObject.Rect.ScreenBounds.Overlaps(room))
                return true;
        }

        return WorldText.IsAt(room) || !Rect.FromCorners(Vector2.Zero, Screen.Size).Contains(room)
            || (closestContext.OrNone?.contextInteract is { Active: true } action && action.Rect.ScreenBounds.Overlaps(room));
    }
}
