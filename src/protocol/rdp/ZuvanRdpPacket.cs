/*
 * Wraps a byte array as one datagram: the properties decode from and encode into that array, so it
 * can be sent as it stands, and a repeat gets its new acknowledgement number in place. To build a
 * packet, the length constructor sizes the array and writes both lengths, then the caller sets
 * flags and numbers. A received array needs IsWellFormed first, because the offsets of the data
 * come from lengths that its header states.
 */
using System.Buffers.Binary;

namespace Zuvan;

/// <summary>One reliable-UDP datagram, read and written in place. The flags are RFC 908's; the header is our own.</summary>
public sealed class ZuvanRdpPacket(byte[] data)
{
    public const byte SynMask = 0x80;
    public const byte AckMask = 0x40;
    public const byte EakMask = 0x20;
    public const byte RstMask = 0x10;
    public const byte NulMask = 0x08;
    public const byte VerMask = 0x03;
    /// <summary>
    /// Same bit as SynMask but in another byte, the option flags at offset 16, so the two do not
    /// clash.
    /// </summary>
    public const byte SequencedMask = 0x80;

    /// <summary>The size of a SYN's options.</summary>
    public const int OpenLength = 6;

    /// <summary>As many entries as keep the header length within its one byte.</summary>
    public const int MaxEaks = 124;

    /// <summary>
    /// The option length must be even, as the header length counts byte pairs: a SYN has 12 + 6 =
    /// 18 bytes, stored as 9. 124 EAK entries give 12 + 496 = 508, stored as 254; one more would
    /// give 256 and wrap to 0.
    /// </summary>
    public ZuvanRdpPacket(int dataLength, int optionLength = 0)
        : this(new byte[Offset.VariableHeaderArea + optionLength + dataLength])
    {
        HeaderLength = (Offset.VariableHeaderArea + optionLength) / 2;
        DataLength = dataLength;
    }

    public bool Syn { get => Has(Offset.Flags, SynMask); set => Set(Offset.Flags, SynMask, value); }
    public bool Ack { get => Has(Offset.Flags, AckMask); set => Set(Offset.Flags, AckMask, value); }
    public bool Eak { get => Has(Offset.Flags, EakMask); set => Set(Offset.Flags, EakMask, value); }
    public bool Rst { get => Has(Offset.Flags, RstMask); set => Set(Offset.Flags, RstMask, value); }
    public bool Nul { get => Has(Offset.Flags, NulMask); set => Set(Offset.Flags, NulMask, value); }

    /// <summary>In units of two bytes.</summary>
    public int HeaderLength { get => data[Offset.HeaderLength]; set => data[Offset.HeaderLength] = (byte)value; }

    public int DataLength { get => ConvertShort(data, Offset.DataLength); set => SetShort(Offset.DataLength, value); }
    public int SeqNumber { get => ConvertInt(data, Offset.SeqNumber); set => SetInt(Offset.SeqNumber, value); }
    public int AckNumber { get => ConvertInt(data, Offset.AckNumber); set => SetInt(Offset.AckNumber, value); }
    public int MaxSegments { get => ConvertShort(data, Offset.MaxSegments); set => SetShort(Offset.MaxSegments, value); }
    public int MaxSegmentSize { get => ConvertShort(data, Offset.MaxSegmentSize); set => SetShort(Offset.MaxSegmentSize, value); }
    public bool Sequenced { get => Has(Offset.OptionFlags, SequencedMask); set => Set(Offset.OptionFlags, SequencedMask, value); }

    /// <summary>The segments that the sender holds out of order; none unless <see cref="Eak"/> is set.</summary>
    public int[]? EakEntries
    {
        get
        {
            if (!Eak)
                return null;
            // A header length below 6 would make the count negative, which Enumerable.Range
            // rejects. A remainder of under four bytes is ignored.
            int count = Math.Max(0, (DataOffset - Offset.VariableHeaderArea) / sizeof(int));
            return [.. Enumerable.Range(0, count).Select(i => ConvertInt(data, Offset.VariableHeaderArea + i * sizeof(int)))];
        }
        set
        {
            // Writes only the numbers: Eak must be set separately, and the constructor must have
            // reserved four bytes an entry. For null the comparison is false, so nothing is
            // written.
            for (int i = 0; i < value?.Length && i < MaxEaks; i++)
                SetInt(Offset.VariableHeaderArea + i * sizeof(int), value[i]);
        }
    }

    /// <summary>
    /// A fresh copy at each call, whereas PacketData is the live array.
    /// </summary>
    public byte[] Data => data.AsSpan(DataOffset, DataLength).ToArray();
    public int DataOffset => HeaderLength * 2;
    public int PacketLength => DataOffset + DataLength;
    public bool HasData => DataLength != 0;
    public byte[] PacketData => data;

    /// <summary>
    /// Whether the datagram holds all that its header announces. No other member is safe to read unless it does.
    /// </summary>
    public bool IsWellFormed =>
        data.Length >= Offset.VariableHeaderArea
        && DataLength >= 0
        && data.Length >= PacketLength
        && (!Syn || data.Length >= Offset.VariableHeaderArea + OpenLength);

    public static int ConvertInt(byte[] buffer, int offset) => BinaryPrimitives.ReadInt32BigEndian(buffer.AsSpan(offset));

    public static short ConvertShort(byte[] buffer, int offset) => BinaryPrimitives.ReadInt16BigEndian(buffer.AsSpan(offset));

    public static byte[] ConvertInt(int value) => [(byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value];

    public static byte[] ConvertShort(short value) => [(byte)(value >> 8), (byte)value];

    public override string ToString()
    {
        // Checked first, as a short datagram has no complete header to read.
        if (!IsWellFormed)
            return $"of {data.Length} bytes";
        string text = $"{Syn}:{Ack}:{Eak}:{Rst}:{Nul} - {HeaderLength}\tdatalen: {DataLength} seq: {SeqNumber} ack: {AckNumber}";
        // Returns before the EAK entries are looked at, since a SYN's options occupy the same
        // bytes.
        if (Syn)
            return $"{text}\t{MaxSegments}:{MaxSegmentSize}:{Sequenced}";
        return EakEntries is { } entries ? $"{text}\teack:{string.Concat(entries.Select(entry => $" {entry}"))}" : text;
    }

    bool Has(int offset, byte mask) => (data[offset] & mask) != 0;

    void Set(int offset, byte mask, bool on) => data[offset] = (byte)(on ? data[offset] | mask : data[offset] & ~mask);

    /// <summary>
    /// The cast keeps the low 16 bits: 40000 would read back as -25536, so callers must stay within
    /// 32767. Send checks message lengths for this.
    /// </summary>
    void SetShort(int offset, int value) => BinaryPrimitives.WriteInt16BigEndian(data.AsSpan(offset), (short)value);

    void SetInt(int offset, int value) => BinaryPrimitives.WriteInt32BigEndian(data.AsSpan(offset), value);

    /// <summary>Where the fields lie, in bytes from the start of the datagram.</summary>
    public static class Offset
    {
        public const int Flags = 0;
        public const int HeaderLength = 1;
        public const int DataLength = 2;
        public const int SeqNumber = 4;
        public const int AckNumber = 8;
        /// <summary>
        /// Options and EAK entries both start here, so one packet can carry only one of them.
        /// </summary>
        public const int VariableHeaderArea = 12;
        public const int MaxSegments = 12;
        public const int MaxSegmentSize = 14;
        public const int OptionFlags = 16;
    }
}
