/*
 * Holds one item on the ground together with its label, icon and sounds. Setup fills it from the
 * server's record, starts the fall that OnUpdate carries on, and writes the label. A click on the
 * item, a click on the label and AutoLootTrigger all end in Loot, which only sends a request. The
 * object is destroyed by GroundLootManager, and OnDestroy then takes the label and the icon
 * texture with it.
 */
namespace Zuvan;

/// <summary>An item on the ground. It stays, also after it is picked up, until the server no longer lists it.</summary>
public sealed partial class GroundItemDisplay : Component, IMouseHandler
{
    const float LootEffectSeconds = 10;
    const int IconPixels = 96;
    const string LineBreak = "<br>";

    public long lootId;
    /// <summary>
    /// Both are -1 until Setup has run.
    /// </summary>
    public int templateId = -1, stack = -1;
    public long lastOwnerOid = GroundItem.Anyone;
    public GroundCell gridLoc;

    /// <summary>How far above the object its label stands.</summary>
    public float height = 0.6f;

    /// <summary>Copied on picking up.</summary>
    public SceneObject? lootEffectObject;

    public string lootCoordEffect = "";

    /// <summary>Its material is given the item's icon.</summary>
    public Renderer? iconParticle;

    public MiniMapItem? minimapItem;
    public GroundItemDisplayUGUI? uiElement;

    /// <summary>
    /// The icon that was applied last, kept so that ShowIcon can skip an update that brings the
    /// same one.
    /// </summary>
    [Transient]
    Sprite? shownIcon;

    /// <summary>
    /// Made by ShowIcon and owned here, so it is destroyed when another replaces it and when the
    /// item goes.
    /// </summary>
    [Transient]
    Texture? iconTexture;

    public int TemplateId => templateId;

    public long Id => lootId;

    /// <summary>
    /// The definition is looked up first, so the inventory is asked only for an id that has one.
    /// Callers must expect null.
    /// </summary>
    ZuvanInventoryItem? Template => ZuvanPrefabManager.Instance?.GetItemTemplateByID(templateId) is null
        ? null
        : Inventory.Instance?.GetItemByTemplateID(templateId);

    public static byte ToByte(float f) => ColorTypeConverter.ToByte(f);

    public static string ToRGBHex(Color c) => ColorTypeConverter.ToRGBHex(c);

    /// <summary>Lets the item fall from where it was dropped to its place on the ground.</summary>
    public void Setup(GroundItem item, GroundCell cell, Vector3 destination)
    {
        lootId = item.id;
        templateId = item.templateId;
        stack = item.stack;
        lastOwnerOid = item.ownerOid;
        gridLoc = cell;
        startLoc = item.loc;
        destLoc = destination;
        Template?.PlaySound(static sounds => sounds.fall, Owner);
        ShowIcon();
        // Read before StartFall, which turns the model to startRotation. Without a falling model
        // the field keeps its value.
        startRotation = moveObject?.Rotation.Angles ?? startRotation;
        StartFall();
        UpdateText(templateId, lastOwnerOid);
    }

    /// <summary>
    /// Does nothing until both the item's definition and the label exist, so uiElement has to be
    /// set before Setup is called.
    /// </summary>
    public void UpdateText(int templateId, long ownerOid)
    {
        if (ZuvanPrefabManager.Instance?.GetItemTemplateByID(templateId) is not { } template ||
            uiElement.OrNone is not { text: { } label } tag)
        {
            return;
        }

        // An owner who has gone out of sight keeps the line that the label has.
        if (ownerOid == GroundItem.Anyone)
            tag.ownerLine = "";
        else if (ClientAPI.GetObjectNode(ownerOid) is { } owner)
            tag.ownerLine = RichText.Escape(owner.Name) + LineBreak;
        // The amount appears from 2 upwards: a stack of 3 reads "3x" before the name, a stack of 1
        // shows the name without a number.
        label.Text = $"<#F6CE45>{tag.ownerLine}<#FFFFFF>{(stack < 2 ? "" : $"{stack}x")} {template.name}";
        tag.Owner.Rect.LayOutNow();
    }

    /// <summary>Asks for the item, if the bags have room for it.</summary>
    public void Loot()
    {
        // Only whether there is a slot matters here, so its numbers are dropped. With no room the
        // method ends before any effect, request or sound.
        if (!Inventory.Required.FindFreeInventorySlot(templateId, out _, out _))
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "Your Inventory is full");
            return;
        }

        // The effect is a copy with its own time to live, so it does not depend on how soon the
        // item itself is destroyed.
        if (lootEffectObject?.Clone(Owner.Position, Owner.Rotation) is { } effect)
        {
            effect.Active = true;
            effect.Destroy(LootEffectSeconds);
        }

        if (lootCoordEffect.Length > 0)
        {
            var player = OID.fromLong(ClientAPI.GetPlayerOid());
            CoordinatedEffectSystem.ExecuteCoordinatedEffect(lootCoordEffect, new Props
            {
                ["gameObject"] = Owner,
                ["sourceOID"] = player,
                ["targetOID"] = player,
                ["ceId"] = CoordinatedEffect.Untracked,
            });
        }

        // The item is not removed here. It goes once a list from the server lacks its id, so a
        // second click before then sends a second request.
        NetworkAPI.Send("inventory.LOOT_GROUND", ("o0", lootId), ("num", 1));
        Template?.PlaySound(static sounds => sounds.pick_up, Owner);
    }

    public void ShowText() => uiElement.OrNone?.Owner.Active = true;

    public void HideText() => uiElement.OrNone?.Owner.Active = false;

    public Vector3 getPointPosition() => Owner.Position + Vector3.Up * height;

    public void OnMouseDown()
    {
        // A click on a window must not also pick up the item that lies behind it, and a click
        // while aiming belongs to the aiming.
        if (!ZuvanCursor.IsAiming && !ZuvanCursor.PointerIsOverUI)
            Loot();
    }

    protected override void OnStart()
    {
        Owner.GetOrAdd<ZuvanNode>().AddLocalProperty("lootable", true);
        // An icon may arrive after Setup has run, so ShowIcon is tried again on each icon update.
        this.Listen(ClientEvents.ItemIconUpdate, ShowIcon);
    }

    protected override void OnDestroy()
    {
        // The label is a child of the canvas, not of the item, so it would stay on the screen if
        // it were not destroyed here.
        uiElement.OrNone?.Owner.Destroy();
        iconTexture?.Destroy();
    }

    void ShowIcon()
    {
        if (Template?.Icon is not { } icon || icon == shownIcon)
            return;
        // The map is served before the check for a particle, so an item without one still gets its
        // icon there.
        shownIcon = icon;
        minimapItem?.Icon = icon;
        if (iconParticle is null)
            return;
        // The old texture is released before the field is overwritten, as nothing else here refers
        // to it.
        iconTexture?.Destroy();
        iconTexture = icon.ToTexture(IconPixels, IconPixels);
        iconParticle.OwnMaterial?.Texture = iconTexture;
    }
}
