/*
 * Mirrors the objects that the server creates, moves, changes and removes on claims. New objects
 * wait in queue until OnUpdate passes them to SpawnClaimObject, so the move, state and remove
 * messages act on the waiting data as well as on the object in the world. Create and Demolish keep
 * the edited and the targeted object in step with what exists. The confirm messages collect the
 * affected objects in a DoomedObjects, ask the player, release them on either answer and go on
 * only if the player accepts.
 */
namespace Zuvan;

// What the server says of the objects on claims.
public sealed partial class WorldBuilder
{
    /// <summary>An edited object that the server removed. It is edited again if it comes back.</summary>
    (int Claim, int Object)? selectedID;

    /// <summary>
    /// The same object can be announced again. An unknown id is created, a living object with
    /// another prefab is replaced, and one with the same prefab is refreshed in place. An entry
    /// that is no longer alive is left alone.
    /// </summary>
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

    public void MoveClaimObjectMessage(Props props)
    {
        Vector3 loc = props.Place("loc");
        Quaternion orient = props.Get<Quaternion>("orient");
        int id = props.Int("id"), claimID = props.Int("claimID");
        // An object still waiting in the queue gets the new place too; otherwise it would later be
        // created at the old one.
        queue.Amend(claimID, id, waiting => waiting with { loc = loc, orient = orient });
        // The message gives the place relative to the claim: with claim.loc at (100, 0, 50), a loc
        // of (2, 0, 3) stands at (102, 0, 53).
        if (GetClaim(claimID) is { } claim)
            claim.Object(id)?.StandAt(claim.loc + loc, orient);
        ClaimObjectFactory.OnLandChanged();
        ZuvanLogger.LogDebugMessage($"Got claim object: {Owner.Name}");
    }

    public void UpdateClaimObjectStateMessage(Props props)
    {
        string state = props.String("state");
        int id = props.Int("id"), claimID = props.Int("claimID");
        // As with a move, the waiting data must learn the state, or the object would be created
        // with an outdated one.
        queue.Amend(claimID, id, waiting => waiting with { state = state });
        GetClaim(claimID)?.Object(id)?.StateUpdated(state);
    }

    public void ClaimObjectInfoMessage(Props props)
    {
        // The wait ends and the placed items are cleared before any lookup, so this happens even
        // when the claim or the object is unknown.
        NetworkAPI.EndWait(ClaimRequests.ImproveObject);
        itemsPlacedToUpgrade.Clear();
        int id = props.Int("id");
        if (GetClaim(props.Int("claimID")) is { } claim)
        {
            // An unknown object ends the handler without the event, while an unknown claim still
            // lets it go out below.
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
        // Cancelled before the claim is looked up, so that an object removed while waiting does
        // not appear afterwards.
        queue.Cancel(waiting => waiting.claimID == claimID && waiting.objectID == id);
        // The entry leaves the claim's dictionary first. Only an object that is still alive then
        // needs to be demolished.
        if (GetClaim(claimID) is not { } claim)
            ZuvanLogger.LogError("RemoveClaimObjectMessage claim not found");
        else if (claim.claimObjects.Remove(id, out ClaimObject? removed) && removed.Alive)
            Demolish(removed, dependent);
        ZuvanLogger.LogDebugMessage("RemoveClaimObjectMessage End");
    }

    public void MoveClaimObjectConfirmMessage(Props props)
    {
        const string Question = "Move of this element requires deletes dependent objects.\n" +
            "Do you really want move object and delete dependent objects?";
        Vector3 position = props.Place("loc");
        Quaternion rotation = props.Get<Quaternion>("orient");
        // When ReadDoomed finds no claim or object, no question is asked. The new place travels
        // with the doomed objects, because the answer comes after this method has ended.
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
        // Refusing puts the objects back; accepting releases them where they are and sends the
        // move to the server.
        doomed.Release(putBack: !accepted);
        if (accepted)
        {
            ClaimRequests.SendConfirmedMove(
                doomed.Subject.claimID, doomed.Subject.id, doomed.moveloc, doomed.moveorient, ClaimRequests.NoParent);
        }
    }

    void DeleteObjectResponse(DoomedObjects doomed, bool accepted)
    {
        // Unlike a move, a deletion has put nothing elsewhere, so neither answer puts anything
        // back.
        doomed.Release(putBack: false);
        if (accepted)
            Pickup(doomed.Subject.claimID, doomed.Subject.id, confirm: true);
    }

    void AskAbout(DoomedObjects doomed, string question, Action<DoomedObjects, bool> response)
    {
        // The objects are tinted only if the question was really put. If it is lost without an
        // answer, they are released and put back, as after a refused move.
        if (this.Ask(question, doomed, response, lost: () => doomed.Release(putBack: true)))
            doomed.Tint();
    }

    void Create(Claim claim, ClaimObjectData data, ClaimObject? old)
    {
        // Must be read before the factory runs: the getter gives none for a destroyed object, so a
        // replaced target could no longer be recognised afterwards.
        bool wasTarget = old is not null && old == SelectedClaimObject;
        if (factory.Create(claim, data, old) is not { } built)
            return;
        if (wasTarget)
            SelectedClaimObject = built;
        // Both numbers are compared because each claim counts its own objects. The setter then
        // requests the object's details and returns to EditItem, which is why the claim must also
        // be the active one.
        if (selectedID == (claim.id, built.id) && claim == ActiveClaim)
            SelectedObject = built;
        ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimObjectUpdated);
    }

    void Refresh(ClaimObject built, ClaimObjectData data)
    {
        built.Refresh(data);
        AnnounceIfTargeted(built);
    }

    /// <summary>
    /// Sends the target event again although the target is the same, so that listeners can show its
    /// changed values.
    /// </summary>
    void AnnounceIfTargeted(ClaimObject built)
    {
        if (built == SelectedClaimObject)
            ZuvanEventSystem.DispatchEvent(ClientEvents.ObjectTargetChanged, "", "");
    }

    void ReadDetails(ClaimObject built, Props props)
    {
        // Everything is read from the message before the object is touched, so a value that fails
        // to read leaves the object unchanged.
        ClaimObjectCondition condition = ClaimObjectCondition.Read(props);
        bool complete = props.Bool("complete"), finalStage = props.Bool("fstage");
        OrderedDictionary<int, int> needed = props.Counts("itemCount", "item", "itemCount");
        // Without completed time the time left counts as 0 too: a timeCompleted of -1 with a
        // timeLeft of 500 gives 0 and 0.
        long done = Math.Max(props.Long("timeCompleted"), 0), left = done > 0 ? props.Long("timeLeft") : 0;

        built.complete = complete;
        built.finalStage = finalStage;
        built.itemReqs = needed;
        built.Show(condition);
        AnnounceIfTargeted(built);
        ZuvanEventSystem.DispatchEvent(
            ClientEvents.GrowingStarted, $"{ZuvanTimeTool.ToSeconds(done)}", $"{ZuvanTimeTool.ToSeconds(left)}");
    }

    void Demolish(ClaimObject removed, bool dependent)
    {
        if (removed == SelectedObject)
        {
            // The field is cleared rather than the property, whose setter would turn EditItem into
            // None. The building state therefore outlasts the removal, and selectedID remembers
            // what to select again.
            selectedID = (removed.claimID, removed.id);
            selectedObject = null;
            ZuvanEventSystem.DispatchEvent(ClientEvents.ClaimObjectUpdated);
        }

        if (removed == SelectedClaimObject)
            SelectedClaimObject = null;
        // Last, because the comparisons above use getters that no longer return an object once it
        // is destroyed.
        factory.Demolish(removed, dependent);
    }

    /// <summary>None when the claim or the object is not known.</summary>
    DoomedObjects? ReadDoomed(string handler, Props props)
    {
        ZuvanLogger.LogDebugMessage(handler);
        int id = props.Int("id"), claimID = props.Int("claimID");
        List<int> dependents = props.List<int>("num", "chaildId");
        ZuvanLogger.LogDebugMessage($"{handler} claimID={claimID} objectID={id} num={dependents.Count}");
        dependents.ForEach(child => ZuvanLogger.LogDebugMessage($"{handler}: chaildId={child}"));
        // Dependents that are not in the world are left out: of the ids 4, 7 and 9 with 7 unknown,
        // two objects remain.
        return GetClaim(claimID) is { } claim && claim.Object(id) is { } subject
            ? new(subject, [.. dependents.Select(claim.Object).OfType<ClaimObject>()])
            : null;
    }
}
