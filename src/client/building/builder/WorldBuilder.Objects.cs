namespace Zuvan;

// What the server says of the objects on claims.
public sealed partial class WorldBuilder
{
    /// <summary>Seconds for which a removed object can still be seen falling.</summary>
    public float claimObjectDestroyDelay, claimObjectDestroyDependentDelay = 5;

    public ZuvanProgressBar objectTimerPrefab = null!;
    public ZuvanHealthBar objectHealthPrefab = null!;

    /// <summary>One is spawned in every second frame, so that a village does not stall one.</summary>
    readonly List<ClaimObjectData> objectsToLoad = [];

    bool spawnsThisFrame;

    /// <summary>An edited object that the server removed. It is edited again if it comes back.</summary>
    (int Claim, int Object)? selectedID;

    public void SpawnClaimObject(ClaimObjectData data)
    {
        ZuvanLogger.LogDebugMessage($"SpawnClaimObject id={data.objectID} in claim {data.claimID}");
        if (GetClaim(data.claimID) is not { } claim)
        {
            ZuvanLogger.LogWarning("No Claim found for Claim Object");
            return;
        }

        if (!claim.claimObjects.TryGetValue(data.objectID, out ClaimObject? old))
            Create(claim, data, null);
        else if (old.Alive && old.prefab != data.prefabName)
            Create(claim, data, old);
        else if (old.Alive)
            Refresh(old, data);
    }

    public void ClaimObjectMessage(Props props) =>
        Enqueue(nameof(ClaimObjectMessage), () => objectsToLoad.Add(ClaimObjectData.Read(props)));

    public void ClaimObjectBulkMessage(Props props) => Enqueue(nameof(ClaimObjectBulkMessage), () =>
    {
        if (ZuvanLogger.isLogDebug)
            ZuvanLogger.LogDebugMessage(string.Concat(props.Select(entry => $"{entry.Key}={entry.Value}\n")));
        List<MessageRow> records = props.Rows("numObjects", "*_#");
        ZuvanLogger.LogDebugMessage($"Got numObjects: {records.Count}");
        ZuvanLogger.LogDebugMessage($"ClaimObjectBulkMessage numObjects={records.Count}");
        foreach (MessageRow record in records)
            objectsToLoad.Add(ClaimObjectData.Parse(record.String("object"), props.Int("claimID")));
    });

    public void MoveClaimObjectMessage(Props props)
    {
        Vector3 loc = props.Place("loc");
        Quaternion orient = props.Get<Quaternion>("orient");
        int id = props.Int("id");
        if (GetClaim(props.Int("claimID")) is { } claim)
            claim.Object(id)?.StandAt(claim.loc + loc, orient);
        UnsettlePlayer();
        ZuvanLogger.LogDebugMessage($"Got claim object: {Owner.Name}");
    }

    public void UpdateClaimObjectStateMessage(Props props)
    {
        string state = props.String("state");
        int id = props.Int("id");
        GetClaim(props.Int("claimID"))?.Object(id)?.StateUpdated(state);
    }

    public void ClaimObjectInfoMessage(Props props)
    {
        itemsPlacedToUpgrade.Clear();
        int id = props.Int("id");
        if (GetClaim(props.Int("claimID")) is { } claim)
        {
            if (claim.Object(id) is not { } built)
            {
                ZuvanLogger.LogError($"ClaimObjectInfoMessage claim dont have object {id}");
                return;
            }

            ReadDetails(built, props);
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimObjectUpdated);
    }

    public void RemoveClaimObjectMessage(Props props)
    {
        ZuvanLogger.LogDebugMessage("RemoveClaimObjectMessage Start");
        int id = props.Int("id"), claimID = props.Int("claimID");
        bool dependent = props.Bool("dependent");
        ZuvanLogger.LogDebugMessage($"RemoveClaimObjectMessage claimID={claimID} objectID={id} dependent={dependent}");
        objectsToLoad.RemoveAll(waiting => waiting.claimID == claimID && waiting.objectID == id);
        if (GetClaim(claimID) is not { } claim)
            ZuvanLogger.LogError("RemoveClaimObjectMessage claim not found");
        else if (claim.claimObjects.Remove(id, out ClaimObject? removed) && removed.Alive)
            Demolish(removed, dependent ? claimObjectDestroyDependentDelay : claimObjectDestroyDelay);
        ZuvanLogger.LogDebugMessage("RemoveClaimObjectMessage End");
    }

    public void MoveClaimObjectConfirmMessage(Props props)
    {
        const string Question = "Move of this element requires deletes dependent objects.\n" +
            "Do you really want move object and delete dependent objects?";
        Vector3 position = props.Place("loc");
        Quaternion rotation = props.Get<Quaternion>("orient");
        if (ReadDoomed(nameof(MoveClaimObjectConfirmMessage), props) is { } doomed)
            AskAbout(doomed with { moveloc = position, moveorient = rotation }, Question, MoveObjectResponse);
    }

    public void RemoveClaimObjectConfirmMessage(Props props)
    {
        const string Question = "Deletion of this element deletes dependent objects.\n" +
            "Do you really want to delete this object?";
        if (ReadDoomed(nameof(RemoveClaimObjectConfirmMessage), props) is { } doomed)
            AskAbout(doomed, Question, DeleteObjectResponse);
    }

    static void MoveObjectResponse(DoomedObjects doomed, bool accepted)
    {
        doomed.Release(putBack: !accepted);
        if (accepted)
            SendConfirmedMove(doomed.Subject.claimID, doomed.Subject.id, doomed.moveloc, doomed.moveorient, NoParent);
    }

    void DeleteObjectResponse(DoomedObjects doomed, bool accepted)
    {
        doomed.Release(putBack: false);
        if (accepted)
            Pickup(doomed.Subject.claimID, doomed.Subject.id, confirm: true);
    }

    static void DestroyObjects(Claim claim)
    {
        foreach (ClaimObject built in claim.claimObjects.Values)
            built.OrNone?.Body.DestroyNow();
        claim.claimObjects.Clear();
        UnsettlePlayer();
    }

    /// <summary>A floor may have come to lie under the player's feet, or have gone from there.</summary>
    static void UnsettlePlayer() => (ClientAPI.GetPlayerObject()?.MobController as MobController3D)?.FindFooting();

    void AskAbout(DoomedObjects doomed, string question, Action<DoomedObjects, bool> response)
    {
        if (this.Ask(question, doomed, response, lost: () => doomed.Release(putBack: true)))
            doomed.Tint();
    }

    /// <summary>The bar of the object that this one replaces, or else a new one.</summary>
    static T BarFor<T>(ClaimObject built, T? kept, T template) where T : Component
    {
        T bar = kept.OrNone ?? template.Clone();
        bar.Owner.SetParent(built.Body);
        return bar;
    }

    void Enqueue(string handler, Action read)
    {
        ZuvanLogger.LogDebugMessage($"{handler} ");
        MessageGuard.Run($"{handler} Exception=", read);
        ZuvanLogger.LogDebugMessage($"{handler} objectsToLoad={objectsToLoad.Count}");
    }

    void SpawnFromQueue()
    {
        if (Scenes.ActiveName != ZuvanClient.Instance?.LoadLevelName)
            return;
        bool isDue = spawnsThisFrame;
        spawnsThisFrame = !spawnsThisFrame;
        if (!isDue || objectsToLoad is not [var next, ..])
            return;

        // Taken off first: one that fails must not hold up those behind it.
        objectsToLoad.RemoveAt(0);
        SpawnClaimObject(next);
    }

    void Create(Claim claim, ClaimObjectData data, ClaimObject? old)
    {
        bool wasTarget = old is not null && old == SelectedClaimObject;
        claim.claimObjects.Remove(data.objectID);
        if (BuildModels.Load(data.prefabName) is not { } model)
        {
            old?.Body.DestroyNow();
            return;
        }

        SceneObject body = model.Clone(claim.loc + data.loc, data.orient);
        body.KeepAcrossScenes();
        ClaimObject built = body.GetInChildren<ClaimObject>() ?? body.Add<ClaimObject>();
        built.Become(data);
        built.progressBar = BarFor(built, old?.progressBar, objectTimerPrefab);
        built.progressBar.setClaimObject(built);
        built.healthBar = BarFor(built, old?.healthBar, objectHealthPrefab);
        built.healthBar.setClaimObject(built);
        claim.claimObjects[data.objectID] = built;
        old?.Body.DestroyNow();
        UnsettlePlayer();

        if (wasTarget)
            SelectedClaimObject = built;
        if (selectedID == (claim.id, built.id) && claim == ActiveClaim)
            SelectedObject = built;
        ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimObjectUpdated);
    }

    void Refresh(ClaimObject built, ClaimObjectData data)
    {
        built.Refresh(data);
        AnnounceIfTargeted(built);
    }

    void AnnounceIfTargeted(ClaimObject built)
    {
        if (built == SelectedClaimObject)
            ZuvanEventSystem.DispatchEvent(ClientEvents.ObjectTargetChanged, "", "");
    }

    void ReadDetails(ClaimObject built, Props props)
    {
        ClaimObjectCondition condition = ClaimObjectCondition.Read(props);
        bool complete = props.Bool("complete"), finalStage = props.Bool("fstage");
        OrderedDictionary<int, int> needed = ReadCounts(props, "itemCount", "item", "itemCount");
        long done = Math.Max(props.Long("timeCompleted"), 0), left = done > 0 ? props.Long("timeLeft") : 0;

        built.complete = complete;
        built.finalStage = finalStage;
        built.itemReqs = needed;
        built.Show(condition);
        AnnounceIfTargeted(built);
        ZuvanEventSystem.DispatchEvent(ClientEvents.GrowingStarted, $"{done / Thousand}", $"{left / Thousand}");
    }

    void Demolish(ClaimObject removed, float delay)
    {
        if (removed == SelectedObject)
        {
            selectedID = (removed.claimID, removed.id);
            selectedObject = null;
            ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimObjectUpdated);
        }

        if (removed == SelectedClaimObject)
            SelectedClaimObject = null;
        removed.healthBar.OrNone?.Owner.Destroy();
        removed.progressBar.OrNone?.Owner.Destroy();
        removed.Collapse();
        UnsettlePlayer();
        removed.Body.Destroy(Math.Max(delay, 0));
    }

    /// <summary>None when the claim or the object is not known.</summary>
    DoomedObjects? ReadDoomed(string handler, Props props)
    {
        ZuvanLogger.LogDebugMessage(handler);
        int id = props.Int("id"), claimID = props.Int("claimID");
        List<int> dependents = props.List<int>("num", "chaildId");
        ZuvanLogger.LogDebugMessage($"{handler} claimID={claimID} objectID={id} num={dependents.Count}");
        dependents.ForEach(child => ZuvanLogger.LogDebugMessage($"{handler}: chaildId={child}"));
        return GetClaim(claimID) is { } claim && claim.Object(id) is { } subject
            ? new(subject, [.. dependents.Select(claim.Object).OfType<ClaimObject>()])
            : null;
    }
}
