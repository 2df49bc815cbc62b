using System.Buffers.Binary;
using System.Net.Sockets;
using System.Text;

namespace Zuvan;

/// <summary>Collects big-endian values in write order. Framing is the business of the message classes.</summary>
public sealed partial class ZuvanOutgoingMessage
{
    byte[] buffer = new byte[128];
    int length;

    /// <summary>The bytes so far, valid until the next write.</summary>
    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, length);

    public byte[] GetBytes() => Written.ToArray();

    public void Write(long value) => BinaryPrimitives.WriteInt64BigEndian(Reserve(sizeof(long)), value);

    public void Write(int value) => BinaryPrimitives.WriteInt32BigEndian(Reserve(sizeof(int)), value);

    public void Write(uint value) => BinaryPrimitives.WriteUInt32BigEndian(Reserve(sizeof(uint)), value);

    public void Write(short value) => BinaryPrimitives.WriteInt16BigEndian(Reserve(sizeof(short)), value);

    public void Write(ushort value) => BinaryPrimitives.WriteUInt16BigEndian(Reserve(sizeof(ushort)), value);

    public void Write(byte value) => Reserve(1)[0] = value;

    public void Write(bool value) => Write(value ? 1 : 0);

    public void Write(float value) => BinaryPrimitives.WriteSingleBigEndian(Reserve(sizeof(float)), value);

    public void Write(double value) => BinaryPrimitives.WriteDoubleBigEndian(Reserve(sizeof(double)), value);

    public void Write(WorldMessageType type) => Write((int)type);

    public void Write(MasterMessageType type) => Write((int)type);

    public void Write(WorldTcpMessageType type) => Write((int)type);

    public void Write(string value)
    {
        ArgumentNullException.ThrowIfNull(value);
        int count = Encoding.UTF8.GetByteCount(value);
        Write(count);
        Encoding.UTF8.GetBytes(value, Reserve(count));
    }

    public void Write(byte[] value)
    {
        ArgumentNullException.ThrowIfNull(value);
        Write(value.Length);
        value.CopyTo(Reserve(value.Length));
    }

    public void Write(OID value)
    {
        ArgumentNullException.ThrowIfNull(value);
        Write(value.ToLong());
    }

    public void Write(Vector3 value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
    }

    public void Write(IntVector3 value)
    {
        Write(value.x);
        Write(value.y);
        Write(value.z);
    }

    public void Write(Quaternion value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
        Write(value.W);
    }

    public void Write(Color value)
    {
        foreach (float channel in (ReadOnlySpan<float>)[value.A, value.B, value.G, value.R])
            Write(unchecked((byte)(int)(channel * 255)));
    }

    /// <summary>The count, then each item.</summary>
    public void WriteList<T>(IReadOnlyCollection<T> items, Action<T> writeItem)
    {
        Write(items.Count);
        foreach (T item in items)
            writeItem(item);
    }

    /// <summary>The count, then each key with its value.</summary>
    public void WritePairs<T>(IReadOnlyDictionary<string, T> pairs, Action<T> writeValue) => WriteList(pairs, pair =>
    {
        Write(pair.Key);
        writeValue(pair.Value);
    });

    /// <summary>Sends all bytes in one write. A failure calls <paramref name="disconnected"/> and gives false.</summary>
    public bool Send(TcpClient client, Action? disconnected) => TrySend(() => client.GetStream().Write(Written), disconnected);

    /// <summary>Sends all bytes as one datagram. A failure calls <paramref name="disconnected"/> and gives false.</summary>
    public bool Send(UdpClient client, Action? disconnected) => TrySend(() => client.Send(Written), disconnected);

    /// <summary>
    /// Sends all bytes as one message. One that is too large for the peer counts as a lost connection, and gives false.
    /// </summary>
    public bool Send(ZuvanRdpConnection connection)
    {
        try
        {
            connection.Send(GetBytes());
            return true;
        }
        catch (RdpFragmentationException e)
        {
            Log.Error($"RdpFragmentationException {e}");
            connection.ReportLost();
            return false;
        }
    }

    static bool TrySend(Action send, Action? disconnected)
    {
        try
        {
            send();
            return true;
        }
        catch (Exception e) when (e is IOException or SocketException or InvalidOperationException)
        {
            disconnected?.Invoke();
            return false;
        }
    }

    Span<byte> Reserve(int count)
    {
        if (count > buffer.Length - length)
            Array.Resize(ref buffer, Math.Max(buffer.Length * 2, length + count));
        length += count;
        return buffer.AsSpan(length - count, count);
    }
}
