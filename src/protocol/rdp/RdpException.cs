namespace Zuvan;

/// <summary>A reliable-UDP connection cannot do what it was asked in its present state.</summary>
public class RdpException(string message) : IOException(message);

/// <summary>The connection is not open, and its owner has been told that it is lost.</summary>
public sealed class RdpLostException(string message) : RdpException(message);

/// <summary>A message does not fit into one of the peer's segments.</summary>
public sealed class RdpFragmentationException(int dataLength, int dataCapacity)
    : RdpException($"packet size {dataLength} is too large for connection with max of {dataCapacity}")
{
    public int DataLength => dataLength;

    public int DataCapacity => dataCapacity;
}
