using System.Diagnostics;
using Zuvan.Desktop;

namespace Vorlesk.Bench;

/// <summary>Counts what the real window sees of a burst of real input at 30 frames a second. Needs X11 and xdotool.</summary>
sealed class WindowBenchmark : Benchmark
{
    const int Repeats = 20;
    const int DragSteps = 20;
    const int PixelsPerStep = 100;
    const float GiveUpAfterSeconds = 60;

    public override void Run()
    {
        using var host = new DesktopHost("Window benchmark", DataFolder, ErrorWatch.Shared.Hear);
        Clock.FrameRateCap = 30;
        host.Game.Platform.TextEntryArea = new Rect(0, 0, 100, 20);
        Watcher seen = SceneObject.Create("Watcher").Add<Watcher>();
        float start = Clock.Real;
        host.Run();

        Report("clicks_seen", seen.Clicks);
        Report("keys_seen", seen.Keys);
        Report("letters_seen", seen.Letters);
        Report("drag_share_seen", seen.Dragged / (DragSteps * PixelsPerStep));
        Report("frames_per_second", Clock.Frame / (Clock.Real - start));
    }

    sealed class Watcher : Component
    {
        public int Clicks { get; private set; }

        public int Keys { get; private set; }

        public int Letters { get; private set; }

        public float Dragged { get; private set; }

        protected override void OnStart() => StartRoutine(Drive());

        protected override void OnUpdate()
        {
            Clicks += Input.WasPressed(Key.Mouse0) ? 1 : 0;
            Keys += Input.WasPressed(Key.E) ? 1 : 0;
            Dragged += Input.IsHeld(Key.Mouse1) ? Input.PointerMotion.X : 0;
            foreach (InputEvent happened in Input.Events)
                Letters += happened.Text?.Length ?? 0;
            bool givesUp = Clock.Real > GiveUpAfterSeconds;
            if (givesUp)
                Log.Error("The last key of the burst did not arrive.");
            if (givesUp || Input.WasPressed(Key.Escape))
                Game.Current.Quit();
        }

        // The drag goes on well past the edge of the screen. Escape comes last, so everything before it has been seen.
        static IEnumerator<Wait> Drive()
        {
            string drag = string.Concat(Enumerable.Repeat($"mousemove_relative {PixelsPerStep} 0 sleep 0.1 ", DragSteps));
            string[] commands =
            [
                "search --sync --name ^Window.benchmark$ windowfocus --sync mousemove --window %1 600 300 sleep 0.5",
                $"click --repeat {Repeats} --delay 1 1",

                // X11 reports a held key as releases and presses under 2 ms apart, so real taps have to be slower than that.
                $"key --repeat {Repeats} --repeat-delay 5 e",
                $"mousedown 3 {drag} mouseup 3",
                "key Escape",
            ];
            foreach (string command in commands)
            {
                using var xdotool = Process.Start("xdotool", command);
                yield return Wait.Until(() => xdotool.HasExited);
            }
        }
    }
}
