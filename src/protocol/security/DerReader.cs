namespace Zuvan;

/// <summary>
/// Reads the little DER that RSA keys are made of. Any mismatch or early end is a <see cref="FormatException"/>.
/// </summary>
ref struct DerReader(ReadOnlySpan<byte> bytes)
{
    const byte IntegerTag = 0x02;
    const byte BitStringTag = 0x03;
    const byte SequenceTag = 0x30;
    const byte OneLengthByte = 0x81;
    const byte TwoLengthBytes = 0x82;

    ReadOnlySpan<byte> rest = bytes;

    public void EnterSequence() => EnterContainer(SequenceTag);

    /// <summary>Steps into a bit string of whole bytes.</summary>
    public void EnterBitString()
    {
        EnterContainer(BitStringTag);
        Expect([0]);
    }

    /// <summary>An unsigned big-endian integer, without leading zeros.</summary>
    public byte[] ReadInteger()
    {
        Expect([IntegerTag]);
        byte first = Take(1)[0];
        ReadOnlySpan<byte> value = Take(LongFormLength(first) ?? first).TrimStart((byte)0);
        return value.IsEmpty ? throw new FormatException("An integer of the key is zero.") : value.ToArray();
    }

    public void Expect(scoped ReadOnlySpan<byte> expected)
    {
        if (!Take(expected.Length).SequenceEqual(expected))
            throw new FormatException("The key does not have the expected structure.");
    }

    void EnterContainer(byte tag)
    {
        Expect([tag]);
        if (LongFormLength(Take(1)[0]) is null)
            throw new FormatException("The structure is too short to hold a key.");
    }

    int? LongFormLength(byte first) => first switch
    {
        OneLengthByte => Take(1)[0],
        TwoLengthBytes => Take(1)[0] << 8 | Take(1)[0],
        _ => null,
    };

    ReadOnlySpan<byte> Take(int count)
    {
        if (count > rest.Length)
            throw new FormatException("The key ends early.");
        ReadOnlySpan<byte> taken = rest[..count];
        rest = rest[count..];
        return taken;
    }
}
