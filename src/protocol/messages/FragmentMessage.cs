namespace Zuvan;

/// <summary>One slice of a message that is too long for one packet.</summary>
public sealed class FragmentMessage() : BaseWorldMessage(WorldMessageType.FragmentMessage)
{
    /// <summary>Only the first fragment carries it.</summary>
    public int NumFragments { get; private set; } = -1;

    public int MessageNumber { get; private set; }

    public int FragmentNumber { get; private set; }

    public byte[] Payload { get; private set; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        MessageNumber = reader.ReadInt32();
        FragmentNumber = reader.ReadInt32();
        if (FragmentNumber == 0)
            NumFragments = reader.ReadInt32();
        Payload = reader.ReadBytes();
    }
}
