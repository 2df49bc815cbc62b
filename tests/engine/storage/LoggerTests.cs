/*
 * Logs one message at each of five levels and checks which remain once the static threshold is
 * set; the threshold itself still passes.
 */
namespace Zuvan.Engine.Tests;

public sealed class LoggerTests : GameTest
{
    [Theory]
    [InlineData(LogLevel.Trace, "TRACE: t|d|i|w|e")]
    [InlineData(LogLevel.Info, "i|w|e")]
    [InlineData(LogLevel.Warning, "w|e")]
    [InlineData(LogLevel.Error, "e")]
    public void LinesBelowTheLevelAreDropped(LogLevel level, string written)
    {
        ZuvanLogger.logLevel = level;
        ZuvanLogger.LogTraceMessage("t");
        ZuvanLogger.LogDebugMessage("d");
        ZuvanLogger.LogInfoMessage("i");
        ZuvanLogger.LogWarning("w");
        ZuvanLogger.LogError("e");
        Assert.Equal(written, string.Join('|', Logged.All));
        // The error passes at each level tested, so each row expects it.
        Logged.ExpectError("e");
    }
}
