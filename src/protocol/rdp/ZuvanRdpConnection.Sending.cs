using System.Net.Sockets;

namespace Zuvan;

public sealed partial class ZuvanRdpConnection
{
    // The IP and UDP headers count towards the peer's segment size.
    const int DatagramOverhead = 28;

    readonly SortedList<int, (ZuvanRdpPacket Packet, DateTime Due)> unacknowledgedPackets = [];
    readonly Queue<byte[]> unsentMessages = [];

    // The next number to send, and the lowest that the peer has not acknowledged.
    int sndNxt = SndIss + 1;
    int sndUna = SndIss;

    // The peer's window in segments, and its largest segment in bytes.
    int sndMax;
    int sbufMax;

    public int MaxSendSegment => sndMax;

    /// <summary>The longest message that fits into one of the peer's segments.</summary>
    public int MaxMessageLength => sbufMax - ZuvanRdpPacket.Offset.VariableHeaderArea - DatagramOverhead;

    public int UnackedCount
    {
        get
        {
            lock (gate)
                return unacknowledgedPackets.Count;
        }
    }

    bool WindowIsFull => sndNxt - sndUna >= sndMax;

    bool TooManyUnacknowledged => unacknowledgedPackets.Count > options.RcvMax;

    /// <summary>
    /// Sends one message. Fails, and sends nothing, unless the connection is open and the peer has room for it.
    /// </summary>
    public void Send(byte[] message)
    {
        // A longer one would not even fit the header's length field.
        if (message.Length > short.MaxValue)
            throw new RdpFragmentationException(message.Length, sbufMax);
        var packet = new ZuvanRdpPacket(message.Length);
        message.CopyTo(packet.PacketData, packet.DataOffset);
        Send(packet);
    }

    public void Send(ZuvanRdpPacket packet)
    {
        lock (gate)
        {
            if (state != ConnectionState.Open)
                throw Lost(NotOpen);
            if (WindowIsFull)
                throw new RdpException("Error - insufficient resources to send data");

            // The peer would take this for an acknowledgement, and then wait for its number for ever.
            if (!packet.HasData)
                return;
            packet.Ack = true;
            packet.AckNumber = rcvCur;
            packet.SeqNumber = sndNxt;
            Transmit(packet);
            sndNxt++;
        }
    }

    /// <summary>Sends as soon as the peer has room, in order, and does not wait for that. False if the connection is closed.</summary>
    public bool SendWhenReady(byte[] message)
    {
        lock (gate)
        {
            if (IsClosed)
                return false;
            unsentMessages.Enqueue(message);
            SendWhatFits();
            return true;
        }
    }

    /// <summary>Repeats every packet that was due before this universal time. There is no limit and no back-off.</summary>
    public void OnRetransmissionTick(DateTime now)
    {
        lock (gate)
        {
            foreach (var (packet, _) in unacknowledgedPackets.Values.Where(kept => kept.Due < now).ToArray())
            {
                packet.AckNumber = rcvCur;
                Transmit(packet);
            }
        }
    }

    void SendWhatFits()
    {
        while (state == ConnectionState.Open && !WindowIsFull && !TooManyUnacknowledged && unsentMessages.TryDequeue(out byte[]? next))
            Send(next);
    }

    void Transmit(ZuvanRdpPacket packet)
    {
        CountSent(packet);
        if (packet.HasData)
            RequireRoomFor(packet);
        if (packet.HasData || IsOpenRequest(packet))
            unacknowledgedPackets[packet.SeqNumber] = (packet, ZuvanRdpConnectionManager.Now + options.RetransmissionTimeout);
        try
        {
            udpConn.SendTo(packet.PacketData, RemoteEndPoint);
        }
        catch (SocketException) when (packet.HasData || state == ConnectionState.SynSent)
        {
            // There may be no route just now. That is as good as lost on its way: the packet is repeated.
        }
    }

    static bool IsOpenRequest(ZuvanRdpPacket packet) => packet is { Syn: true, Ack: false };

    void RequireRoomFor(ZuvanRdpPacket packet)
    {
        if (packet.PacketLength + DatagramOverhead > sbufMax)
            throw new RdpFragmentationException(packet.DataLength, sbufMax);
        if (TooManyUnacknowledged && !unacknowledgedPackets.ContainsKey(packet.SeqNumber))
            throw new RdpException("maximum unacknowledged packets exceeds limit");
    }

    void TakeAcknowledgements(ZuvanRdpPacket packet)
    {
        if (packet.Ack && sndUna <= packet.AckNumber && packet.AckNumber < sndNxt)
        {
            sndUna = packet.AckNumber + 1;
            while (unacknowledgedPackets.Count > 0 && unacknowledgedPackets.GetKeyAtIndex(0) < sndUna)
                unacknowledgedPackets.RemoveAt(0);
        }

        foreach (int held in packet.EakEntries ?? [])
            unacknowledgedPackets.Remove(held);
        SendWhatFits();
    }

    ZuvanRdpPacket OpenPacket(bool sequenced) => new(0, ZuvanRdpPacket.OpenLength)
    {
        Syn = true,
        SeqNumber = SndIss,
        MaxSegments = options.RcvMax,
        MaxSegmentSize = options.RbufMax,
        Sequenced = sequenced,
    };

    void Acknowledge(params int[] outOfOrder) => Transmit(new(0, outOfOrder.Length * sizeof(int))
    {
        Ack = true,
        Eak = outOfOrder.Length > 0,
        SeqNumber = sndNxt,
        AckNumber = rcvCur,
        EakEntries = outOfOrder,
    });
}
