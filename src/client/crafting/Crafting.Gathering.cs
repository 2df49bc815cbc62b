/*
 * Keeps the resource nodes of the scene by identifier and carries the talk with the server about
 * gathering from them. HarvestResource asks what a node gives, HandleDrops stores the answer in
 * ResourceLoot, and LootResource asks for one item of it. CurrentResourceNode ties these steps
 * together: it goes into each of those requests and into the key of the waits by which DropsLeft
 * hides items. Nodes register on starting and remove themselves on being destroyed, and a state
 * that outran its node is kept until then. LeaveDistantNode and ForgetResources end the gathering.
 */
namespace Zuvan;

/// <summary>Something that the player may take from the current node. It has no item when its template is unknown.</summary>
[Shared]
public sealed record ResourceItem(ZuvanInventoryItem? item, int count);

// The resource nodes of the scene, and what is gathered from them.
public sealed partial class Crafting
{
    const string HarvestRequest = "crafting.HARVEST_RESOURCE", GatherRequest = "crafting.GATHER_RESOURCE";

    readonly Dictionary<int, ResourceNode> resourceNodes = [];

    /// <summary>States that came before their nodes.</summary>
    readonly Dictionary<int, ResourceNodeQueue> resourceNodesQueue = [];

    /// <summary>A node's identifier, the negated one of a body that is skinned, or -1.</summary>
    public int CurrentResourceNode { get; set; } = None;

    public List<ResourceItem> ResourceLoot { get; set; } = [];

    /// <summary>
    /// Built anew on each read, so an index into it holds only until a wait begins or ends. If
    /// templates 12 and 15 dropped and 12 is being waited for, only 15 is listed.
    /// </summary>
    public List<ResourceItem> DropsLeft => ResourceLoot.FindAll(drop =>
        drop.item is { } item && !NetworkAPI.IsWaiting(GatherRequest, (CurrentResourceNode, item.templateId)));

    public void RegisterResourceNode(ResourceNode node)
    {
        resourceNodes[node.id] = node;
        // Remove hands over the state and deletes it at once, so a queued state is applied to one
        // registration only.
        if (resourceNodesQueue.Remove(node.id, out ResourceNodeQueue? state))
            node.Apply(state);
    }

    public void RemoveResourceNode(int id) => resourceNodes.Remove(id);

    public ResourceNode? GetResourceNode(int id) => resourceNodes.GetValueOrDefault(id).OrNone;

    public void HarvestResource(int resourceID)
    {
        // An open list would ask this node for what another one has given.
        if (resourceID != CurrentResourceNode)
            ZuvanEventSystem.DispatchEvent(ClientEvents.CloseResourceLootWindow);

        // The list that comes is no answer to what is taken meanwhile.
        NetworkAPI.BeginWait(HarvestRequest, costs: false);
        NetworkAPI.SendForPlayer(HarvestRequest, ("resourceID", resourceID));
        // Set before the answer comes, because ShowNodeOnCastingBar finds the node by it when the
        // harvest task starts.
        CurrentResourceNode = resourceID;
    }

    public void LootResource(ZuvanInventoryItem item)
    {
        // The key is the node with the template, so a second click on the same item sends nothing
        // while the first is pending, yet another item can be asked for.
        if (!NetworkAPI.TryBeginWait(GatherRequest, (CurrentResourceNode, item.templateId)))
            return;
        NetworkAPI.SendForPlayer(
            GatherRequest, ("resourceID", CurrentResourceNode), ("gatherAll", false), ("itemID", item.templateId));
    }

    public void HandleResourceNodeIcon(Props props) => MessageGuard.Run("", () =>
    {
        props.Rows("num", "p#*").ForEach(StoreIcons);
        // Must follow the storing of the rows: nodes answer this event by reading their icons from
        // the cache.
        ZuvanEventSystem.DispatchEvent(ClientEvents.ResourceNodeUpdate);
        ZuvanPrefabManager.Required.reloaded++;
    });

    void ListenForResources()
    {
        this.ListenToServer("resource_drops", HandleDrops);
        this.ListenToServer("resource_state", HandleState);
        this.ListenToServer("start_harvest_task", _ => ShowNodeOnCastingBar());
        this.ListenToServer("harvest_task_interrupted", _ => PlayerTask.Interrupt());
        this.ListenForDefinitions("ResourceNodeIcon", HandleResourceNodeIcon);
        this.ListenForDefinitions("ResourceNode", HandleResourceNodeIcon);
    }

    void StoreIcons(MessageRow row)
    {
        int profile = row.Int("pid"), setting = row.Int("set");
        string selectedData = row.String("icons2"), cursorData = row.String("iconc2");
        Sprite? selected = IconImages.DecodeSprite(selectedData);
        Texture? cursor = IconImages.DecodeTexture(cursorData);
        ZuvanPrefabManager.Required.SaveResourceNodeIcon(
            profile, setting, selected, selectedData, row.String("icons"),
            cursor, cursorData, row.String("iconc"), row.Long("date"));
        // Both numbers must match: icons for profile 4, setting 1 leave a node of profile 4,
        // setting 2 alone. Nodes that start later find theirs in the cache.
        foreach (ResourceNode node in resourceNodes.Values.Where(node => node.profileId == profile && node.settingId == setting))
        {
            node.selectedIcon = selected;
            node.cursorIcon = cursor;
        }
    }

    void HandleDrops(Props props)
    {
        // The waits end, and the list and node are set, before the event goes out. The window that
        // answers it reads DropsLeft, which would still hide items that are waited for.
        NetworkAPI.EndWait(HarvestRequest, GatherRequest);
        int node = props.Int("resourceNode");
        ResourceLoot = props.Rows("numDrops", "*#")
            .ReadEach(row => new ResourceItem(ItemOf(row.Int("drop")), row.Int("dropCount")));
        CurrentResourceNode = node;
        ZuvanEventSystem.DispatchEvent(ClientEvents.ResourceLootUpdate);
    }

    /// <summary>
    /// A second state for an absent node replaces the first, so registration applies just the
    /// latest.
    /// </summary>
    void HandleState(Props props)
    {
        int id = props.Int("nodeID");
        var state = ResourceNodeQueue.Read(props);
        if (GetResourceNode(id) is { } node)
            node.Apply(state);
        else
            resourceNodesQueue[id] = state;
    }

    void ShowNodeOnCastingBar()
    {
        if (GetResourceNode(CurrentResourceNode) is { } node)
            UGUICastingBar.Instance?.ShowTaskIcon(node.selectedIcon);
    }

    void LeaveDistantNode()
    {
        // Identifiers below 1 are None or the negated ones of bodies, which are not measured here.
        // The reach is the node's own: with 4, a player at exactly 4 stays and one at 4.1 leaves.
        if (CurrentResourceNode < 1 || GetResourceNode(CurrentResourceNode) is not { } node
            || !IsPlayerBeyond(node.maxDistanceInteraction, node.Owner))
        {
            return;
        }

        // With this reset the first test stops the next frame, so the event is not sent again.
        CurrentResourceNode = None;
        ZuvanEventSystem.DispatchEvent(ClientEvents.CloseResourceLootWindow);
    }

    void ForgetResources()
    {
        resourceNodesQueue.Clear();
        ResourceLoot = [];
        CurrentResourceNode = None;
    }
}
