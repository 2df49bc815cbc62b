namespace Zuvan;

/// <summary>The numbers of the channels that players speak on.</summary>
public static class ChatChannel
{
    public const int AdminInfo = -2;
    public const int Global = -1;
    public const int Say = (int)CommChannel.Say;
    public const int Group = 4;
    public const int Guild = 5;
    public const int Whisper = 6;

    /// <summary>Each instance of the world has a channel of its own, from this one upwards.</summary>
    public const int FirstInstance = 10;
}
