using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorlesk;

/// <summary>Turns Ctrl+C, a closed terminal and SIGTERM into a request to quit, so that the game can write its files.</summary>
sealed class QuitSignals : IDisposable
{
    // A game that has still not quit after this long is stuck, and the next signal ends it.
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    readonly CancellationTokenSource request = new();
    readonly ManualResetEventSlim gameHasEnded = new();
    readonly Stopwatch sinceFirstSignal = new();
    readonly PosixSignalRegistration[] registrations;

    public QuitSignals() => registrations = [Catch(PosixSignal.SIGINT), Catch(PosixSignal.SIGHUP), Catch(PosixSignal.SIGTERM)];

    public CancellationToken Requested => request.Token;

    /// <summary>Comes after the game has written its files.</summary>
    public void Dispose()
    {
        gameHasEnded.Set();
        Array.ForEach(registrations, registration => registration.Dispose());
        request.Dispose();
    }

    PosixSignalRegistration Catch(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        sinceFirstSignal.Start();
        context.Cancel = sinceFirstSignal.Elapsed < Patience;
        request.Cancel();

        // When its terminal closes, Windows ends the process as soon as this returns.
        if (context.Cancel)
            gameHasEnded.Wait();
    });
}
