using System.Net.Sockets;

namespace Zuvan;

/// <summary>
/// A TCP connection on which each request is followed by a blocking read of its answer, one exchange at a time.
/// </summary>
/// <param name="writeFailed">Called when a request cannot be written, unless we closed the connection ourselves.</param>
sealed class TcpChannel(TcpClient client, Action? writeFailed = null) : IDisposable
{
    public const string NotConnected = "NotConnected";

    readonly Lock exchanging = new();
    readonly PendingRequests.Line line = new();
    volatile bool closed;

    public bool Connected => !closed;

    /// <summary>Connects to an IPv4 or IPv6 host, by name or address, within the time-out.</summary>
    public static async Task<TcpClient> ConnectAsync(string host, int port, CancellationToken abandoned)
    {
        NetworkTimings timings = NetworkTimings.Current;
        using var giveUp = CancellationTokenSource.CreateLinkedTokenSource(abandoned);
        giveUp.CancelAfter(timings.ConnectTimeout);
        var client = new TcpClient();
        try
        {
            // The look-up of a name heeds no token once it has begun.
            await client.ConnectAsync(host, port, giveUp.Token).AsTask().WaitAsync(giveUp.Token).ConfigureAwait(false);
            client.NoDelay = true;
            client.Client.SendTimeout = (int)timings.SendTimeout.TotalMilliseconds;
            return client;
        }
        catch (Exception e)
        {
            client.Dispose();
            if (e is OperationCanceledException && !abandoned.IsCancellationRequested)
                throw new TimeoutException($"No answer from {host}:{port} within {timings.ConnectTimeout.TotalSeconds} s", e);
            throw;
        }
    }

    /// <summary>Any failure closes the connection, for there is no telling where its next answer would begin.</summary>
    public T Exchange<T>(ZuvanOutgoingMessage request, Func<ZuvanIncomingMessage, T> readAnswer)
    {
        line.Join();
        lock (exchanging)
        {
            try
            {
                if (closed || !request.Send(client, ReportWriteFailure))
                    throw new IOException(NotConnected);
                return readAnswer(new ZuvanIncomingMessage(client.GetStream()));
            }
            catch (Exception e) when (closed)
            {
                throw new IOException(NotConnected, e);
            }
            catch
            {
                Dispose();
                throw;
            }
            finally
            {
                line.Leave();
            }
        }
    }

    /// <summary>Also ends an exchange that another thread is waiting in.</summary>
    public void Dispose()
    {
        closed = true;
        client.Dispose();
    }

    void ReportWriteFailure()
    {
        if (!closed)
            writeFailed?.Invoke();
    }
}
