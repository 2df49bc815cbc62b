using System.Diagnostics;
using Vorlesk.Content;
using Vorlesk.Journeys;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Bench;

/// <summary>
/// The shipped valley's canvas with all its windows hidden; then a made-up screen with a full bag, a long log and many plates.
/// </summary>
sealed class UiBenchmark : Benchmark
{
    const int Slots = 250;
    const int Lines = 1000;
    const int Plates = 300;

    public override void Run()
    {
        MeasureHiddenWindows();

        using HeadlessHost host = ErrorWatch.Headless(DataFolder);
        ScreenCanvas("Screen", Bag(), LogWindow(out Label log)).Spawn();
        var drawList = new ScreenDrawList();
        host.StepSeconds(1);
        Frame();
        long laidOut = LayoutPass.ElementsLaidOut;
        Report("bag_idle_alloc_bytes", AllocatedBytes(Frame));
        Report("bag_idle_layouts", LayoutPass.ElementsLaidOut - laidOut);
        Report("bag_draw_calls", drawList.Update().Batches.Length);
        MeasureNewLine(log);
        MeasurePlates(host);

        void Frame()
        {
            host.Step();
            drawList.Update();
        }
    }

    /// <summary>The game's frame in the village, undrawn, with the windows hidden and with them switched off.</summary>
    void MeasureHiddenWindows()
    {
        const int Rounds = 31;
        using var session = new Session(DataFolder);
        session.SignIn();
        session.EnterWorld();
        session.Play(seconds: 20);
        var drawList = new ScreenDrawList();
        List<SceneObject> layers = [.. WindowTour.Layers, UGUIWalletConnect.Instance!.Owner.Parent!];
        List<SceneObject> windows = WindowTour.Hidden();
        Report("windows_hidden", windows.Count);

        // Some hang in the HUD, and are switched off one by one.
        List<SceneObject> switched = [.. layers, .. windows.Where(window => window.Active && !layers.Exists(window.IsWithin))];

        // Taken in turns, so that a busy moment of the machine falls on both.
        Report("hidden_ratio", Median(Enumerable.Range(0, Rounds).Select(_ => FrameWith(true) / FrameWith(false))));
        Report("hud_draw_calls", drawList.Update().Batches.Length);

        double FrameWith(bool hasWindows)
        {
            const int Frames = 600;
            switched.ForEach(part => part.Active = hasWindows);
            session.Play(seconds: 2);

            // The mean: about every other frame repaints the minimap, so the median jumps between two kinds of frame.
            return Enumerable.Range(0, Frames).Average(_ =>
            {
                session.Servers.Update();
                long start = Stopwatch.GetTimestamp();
                session.Host.Step();
                drawList.Update();
                return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            });
        }
    }

    /// <summary>Measuring a log that has gained one line, over measuring one that is all new.</summary>
    static void MeasureNewLine(Label log)
    {
        int first = 0;
        Report("new_line_ratio", Milliseconds(() => Advance(1)) / Milliseconds(() => Advance(Lines)));

        void Advance(int lines)
        {
            log.Text = LogFrom(first += lines);
            log.PreferredHeight(log.Rect.Width);
        }
    }

    static void MeasurePlates(HeadlessHost host)
    {
        Camera camera = SceneObject.Create("Camera").Add<Camera>();
        for (int i = 0; i < Plates; i++)
        {
            SceneObject plate = SceneObject.Create("Plate").At(new(Dice.Range(-8f, 8), Dice.Range(-4f, 4), Dice.Range(10f, 50)));
            plate.Add(new WorldText { Text = $"<#9AD957>Lv{i % 60} <#F6D562>Highlander {i}", SmallestOnScreen = 11 });
        }

        var drawList = new WorldDrawList();
        Report("plates_alloc_bytes", AllocatedBytes(Frame));
        Report("plates_draw_calls", drawList.Update(new(camera)).Batches.Length);

        void Frame()
        {
            host.Step();
            drawList.Update(new(camera));
        }
    }

    static SceneObject Bag() => Window("Bag", Size(), SlotGrid(22, Repeat(Slots, FilledSlot)));

    static SceneObject FilledSlot(int number)
    {
        Color color = Color.FromHsv(number / (float)Slots, 0.6f, 0.9f);
        var icon = Sprite.FromSvg(48, 48, $"""<circle cx="24" cy="24" r="18" fill="#{color.ToHex()}" stroke="#111"/>""");
        return Slot().With(SlotItem(icon, $"{number}", color));
    }

    static SceneObject LogWindow(out Label log) =>
        Window("Log", Size(420, 300), ScrollList(Column(Paragraph(LogFrom(0)).Into(out log)))).Pinned(Anchor.BottomLeft);

    static string LogFrom(int first) => string.Join('\n', Enumerable.Range(first, Lines).Select(static line =>
        $"<color=#FFFFFF>(09:05)<link=user#Ann>[Ann]</link>: has anyone seen wolf number {line} near the old mill?</color>"));
}
