using Vorlesk.Content;

namespace Vorlesk.Bench;

/// <summary>A new line in the open conversation, with the frame that lays it out and the draw list that shows it.</summary>
sealed class WhisperBenchmark : Benchmark
{
    const int Short = 10, Long = 1000;

    public override void Run()
    {
        using HeadlessHost host = ErrorWatch.Headless(DataFolder);
        ZuvanLogger.logLevel = LogLevel.Warning;
        new SceneObject("Scripts").With<ZuvanSocial>().Spawn();
        var box = MailWindow.Build().As<UGUIMailBox>();
        Kit.ScreenCanvas("Screen", box.Owner, Kit.Element("Notice").Into(out box.whisperController.newPMNotification)).Spawn();
        var drawList = new ScreenDrawList();
        int said = 0;
        host.Step();
        box.whisperController.Show(showList: true);
        box.Show();

        // The first round only warms up.
        CostOfLine("Ann", Long);
        double few = CostOfLine("Ben", Short), many = CostOfLine("Cid", Long);
        Report("append_scaling", many / few);

        double CostOfLine(string partner, int lines)
        {
            UGUIWhisperController whispers = box.whisperController;
            whispers.HandleWhisper([partner, partner, "", UGUIWhisperController.ShowFlag]);
            for (int i = 0; i < lines; i++)
                AddLine();
            return Milliseconds(AddLine);

            void AddLine()
            {
                // A conversation has no limit of its own, and would grow while it is measured.
                ZuvanSocial.privateMessage[partner].Log.TrimTo(lines - 1);
                string line = $"(12:00) {partner}: has anyone seen wolf number {said++} near the old mill?";
                whispers.HandleWhisper([partner, partner, UGUIChatController.GetLine(line, Color.Cyan), ""]);
                host.Step();
                drawList.Update();
            }
        }
    }
}
