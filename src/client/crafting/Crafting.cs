namespace Zuvan;

/// <summary>The crafting and gathering manager. It keeps the icons of resource nodes in the definitions cache.</summary>
public sealed class Crafting : Component
{
    readonly Dictionary<int, ResourceNode> resourceNodes = [];

    public static Crafting? Instance => Singleton<Crafting>.Instance;

    public int CurrentResourceNode { get; private set; } = -1;

    public void RegisterResourceNode(ResourceNode node) => resourceNodes[node.id] = node;

    public void RemoveResourceNode(int id) => resourceNodes.Remove(id);

    public ResourceNode? GetResourceNode(int id) => resourceNodes.GetValueOrDefault(id).OrNone;

    public void HarvestResource(int resourceID)
    {
        NetworkAPI.SendForPlayer("crafting.HARVEST_RESOURCE", ("resourceID", resourceID));
        CurrentResourceNode = resourceID;
    }

    public void HandleResourceNodeIcon(Props props)
    {
        ZuvanPrefabManager cache = ZuvanPrefabManager.Required;
        foreach (MessageRow row in props.Rows("num", "p#*"))
        {
            string selected = row.String("icons2"), cursor = row.String("iconc2");
            cache.SaveResourceNodeIcon(
                row.Int("pid"), row.Int("set"),
                IconImages.DecodeSprite(selected), selected, row.String("icons"),
                IconImages.DecodeTexture(cursor), cursor, row.String("iconc"), row.Long("date"));
        }

        ZuvanEventSystem.DispatchEvent(ClientEvents.ResourceNodeUpdate);
        cache.reloaded++;
    }

    protected override void OnStart()
    {
        if (!Singleton<Crafting>.Claim(this))
            return;
        this.ListenForDefinitions("ResourceNodeIcon", HandleResourceNodeIcon);
        this.ListenForDefinitions("ResourceNode", HandleResourceNodeIcon);
    }
}
