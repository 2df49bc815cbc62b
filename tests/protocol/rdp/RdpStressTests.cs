using System.Net;
using System.Net.Sockets;

namespace Zuvan.Tests;

public sealed class RdpStressTests : GameTest
{
    static readonly IPEndPoint anyLoopbackPort = new(IPAddress.Loopback, 0);

    static readonly RdpOptions hasty = new()
    {
        TickInterval = TimeSpan.FromMilliseconds(2),
        RetransmissionTimeout = TimeSpan.FromMilliseconds(10),
        CloseWaitTimeout = TimeSpan.Zero,
    };

    public RdpStressTests() => ZuvanLogger.logLevel = LogLevel.Warning;

    [Fact]
    public void MessagesCrossABadLineOnceAndInOrder()
    {
        int[] numbers = [.. Enumerable.Range(0, 2000)];
        using var server = new RdpServer(anyLoopbackPort, hasty);
        using var client = new RdpClient(anyLoopbackPort, hasty);
        using var relay = new BadRelay(client.LocalEndPoint, server.LocalEndPoint);
        ZuvanRdpConnection[] ends = [Waiting.Start(() => client.Connect(relay.Address)).Finish(), server.Accept()!];

        Task<bool>[] sending =
            [.. ends.Select(end => Waiting.Start(() => numbers.All(n => end.SendWhenReady(BitConverter.GetBytes(n)))))];

        Assert.All(sending, task => Assert.True(task.Finish()));
        Waiting.Until(() => ends.All(end => end.UnackedCount == 0));
        foreach (var end in ends)
        {
            end.TryClose();
            Assert.Equal(numbers, end.ReceiveAll().Select(message => BitConverter.ToInt32(message)));
        }

        Assert.True(relay.Dropped > 400);
    }

    [Fact]
    public void ClosingAndResettingWhileTheTimerTicksNeverDeadlocks()
    {
        var restless = hasty with { TickInterval = TimeSpan.Zero, RetransmissionTimeout = TimeSpan.Zero };
        using var server = new RdpServer(anyLoopbackPort, restless);
        for (int round = 0; round < 50; round++)
        {
            using var client = new RdpClient(anyLoopbackPort, restless);
            var ours = Waiting.Start(() => client.Connect(server.LocalEndPoint)).Finish();
            var theirs = server.GetConnection(client.LocalEndPoint)!;

            Task.WhenAll(new[] { ours, theirs }.Select(end => Waiting.Start(() => SendAndClose(end)))).Finish();

            Waiting.Until(() => ours.State == ConnectionState.Closed && theirs.State == ConnectionState.Closed);
        }

        static void SendAndClose(ZuvanRdpConnection end)
        {
            for (int i = 0; i < 5; i++)
                end.SendWhenReady([1]);
            end.TryClose();
        }
    }

    /// <summary>
    /// Drops the first open request and its first answer. Once there is data, it drops a fifth of that, and doubles or delays a
    /// tenth each of the rest.
    /// </summary>
    sealed class BadRelay : IDisposable
    {
        readonly UdpClient socket = new(anyLoopbackPort);
        readonly Random random = new(1);
        readonly NetworkThread thread;
        readonly HashSet<bool> lostOpenings = [];
        (byte[] Datagram, IPEndPoint To)? delayed;
        bool hasData;

        public BadRelay(IPEndPoint one, IPEndPoint other) => thread = NetworkThread.Start("Relay", () => Run(one, other));

        public IPEndPoint Address => (IPEndPoint)socket.Client.LocalEndPoint!;

        public int Dropped { get; private set; }

        public void Dispose()
        {
            socket.Dispose();
            thread.Join();
        }

        void Run(IPEndPoint one, IPEndPoint other)
        {
            try
            {
                for (IPEndPoint? from = null; socket.Receive(ref from) is { Length: > 0 } datagram;)
                    Pass(datagram, one.Equals(from) ? other : one);
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                // The test is over.
            }
        }

        void Pass(byte[] datagram, IPEndPoint to)
        {
            var packet = new ZuvanRdpPacket(datagram);
            if (packet.Syn && lostOpenings.Add(packet.Ack))
                return;
            hasData |= packet.HasData;
            int luck = hasData ? random.Next(10) : 9;
            if (luck < 2 && packet.HasData)
            {
                Dropped++;
            }
            else if (luck == 2 && delayed is null)
            {
                delayed = (datagram, to);
            }
            else
            {
                for (int copies = luck == 3 ? 2 : 1; copies > 0; copies--)
                    socket.Send(datagram, to);
                if (delayed is var (late, lateTo))
                    socket.Send(late, lateTo);
                delayed = null;
            }
        }
    }
}
