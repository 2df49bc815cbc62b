namespace Zuvan;

/// <summary>What an object offers the player, and the requests that take it up. The cursor and the prompts share them.</summary>
static class NodeOffers
{
    // In metres.
    public const float ArmsReach = 4, TalkingReach = 6;

    const string UseRequest = "zv.OBJECT_ACTIVATED";

    static readonly string[] questProperties = ["questconcludable", "questavailable", "questinprogress"];

    /// <summary>The kind of request that uses this object, which answers by changing.</summary>
    public static string UseOf(long oid) => $"{UseRequest} {oid}";

    extension(ZuvanNode node)
    {
        /// <summary>None without a player.</summary>
        public float? DistanceFromPlayer =>
            ClientAPI.GetPlayerObject() is { } player ? Vector3.Distance(node.Position, player.Position) : null;

        /// <summary>The first of the quest properties that is true.</summary>
        public string? QuestBusiness
        {
            get
            {
                foreach (string property in questProperties)
                {
                    if (node.Is(property))
                        return property;
                }

                return null;
            }
        }

        public bool HasBusiness => node.QuestBusiness is not null || node.Is("itemstosell") || node.Is("bankteller");

        public bool OffersDialogue => node.ValueOf("dialogue_available") is > 0;

        /// <summary>A click starts no fight with it, even when it is attackable.</summary>
        public bool IsPeaceful => node.ValueOf("targetType") is > 0 || node.IsPlayer();

        public bool IsTargetable => !node.Has("targetable") || node.Is("targetable");

        public bool Is(string property) => node.CheckBooleanProperty(property);

        public bool Has(string property) => node.PropertyExists(property);

        public object? ValueOf(string property) => node.GetProperty<object?>(property, null);

        public void AskForLoot() => Looting.AskFor(node.Oid);

        public void AskForItems() => NetworkAPI.SendTargetedCommand(node.Oid, "/openMob");

        public void AskForOptions() => NpcInteraction.Instance?.GetInteractionOptionsForNpc(node.Oid);

        public void OpenShop()
        {
            object? shop = node.ValueOf("plyShopId");
            ZuvanPlayerShop.Instance?.Awaited = shop;
            NetworkAPI.SendOnce(
                ZuvanPlayerShop.VisitRequest, new() { ["playerOid"] = node.Oid, ["shop"] = shop }, costs: false);
        }

        public void AskForArenas() =>
            NetworkAPI.Send("arena.getTypes", ("playerOid", ClientAPI.GetPlayerOid()), ("type", node.ValueOf("arena_portal")));

        public void PickUpFlag() =>
            NetworkAPI.Send("arena.pickupFlag", ("playerOid", ClientAPI.GetPlayerOid()), ("team", node.ValueOf("arena_flag")));

        public void AskAboutDome() => NetworkAPI.SendForPlayer("zv.DOME_ENQUIRY", ("domeID", node.ValueOf("DomeWarden")));

        public void Use()
        {
            if (NetworkAPI.TryBeginWait(UseOf(node.Oid), node.Oid, costs: false))
                NetworkAPI.SendForPlayer(UseRequest, ("object", node.Oid));
        }

        /// <summary>The server tells a body from a resource node by the sign of its number.</summary>
        public void Skin() => Crafting.Instance?.HarvestResource(unchecked(-(int)node.Oid));
    }
}
