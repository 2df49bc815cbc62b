/*
 * Registers the client's own slash commands with ZuvanCommand, which calls a handler with the text
 * after the command's word. Handlers either write to the chat or pass a request to the group, the
 * guild or the network. They may throw: HandleCommand catches the exception and logs it, so a
 * failed command shows the player nothing by itself.
 */
namespace Zuvan;

/// <summary>The slash commands that are built into the client.</summary>
public sealed class StandardCommands : Component
{
    const string ProbeResource = "Content/BuildingGridProbe";

    public static StandardCommands? Instance => Singleton<StandardCommands>.Instance;

    /// <summary>
    /// Throws when there is no player, which ends the command before anything that needs one is
    /// sent.
    /// </summary>
    static ZuvanPlayer Player => ClientAPI.WorldManager.Player ?? throw new InvalidOperationException("There is no player.");

    static ZuvanObjectNode TargetOrPlayer => ClientAPI.GetTargetObject() ?? Player;

    static ZuvanGroup Group => Singleton<ZuvanGroup>.Required;

    static ZuvanGuild Guild => Singleton<ZuvanGuild>.Required;

    public void Quit() => ClientAPI.Quit();

    protected override void OnStart()
    {
        // A second instance must stop here, since registering a word twice throws.
        if (!Singleton<StandardCommands>.Claim(this))
            return;
        Register(HandleLoc, "loc");
        Register(HandleOrient, "orient");
        Register(HandleProperties, "props");
        Register(HandleProperty, "prop");
        Register(HandleSay, "say", "s");
        Register(HandleGroupChat, "group", "p");
        Register(HandleLeaveGroup, "leave");
        Register(HandleSpawnPet, "pet");
        Register(HandlePurchaseSkillPoint, "purchaseSkillPoint");
        Register(HandleBuildingGridProbe, "probe");
        Register(HandleSpawner, "spawner");
        Register(HandleClaim, "claim");
        Register(HandleWave, "wave");
        Register(HandleAdmin, "admin");
        Register(HandleCreateGuild, "gcreate");
        Register(HandleInviteToGuild, "ginvite");
        Register(HandleGuildQuit, "gquit");
        Register(HandleGuildDisband, "gdisband");
        Register(HandleGuildChat, "guild", "g");
        Register(HandleArena, "arena");
        Register(HandleShowCurrency, "showCurrency");
    }

    /// <summary>
    /// Gives each word the same handler, so "/say hi" and "/s hi" do the same. Words are matched by
    /// exact case: "/Loc" finds no handler here and goes to the server. A word that is already
    /// taken throws, and the registrations after it in OnStart are not reached.
    /// </summary>
    static void Register(CommandHandler handler, params ReadOnlySpan<string> words)
    {
        foreach (string word in words)
            ZuvanCommand.RegisterCommandHandler(word, handler);
    }

    static void HandleLoc(string rest)
    {
        ZuvanLogger.LogDebugMessage("Got loc command");
        Vector3 at = TargetOrPlayer.Position;
        ClientAPI.Write($"Target Position: ({at.X:0.00}, {at.Y:0.00}, {at.Z:0.00})");
    }

    static void HandleOrient(string rest)
    {
        ZuvanLogger.LogDebugMessage("Got orient command");
        Quaternion turn = Player.Orientation;
        ClientAPI.Write($"Player Position: ({turn.X:0.000}, {turn.Y:0.000}, {turn.Z:0.000}, {turn.W:0.000})");
    }

    static void HandleProperties(string rest) =>
        ListProperties($"with num Properties: {TargetOrPlayer.Properties.Count}", containing: "");

    static void HandleProperty(string rest) => ListProperties($"matching: {rest}", containing: rest);

    /// <summary>
    /// Lists the properties whose name contains the text, by exact case: "/prop heal" finds
    /// "health" but not "Health". Values are not searched. Anyone but an admin gets no output.
    /// </summary>
    static void ListProperties(string heading, string containing)
    {
        if (!ClientAPI.IsPlayerAdmin())
            return;
        ZuvanObjectNode node = TargetOrPlayer;
        // Names and values are escaped so that markup characters in them are shown as text.
        ClientAPI.Write(RichText.Escape($"Properties for: {node.Name} ({node.Oid}) {heading}"));
        foreach (var (name, value) in node.Properties.Where(property => property.Key.Contains(containing)))
            ClientAPI.Write(RichText.Escape($"{name}: {value}"));
    }

    /// <summary>
    /// Also receives lines typed without a slash, because HandleCommand puts "/say " in front of
    /// them. It only sends the message and writes nothing to the chat window itself.
    /// </summary>
    static void HandleSay(string rest)
    {
        ZuvanLogger.LogDebugMessage($"Got say command with message: {rest}");
        var message = new CommMessage { SenderName = Player.Name, ChannelId = ChatChannel.Say, Message = rest };
        NetworkAPI.SendMessage(message);
        ZuvanLogger.LogDebugMessage($"Sent chat message: {message}");
    }

    static void HandleGroupChat(string rest) => Group.SendGroupChatMessage(rest);

    static void HandleLeaveGroup(string rest) => Group.LeaveGroup();

    static void HandleSpawnPet(string rest) => TemplateAt("").Clone();

    static void HandlePurchaseSkillPoint(string rest) => NetworkAPI.SendForPlayer("combat.PURCHASE_SKILL_POINT");

    static void HandleBuildingGridProbe(string rest)
    {
        TemplateAt(ProbeResource).Clone(Player.Position, Player.Orientation);
        ZuvanLogger.LogDebugMessage("Created probe");
    }

    /// <summary>
    /// Turns a missing resource into an exception that names the key, so callers can clone the
    /// result without a null check.
    /// </summary>
    static SceneObject TemplateAt(string key) =>
        Resources.Load<SceneObject>(key) ?? throw new InvalidOperationException($"There is no resource \"{key}\".");

    static void HandleSpawner(string rest) => UGUIMobCreator.Instance?.ToggleBuildingModeEnabled();

    static void HandleAdmin(string rest) => UGUIAdminPanel.Instance?.Show();

    static void HandleClaim(string rest)
    {
        // The size is parsed before the call is made. "/claim 20" sends 20, while "/claim" or
        // "/claim big" throws, and then neither the request nor the line below goes out.
        NetworkAPI.SendForPlayer("voxel.CREATE_CLAIM", ("loc", Player.Position), ("size", int.Parse(rest)));
        ClientAPI.Write("Sent claim message");
    }

    static void HandleWave(string rest) =>
        NetworkAPI.SendForPlayer("zv.PLAY_COORD_EFFECT", ("coordEffect", "PlayWaveAnimation"), ("hasTarget", false));

    static void HandleCreateGuild(string rest) => Guild.CreateGuild(rest);

    /// <summary>
    /// A typed name wins over the target and is sent as text. Without one, the target's identifier
    /// is sent, provided it is at least 1 and not the player's own. Otherwise nothing happens.
    /// </summary>
    static void HandleInviteToGuild(string rest)
    {
        if (rest != "")
            Guild.SendGuildCommand("invite", null, rest);
        else if (ClientAPI.GetTargetOid() is >= 1 and var target && target != ClientAPI.GetPlayerOid())
            Guild.SendGuildCommand("invite", OID.fromLong(target), null);
    }

    static void HandleGuildQuit(string rest) => Guild.SendGuildCommand("quit", null, null);

    /// <summary>
    /// The typed text travels in the same argument that carries the name of an invited player, as
    /// it does for guild chat below.
    /// </summary>
    static void HandleGuildDisband(string rest) => Guild.SendGuildCommand("disband", null, rest);

    static void HandleGuildChat(string rest) => Guild.SendGuildCommand("chat", null, rest);

    static void HandleArena(string rest)
    {
        NetworkAPI.SendForPlayer("arena.joinQueue", ("arenaType", 1));
        ClientAPI.Write("Sent arena message");
    }

    static void HandleShowCurrency(string rest)
    {
        Inventory inventory = Inventory.Required;
        // Builds one line for each currency held, the amount before the name, such as "20 Gold".
        // They are joined into a single chat message below.
        IEnumerable<string> lines =
            inventory.Money.currencies.Select(held => $"{held.Value.current} {inventory.GetCurrencyName(held.Key)}\n");
        ClientAPI.Write($"Currencies:\n{string.Concat(lines)}");
    }
}
