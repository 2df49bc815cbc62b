/*
 * Sets two engine costs against handwritten equivalents: updating 10,000 components against a loop
 * of virtual calls, and cloning a tree of 100 objects against building it anew. Run measures the
 * updates first and the cloning second, in the same host. Plain and Counter do the same increment,
 * so the update ratio shows what the frame loop adds.
 */
using System.Runtime.CompilerServices;

namespace Vorlesk.Bench;

/// <summary>What the frame loop and cloning cost over doing the same work by hand.</summary>
sealed class EngineBenchmark : Benchmark
{
    const int Components = 10_000;
    const int TemplateObjects = 100;

    public override void Run()
    {
        using HeadlessHost host = ErrorWatch.Headless(DataFolder);
        MeasureUpdates(host);
        MeasureCloning();
    }

    // Three kinds in turn on both sides, so that neither loop has its calls inlined away.
    static void MeasureUpdates(HeadlessHost host)
    {
        var plain = new Plain[Components];
        for (int i = 0; i < Components; i++)
            plain[i] = (i % 3) switch { 0 => new Plain<byte>(), 1 => new Plain<short>(), _ => new Plain<int>() };
        for (int i = 0; i < Components; i++)
        {
            Component counter = (i % 3) switch { 0 => new Counter<byte>(), 1 => new Counter<short>(), _ => new Counter<int>() };
            SceneObject.Create("Counter").Add(counter);
        }

        double frame = Milliseconds(() => host.Step());
        Report("update_ms", frame);
        Report("update_ratio", frame / Milliseconds(() => UpdateAll(plain)));
        Report("idle_alloc_bytes", AllocatedBytes(() => host.Step()));
    }

    // Both trees are left inert: waking one costs the same however it was made, and would only flatter the ratio.
    static void MeasureCloning()
    {
        SceneObject template = BuildTree().AsTemplate();
        double clone = Milliseconds(() => template.CloneInert());
        Report("clone_ms", clone);
        Report("clone_ratio", clone / Milliseconds(() => BuildTree()));
    }

    /// <summary>
    /// Kept as a call of its own, so that the compiler cannot fold the loop into the lambda that
    /// times it.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void UpdateAll(Plain[] all)
    {
        foreach (Plain next in all)
            next.Update();
    }

    static SceneObject BuildTree()
    {
        List<SceneObject> objects = [new SceneObject("Root")];
        while (objects.Count < TemplateObjects)
        {
            // Object n hangs below object n / 4: 1 to 3 go under the root, 4 to 7 under object 1,
            // and 99 under object 24.
            SceneObject parent = objects[objects.Count / 4];
            objects.Add(new SceneObject("Part").At(Vector3.One).With<Part>(part =>
            {
                part.anchor = parent;
                part.label = "Part";
                // The new object is not in the list until Add returns, so this is the one made
                // before it; after Add, the same expression means the new one.
                part.neighbours.Add(objects[^1]);
            }));
            parent.With(objects[^1]);
        }

        return objects[0];
    }

    abstract class Plain
    {
        public abstract void Update();
    }

    /// <summary>
    /// The type argument goes unused; it only makes distinct types from one source, and value types
    /// each get machine code of their own.
    /// </summary>
    sealed class Plain<TKind> : Plain
    {
        int count;

        public override void Update() => count++;
    }

    sealed class Counter<TKind> : Component
    {
        int count;

        protected override void OnUpdate() => count++;
    }

    sealed class Part : Component
    {
        public readonly List<SceneObject> neighbours = [];
        public SceneObject? anchor;
        public string label = "";
    }
}
