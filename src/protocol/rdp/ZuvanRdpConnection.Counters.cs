/*
 * Tallies a connection's packets and bytes, and adds the same bytes to totals kept in GameLocal
 * values. Bytes are header plus data as the packet's own header states them, without IP and UDP
 * headers.
 */
namespace Zuvan;

public sealed partial class ZuvanRdpConnection
{
    static readonly GameLocal<long> totalBytesSentCount = new();
    static readonly GameLocal<long> totalBytesReceivedCount = new();

    /// <summary>Over all connections of this game.</summary>
    public static long TotalBytesSentCounter => Interlocked.Read(ref totalBytesSentCount.Value);

    public static long TotalBytesReceivedCounter => Interlocked.Read(ref totalBytesReceivedCount.Value);

    public long PacketsSentCounter { get; private set; }

    public long PacketsReceivedCounter { get; private set; }

    public long BytesSentCounter { get; private set; }

    public long BytesReceivedCounter { get; private set; }

    /// <summary>
    /// Transmit calls this before the socket send, so repeats, bare acknowledgements and sends that
    /// fail with a SocketException count too.
    /// </summary>
    void CountSent(ZuvanRdpPacket packet)
    {
        PacketsSentCounter++;
        BytesSentCounter += packet.PacketLength;
        // One connection's lock does not keep out another connection, hence the atomic add.
        Interlocked.Add(ref totalBytesSentCount.Value, packet.PacketLength);
    }

    void CountReceived(ZuvanRdpPacket packet)
    {
        PacketsReceivedCounter++;
        BytesReceivedCounter += packet.PacketLength;
        Interlocked.Add(ref totalBytesReceivedCount.Value, packet.PacketLength);
    }
}
