namespace Zuvan;

// An object's life: a new-object message makes its stub, a model info its node, and a spawn step its scene object.
// A free-object message tells it to despawn, and the node goes a little later.
public sealed partial class ZuvanWorldManager
{
    const string FallbackTemplate = "ExampleCharacter";

    /// <summary>In the name of a server's object that the scene already holds.</summary>
    const string IgnoredMark = "_ign_";

    readonly Dictionary<long, ObjectStub> objectStubs = [];
    readonly List<ModelInfoMessage> modelsToLoad = [];

    /// <summary>The objects that the server has announced and not freed since.</summary>
    readonly HashSet<long> announced = [];

    public void HandleNewObject(NewObjectMessage message)
    {
        long oid = message.ObjectId;
        ZuvanLogger.LogDebugMessage($"Got HandleNewObject message for {oid}, {message.Name}");
        if (Client.IgnoreProps && message.Name.Contains(IgnoredMark))
            return;

        ZuvanLogger.LogInfoMessage(
            $"In AddObjectStub - oid: {oid}; name: {message.Name}; objType: {message.ObjectType}, followTerrain: "
            + $"{message.FollowTerrain}, location: {message.Location}, orient: {message.Orientation} "
            + $"and direction: {message.Direction}");
        RequireUsablePose(oid, message.Location, message.Direction, message.Orientation);
        objectStubs[oid] = new ObjectStub(
            message.Name, message.ObjectType, message.FollowTerrain, message.Location, message.Orientation, message.Direction);
        announced.Add(oid);
        if (oid == PlayerId)
            PlayerStubInitialized = true;
        ZuvanLogger.LogDebugMessage($"AddObjectStub completed for object: {message.Name}");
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
            modelsToLoad.Add(message);
        }
        else if (objectStubs.TryGetValue(oid, out ObjectStub? stub))
        {
            ZuvanObjectNode node = NewObjectNode(oid, stub);
            node.FollowTerrain = stub.FollowTerrain;
            ZuvanLogger.LogDebugMessage($"About to add to node dictionary with oid: {oid}");
            nodeDictionary[oid] = node;
            if (oid == PlayerId)
                AddObject(message);
            else
                modelsToLoad.Add(message);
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

        if (modelsToLoad.Find(waiting => waiting.Oid == oid) is { } model)
            modelsToLoad.Remove(model);
        announced.Remove(oid);
        waitingPaths.Remove(oid);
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
        if (announced.Contains(oid))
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
        if (frameCount % Math.Max(Client.mobLoadFrameSkip, 1) != 0 || modelsToLoad is not [var next, ..])
            return;
        ZuvanLogger.LogDebugMessage($"Update Spawn Model {next.Oid} SLoaded={sceneLoaded} Active={Scenes.ActiveName}");

        // Taken off first: a model that fails must not hold up those behind it.
        modelsToLoad.RemoveAt(0);
        AddObject(next);
    }

    void AddObject(ModelInfoMessage modelInfo)
    {
        long oid = modelInfo.Oid;
        MeshInfo mesh = modelInfo.ModelInfo[0];
        ObjectStub stub = objectStubs[oid];
        if (GetObjectNode(oid) is not { } node || SetGameObject(node, mesh.MeshFile, stub) is not { } body)
        {
            ZuvanLogger.LogError($"nodeObject is null break : {oid}");
            return;
        }

        node.GameObject = body;
        node.CreatedGo = true;
        if (node is ZuvanMobNode && stub.Direction != Vector3.Zero)
            node.SetDirLoc(CurrentTime, stub.Direction, stub.Position);
        else if (node is ZuvanMobNode || node.LastLocTimestamp < 0)
            node.SetDirLoc(0, Vector3.Zero, stub.Position);
        node.SetOrientation(stub.Rotation);
        if (waitingPaths.Remove(oid, out MobPathMessage? path))
            HandleMobPath(path);

        ZuvanLogger.LogDebugMessage("About to check if node is the player");
        if (node is ZuvanPlayer player && oid == PlayerId)
            SetPlayer(player);
        ObjectAdded.RaiseGuarded(node);
        node.SetProperty("displayID", mesh.DisplayID);
        if (oid == TargetId)
            body.Send("StartTarget");
    }

    SceneObject? SetGameObject(ZuvanObjectNode node, string templateName, ObjectStub stub)
    {
        SceneObject? body = Client.resourceManager.OrNone is { } manager
            ? CopyFromManager(manager, node, templateName)
            : CopyFromResources(node, templateName);
        if (body is null)
            return null;
        body.Name = stub.Name;
        body.Position = stub.Position;
        body.Rotation = stub.Rotation;
        ZuvanLogger.LogDebugMessage($"Created nodeObject: {body} from prefab: {templateName}");
        ZuvanLogger.LogDebugMessage($"Returning from Creating GameObject for oid: {node.Oid}");
        return body.Spawn();
    }

    static SceneObject? CopyFromManager(ZuvanResourceManager manager, ZuvanObjectNode node, string templateName)
    {
        ZuvanLogger.LogDebugMessage("Loading prefab from external resource manager");
        var (folder, file) = TemplateName.Split(templateName);
        return manager.LoadAsset(node, folder, file)?.CloneInert();
    }

    SceneObject? CopyFromResources(ZuvanObjectNode node, string templateName)
    {
        ZuvanLogger.LogDebugMessage($"Loading prefab: {templateName} for oid: {node.Oid}");
        if (templateName == "")
            return Client.defaultObject.OrNone?.CloneInert() ?? new SceneObject();

        bool isFilePath = TemplateName.IsFilePath(templateName);
        string key = isFilePath ? TemplateName.KeyOf(templateName) : templateName;
        if (Resources.Load<SceneObject>(key) is { } template)
            return template.CloneInert();
        ZuvanLogger.LogError((isFilePath ? "Could not find prefab: " : "Could not find | prefab: ") + key);
        return Resources.Load<SceneObject>(FallbackTemplate)?.CloneInert();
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

    /// <summary>What the last new-object message said of an object.</summary>
    sealed record ObjectStub(
        string Name, ObjectNodeType ObjectType, bool FollowTerrain, Vector3 Position, Quaternion Rotation, Vector3 Direction);
}
