namespace Zuvan;

// An object's life: a new-object message makes its stub, a model info its node, and a spawn step its scene object.
// A free-object message tells it to despawn, and the node goes a little later.
public sealed partial class ZuvanWorldManager
{
    /// <summary>In the name of a server's object that the scene already holds.</summary>
    const string IgnoredMark = "_ign_";

    public void HandleNewObject(NewObjectMessage message)
    {
        long oid = message.ObjectId;
        ZuvanLogger.LogDebugMessage($"Got HandleNewObject message for {oid}, {message.Name}");
        if (Client.IgnoreProps && message.Name.Contains(IgnoredMark))
            return;

        spawns.AddObjectStub(message);
        if (oid == PlayerId)
            PlayerStubInitialized = true;
    }

    /// <summary>
    /// Only the player's object is made at once; the others wait their turn, so that a crowd does not stall a frame.
    /// </summary>
    public void HandleModelInfo(ModelInfoMessage message)
    {
        long oid = message.Oid;
        if (message.ModelInfo is not [var mesh, ..])
            throw new FormatException($"The model info for {oid} names no mesh.");
        ZuvanLogger.LogDebugMessage($"In AddObject - oid: {oid}; model: {mesh.MeshFile}");
        if (GetObjectNode(oid) is { } existing)
        {
            if (existing.GameObject is null)
                existing.Parent?.Destroy();
            spawns.Enqueue(message);
        }
        else if (spawns.GetObjectStub(oid) is { } stub)
        {
            ZuvanObjectNode node = NewObjectNode(oid, stub);
            node.FollowTerrain = stub.FollowTerrain;
            ZuvanLogger.LogDebugMessage($"About to add to node dictionary with oid: {oid}");
            nodeDictionary[oid] = node;
            ZuvanGameWorld.Instance?.ApplyEarlyProperties(node);
            if (oid == PlayerId)
                AddObject(message);
            else
                spawns.Enqueue(message);
        }
    }

    public void HandleFreeObject(FreeObjectMessage message)
    {
        long oid = message.ObjectId;
        ZuvanLogger.LogDebugMessage($"Got RemoveObject for oid {oid}");
        if (oid == PlayerId)
        {
            ZuvanLogger.LogError("Attempted to remove the player from the world");
            return;
        }

        spawns.Free(oid);
        if (GetObjectNode(oid) is not { } node)
            return;

        if (node is { CreatedGo: true, GameObject: { ActiveInHierarchy: true } body })
            body.Send("despawn", required: true);
        if (node.Parent is { ActiveInHierarchy: true } carrier)
            carrier.Send("despawn", required: true);
        Client.StartDespawnDelay(oid);
        ZuvanLogger.LogDebugMessage($"Removed object for oid {oid}");
    }

    /// <summary>The end of a freed object, unless the server has announced it again meanwhile.</summary>
    public void RemoveObjectNode(long oid)
    {
        if (spawns.IsAnnounced(oid))
        {
            ZuvanLogger.LogDebugMessage($"Got RemoveObject for object that was recreated oid {oid}");
            return;
        }

        if (GetObjectNode(oid) is not { } node)
            return;
        ZuvanLogger.LogDebugMessage($"Removing node {node.Name}, oid {oid}");
        RemoveNodes([node]);
        nodeDictionary.Remove(oid);
        if (oid == TargetId)
            TargetId = NoTarget;
    }

    ZuvanObjectNode NewObjectNode(long oid, ObjectStub stub)
    {
        ZuvanLogger.LogDebugMessage($"NewObjectNode oid {oid}, objectType {stub.ObjectType}, name {stub.Name}");
        return stub.ObjectType switch
        {
            ObjectNodeType.Prop or ObjectNodeType.Item => new ZuvanObjectNode(oid, stub.Name, stub.ObjectType, this),
            ObjectNodeType.Npc or ObjectNodeType.User when Player is null && oid == PlayerId =>
                new ZuvanPlayer(oid, stub.Name, this),
            ObjectNodeType.Npc or ObjectNodeType.User => new ZuvanMobNode(oid, stub.Name, this),
            _ => throw new FormatException($"The object {oid} has the unknown type {stub.ObjectType}."),
        };
    }

    void SpawnNextObject()
    {
        // Taken off first: a model that fails must not hold up those behind it.
        if (frameCount % Math.Max(Client.mobLoadFrameSkip, 1) != 0 || spawns.Dequeue() is not { } next)
            return;
        ZuvanLogger.LogDebugMessage($"Update Spawn Model {next.Oid} SLoaded={sceneLoaded} Active={Scenes.ActiveName}");
        AddObject(next);
    }

    void AddObject(ModelInfoMessage modelInfo)
    {
        long oid = modelInfo.Oid;
        MeshInfo mesh = modelInfo.ModelInfo[0];
        if (GetObjectNode(oid) is not { } node
            || spawns.StubToShow(node) is not { } stub
            || bodies.SetGameObject(node, mesh.MeshFile, stub) is not { } body)
        {
            ZuvanLogger.LogError($"nodeObject is null break : {oid}");
            return;
        }

        // Only a change of model goes on as before. What is announced anew does what the server says from then on.
        if (!stub.WasShown)
            node.MobController = null;
        node.GameObject = body;
        node.CreatedGo = true;
        if (node is ZuvanMobNode && stub.Direction != Vector3.Zero)
            node.SetDirLoc(CurrentTime, stub.Direction, stub.Position);
        else if (node is ZuvanMobNode || node.LastLocTimestamp < 0)
            node.SetDirLoc(0, Vector3.Zero, stub.Position);
        node.SetOrientation(stub.Rotation);
        if (spawns.TakePath(oid) is { } path)
            HandleMobPath(path);

        ZuvanLogger.LogDebugMessage("About to check if node is the player");
        if (node is ZuvanPlayer player && oid == PlayerId)
            SetPlayer(player);
        ObjectAdded.RaiseGuarded(node);
        node.SetProperty("displayID", mesh.DisplayID);
    }

    /// <summary>Destroys the nodes' objects. The nodes stay in the table.</summary>
    void RemoveNodes(ZuvanObjectNode[] nodes)
    {
        foreach (ZuvanObjectNode node in nodes)
        {
            try
            {
                node.GameObject?.Destroy();
                node.Parent?.Destroy();
                ObjectRemoved.Raise(node);
            }
            catch (Exception e)
            {
                ZuvanLogger.LogError($"Exception caught while removing node: {e}");
            }
        }
    }
}
