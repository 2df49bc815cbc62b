namespace Zuvan;

public sealed partial class ZuvanTrade : Component
{
    /// <summary>How far apart two players may stand to trade.</summary>
    public int interactionDistance = 7;

    public static ZuvanTrade? Instance => Singleton<ZuvanTrade>.Instance;
}
