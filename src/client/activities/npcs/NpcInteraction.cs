namespace Zuvan;

/// <summary>
/// The client's side of talking to an NPC. The first one to start is the manager; one on an NPC's model only shows that the
/// player has been there.
/// </summary>
public sealed partial class NpcInteraction : Component
{
    /// <summary>How far, in metres, the player may walk from the NPC before the conversation ends.</summary>
    const float TalkingReach = 5;

    /// <summary>Asks somebody for what they offer.</summary>
    public const string Greeting = "/getNpcInteractions";

    List<NpcInteractionEntry> interactionOptions = [];

    public static NpcInteraction? Instance => Singleton<NpcInteraction>.Instance;

    /// <summary>The instance, for callers that cannot work without it.</summary>
    public static NpcInteraction Required => Singleton<NpcInteraction>.Required;

    /// <summary>Whom the player is talking to.</summary>
    public OID? NpcId { get; private set; }

    public ZuvanObjectNode? Npc => ClientAPI.GetObjectNode(NpcId);

    public IReadOnlyList<NpcInteractionEntry> InteractionOptions => interactionOptions;

    /// <summary>The last dialogue node, or the words that came with the last list of options.</summary>
    public Dialogue? Dialogue { get; private set; }

    public void GetInteractionOptionsForNpc(long npcOid)
    {
        // Whoever turns to somebody else may come back at once.
        if (!NetworkAPI.IsWaiting(Greeting, npcOid))
            NetworkAPI.EndAllWaits(Greeting);
        NetworkAPI.SendTargetedCommandOnce(npcOid, Greeting, costs: false);
    }

    /// <summary>Makes an NPC the current one, and forgets the options of any other.</summary>
    public void TurnTo(OID? npc)
    {
        if (npc != NpcId)
            interactionOptions = [];
        NpcId = npc;
    }

    /// <summary>Plays a named sound where the current NPC stands.</summary>
    public void PlayVoice(string clip)
    {
        if (clip.Length > 0 && Npc is { GameObject: { } speaker } npc)
            ZuvanNpcAudioManager.Instance?.PlayAudio(clip, speaker, npc.Oid);
    }

    protected override void OnStart()
    {
        if (indicator is not null || !Singleton<NpcInteraction>.Claim(this))
            return;
        this.ListenToServer("npc_interactions", HandleInteractions);
        this.ListenToServer("npc_dialogue", HandleDialogue);
        this.ListenToServer("close_dialogue", HandleCloseDialogue);
        this.ListenToServer("MerchantList", HandleMerchantList);
        ListenForWheelOfFate();
        Announce("repair_start", ClientEvents.RepairStart);
        this.ListenToServer("repair_successful", HandleRepaired);
        this.ListenToServer("item_purchase_result", HandlePurchaseResult);
        Announce("auction_house_start", ClientEvents.AuctionOpen);
        Announce("mail_start", ClientEvents.MailboxOpen);
        Announce("gearmod_start", ClientEvents.GearModificationOpen);
        this.ListenForLeavingWorld(ForgetConversation);
    }

    protected override void OnUpdate()
    {
        EndDistantConversation();
        ShowVisit();
    }

    void Announce(string subtype, string eventName) =>
        this.ListenToServer(subtype, _ => ZuvanEventSystem.DispatchEvent(eventName));

    void HandleInteractions(Props props)
    {
        OID? npc = props.OidOrNone("npcOid");
        string words = props.String("dialogue_text");
        interactionOptions = props.Rows("numInteractions", "interaction*_#").ReadEach(row => new NpcInteractionEntry
        {
            interactionType = row.String("Type"),
            interactionTitle = row.String("Title") + (row.Bool("Value", false) ? " (Complete)" : ""),
            interactionID = row.Int("ID"),
            npcId = npc,
        });
        NpcId = npc;
        Dialogue = words.Length > 0 ? new() { text = words } : null;
        ZuvanEventSystem.DispatchEvent(ClientEvents.NpcInteractionsUpdate);
    }

    void HandleDialogue(Props props)
    {
        ZuvanLogger.LogDebugMessage("_HandleNpcDialogue");
        Dialogue = Dialogue.Read(props);
        NpcId = Dialogue.npcId;
        ZuvanEventSystem.DispatchEvent(ClientEvents.DialogueUpdate);
        ZuvanLogger.LogDebugMessage("_HandleNpcDialogue End");
    }

    void HandleCloseDialogue(Props props)
    {
        PlayVoice(props.String("audio", ""));
        ZuvanEventSystem.DispatchEvent(ClientEvents.CloseNpcDialogue);
    }

    void EndDistantConversation()
    {
        if (NpcId is null || Npc?.GameObject is not { } npc || ClientAPI.GetPlayerObject() is not { } player
            || Vector3.Distance(player.Position, npc.Position) <= TalkingReach)
        {
            return;
        }

        NpcId = null;
        ZuvanEventSystem.DispatchEvent(ClientEvents.CloseNpcDialogue);
        if (Dornwix.UGUICraftingPanelNew.Instance is { IsShow: true } upgrading)
            upgrading.Hide();
    }

    void ForgetConversation()
    {
        NpcId = null;
        Dialogue = null;
        interactionOptions = [];
        merchantItems = [];
    }
}
