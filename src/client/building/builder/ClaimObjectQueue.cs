namespace Zuvan;

/// <summary>The objects that the server has described and that do not stand yet.</summary>
sealed class ClaimObjectQueue
{
    readonly List<ClaimObjectData> objectsToLoad = [];

    bool spawnsThisFrame;

    public void ClaimObjectMessage(Props props)
    {
        NetworkAPI.EndWait(ClaimRequests.PlaceObject);
        Enqueue(nameof(ClaimObjectMessage), () => objectsToLoad.Add(ClaimObjectData.Read(props)));
    }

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

    public void Cancel(Predicate<ClaimObjectData> isGone) => objectsToLoad.RemoveAll(isGone);

    /// <summary>Brings the description of an object that does not stand yet up to date.</summary>
    public void Amend(int claimID, int objectID, Func<ClaimObjectData, ClaimObjectData> amend)
    {
        for (int i = 0; i < objectsToLoad.Count; i++)
        {
            if (objectsToLoad[i].claimID == claimID && objectsToLoad[i].objectID == objectID)
                objectsToLoad[i] = amend(objectsToLoad[i]);
        }
    }

    public void Clear() => objectsToLoad.Clear();

    /// <summary>Asked once a frame, it gives an object every second time, so that a village does not stall a frame.</summary>
    public ClaimObjectData? TakeDue()
    {
        bool isDue = spawnsThisFrame;
        spawnsThisFrame = !spawnsThisFrame;
        if (!isDue || objectsToLoad is not [var next, ..])
            return null;
        objectsToLoad.RemoveAt(0);
        return next;
    }

    void Enqueue(string handler, Action read)
    {
        ZuvanLogger.LogDebugMessage($"{handler} ");
        MessageGuard.Run($"{handler} Exception=", read);
        ZuvanLogger.LogDebugMessage($"{handler} objectsToLoad={objectsToLoad.Count}");
    }
}
