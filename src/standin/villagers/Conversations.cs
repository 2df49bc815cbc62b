namespace Vorlesk.StandIn;

/// <summary>Talking to villagers: their lists of options and their dialogues. They stand still for as long as it lasts.</summary>
public sealed class Conversations : ItemFeature
{
    /// <summary>Clients ask from a little farther, but end a conversation at this distance.</summary>
    const float Reach = 5;

    /// <summary>The stand-in hears of a player's steps a little late.</summary>
    const float Leeway = 1;

    readonly Dictionary<string, VillagerRole> roles = Villagers.Roles();
    readonly Dictionary<string, (string Title, Action<Player, Creature> Start)> services = [];

    public OrderedDictionary<int, DialogueRow> Dialogues { get; } =
        new(Villagers.Dialogues.Select(node => KeyValuePair.Create(node.Id, node)));

    /// <summary>The role of whoever has the name, spawned or not. It is empty at first, and a feature may add to it.</summary>
    public VillagerRole RoleOf(string name) => roles.GetValueOrDefault(name) ?? (roles[name] = new());

    public VillagerRole RoleOf(Creature villager) => villager.State<Talker>().Role ?? RoleOf(villager.Name);

    /// <summary>Gives one spawned creature a role of its own, and the properties by which clients know of it.</summary>
    public void Assign(Creature villager, VillagerRole role)
    {
        villager.State<Talker>().Role = role;
        bool talks = role.Lines.Count + role.StartsDialogues.Count + role.OtherActions.Count > 0;
        villager.Set(new Props
        {
            ["dialogue_available"] = talks ? 1 : null,
            ["itemstosell"] = role.MerchantTable != VillagerRole.NoGoods ? true : null,
            ["bankteller"] = role.OtherActions.Contains("Bank") ? true : null,
        });
    }

    /// <summary>Makes a kind of option known, for the roles and the replies that name it.</summary>
    public void AddService(string kind, string title, Action<Player, Creature> start) => services[kind] = (title, start);

    /// <summary>A service that closes the conversation, and has the client open a window by a message without keys.</summary>
    public void AddWindow(string kind, string title, string subtype) => AddService(kind, title, (player, villager) =>
    {
        Close(player, villager);
        player.Send(subtype);
    });

    /// <summary>The villager whom the player is talking to.</summary>
    public static Creature? PartnerOf(Player player) => player.State<Visitor>().Partner;

    /// <summary>Begins or goes on with a conversation. None, with the player told why, when it is out of reach.</summary>
    /// <param name="greets">A greeting gets no leeway: from farther than the reach the client would close it unseen.</param>
    public Creature? Address(Player player, long villagerOid, bool greets = false)
    {
        if (World.Find(villagerOid) is not Creature villager || villager.IsDead)
            return null;
        bool goesOn = PartnerOf(player) == villager;
        if (!player.IsWithin(Reach + (goesOn && !greets ? Leeway : 0), villager))
        {
            player.RefuseWithCode("TooFarAway");
            return null;
        }

        if (!goesOn)
            Attend(player, villager);
        return villager;
    }

    public static void Close(Player player, Creature villager, string audio = "") =>
        player.Send("close_dialogue", audio == "" ? [] : new() { ["audio"] = audio, ["npc"] = OID.fromLong(villager.Oid) });

    protected internal override void SetUp()
    {
        OnCommand("/getNpcInteractions", Addressed(Greet, greets: true));
        OnCommand("/startInteraction", Addressed(Choose));
        OnCommand("/dialogueOption", Addressed(Answer));
        AddService("Bank", "Open my account", (player, _) => World.Feature<Bank>().Open(player));
        AddWindow("GearModification", "Set gems and enchant", "gearmod_start");
    }

    protected internal override void OnTick(float seconds)
    {
        foreach (Player player in World.Players)
        {
            if (PartnerOf(player) is { } villager && !player.IsWithin(Reach + Leeway, villager))
                Release(player);
        }
    }

    protected internal override void OnLeaving(Player player) => Release(player);

    Action<Player, Command> Addressed(Action<Player, Creature, string> handle, bool greets = false) => (player, command) =>
    {
        if (Address(player, command.Target, greets) is { } villager)
            handle(player, villager, command.Text);
    };

    void Attend(Player player, Creature villager)
    {
        Release(player);
        player.State<Visitor>().Partner = villager;
        villager.IsTalking = true;
        villager.Place(villager.Position, Quaternion.Looking((player.Position - villager.Position).Flat));
    }

    void Release(Player player)
    {
        Visitor visitor = player.State<Visitor>();
        Creature? left = visitor.Partner;
        visitor.Partner = null;
        visitor.Node = null;
        left?.IsTalking = World.Players.Exists(other => PartnerOf(other) == left);
    }

    IEnumerable<TalkOption> OptionsAt(Player player, Creature villager)
    {
        VillagerRole role = RoleOf(villager);
        foreach (TalkOption option in World.Feature<Questing>().OptionsAt(player, villager))
            yield return option;
        if (role.MerchantTable != VillagerRole.NoGoods)
            yield return new("merchant", 0, "Show me your goods", () => World.Feature<Merchants>().ShowGoods(player, villager));
        foreach (string kind in role.OtherActions.Where(services.ContainsKey))
            yield return new(kind, 0, services[kind].Title, () => services[kind].Start(player, villager));
        foreach (DialogueRow node in role.StartsDialogues.Where(Dialogues.ContainsKey).Select(id => Dialogues[id]))
            yield return new(Reply.NextNode, node.Id, node.Title, () => Say(player, villager, node));
    }

    string NextLine(Creature villager)
    {
        List<string> lines = RoleOf(villager).Lines;
        return lines.Count == 0 ? "Good day to you." : lines[villager.State<Talker>().LinesSaid++ % lines.Count];
    }

    void Greet(Player player, Creature villager, string text)
    {
        var greeting = new Props { ["npcOid"] = OID.fromLong(villager.Oid), ["dialogue_text"] = NextLine(villager) };
        player.Send("npc_interactions", greeting.SetList("numInteractions", OptionsAt(player, villager), (props, i, option) =>
        {
            props[$"interactionType_{i}"] = option.Kind;
            props[$"interactionValue_{i}"] = false;
            props[$"interactionTitle_{i}"] = option.Title;
            props[$"interactionID_{i}"] = option.Id;
        }));
    }

    void Choose(Player player, Creature villager, string text) =>
        OptionsAt(player, villager).FirstOrDefault(option => text == $"{option.Id} {option.Kind}")?.Start();

    void Say(Player player, Creature villager, DialogueRow node)
    {
        player.State<Visitor>().Node = node;
        var said = new Props
        {
            ["npcOid"] = OID.fromLong(villager.Oid),
            ["dialogueID"] = node.Id,
            ["title"] = node.Title,
            ["text"] = node.Text,
            ["audio"] = node.Audio,
        };
        player.Send("npc_dialogue", said.SetList("numOptions", node.Replies, (props, i, reply) =>
        {
            props[$"option{i}action"] = reply.Kind;
            props[$"option{i}actionID"] = reply.Id;
            props[$"option{i}text"] = reply.Text;
            props[$"option{i}curr"] = reply.Price > 0 ? CurrencyTable.Copper : -1;
            props[$"option{i}currA"] = reply.Price;
            props[$"option{i}item"] = reply.Item;
            props[$"option{i}audio"] = reply.Audio;
        }));
    }

    /// <summary>Only a reply to the node that was said last counts, so a double click pays once.</summary>
    void Answer(Player player, Creature villager, string text)
    {
        Visitor visitor = player.State<Visitor>();
        DialogueRow? node = visitor.Node;
        if (node?.Replies.FirstOrDefault(reply => text == $"{node.Id} {reply.Kind} {reply.Id}") is not { } reply
            || !Settle(player, reply))
        {
            return;
        }

        if (reply.Kind == Reply.NextNode && Dialogues.TryGetValue(reply.Id, out DialogueRow? next))
            Say(player, villager, next);
        else if (services.TryGetValue(reply.Kind, out var service))
            service.Start(player, villager);
        else
            Close(player, villager, reply.Audio);
    }

    bool Settle(Player player, Reply reply)
    {
        if (reply.Item > 0 && !Bags.HasRoomFor(player, [(reply.Item, 1)]))
            return player.RefuseWithCode("InventoryFull");
        if (reply.Price > 0 && !Purse.Spend(player, reply.Price))
            return player.RefuseWithCode("NotEnoughCurrency");
        return reply.Item == 0 || Bags.Give(player, reply.Item);
    }

    sealed class Talker
    {
        public VillagerRole? Role { get; set; }
        public int LinesSaid { get; set; }
    }

    sealed class Visitor
    {
        public Creature? Partner { get; set; }
        public DialogueRow? Node { get; set; }
    }
}
