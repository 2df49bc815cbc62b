/*
 * Runs the helper's proxy and master connections against local servers, RdpServer for reliable UDP
 * and ScriptedServer for TCP. A connection receives in the background and counts in Flow, so a
 * test waits for the expected Flow before it looks at results. Handled then drains the queued
 * messages and gives the subjects handled so far. Flow also counts unreadable messages as
 * received, which is how a test knows that they have arrived and been dropped. The last tests
 * cover resolving a world through the master and the clock offset.
 */
using System.Net;
using System.Net.Sockets;
using static Zuvan.NetworkHelperStatus;

namespace Zuvan.Tests;

public sealed class WorldConnectionTests : NetworkTest
{
    /// <summary>
    /// Port 0 lets the system choose a free port, so tests do not collide.
    /// </summary>
    static readonly IPEndPoint anyLoopbackPort = new(IPAddress.Loopback, 0);
    static readonly OID character = OID.fromLong(7)!;
    /// <summary>
    /// Only a subject and type 10, with no body; a frame of the same type with a body is handled in
    /// the TCP test below.
    /// </summary>
    static readonly byte[] unreadable = Wire(1L, 10);

    [Fact]
    public void OverReliableUdpAnUnreadableMessageIsDroppedAndTheRestGoOn()
    {
        using var proxy = new RdpServer(anyLoopbackPort);
        Assert.Equal(Success, Helper.ConnectToWorld(character, "localhost", proxy.LocalEndPoint.Port, "v"));
        var client = proxy.Accept()!;

        foreach (byte[] message in new[] { Free(1), unreadable, [0], Free(2) })
            client.SendWhenReady(message);
        World.PlayerId = 7;
        Helper.SendHaMessage(3);
        // Without a loaded scene the second message is not sent, so Sent is 2: the login message
        // and the first Ha message.
        World.SceneLoaded = false;
        Helper.SendHaMessage(4);

        Waiting.Until(() => Helper.Proxy.Flow == new MessageFlow(Sent: 2, Received: 4, Listening: true));
        Assert.Equal([1, 2], Handled());
        Logged.ExpectError("Dropped an unreadable world message");
        Assert.InRange(client.RemoteEndPoint.Port, 5000, 5999);
        Helper.Disconnect();
        // ToArray needs the sequence to end, so the disconnect has to come first.
        Assert.Equal([Wire(0L, 80, 7L, "v", ""), Wire(7L, 88, 3L)], Waiting.Start(() => client.ReceiveAll().ToArray()).Finish());
    }

    [Fact]
    public void MessagesThatAFullWindowHasNoRoomForAreDroppedWithOneWarning()
    {
        // The proxy is gone before anything is sent, so nothing acknowledges the messages and the
        // window fills up.
        using (var proxy = new RdpServer(anyLoopbackPort))
        {
            Assert.Equal(Success, Helper.Proxy.RdpWorldConnect("localhost", proxy.LocalEndPoint.Port));
            proxy.Accept();
        }

        for (int i = 0; i < 2 * ZuvanRdpConnectionManager.DefaultRcvMax; i++)
            Helper.SendHaMessage(i);

        Assert.Single(Logged.Warnings, warning => warning.Contains("are being dropped"));
    }

    [Fact]
    public void OverTcpFramesMayBeSplitAnywhereAndBeLargerThanAnyBuffer()
    {
        using var proxy = new ScriptedServer(HasIPv6Loopback() ? IPAddress.IPv6Loopback : null);
        Helper.Proxy.UseTCP = true;
        Assert.Equal(Success, Helper.Proxy.RdpWorldConnect(proxy.Host, proxy.Port));
        proxy.Accept();

        byte[] second = Wire(Free(2));
        // Two bytes are only half of the length in front of the second frame. Waiting until the
        // first message is received makes the client meet that split before the rest is written.
        proxy.Write([.. Wire(Free(1)), .. second[..2]]);
        Waiting.Until(() => Helper.Proxy.Flow.Received == 1);
        proxy.Write([.. second[2..], .. Frame(1), .. Wire(unreadable), .. Frame(3L, 10, new byte[100_000])]);
        // Reading has to run beside the send: 8,000,000 bytes are more than the sockets can be
        // expected to buffer, and the send could block.
        var reading = Waiting.Start(() => proxy.Reader.ReadBytes());
        Helper.SendTargettedCommand(1, new string('x', 8_000_000));
        Assert.Equal(24 + 8_000_000, reading.Finish().Length);
        proxy.HangUp();

        // Five frames arrive: the three that are handled, the four-byte Frame(1) and the
        // unreadable one. Neither of the bad ones ends the connection.
        Waiting.Until(() => Helper.Proxy.Flow == new MessageFlow(Sent: 1, Received: 5, Listening: false));
        Assert.Equal([1, 2, 3], Handled());
        Logged.ExpectError("Dropped an unreadable world message");
        Assert.StartsWith("TCP Connection closed by the server.  Exception was ", World.ShutdownReason);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(WireLimits.MaxLength + 1)]
    public void AFrameLengthOutOfRangeLosesTheConnection(int length)
    {
        using var proxy = new ScriptedServer();
        bool lost = false;
        using var handler = new TcpWorldMessageHandler(proxy.Address, null, new() { Disconnected = () => lost = true });
        handler.BeginListen();
        proxy.Accept();

        // Only the length is sent, so the handler must refuse it without waiting for a body.
        proxy.Write(Wire(length));

        Waiting.Until(() => !handler.Flow.Listening);
        proxy.ExpectHangUp();
        // The flag is read after listening has ended and the socket has closed, so Disconnected
        // has to be called by then.
        Assert.True(lost);
        Logged.ExpectError("out of range");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AProxyThatCannotBeReachedFailsAfterTwoTries(bool useTcp)
    {
        // A bound socket that does not listen refuses TCP at once. The UDP socket takes packets
        // but gives no reply, so there each try runs into the 20 ms timeout.
        using var refusing = new DeadPort();
        using var silent = new UdpClient(anyLoopbackPort);
        NetworkTimings.Current.ConnectTimeout = TimeSpan.FromMilliseconds(20);
        Helper.Proxy.UseTCP = useTcp;

        var status = Helper.ConnectToWorld(character, "127.0.0.1", useTcp ? refusing.Port : PortOf(silent), "v");

        Assert.Equal(WorldConnectFailure, status);
        Assert.Equal(2, Logged.Errors.Count);
        Logged.ExpectError("Failed to connect to rdp world server at 127.0.0.1:");
    }

    [Fact]
    public void DisconnectingAbandonsAConnectThatIsUnderWay()
    {
        using var silent = new UdpClient(anyLoopbackPort);
        NetworkTimings.Current.ConnectTimeout = Timeout.InfiniteTimeSpan;
        var connecting = Waiting.Start(() => Helper.ConnectToWorld(character, "127.0.0.1", PortOf(silent), "v"));
        // A waiting packet shows that the connect has begun. Its timeout is infinite, so only
        // Disconnect can end it.
        Waiting.Until(() => silent.Available > 0);

        Helper.Disconnect();

        Assert.Equal(WorldConnectFailure, connecting.Finish());
    }

    [Fact]
    public void TheMastersAnswerReplacesTheTableAndOffersTheList()
    {
        using var master = new RdpServer(anyLoopbackPort);
        Helper.SetWorldEntry("old", new([]));
        var settings = new LoginSettings { rdpServer = "127.0.0.1", rdpPort = (ushort)master.LocalEndPoint.Port, worldId = "w" };
        Assert.Equal(WorldResolveChecking, Helper.ResolveWorld(settings));
        var client = master.Accept()!;
        Assert.Equal(Wire(0, "w", ""), client.ReceiveAll().First());

        client.Send(Wire(2, "cut short"));
        // The false means that the world is not resolved, but the list still counts. Of its three
        // entries the nameless one is logged and left out, b and a keep their order, and "old"
        // disappears.
        client.Send(Wire(2, "", false, "", 0, "", "", (short)2, (short)3, Named("b"), new PropertyMap([]), Named("a")));

        Waiting.Until(() => Helper.Master.Flow.Received == 2);
        Assert.Equal(["b", "a"], Helper.WorldServerMap.Keys);
        Assert.Equal(["worlds"], World.Told);
        Logged.ExpectError("Dropped an unreadable message");
        Logged.ExpectError("cannot be read: Property \"name\" is missing.");
        // Each check uses up a try: ten more still say checking, and the one after them gives up.
        Assert.All(Enumerable.Range(0, 10), _ =>
            Assert.Equal(WorldResolveChecking, Helper.Master.RdpResolveWorldResponseCheck()));
        Assert.Equal(WorldResolveFailure, Helper.Master.RdpResolveWorldResponseCheck());

        client.Send(Wire(2, "a", true, "", 0, "", "", (short)2, (short)1, Named("a")));
        Waiting.Until(() => Helper.Master.Flow.Received == 3);
        // Receiving the answer does not set the world yet; the check that reports success does.
        Assert.Equal("", World.WorldId);
        Assert.Equal(WorldResolveSuccess, Helper.Master.RdpResolveWorldResponseCheck());
        Assert.Equal("a", World.WorldId);

        static PropertyMap Named(string name) => new(new() { ["name"] = name });
    }

    /// <summary>
    /// The clock stands at 100,000 and the offset starts at 0. A stamp 30,000 behind leaves the
    /// offset alone and stays 70,000. One 30,001 behind sets it to 30,001, and one 10,000 ahead
    /// sets it to -10,000, so both come out as 100,000.
    /// </summary>
    [Theory]
    [InlineData(70_000, 70_000, 0)]
    [InlineData(69_999, 100_000, 30_001)]
    [InlineData(110_000, 100_000, -10_000)]
    public void AStampInTheFutureOrLongPastResetsTheOffset(long stamp, long local, long offset) =>
        Assert.Equal((local, offset), (Helper.AdjustTimestamp(stamp), Helper.TimeOffset));

    static int PortOf(UdpClient socket) => ((IPEndPoint)socket.Client.LocalEndPoint!).Port;

    /// <summary>
    /// Binding a listener is the test: it throws where the machine has no IPv6 loopback.
    /// </summary>
    static bool HasIPv6Loopback() => Record.Exception(() => new ScriptedServer(IPAddress.IPv6Loopback).Dispose()) is null;
}
