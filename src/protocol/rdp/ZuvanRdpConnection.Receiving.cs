using System.Net;

namespace Zuvan;

public sealed partial class ZuvanRdpConnection
{
    // Behind a gap in the sequence; next in sequence; and, without sequenced delivery, on offer despite a gap.
    readonly SortedList<int, ZuvanRdpPacket> outOfOrderPackets = [];
    readonly Queue<ZuvanRdpPacket> availablePackets = [];
    readonly SortedList<int, ZuvanRdpPacket> availableOutOfOrderPackets = [];

    // The last number received in sequence, and the peer's initial one.
    int rcvCur;
    int rcvIrs;

    public int AvailableCount
    {
        get
        {
            lock (gate)
                return availablePackets.Count + availableOutOfOrderPackets.Count;
        }
    }

    /// <summary>The numbers of the segments that wait behind a gap, ascending.</summary>
    public int[] EakArray
    {
        get
        {
            lock (gate)
                return [.. outOfOrderPackets.Keys];
        }
    }

    public int[] AbridgedEakArray => [.. EakArray.Take(ZuvanRdpPacket.MaxEaks)];

    /// <summary>Waits for the next message. None while the connection is still opening; fails once it is closed.</summary>
    public byte[]? Receive(out IPEndPoint sender)
    {
        sender = RemoteEndPoint;
        lock (gate)
        {
            if (IsClosed)
                throw Lost(NotOpen);
            return state == ConnectionState.Open ? NextMessage() ?? throw new RdpException(NotOpen) : null;
        }
    }

    /// <summary>Every message as it arrives, until the connection has closed and all that came before that is read.</summary>
    public IEnumerable<byte[]> ReceiveAll()
    {
        while (NextMessage() is { } message)
            yield return message;
    }

    byte[]? NextMessage()
    {
        lock (gate)
        {
            while (true)
            {
                if (availablePackets.TryDequeue(out var packet))
                    return packet.Data;
                if (availableOutOfOrderPackets.Count > 0)
                {
                    packet = availableOutOfOrderPackets.GetValueAtIndex(0);
                    availableOutOfOrderPackets.RemoveAt(0);
                    return packet.Data;
                }

                if (IsClosed)
                    return null;
                Monitor.Wait(gate);
            }
        }
    }

    void TakeData(ZuvanRdpPacket packet)
    {
        if (!packet.HasData && !packet.Nul)
            return;

        // A repeat must not be offered again, for the reader may have taken the first copy.
        if (packet.SeqNumber > rcvCur && outOfOrderPackets.TryAdd(packet.SeqNumber, packet) && !options.Sequenced)
            availableOutOfOrderPackets.Add(packet.SeqNumber, packet);
        while (outOfOrderPackets.Remove(rcvCur + 1, out var next))
        {
            rcvCur++;
            if (options.Sequenced || availableOutOfOrderPackets.Remove(rcvCur))
                availablePackets.Enqueue(next);
        }

        Monitor.PulseAll(gate);
        Acknowledge(AbridgedEakArray);
    }
}
