/*
 * Draws the village offscreen with 20 and then 100 walking or running figures, and reports frame
 * rate, allocations and the time at each quality level. Frame, the unit of nearly every figure,
 * steps the host and then draws the view. CompareWithBareLoop sets that frame against BareLoop
 * drawing through the same view and camera.
 */
using Silk.NET.OpenGL;
using Vorlesk.Content;
using Zuvan.Desktop;

namespace Vorlesk.Bench;

/// <summary>What a frame of the village costs at 1280x720, with walking figures in view. It needs a display.</summary>
sealed class DrawBenchmark : Benchmark
{
    const int Crowd = 100, Villagers = 20;

    public override void Run()
    {
        using HeadlessHost host = ErrorWatch.Headless(DataFolder);
        host.Platform.ScreenSize = new(1280, 720);
        using var view = new OffscreenView();
        Valley.Build().Spawn();
        Camera camera = SceneObject.Create("Camera").At(new(0, 4.5f, -19)).Add<Camera>();
        camera.Owner.Turn(pitch: 14, 0, 0);

        AddFigures(0, Villagers);
        Report("village_fps", 1000 / Milliseconds(Frame));

        // The end is exclusive, so this adds figures 20 to 99 to the 0 to 19 already there and
        // continues their spiral.
        AddFigures(Villagers, Crowd);
        Frame();
        CompareWithBareLoop(view, camera, Frame);
        Report("draw_alloc_bytes", AllocatedBytes(Frame));

        // Comes last because it changes the global quality level that the figures above were taken
        // at.
        foreach (var (level, name) in Quality.LevelNames.Index())
        {
            Quality.Level = level;
            Report($"frame_ms_{name.ToLowerInvariant().Replace(' ', '_')}", Milliseconds(Frame));
        }

        void Frame()
        {
            host.Step();
            view.Draw();
        }
    }

    static void CompareWithBareLoop(OffscreenView view, Camera camera, Action frame)
    {
        const int Rounds = 5;
        const double Seconds = 0.3;
        BareLoop bare = null!;
        view.Use((gl, _) => bare = new(gl, camera));
        Action<GL, FrameTarget> drawBare = bare.Draw;

        // Taken in turns, so that a busy moment of the machine falls on both.
        var (ours, least) = Enumerable.Range(0, Rounds)
            .Select(_ => (Ours: Milliseconds(frame, Seconds), Least: Milliseconds(() => view.Use(drawBare), Seconds)))
            .OrderBy(round => round.Ours / round.Least)
            .ElementAt(Rounds / 2);
        // Both times come from the one round whose ratio is the median, index 2 of 5, so the
        // reported ratio matches the reported bare time.
        Report("triangles", bare.Triangles);
        Report("bare_ms", least);
        Report("draw_ratio", ours / least);
        view.Use((_, _) => bare.Dispose());
    }

    /// <summary>On a spiral around the well, all of it in view.</summary>
    static void AddFigures(int first, int end)
    {
        const float GoldenAngle = 137.5f;
        Outfit[] outfits = Enum.GetValues<Outfit>();
        for (int i = first; i < end; i++)
        {
            var look = new PersonLook((Physique)(i % 2), outfits[i % outfits.Length]);
            // The distance grows with the root of the index, which keeps the crowd evenly dense:
            // figure 0 stands 2 from the centre, figure 25 stands 6.
            Vector3 place = Quaternion.Euler(0, i * GoldenAngle, 0) * Vector3.Forward * (2 + 0.8f * MathF.Sqrt(i));
            look.Figure($"Figure {i}").At(place, yaw: i * GoldenAngle)
                .With<ClipPlayer>(player => player.DefaultClip = i % 3 == 0 ? HumanClips.Run : HumanClips.Walk)
                .Spawn();
        }
    }
}
