namespace Vorlesk.StandIn;

/// <summary>Finds ways round whatever stands between two places.</summary>
sealed class Wayfinder(IGround? ground)
{
    /// <summary>
    /// How far apart the places are that it tries, in metres: first so far that a few lead round a field or a row of houses, and
    /// only if none do, close enough to find every door.
    /// </summary>
    const float Wide = 1.6f, Close = 0.8f;

    /// <summary>It gives up after so many steps, each of which costs a part of the frame.</summary>
    const int MostSteps = 400;

    /// <summary>Above 1, it heads for its goal rather than looking for the very shortest way.</summary>
    const float Haste = 1.5f;

    static readonly (int X, int Z)[] directions = [(1, 0), (0, 1), (-1, 0), (0, -1), (1, 1), (-1, 1), (-1, -1), (1, -1)];

    /// <summary>Searches once on a make-believe ground, so that no frame of play has to wait for the code to be compiled.</summary>
    public static void Rehearse() => new Wayfinder(new SteppingStones()).Find(WorldScene.Valley, default, new(5, 0, 5));

    public bool IsClear(WorldScene scene, Vector3 from, Vector3 to) => ground?.CanWalk(scene, from, to) != false;

    /// <summary>The corners of the way, of which the last is the goal. None if no way leads there.</summary>
    public List<Vector3>? Find(WorldScene scene, Vector3 from, Vector3 to) =>
        IsClear(scene, from, to) ? [to]
        : (Search(scene, from, to, Wide) ?? Search(scene, from, to, Close)) is { } steps ? Straighten(scene, from, steps)
        : null;

    /// <summary>It searches backwards, because whoever cannot be reached is mostly shut in, and then there is little to search.</summary>
    List<Vector3>? Search(WorldScene scene, Vector3 from, Vector3 to, float spacing)
    {
        Dictionary<(int X, int Z), (int X, int Z)> nextOf = [];
        HashSet<(int X, int Z)> solid = [];
        PriorityQueue<((int X, int Z) Place, (int X, int Z) Next, float Walked), float> open = new();
        open.Enqueue((default, default, 0), 0);
        for (int step = 0; step < MostSteps && open.TryDequeue(out var way, out _); step++)
        {
            // Whether one can walk there is only looked at now, since most places are never tried.
            (int X, int Z) place = way.Place;
            if (nextOf.ContainsKey(place) || solid.Contains(place))
                continue;
            if (place != default && !IsClear(scene, At(place), At(place)))
                solid.Add(place);
            if (solid.Contains(place) || !IsClear(scene, At(place), At(way.Next)))
                continue;
            nextOf[place] = way.Next;
            if ((At(place) - from).Flat.Length() < 2 * spacing && IsClear(scene, from, At(place)))
                return Follow(place);
            foreach ((int x, int z) in directions)
            {
                (int X, int Z) before = (place.X + x, place.Z + z);
                float walked = way.Walked + Vector3.Distance(At(place), At(before));
                if (!nextOf.ContainsKey(before))
                    open.Enqueue((before, place, walked), walked + Haste * (At(before) - from).Flat.Length());
            }
        }

        return null;

        Vector3 At((int X, int Z) place) => to + new Vector3(place.X, 0, place.Z) * spacing;

        List<Vector3> Follow((int X, int Z) place)
        {
            List<Vector3> steps = [At(place)];
            for (; place != default; steps.Add(At(place)))
                place = nextOf[place];
            return steps;
        }
    }

    /// <summary>Leaves out each step that one can walk past.</summary>
    List<Vector3> Straighten(WorldScene scene, Vector3 from, List<Vector3> steps)
    {
        List<Vector3> corners = [];
        for (int i = 0; i < steps.Count - 1; i++)
        {
            if (!IsClear(scene, corners.LastOrDefault(from), steps[i + 1]))
                corners.Add(steps[i]);
        }

        return [.. corners, steps[^1]];
    }

    /// <summary>One can only walk a step at a time.</summary>
    sealed class SteppingStones : IGround
    {
        public bool CanWalk(WorldScene scene, Vector3 from, Vector3 to) => Vector3.Distance(from, to) < 2 * Close;
    }
}
