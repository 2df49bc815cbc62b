using Vorlesk.Content;

namespace Vorlesk.Bench;

/// <summary>A new line in the shipped chat window, with the frame that lays it out and the draw list that shows it.</summary>
sealed class ChatBenchmark : Benchmark
{
    const int ShortLog = 10;
    const int FullLog = 1000;

    public override void Run()
    {
        using HeadlessHost host = ErrorWatch.Headless(DataFolder);
        ZuvanLogger.logLevel = LogLevel.Warning;
        SpriteSheet.Default = InlineSprites.Common;
        var chat = Kit.ScreenCanvas("Screen", ChatWindow.Build().Pinned(Anchor.BottomLeft)).Spawn().As<UGUIChatController>();
        var drawList = new ScreenDrawList();
        int said = 0;
        host.Step();

        // The first round only warms up.
        CostOfLine(FullLog);
        double few = CostOfLine(ShortLog), many = CostOfLine(FullLog);
        Report("append_scaling", many / few);

        double CostOfLine(int lines)
        {
            chat.chatLimitRow = lines;
            for (int i = 0; i <= lines; i++)
                AddLine();
            return Milliseconds(AddLine);
        }

        void AddLine()
        {
            chat.HandleChatMessage([$"has anyone seen wolf number {said++} near the old mill? ..1..", "Ann", "1"]);
            host.Step();
            drawList.Update();
        }
    }
}
