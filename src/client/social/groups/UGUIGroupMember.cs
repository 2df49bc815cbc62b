/*
 * Draws one GroupMember and turns clicks on it into targeting or requests to ZuvanGroup.
 * UpdateGroupMember is the way in: it clears the frame when the member changes, then fills in
 * texts, bars, portrait and leader icon. Effects take a separate path, in which CheckEffects reads
 * them from the member into memberEffects and UpdateEffects redraws from that list. A portrait
 * that can't be found yet is tried again from OnUpdate. Disabling the frame makes it forget its
 * member.
 */
namespace Zuvan;

/// <summary>The frame of one member of the group. A click targets the member; a right click opens the leader's menu.</summary>
public sealed class UGUIGroupMember : Component, IClickHandler
{
    public Label name = null!, levelText = null!;
    public Image portrait = null!, portraitOffline = null!, leaderIcon = null!;
    public UiRect popupMenu = null!;

    // A bar may be a filled image, a slider, or an element that is drawn by its width.
    public Image ihealthBar = null!, imanaBar = null!;
    public Slider? healthBar, manaBar;
    public UiRect? dHealthBar, dManaBar;
    public float fillMinWidth = 35, fillMaxWidth = 213;
    public Label healthText = null!;
    public Label? manaText;
    public string healthStat = "health", healthMaxStat = "health-max", manaStat = "mana", manaMaxStat = "mana-max";

    public readonly List<UGUIEffect> effectButtons = [];
    public SceneObject safe_zone_status = null!;

    /// <summary>Shows only the effects that are active.</summary>
    public bool activeEffect = true;

    GroupMember? member;
    List<ZuvanEffect> memberEffects = [];
    bool portraitNeedsLoaded;

    /// <summary>What the layout shows for someone who has no portrait.</summary>
    Sprite? stranger;

    public void UpdateGroupMember(GroupMember? shown)
    {
        // Members are compared by oid because each group update builds new GroupMember objects.
        // Comparing the objects themselves would clear the frame, and close an open menu, at every
        // update.
        if (shown?.oid != member?.oid)
            ClearFrame();
        member = shown;
        if (member is null)
            return;

        name.Text = member.name;
        if (member.properties.TryGetValue("level", out object? level))
            levelText.Text = $"{level}";
        portraitOffline.Owner.Active = member.status == 0;
        // An offline member gets only the word; the health bar keeps the fill it had.
        if (member.status == 0)
            healthText.Text = "Offline";
        else if (Amount(healthStat, healthMaxStat) is { } health)
            ShowHealth(health.Share, health.Text);
        // Amount needs both stats and gives null if either is missing. A value of 50 with a
        // maximum of 200 gives a share of 0.25 and the text "50 / 200"; a maximum of 0 gives an
        // empty bar instead of a division by zero.
        if (Amount(manaStat, manaMaxStat) is { } mana)
            ShowMana(mana.Share, mana.Text);
        else
            ZuvanLogger.LogError("No mana param");
        SetPortrait();
        leaderIcon.Enabled = ZuvanGroup.Instance?.leaderOid == member.oid;
    }

    public void SetPortrait()
    {
        if (member is null)
            return;
        Sprite? picture;
        if ((TextOf("portrait") ?? TextOf("custom:portrait")) is { } named)
        {
            picture = PortraitManager.LoadPortrait(named);
        }
        else
        {
            SceneObject? body = ClientAPI.GetObjectNode(member.oid)?.GameObject;
            // Without a named portrait the picture depends on the member's object in the world.
            // While that object is absent the flag stays set, and OnUpdate calls this method again
            // each frame until it appears.
            portraitNeedsLoaded = body is null;
            picture = PortraitManager.Instance?.LoadPortrait(body?.Get<ZuvanNode>());
        }

        if (picture is not null)
            portrait.Sprite = picture;
    }

    /// <summary>
    /// Maps a share of 0 to 1 onto the range of widths. With the default limits, 0 gives 35, 0.5
    /// gives 124 and 1 gives 213.
    /// </summary>
    public void UpdateBarFill(UiRect? bar, float fill) => bar?.Width = MathF.Round(float.Lerp(fillMinWidth, fillMaxWidth, fill));

    public void CheckEffects()
    {
        memberEffects = member is null ? [] : SeenEffects.In(member.properties);
        UpdateEffects();
    }

    public void UpdateEffects() =>
        EffectIcons.Show(effectButtons, memberEffects, activeEffect, safe_zone_status, showText: false);

    /// <summary>Shows the player's own effects in place of the member's.</summary>
    public void UpdateEffectButtons() =>
        EffectIcons.Show(effectButtons, Abilities.Instance?.PlayerEffects ?? [], onlyActive: false, safeZoneMarker: null);

    /// <summary>
    /// Sends a request only. The leader icon moves when a later update brings the new leaderOid.
    /// </summary>
    public void PromoteToLeader()
    {
        ZuvanGroup.Instance?.PromoteToLeader(member?.oid);
        SetMenuOpen(false);
    }

    public void Kick()
    {
        ZuvanGroup.Instance?.RemoveGroupMember(member?.oid);
        SetMenuOpen(false);
    }

    public void deactive() => UpdateGroupMember(null);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.IsLeft && member?.oid is { } oid)
            ClientAPI.SetTarget(oid.ToLong());
        else if (pointer is { IsRight: true, ClickCount: <= 1 }
            && (popupMenu.Owner.Active || ZuvanGroup.Instance is { PlayerLeads: true }))
        {
            // An open menu can be closed even after the player has lost the lead, but opening it
            // needs the lead. The limit on ClickCount keeps the second click of a double click
            // from undoing the first.
            SetMenuOpen(!popupMenu.Owner.Active);
        }
    }

    void IClickHandler.OnClick(PointerEvent pointer) => OnPointerClick(pointer);

    protected override void OnUpdate()
    {
        if (portraitNeedsLoaded)
            SetPortrait();
    }

    protected override void OnDisable() => deactive();

    string? TextOf(string key) => member?.properties.GetValueOrDefault(key) is string { Length: > 0 } text ? text : null;

    (float Share, string Text)? Amount(string stat, string maxStat) =>
        member is not null && member.properties.TryGet(stat, out int value) && member.properties.TryGet(maxStat, out int most)
            ? (most > 0 ? Math.Clamp((float)value / most, 0, 1) : 0, $"{value} / {most}")
            : null;

    void ShowHealth(float share, string text)
    {
        ShowBar(share, ihealthBar, healthBar, dHealthBar);
        healthText.Text = text;
    }

    void ShowMana(float share, string text)
    {
        ShowBar(share, imanaBar, manaBar, dManaBar);
        manaText?.Text = text;
    }

    void ShowBar(float share, Image image, Slider? slider, UiRect? byWidth)
    {
        image.FillAmount = share;
        slider?.Value = share;
        UpdateBarFill(byWidth, share);
    }

    /// <summary>Members move up when one leaves. Nothing of the last one may stay, least of all a menu that kicks.</summary>
    void ClearFrame()
    {
        if (popupMenu.Owner.Active)
            SetMenuOpen(false);
        // The first change of member comes here before SetPortrait has replaced the sprite, so the
        // layout's own picture is remembered then and put back on later changes.
        portrait.Sprite = stranger ??= portrait.Sprite;
        portraitNeedsLoaded = false;
        levelText.Text = "";
        ShowHealth(0, "");
        ShowMana(0, "");
    }

    void SetMenuOpen(bool open) => popupMenu.SetContextMenuOpen(open);
}
