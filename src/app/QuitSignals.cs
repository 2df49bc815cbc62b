using System.Runtime.InteropServices;

namespace Vorlesk;

/// <summary>Turns Ctrl+C, a closed terminal and SIGTERM into a request to quit, so that the game can write its files.</summary>
sealed class QuitSignals : IDisposable
{
    readonly CancellationTokenSource request = new();
    readonly PosixSignalRegistration[] registrations;

    public QuitSignals() => registrations = [Catch(PosixSignal.SIGINT), Catch(PosixSignal.SIGHUP), Catch(PosixSignal.SIGTERM)];

    public CancellationToken Requested => request.Token;

    public void Dispose()
    {
        Array.ForEach(registrations, registration => registration.Dispose());
        request.Dispose();
    }

    PosixSignalRegistration Catch(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        request.Cancel();
    });
}
