/*
 * Steps a scene of 500 animated figures, each with 20 bones, and reports a frame's time and
 * allocations. The camera then turns away, and the same step is timed again as a share of the
 * first.
 */
using Vorlesk.Content;

namespace Vorlesk.Bench;

/// <summary>A crowd of figures that each blend a walk into a run, in view and out of it.</summary>
sealed class AnimationBenchmark : Benchmark
{
    const int Figures = 500;
    const int Bones = 20;

    public override void Run()
    {
        using HeadlessHost host = ErrorWatch.Headless(DataFolder);
        SceneObject eye = SceneObject.Create("Eye").At(new(0, 0, -50)).With<Camera>();
        // A Speed of 1 lies halfway between Walk at 0 and Run at 2, so neither clip plays alone.
        AnimatorGraph graph = new GraphBuilder("Figure").Blend("Move", "Speed", (0, Gait("Walk", 1)), (2, Gait("Run", 0.6f)));
        for (int i = 0; i < Figures; i++)
        {
            // The variable joint moves on to each new bone, which makes one chain 20 deep below
            // the figure.
            SceneObject figure = SceneObject.Create("Figure").With<MeshRenderer>(body => body.Mesh = Mesh.Quad), joint = figure;
            for (int bone = 0; bone < Bones; bone++)
                joint = SceneObject.Create($"Bone{bone}", joint);
            figure.Add(new Animator { Graph = graph }).SetFloat("Speed", 1);
        }

        double seen = Milliseconds(() => host.Step());
        Report("animate_frame_ms", seen);
        Report("animate_alloc_bytes", AllocatedBytes(() => host.Step()));
        eye.Turn(0, 180, 0);
        Report("animate_unseen_ratio", Milliseconds(() => host.Step()) / seen);
    }

    static MotionClip Gait(string name, float seconds) => ClipBuilder.Loop(name, seconds)
        .Key(0)
        .Key(0.5f, [.. Enumerable.Range(0, Bones).Select(bone => BonePose.Turn($"Bone{bone}", 30))])
        .Event(0, "Footstep");
}
