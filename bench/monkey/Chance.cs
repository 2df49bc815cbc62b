namespace Vorlesk.Bench;

static class Chance
{
    extension(Random random)
    {
        public bool OneIn(int times) => random.Next(times) == 0;

        public T Pick<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

        /// <summary>Picks so many times, with repeats; never, if there is nothing to pick from.</summary>
        public IEnumerable<T> Picks<T>(IReadOnlyList<T> choices, int times) =>
            Enumerable.Range(0, choices.Count == 0 ? 0 : times).Select(_ => random.Pick(choices));

        public Vector2 PointOnScreen() => Screen.Size * new Vector2(random.NextSingle(), random.NextSingle());
    }
}
