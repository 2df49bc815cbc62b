using System.Diagnostics;
using Zuvan.Desktop;

namespace Vorlesk.Bench;

/// <summary>How long a first start takes, from the start of the process, in the real window. It needs a display.</summary>
sealed class StartBenchmark : Benchmark
{
    const float GiveUpAfterSeconds = 60;

    public override void Run()
    {
        Vorlesk.Wiring.Prepare(deployment: null);
        using var host = new DesktopHost(Vorlesk.Wiring.Title, DataFolder, ErrorWatch.Shared.Hear);
        Vorlesk.Wiring.Start(deployment: null);
        SceneObject.Create("Watcher").Add<Watcher>();
        host.Run();
    }

    sealed class Watcher : Component
    {
        static double SinceProcessStart
        {
            get
            {
                using var process = Process.GetCurrentProcess();
                return (DateTime.Now - process.StartTime).TotalMilliseconds;
            }
        }

        protected override void OnStart() => StartRoutine(Watch());

        static IEnumerator<Wait> Watch()
        {
            // A frame has been drawn once the next one runs.
            yield return Wait.EndOfFrame;
            yield return Wait.Frame;
            Report("login_screen_ms", SinceProcessStart);

            // The name field takes the keyboard when the definitions have been fetched.
            yield return Wait.Until(() => UiEvents.Selected is not null || Clock.Real > GiveUpAfterSeconds);
            if (UiEvents.Selected is null)
                Log.Error("The sign-in form did not become usable.");
            else
                Report("login_usable_ms", SinceProcessStart);
            Game.Current.Quit();
        }
    }
}
