/*
 * Checks which lines reach the terminal and which only the file, and that a terminal that throws
 * does not stop whoever writes to the log.
 */
namespace Vorlesk.Journeys;

public sealed class ProgramLogTests : GameTest
{
    [Fact]
    public void TheFileGetsEverythingAndTheTerminalOnlyErrorsAndNotices()
    {
        using var terminal = new StringWriter { NewLine = "|" };
        using (var log = new ProgramLog(DataFolder, terminal, terminal))
        {
            log.Notice("notice");
            log.Write(new(LogStream.Plain, "chatter"));
            log.Write(new(LogStream.Warning, "warning"));
            log.Write(new(LogStream.Error, "error"));
            log.WriteFatal(new InvalidOperationException("fatal"));
        }

        Assert.Equal("notice|error|", terminal.ToString());
        // Only the last word of each line is compared, whatever stands before it. The block above
        // has disposed of the log before the file is read.
        var lastWords = File.ReadLines(Path.Combine(DataFolder, "client.log")).Select(line => line.Split(' ')[^1]);
        Assert.Equal(["notice", "chatter", "warning", "error", "fatal"], lastWords);
    }

    [Fact]
    public void AnErrorAfterTheTerminalHasBeenClosedDoesNotEndTheGame()
    {
        // Nothing is asserted here: the test fails if the exception from ClosedTerminal gets out
        // of either call.
        using var log = new ProgramLog(DataFolder, new ClosedTerminal(), new ClosedTerminal());
        log.Notice("notice");
        log.Write(new(LogStream.Error, "error"));
    }

    sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }
}
