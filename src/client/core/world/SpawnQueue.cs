namespace Zuvan;

/// <summary>What the last new-object message said of an object, and whether it has been shown since.</summary>
sealed record ObjectStub(
    string Name, ObjectNodeType ObjectType, bool FollowTerrain, Vector3 Position, Quaternion Rotation, Vector3 Direction,
    bool WasShown = false);

/// <summary>The objects that the server has announced, and those of them that wait in line for a scene object.</summary>
sealed class SpawnQueue
{
    readonly Dictionary<long, ObjectStub> objectStubs = [];
    readonly List<ModelInfoMessage> modelsToLoad = [];
    readonly HashSet<long> announced = [];

    /// <summary>The paths of waiting mobs, which have nothing to walk with yet.</summary>
    readonly Dictionary<long, MobPathMessage> waitingPaths = [];

    public void AddObjectStub(NewObjectMessage message)
    {
        long oid = message.ObjectId;
        ZuvanLogger.LogInfoMessage(
            $"In AddObjectStub - oid: {oid}; name: {message.Name}; objType: {message.ObjectType}, followTerrain: "
            + $"{message.FollowTerrain}, location: {message.Location}, orient: {message.Orientation} "
            + $"and direction: {message.Direction}");
        ServerPose.RequireUsable(oid, message.Location, message.Direction, message.Orientation);
        objectStubs[oid] = new ObjectStub(
            message.Name, message.ObjectType, message.FollowTerrain, message.Location, message.Orientation, message.Direction);
        announced.Add(oid);
        ZuvanLogger.LogDebugMessage($"AddObjectStub completed for object: {message.Name}");
    }

    public ObjectStub? GetObjectStub(long oid) => objectStubs.GetValueOrDefault(oid);

    /// <summary>The server has announced the object, and not freed it since.</summary>
    public bool IsAnnounced(long oid) => announced.Contains(oid);

    public bool IsWaiting(long oid) => PlaceOf(oid) >= 0;

    public void Enqueue(ModelInfoMessage model) => modelsToLoad.Add(model);

    public ModelInfoMessage? Dequeue()
    {
        if (modelsToLoad is not [var next, ..])
            return null;
        modelsToLoad.RemoveAt(0);
        return next;
    }

    /// <summary>Has a waiting object appear where it is by then.</summary>
    public void Move(long oid, Vector3 at, Vector3 direction)
    {
        if (WaitingStub(oid) is { } stub)
            objectStubs[oid] = stub with { Position = at, Direction = direction };
    }

    /// <summary>Has a waiting object appear the way that it faces by then.</summary>
    public void Turn(long oid, Quaternion rotation)
    {
        if (WaitingStub(oid) is { } stub)
            objectStubs[oid] = stub with { Rotation = rotation };
    }

    /// <summary>What to show the object as. One that only changes its model stays where it stands.</summary>
    public ObjectStub? StubToShow(ZuvanObjectNode node)
    {
        if (GetObjectStub(node.Oid) is not { } stub)
            return null;
        objectStubs[node.Oid] = stub with { WasShown = true };
        return stub.WasShown && node is { CreatedGo: true, GameObject: not null }
            ? stub with { Position = node.Position, Rotation = node.Orientation, Direction = Vector3.Zero }
            : stub;
    }

    /// <summary>Keeps a waiting object from setting off in the direction that it was announced with.</summary>
    public void Halt(long oid, Vector3? at)
    {
        if (WaitingStub(oid) is { } stub)
            objectStubs[oid] = stub with { Direction = Vector3.Zero, Position = at ?? stub.Position };
    }

    public void HoldPath(MobPathMessage path) => waitingPaths[path.Oid] = path;

    public MobPathMessage? TakePath(long oid) => waitingPaths.Remove(oid, out MobPathMessage? path) ? path : null;

    public void DropPath(long oid) => waitingPaths.Remove(oid);

    /// <summary>The object leaves the line. Its stub stays.</summary>
    public void Free(long oid)
    {
        if (PlaceOf(oid) is >= 0 and int place)
            modelsToLoad.RemoveAt(place);
        announced.Remove(oid);
        DropPath(oid);
    }

    /// <summary>Empties the line. The stubs stay, for objects that the server shows again.</summary>
    public void DropWaiting()
    {
        modelsToLoad.Clear();
        waitingPaths.Clear();
    }

    public void Clear()
    {
        DropWaiting();
        objectStubs.Clear();
        announced.Clear();
    }

    ObjectStub? WaitingStub(long oid) => IsWaiting(oid) ? GetObjectStub(oid) : null;

    int PlaceOf(long oid) => modelsToLoad.FindIndex(waiting => waiting.Oid == oid);
}
