using System.Buffers.Binary;
using System.Net;
using System.Text;

namespace Zuvan;

/// <summary>
/// Reads big-endian values from bytes in memory, or from a stream, where it blocks until they arrive. Running out of bytes
/// is an <see cref="EndOfStreamException"/>.
/// </summary>
public sealed partial class ZuvanIncomingMessage
{
    const int FirstStreamChunk = 16 * 1024;

    readonly Stream? stream;

    // For a stream, scratch space for one scalar.
    readonly byte[] bytes;
    int position;

    public ZuvanIncomingMessage(ReadOnlySpan<byte> bytes, IPEndPoint? remoteIpEndPoint = null)
    {
        this.bytes = bytes.ToArray();
        RemoteIpEndPoint = remoteIpEndPoint;
    }

    public ZuvanIncomingMessage(byte[] bytes, int offset, int length, IPEndPoint? remoteIpEndPoint = null)
        : this(bytes.AsSpan(offset, length), remoteIpEndPoint)
    {
    }

    /// <summary>A reader for a message carried inside another, with the same sender and clock.</summary>
    public ZuvanIncomingMessage(ReadOnlySpan<byte> bytes, ZuvanIncomingMessage source)
        : this(bytes, source.RemoteIpEndPoint)
    {
        AdjustTimestamp = source.AdjustTimestamp;
        Depth = WireLimits.Deeper(source.Depth);
    }

    public ZuvanIncomingMessage(Stream stream)
    {
        this.stream = stream;
        bytes = new byte[sizeof(long)];
    }

    public IPEndPoint? RemoteIpEndPoint { get; }

    /// <summary>Turns the server's time stamps into the client's clock. Without it they are read as sent.</summary>
    public Func<long, long>? AdjustTimestamp { get; init; }

    /// <summary>The bytes in memory that are not read yet; 0 for a stream.</summary>
    public int Remaining => stream is null ? bytes.Length - position : 0;

    int Depth { get; }

    public long ReadInt64() => BinaryPrimitives.ReadInt64BigEndian(Take(sizeof(long)));

    public int ReadInt32() => BinaryPrimitives.ReadInt32BigEndian(Take(sizeof(int)));

    public uint ReadUInt32() => BinaryPrimitives.ReadUInt32BigEndian(Take(sizeof(uint)));

    public short ReadInt16() => BinaryPrimitives.ReadInt16BigEndian(Take(sizeof(short)));

    public ushort ReadUInt16() => BinaryPrimitives.ReadUInt16BigEndian(Take(sizeof(ushort)));

    public byte ReadByte() => Take(1)[0];

    public bool ReadBool() => ReadInt32() == 1;

    public float ReadSingle() => BinaryPrimitives.ReadSingleBigEndian(Take(sizeof(float)));

    public double ReadDouble() => BinaryPrimitives.ReadDoubleBigEndian(Take(sizeof(double)));

    public string ReadString() => Encoding.UTF8.GetString(stream is null ? TakeCounted() : ReadCounted(stream));

    /// <summary>In memory, a count beyond the end gives the bytes that remain. A stream must deliver them all.</summary>
    public byte[] ReadBytes() => stream is null ? TakeCounted().ToArray() : ReadCounted(stream);

    public Vector3 ReadVector() => new(ReadSingle(), ReadSingle(), ReadSingle());

    public IntVector3 ReadIntVector() => new(ReadInt32(), ReadInt32(), ReadInt32());

    public Quaternion ReadQuaternion() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());

    public Color ReadColor()
    {
        ReadOnlySpan<byte> abgr = Take(4);
        return new Color(abgr[3] / 255f, abgr[2] / 255f, abgr[1] / 255f, abgr[0] / 255f);
    }

    public OID? ReadOID() => OID.fromLong(ReadInt64());

    public long ReadTimestamp()
    {
        long stamp = ReadInt64();
        return AdjustTimestamp?.Invoke(stamp) ?? stamp;
    }

    public WorldMessageType ReadMessageType() => (WorldMessageType)ReadInt32();

    public MasterMessageType ReadMasterMessageType() => (MasterMessageType)ReadInt32();

    public WorldTcpMessageType ReadWorldTcpMessageType() => (WorldTcpMessageType)ReadInt32();

    /// <summary>A count, then that many items. The list grows as they are read: the count itself is not trusted.</summary>
    public List<T> ReadList<T>(Func<T> readItem)
    {
        List<T> items = [];
        ReadEach(() => items.Add(readItem()));
        return items;
    }

    /// <summary>A count, then that many pairs of a string key and a value. A repeated key keeps its last value.</summary>
    public void ReadPairs<T>(IDictionary<string, T> into, Func<T> readValue) => ReadEach(() => into[ReadString()] = readValue());

    /// <summary>Reads a count and calls the action that often. Each call must read something.</summary>
    public void ReadEach(Action readItem)
    {
        for (int left = ReadInt32(); left > 0; left--)
            readItem();
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if (stream is not null)
        {
            stream.ReadExactly(bytes, 0, count);
            return bytes.AsSpan(0, count);
        }

        if (count > bytes.Length - position)
            throw new EndOfStreamException("The message ends before its last field.");
        position += count;
        return bytes.AsSpan(position - count, count);
    }

    ReadOnlySpan<byte> TakeCounted()
    {
        int count = ReadInt32();
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        return Take(Math.Min(count, Remaining));
    }

    // The buffer grows with what has arrived, so that announcing a large message costs the client nothing.
    byte[] ReadCounted(Stream source)
    {
        int count = WireLimits.CheckLength(ReadInt32());
        byte[] read = new byte[Math.Min(count, FirstStreamChunk)];
        source.ReadExactly(read);
        while (read.Length < count)
        {
            int held = read.Length;
            Array.Resize(ref read, Math.Min(count, held * 2));
            source.ReadExactly(read.AsSpan(held));
        }

        return read;
    }
}
