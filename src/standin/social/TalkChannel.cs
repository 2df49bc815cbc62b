namespace Vorlesk.StandIn;

/// <summary>The numbers of the channels that players speak on.</summary>
static class TalkChannel
{
    public const int AdminInfo = -2, Global = -1, Say = 1, Group = 4, Whisper = 6;

    /// <summary>Each instance of the world has a channel of its own, from this one upwards.</summary>
    public const int FirstInstance = 10;
}
