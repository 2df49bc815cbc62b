namespace Quenmark.Zuvan;

/// <summary>
/// Moving through a list of models, colours or materials. In an empty list every position is 0, and holds nothing.
/// </summary>
static class Choices
{
    extension<T>(IReadOnlyList<T> list)
    {
        int LastIndex => Math.Max(list.Count - 1, 0);

        public bool Holds(int index) => index >= 0 && index < list.Count;

        /// <summary>The next or the previous position, wrapping at both ends.</summary>
        public int Step(int index, bool reverse = false) => list.Wrap(reverse ? index - 1 : index + 1);

        /// <summary>Past the end is the first; before the start is the last.</summary>
        public int Wrap(int index) => index < 0 ? list.LastIndex : index > list.LastIndex ? 0 : index;

        public int Clamp(int index) => Math.Clamp(index, 0, list.LastIndex);
    }

    /// <summary>Replaces the entries and not the list, which others may be holding.</summary>
    public static void Refill<T>(this List<T> list, params IEnumerable<T> entries)
    {
        list.Clear();
        list.AddRange(entries);
    }
}
