using Vorlesk.Content;
using static Vorlesk.Content.Kit;

namespace Vorlesk.Bench;

/// <summary>A full bag and a long log on screen, with and without sixty hidden windows. A frame includes its draw list.</summary>
sealed class UiBenchmark : Benchmark
{
    const int HiddenWindows = 60;
    const int Slots = 250;
    const int Lines = 1000;
    const int Plates = 300;

    // An idle frame is too short for the stopwatch.
    const int FramesPerSample = 200;

    public override void Run()
    {
        using var host = new HeadlessHost(DataFolder);
        SceneObject canvas = ScreenCanvas("Screen", Bag(), LogWindow(out Label log)).Spawn();
        ScrollView scroll = canvas.As<ScrollView>();
        var drawList = new ScreenDrawList();
        float position = 0;

        var (idleAlone, scrollingAlone) = (Milliseconds(Idle), Milliseconds(Scroll));
        canvas.With(Repeat(HiddenWindows, HiddenWindow));
        var (idle, scrolling) = (Milliseconds(Idle), Milliseconds(Scroll));

        long laidOut = LayoutPass.ElementsLaidOut;
        Idle();
        Report("idle_layouts", (LayoutPass.ElementsLaidOut - laidOut) / (double)FramesPerSample);
        Report("idle_alloc_bytes", AllocatedBytes(Frame));
        Report("draw_calls", drawList.Update().Batches.Length);
        Report("hidden_ratio", idle / idleAlone);
        Report("hidden_scrolling_ratio", scrolling / scrollingAlone);
        MeasureNewLine(log);
        MeasurePlates(host);

        void Frame()
        {
            host.Step();
            drawList.Update();
        }

        void Idle()
        {
            for (int i = 0; i < FramesPerSample; i++)
                Frame();
        }

        void Scroll()
        {
            scroll.Position = position = (position + 0.001f) % 1;
            Frame();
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

    static SceneObject HiddenWindow(int number) => Window($"Window {number}", Size(420), Column(
        Field("Search"),
        ScrollList(Rows(Repeat(20, row => ListRow(Label($"Row {row}").Grow(), SmallButton("Take"))))),
        Actions(Button("Close"), PrimaryButton("Accept")))).Hidden();
}
