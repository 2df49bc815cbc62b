namespace Zuvan;

public enum ZuvanRegionType
{
    Water = 0,
    Dismount = 1,
    Teleport = 2,
    ApplyEffect = 3,
    StartQuest = 4,
    CompleteTask = 5,
    PvP = 6,
    Sanctuary = 7,
}

/// <summary>Marks a region that the server acts on. The client only covers the screen when a teleport is coming.</summary>
public sealed class ZuvanRegion : PlayerTrigger
{
    public int id;
    public ZuvanRegionType regionType;
    public int actionID = -1;
    public string actionData1 = "", actionData2 = "", actionData3 = "";

    protected override void OnPlayerEntered()
    {
        if (regionType == ZuvanRegionType.Teleport)
            ZuvanEventSystem.DispatchEvent(ClientEvents.LoadingSceneStart, []);
    }
}
