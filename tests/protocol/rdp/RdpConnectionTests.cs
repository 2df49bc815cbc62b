using System.Net;
using System.Net.Sockets;

namespace Zuvan.Tests;

/// <summary>One real connection against a peer that is played by hand, datagram by datagram.</summary>
public sealed class RdpConnectionTests : GameTest
{
    // Flags, header length, data length, sequence number, acknowledgement number, then options or data.
    const string OpenRequest = "80 09 0000 00000000 00000000 0100 1000 8000";

    static readonly IPEndPoint anyLoopbackPort = new(IPAddress.Loopback, 0);

    readonly UdpClient peer = new(anyLoopbackPort) { Client = { ReceiveTimeout = (int)Waiting.Limit.TotalMilliseconds } };
    ZuvanRdpConnectionManager? manager;
    int timesLost;

    IPEndPoint PeerAddress => (IPEndPoint)peer.Client.LocalEndPoint!;

    RdpOptions WithoutTicks => new() { TickInterval = Timeout.InfiniteTimeSpan, Disconnected = () => timesLost++ };

    public override void Dispose()
    {
        manager?.Dispose();
        peer.Dispose();
        base.Dispose();
    }

    [Fact]
    public void SegmentsBehindAGapAreListedAndThenDeliveredInOrder()
    {
        var connection = Open();

        Exchange("40 06 0001 00000009 00000000 B2", "60 08 0000 00000001 00000007 00000009");
        Exchange("48 06 0000 0000000A 00000000", "60 0A 0000 00000001 00000007 00000009 0000000A");
        Assert.Equal(0, connection.AvailableCount);
        Exchange("40 06 0001 00000008 00000000 B1 FFFF", "40 06 0000 00000001 0000000A");
        Exchange("40 06 0001 00000008 00000000 B1", "40 06 0000 00000001 0000000A");
        Exchange("40 06 0001 0000020B 00000000 EE", "40 06 0000 00000001 0000000A");
        Tell("10 06 0000 0000000B 00000000");

        Assert.Equal(["B1", "B2", ""], connection.ReceiveAll().Select(Convert.ToHexString));
        Assert.Equal((ConnectionState.CloseWait, 0), (connection.State, timesLost));
    }

    [Fact]
    public void WithoutSequencingEachSegmentIsOfferedAtOnceAndOnlyOnce()
    {
        var connection = Open(WithoutTicks with { Sequenced = false }, "80 09 0000 00000000 00000000 0100 1000 0000");

        Exchange("40 06 0001 00000009 00000000 B2", "60 08 0000 00000001 00000007 00000009");
        Hex.AssertEqual("B2", connection.Receive(out _)!);
        Exchange("40 06 0001 00000009 00000000 B2", "60 08 0000 00000001 00000007 00000009");
        Exchange("40 06 0001 00000008 00000000 B1", "40 06 0000 00000001 00000009");

        Hex.AssertEqual("B1", connection.Receive(out _)!);
        Assert.Equal(0, connection.AvailableCount);
    }

    [Fact]
    public void OnlyWhatIsUnacknowledgedIsRepeatedAndTheWindowHoldsTheRestBack()
    {
        var connection = Open();
        for (int number = 1; number <= 3; number++)
        {
            connection.Send([1, 2, 3]);
            Expect($"40 06 0003 0000000{number} 00000007 010203");
        }

        var refusal = Assert.Throws<RdpException>(() => connection.Send([4]));
        Assert.Equal("Error - insufficient resources to send data", refusal.Message);
        Tell("40 06 0000 00000008 00000004");
        Exchange("60 08 0001 00000008 00000001 00000003 AA", "40 06 0000 00000004 00000008");
        connection.OnRetransmissionTick(DateTime.MinValue);
        connection.OnRetransmissionTick(DateTime.MaxValue);
        Expect("40 06 0003 00000002 00000008 010203");
        connection.Send([4]);
        Expect("40 06 0001 00000004 00000008 04");
        Assert.Equal(2, connection.UnackedCount);
    }

    [Fact]
    public void WhatMustNotWaitForRoomFollowsByItself()
    {
        var connection = Open();

        for (byte message = 1; message <= 5; message++)
            Assert.True(connection.SendWhenReady([message]));

        for (int number = 1; number <= 3; number++)
            Expect($"40 06 0001 0000000{number} 00000007 0{number}");
        Tell("40 06 0000 00000008 00000001");
        Expect("40 06 0001 00000004 00000007 04");
        Tell("40 06 0000 00000008 00000004");
        Expect("40 06 0001 00000005 00000007 05");
    }

    [Theory]
    [InlineData(4057)]
    [InlineData(65537)]
    public void AMessageAboveThePeersSegmentCountsAsALostConnection(int length)
    {
        var connection = Open();
        var message = new ZuvanOutgoingMessage();
        message.Write(new byte[length - sizeof(int)]);

        Assert.False(message.Send(connection));
        connection.Send(new byte[4056]);

        Logged.ExpectError($"packet size {length} is too large for connection with max of 4096");
        Assert.Equal(1, timesLost);
        Expect("40 06 0FD8 00000001 00000007" + new string('0', 2 * 4056));
    }

    [Fact]
    public void ClosingResetsThePeerWakesTheReaderAndRefusesAllThatFollows()
    {
        var connection = Open();
        var reading = Waiting.Start(() => connection.Receive(out _));

        connection.Close();

        Expect("10 06 0000 00000001 00000000");
        Assert.Equal("Error - connection not open", Assert.ThrowsAny<RdpException>(reading.Finish).Message);
        Exchange("40 06 0001 00000008 00000004 AA", "10 06 0000 00000005 00000000");
        Exchange("80 09 0000 00000021 00000000 0100 1000 8000", "50 06 0000 00000000 00000021");
        Assert.Equal("Error - Connection closing", Assert.Throws<RdpException>(connection.Close).Message);
        timesLost = 0;
        Assert.Throws<RdpLostException>(() => connection.Send([1]));
        Assert.Equal(1, timesLost);
    }

    [Theory]
    [InlineData("40 06 0001 00000008 000000")]
    [InlineData("40 06 0002 00000008 00000000 AA")]
    [InlineData("40 06 FFFF 00000008 00000000 AA")]
    [InlineData("80 06 0000 00000008 00000000")]
    [InlineData("")]
    public void AMalformedDatagramIsLoggedByItsLengthAndChangesNothing(string datagram)
    {
        var connection = Open();

        Tell(datagram);
        Exchange("40 06 0001 00000008 00000000 B1", "40 06 0000 00000001 00000008");

        Logged.ExpectError($" - packet of {Hex.Bytes(datagram).Length} bytes \nstate=Open");
        Hex.AssertEqual("B1", connection.Receive(out _)!);
    }

    [Fact]
    public void RandomDatagramsFailOnlyAsMalformed()
    {
        var connection = Open();
        var random = new Random(1);
        ZuvanLogger.logLevel = LogLevel.Error;
        Logged.AllowError("Malformed datagram");
        for (int i = 0; i < 2000; i++)
        {
            // Small numbers pass the length and window checks; a reset or a SYN would end the test early.
            byte[] datagram = [.. Enumerable.Range(0, random.Next(40)).Select(_ => (byte)(random.Next(3) / 2 * random.Next(12)))];
            if (datagram.Length > 0)
                datagram[0] = (byte)(random.Next(256) & ~(ZuvanRdpPacket.RstMask | ZuvanRdpPacket.SynMask));
            connection.OnSegmentArrival(new(datagram), PeerAddress);
        }

        Assert.Equal(ConnectionState.Open, connection.State);
    }

    [Fact]
    public void AServerAnswersAnOpenRequestAndTakesDataInPlaceOfTheLastAcknowledgement()
    {
        var server = new RdpServer(anyLoopbackPort, WithoutTicks);
        manager = server;

        Exchange("80 09 0000 00000005 00000000 0010 0200 0000", "C0 09 0000 00000000 00000005 0100 1000 0000");
        var connection = server.Accept()!;
        Exchange("40 06 0000 00000006 00000003", "10 06 0000 00000004 00000000");
        Assert.Null(connection.Receive(out _));
        Exchange("40 06 0001 00000006 00000000 AA", "40 06 0000 00000001 00000006");

        Hex.AssertEqual("AA", connection.Receive(out _)!);
        server.Dispose();
        Assert.Null(server.Accept());
        Assert.Empty(connection.ReceiveAll());
    }

    [Fact]
    public void AConnectFailsWhenRefusedOrUnansweredAndTakesNoNewerConnectionWithIt()
    {
        var client = new RdpClient(anyLoopbackPort, WithoutTicks);
        manager = client;
        Assert.Throws<TimeoutException>(() => client.Connect(PeerAddress, 0));
        Expect(OpenRequest);
        var unanswered = client.GetConnection(PeerAddress)!;
        var connecting = Waiting.Start(() => client.Connect(PeerAddress));
        Expect(OpenRequest);

        unanswered.OnCloseWaitTimeout();
        Tell("50 06 0000 00000000 00000000");

        Assert.Equal("Connection closed", Assert.ThrowsAny<RdpException>(connecting.Finish).Message);
        Assert.Null(client.GetConnection(PeerAddress));
    }

    [Fact]
    public void AnOpenRequestIsRepeatedUntilAnAnswerComesThrough()
    {
        var client = new RdpClient(anyLoopbackPort, WithoutTicks);
        manager = client;
        var connecting = Waiting.Start(() => client.Connect(PeerAddress));
        Expect(OpenRequest);
        var connection = client.GetConnection(PeerAddress)!;

        connection.OnRetransmissionTick(DateTime.MaxValue);
        Expect(OpenRequest);

        // The peer has answered before, and now only acknowledges.
        Exchange("40 06 0000 00000001 00000000", "10 06 0000 00000001 00000000");
        Expect(OpenRequest);
        Exchange("C0 09 0000 00000007 00000000 0003 1000 8000", "40 06 0000 00000001 00000007");
        Exchange("C0 09 0000 00000007 00000000 0003 1000 8000", "40 06 0000 00000001 00000007");
        connection.OnRetransmissionTick(DateTime.MaxValue);
        connection.Send([4]);
        Expect("40 06 0001 00000001 00000007 04");
        Assert.Same(connection, connecting.Finish());
    }

    [Fact]
    public void APacketDescribesItselfAndHoldsAtMost124Entries()
    {
        var eak = new ZuvanRdpPacket(0, 124 * 4) { Eak = true, EakEntries = [.. Enumerable.Range(1, 200)] };

        Assert.Equal(Enumerable.Range(1, 124), eak.EakEntries);
        Assert.EndsWith("- 254\tdatalen: 0 seq: 0 ack: 0\teack: " + string.Join(' ', eak.EakEntries!), eak.ToString());
        Assert.Equal(
            "True:False:False:False:False - 9\tdatalen: 0 seq: 0 ack: 0\t256:4096:True",
            new ZuvanRdpPacket(Hex.Bytes(OpenRequest)).ToString());
    }

    /// <summary>The peer starts at number 7 and has a window of 3.</summary>
    ZuvanRdpConnection Open(RdpOptions? options = null, string request = OpenRequest)
    {
        var client = new RdpClient(anyLoopbackPort, options ?? WithoutTicks);
        manager = client;
        var connecting = Waiting.Start(() => client.Connect(PeerAddress));
        Expect(request);
        Exchange("C0 09 0000 00000007 00000000 0003 1000 8000", "40 06 0000 00000001 00000007");
        return connecting.Finish();
    }

    void Tell(string datagram) => peer.Send(Hex.Bytes(datagram), manager!.LocalEndPoint);

    void Expect(string datagram)
    {
        IPEndPoint? sender = null;
        Hex.AssertEqual(datagram, peer.Receive(ref sender));
    }

    void Exchange(string datagram, string answer)
    {
        Tell(datagram);
        Expect(answer);
    }
}
