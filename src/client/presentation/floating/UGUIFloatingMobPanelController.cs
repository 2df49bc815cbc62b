/*
 * Turns combat events and spoken chat lines into texts over mobs and buildings. OnStart sets up
 * one of two modes: a pool that lends panels as texts come, or activePanels, with a lasting panel
 * for each node. The event handlers get a panel from PanelFor or PanelForClaim and fill it.
 * OnLateUpdate places the panels of both stores, of which the unused one is empty, and gathers
 * those drawn on the screen in shown, so that KeepApart can part them.
 */
namespace Zuvan;

/// <summary>Puts combat texts and chat bubbles over the objects that they are about.</summary>
public sealed partial class UGUIFloatingMobPanelController : Component
{
    public UGUIFloatingMobPanel panelPrefab = null!;
    public bool showCombatText = true;
    public bool showFloatingChatBubbles = true;
    public bool showPlayerName;

    /// <summary>Each text takes a panel from a pool. When false, every mob has one panel of its own.</summary>
    public bool UseNewCombatTexts = true;

    readonly Dictionary<ZuvanObjectNode, UGUIFloatingMobPanel> activePanels = [];
    readonly List<UGUIFloatingMobPanel> shown = [];
    readonly List<Rect> taken = [];

    public static UGUIFloatingMobPanelController? Instance => Singleton<UGUIFloatingMobPanelController>.Instance;

    public void AddObject(ZuvanObjectNode node)
    {
        // A second panel for the same node would replace the first in the dictionary, and
        // HandleObjectRemoved could then no longer destroy the first.
        if (!UseNewCombatTexts && node.MobController is not null && !activePanels.ContainsKey(node) &&
            node.Properties.Bool("nameDisplay", true))
            activePanels[node] = MakePanel(node, showName: true);
    }

    public void HandleObjectRemoved(ZuvanObjectNode node)
    {
        if (activePanels.Remove(node, out UGUIFloatingMobPanel? panel))
            panel.Owner.Destroy();
    }

    protected override void OnStart()
    {
        // Comes first, so that a surplus controller is gone before it listens to events or makes
        // panels.
        if (!Singleton<UGUIFloatingMobPanelController>.Claim(this))
        {
            Owner.DestroyNow();
            return;
        }

        if (showCombatText)
            this.Listen(ClientEvents.CombatEvent, ShowCombatEvent);
        if (showFloatingChatBubbles)
            this.Listen(ClientEvents.ChatMsgSay, ShowChatLine);
        if (UseNewCombatTexts)
        {
            FillPool();
            return;
        }

        ClientAPI.WorldManager.ObjectAdded.Add(AddObject);
        ClientAPI.WorldManager.ObjectRemoved.Add(HandleObjectRemoved);
        if (ClientAPI.GetPlayerObject() is { } player)
            activePanels[player] = MakePanel(player, showPlayerName);
    }

    // Late, so that the camera has moved already and the texts do not trail behind their objects.
    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera)
            return;
        shown.Clear();
        PlacePooled(camera);
        foreach (var (node, panel) in activePanels)
            Place(panel, camera, node.Position, node.GameObject?.GetInChildren<Renderer>());
        if (shown.Count > 0)
            KeepApart();
    }

    /// <summary>Where they would cover each other, a text goes below those of the screen and the older ones.</summary>
    void KeepApart()
    {
        taken.Clear();
        Canvas.AddTaken(taken);
        // Sorting has to come before the loop: GiveWay adds each panel's room to taken, so a panel
        // yields only to what was added before it.
        shown.Sort(UGUIFloatingMobPanel.ByAge);
        foreach (UGUIFloatingMobPanel panel in shown)
            panel.GiveWay(taken);
    }

    void Place(UGUIFloatingMobPanel panel, Camera camera, Vector3 target, Renderer? body)
    {
        bool isNear = Vector3.Distance(target, camera.Owner.Position) <= panel.renderDistance;
        // Without a living body the distance alone decides, as for pooled mobs, whose entries hold
        // no renderer.
        panel.Owner.Active = isNear && (!body.Alive || IsInView(body, target, camera));
        if (!panel.Owner.Active)
            return;
        panel.RunUpdate(camera);
        // RunUpdate may just have ended the text. The panel is added even so, and GiveWay passes
        // over it because its combat text is empty.
        if (!panel.usingWorldSpaceCanvas)
            shown.Add(panel);
    }

    /// <summary>
    /// While the renderer is running, the target point must also lie in front of the camera and
    /// inside the view: at X = 1.02 the panel is hidden even if the body is visible.
    /// </summary>
    static bool IsInView(Renderer body, Vector3 target, Camera camera) => body.IsVisibleFrom(camera) &&
        (!body.IsRunning || camera.WorldToViewport(target) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 });

    /// <summary>A player without a living target takes up whatever is hit.</summary>
    static void PickUpTarget(long oid, bool byPlayer)
    {
        long current = ClientAPI.GetTargetOid();
        // A target with no health property counts as living through the default of 1. So does one
        // whose object is not found, since null does not equal 0.
        bool isFree = current == ZuvanWorldManager.NoTarget || ClientAPI.GetTargetObject()?.Properties.Int("health", 1) == 0;
        if (!isFree || oid == current || oid == ClientAPI.GetPlayerOid())
            return;
        ClientAPI.SetTarget(oid);
        if (byPlayer)
            ComboController.Instance?.OnTargetFound(oid);
    }

    UGUIFloatingMobPanel MakePanel(ZuvanObjectNode? node, bool showName)
    {
        UGUIFloatingMobPanel panel = panelPrefab.Clone(Owner);
        panel.Owner.LocalScale = Vector3.One;
        panel.SetMobDetails(node, showName);
        return panel;
    }

    /// <summary>
    /// Needs at least four fields. Fields 4 and 7, counted from 0, hold the claim and the building
    /// in it, and are read only when the target gives no known node; field 8 is the damage type,
    /// empty if absent.
    /// </summary>
    void ShowCombatEvent(string[] arguments)
    {
        if (arguments is not [var eventType, var caster, var target, var message, ..])
            return;
        ZuvanObjectNode? node = null;
        if (OID.NumberIn(target) is { } oid)
        {
            PickUpTarget(oid, byPlayer: OID.NumberIn(caster) == ClientAPI.GetPlayerOid());
            node = ClientAPI.GetObjectNode(oid);
        }

        UGUIFloatingMobPanel? panel = node is null
            ? PanelForClaim(arguments.ElementAtOrDefault(4), arguments.ElementAtOrDefault(7))
            : PanelFor(node, joins: false);
        panel?.ShowCombatText(message, eventType, arguments.ElementAtOrDefault(8) ?? "");
    }

    void ShowChatLine(string[] arguments)
    {
        // The chat window may not have seen the line yet. One in a language that the player has muted, it has emptied.
        string text = ChatText.WithoutLanguageFlag(arguments.FirstOrDefault() ?? "");
        if (text == "" || IsWhisper(text) || ChatText.EmojiCodes.Contains(text))
            return;
        ZuvanLogger.LogDebugMessage($"Got chat say event with numargs: {arguments.Length}");
        // Field 3 holds the speaker. Without a number there, or with a number that no known node
        // has, the line gets no bubble.
        if (OID.NumberIn(arguments.ElementAtOrDefault(3)) is { } oid && ClientAPI.GetObjectNode(oid) is { } speaker)
            PanelFor(speaker, joins: true)?.ShowChatBubble(text);

        static bool IsWhisper(string line) =>
            line.StartsWith("[from ", StringComparison.Ordinal) || line.StartsWith("[to ", StringComparison.Ordinal);
    }
}
