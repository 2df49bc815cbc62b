namespace Zuvan;

/// <summary>Follows one object with a combat text, a chat bubble and, where the template has them, name labels.</summary>
public sealed partial class UGUIFloatingMobPanel : Component
{
    const int BubbleLineLength = 60;

    /// <summary>What is longer is cut off. The chat has all of it.</summary>
    const int LongestSaid = 4 * BubbleLineLength;
    const int LevelsToStandOut = 6;

    static readonly string[] shownProperties =
    [
        "level", "reaction", "adminLevel", "nameDisplay", "guildName", "questavailable", "questinprogress", "questconcludable",
        "dialogue_available", "itemstosell",
    ];

    /// <summary>None for a panel that is not from the pool.</summary>
    public UGUIFloatingMobPanelController? FloatingPanelController;

    public int ThisPanelID;
    public Label? nameText, tagText, levelText;
    public SceneObject chatPanel = null!;
    public Label chatText = null!;
    public bool usingWorldSpaceCanvas = true;

    /// <summary>In the world, it tilts with the camera as well as turning with it.</summary>
    public bool faceCamera = true;

    public float renderDistance = 50;
    public float chatDisplayTime = 3;
    public Color friendlyNameColour = Color.Green, neutralNameColour = Amber, enemyNameColour = Color.Red;

    readonly List<Subscription> watches = [];
    ZuvanObjectNode? mobNode;
    ClaimObject? claimObject;

    /// <summary>The height of the mount under the object.</summary>
    float addNameHeight;

    float stopDisplay;

    /// <summary>Where the layout puts the bubble.</summary>
    Vector2? bubbleOffset;

    static Color Amber => new(1, 235 / 255f, 4 / 255f);

    public void SetMobDetails(ZuvanObjectNode? node, bool showName)
    {
        watches.ForEach(watch => watch.End());
        watches.Clear();
        mobNode = node;
        claimObject = null;
        if (showName)
        {
            foreach (string property in shownProperties)
                watches.Add(this.Watch(node, property, () => UpdateNameDisplay(showName)));
            watches.Add(this.Watch(node, "mount", HandleMount));
        }

        UpdateNameDisplay(showName);
    }

    /// <summary>Its texts start where the building's health bar is.</summary>
    public void SetClaimObject(ClaimObject building)
    {
        SetMobDetails(null, false);
        claimObject = building;
    }

    public void UpdateNameDisplay(bool show)
    {
        HandleMount();
        ZuvanObjectNode? named = show && mobNode?.Properties.Bool("nameDisplay", true) == true ? mobNode : null;
        nameText?.Text = named?.Name;
        tagText?.Text = named?.Properties.String("guildName", "") is { Length: > 0 } guild ? $"<{guild}>" : "";
        ShowLevel(named?.Properties.Get<int?>("level", null));
        if (named is null)
            return;

        Color color = named.Properties.Int("reaction", 0) switch
        {
            < 0 => enemyNameColour,
            > 0 => friendlyNameColour,
            _ => neutralNameColour,
        };
        nameText?.Color = color;
        tagText?.Color = color;
    }

    public void RunUpdate(Camera camera)
    {
        if (Anchor() is not { } anchor)
        {
            UpdateCombatText(reset: true);
            return;
        }

        if (usingWorldSpaceCanvas)
        {
            Owner.Position = anchor;
            Owner.Rotation = faceCamera ? camera.Owner.Rotation : Quaternion.Euler(0, camera.Owner.Angles.Y, 0);
        }
        else
        {
            Owner.Position = (camera.WorldToScreen(anchor).XY + Vector2.UnitY * NameRise()).WithZ();
            KeepBubbleOnScreen();
        }

        UpdateCombatText(reset: false);
    }

    /// <summary>Another player wrote the text, so its tags and line breaks are dropped.</summary>
    public void ShowChatBubble(string text)
    {
        chatPanel.Active = true;
        chatText.Text = Wrapped(Shortened(RichText.Strip(text).ReplaceLineEndings(" ").Trim()));
        stopDisplay = Clock.Now + chatDisplayTime;
    }

    public void HideChatBubble()
    {
        ZuvanLogger.LogDebugMessage($"HideChatBubble ({Owner})");
        FloatingPanelController.OrNone?.Release(ThisPanelID);
        chatText.Text = "";
    }

    /// <summary>The text that began first ends first.</summary>
    internal static int ByAge(UGUIFloatingMobPanel a, UGUIFloatingMobPanel b) =>
        (a.stopDisplay, a.ThisPanelID).CompareTo((b.stopDisplay, b.ThisPanelID));

    /// <summary>Takes down the combat text and the bubble.</summary>
    internal void ClearTexts()
    {
        stopDisplay = 0;
        combatText.Text = "";
        chatText.Text = "";
        chatPanel.Active = false;
    }

    static string Wrapped(string text)
    {
        for (int line = 1, lines = text.Length / BubbleLineLength; line <= lines; line++)
        {
            int space = text.IndexOf(' ', line * BubbleLineLength);
            if (space < 0)
                break;

            // After a very long word, the next line would begin at the same space.
            if (text[space - 1] != '\n')
                text = text.Insert(space, "\n");
        }

        return text;
    }

    static string Shortened(string text)
    {
        if (text.Length <= LongestSaid)
            return text;
        int end = text.LastIndexOf(' ', LongestSaid);
        if (end < LongestSaid - BubbleLineLength)
            end = char.IsLowSurrogate(text[LongestSaid]) ? LongestSaid - 1 : LongestSaid;
        return $"{text[..end]}…";
    }

    // That of a speaker who is out of view stays out too.
    void KeepBubbleOnScreen()
    {
        if (!chatPanel.Active)
            return;
        UiRect bubble = chatPanel.Rect;
        bubble.Offset = bubbleOffset ??= bubble.Offset;
        if (Rect.FromCorners(Vector2.Zero, Screen.Size).Contains(Owner.Position.XY))
            bubble.KeepOnScreen();
    }

    /// <summary>A name that has risen over the hero takes along what floats over it.</summary>
    float NameRise() => MathF.Max(0, mobNode?.GameObject.OrNone?.Get<ZuvanMobName>()?.mobName.OrNone?.Shift.Y ?? 0);

    Vector3? Anchor() =>
        claimObject.Alive ? claimObject.Owner.Position + claimObject.positionHealthBar
        : mobNode?.MobController is { } controller ? mobNode.Position + Vector3.Up * (controller.nameHeight + addNameHeight)
        : null;

    void HandleMount()
    {
        if (mobNode?.Parent is not { } mount)
            addNameHeight = 0;
        else if (mount.Get<Mover>() is { } body)
            addNameHeight = body.Height * mount.LocalScale.Y;
    }

    void ShowLevel(int? level)
    {
        levelText?.Text = level is null ? "" : $"[Level {level}]";
        int? lead = level - ClientAPI.GetPlayerObject()?.Properties.Get<int?>("level", null);
        if (lead is >= LevelsToStandOut or <= -LevelsToStandOut)
            levelText?.Color = lead > 0 ? Color.Red : Color.Green;
    }
}
