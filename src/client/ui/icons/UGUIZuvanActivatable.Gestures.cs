using Dornwix;

namespace Zuvan;

public sealed partial class UGUIZuvanActivatable : IDragHandler, IClickHandler
{
    static readonly LayerMask smithLayers = ~LayerMask.Of(Layers.IgnoreRaycast);

    /// <summary>The size of a dragged icon, and of one whose slot gives none.</summary>
    public Vector2 defaultSlotSize = new(48, 48);

    public bool sizeFromParent = true;

    /// <summary>Where the icon goes when the drag ends: its source, until a slot accepts it.</summary>
    public UGUIDraggableSlot? releaseTarget;

    [Transient]
    public bool beingDragged;

    [Transient]
    bool preventDiscard;

    /// <summary>Out of its slot and under the pointer.</summary>
    public bool IsLifted => beingDragged && !IsPassive;

    bool IsPassive => Ability is { passive: true };

    bool IsNft => Item is { is_nft: true };

    bool IsCentred => Owner.Rect.AnchorMin.Near(Anchor.Center) && Owner.Rect.AnchorMax.Near(Anchor.Center);

    /// <summary>Makes the end of this drag leave the object where it is.</summary>
    public void PreventDiscard() => preventDiscard = true;

    public void SetDropTarget(UGUIDraggableSlot? target) => releaseTarget = target;

    /// <summary>Puts the icon's object in the middle of a slot, at the slot's size.</summary>
    public void SitIn(UGUIDraggableSlot slot)
    {
        Owner.SetParent(slot.Owner, keepWorldPose: false);
        Owner.Rect.Offset = Vector2.Zero;
        Owner.LocalScale = Vector3.One;
        Fit();
        slot.aboveIcon?.MakeLastSibling();
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (Link is not null || DiscardIfNft())
            return;

        // What a slot answered to an earlier drag, or to the options popup, is not about this one.
        beingDragged = true;
        preventDiscard = false;
        releaseTarget = Owner.Parent?.Get<UGUIDraggableSlot>() ?? source;
        if (IsPassive)
            return;
        Item?.PlaySound(static sounds => sounds.drag_begin);
        Get<CanvasGroup>()?.BlocksPointer = false;
        if (Owner.Rect.RootCanvas is { } canvas)
            Owner.SetParent(canvas.Owner);
        Resize(defaultSlotSize);
        ZuvanCursor.Instance?.uguiIconBeingDragged = true;
        UGUITooltip.Instance?.Hide();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (Link is not null || DiscardIfNft() || !IsLifted)
            return;
        ZuvanCursor.Instance?.uguiIconBeingDragged = true;
        Owner.Position = pointer.Position.WithZ();
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if ((Link is not null && !beingDragged) || DiscardIfNft())
            return;
        UiEvents.Select(null);
        Item?.PlaySound(static sounds => sounds.drag_end);
        AbandonDrag();
        if (Source is not { } origin)
        {
            // Its slot went away while it was in the air.
            Owner.Destroy();
            return;
        }

        if (releaseTarget.OrNone is { } target && target != origin)
            MoveOn(origin, target);
        else
            ComeBack(origin);
        preventDiscard = false;
        origin.DragEnded();
    }

    /// <summary>Without a pointer it is a click of the left button.</summary>
    public void OnPointerClick(PointerEvent? pointer)
    {
        UiEvents.Select(null);
        if (Item is { } clicked && !IsOnActionBar && UGUICraftingPanelNew.Instance is { IsShow: true } upgrading)
        {
            upgrading.Show(clicked, this, CraftingSource.NoId, CraftingSource.Normal);
            return;
        }

        if (IsOnActionBar && Item is { itemType: "Armor" or "Weapon" or "Tool" })
            return;
        bool asksForDetails = pointer is not { IsRight: true } && !IsOnActionBar && activatableType == ActivatableType.Item;
        if (asksForDetails && Item is { } item && UGUIInventory.Instance?.itemOption is { } popup)
        {
            // An icon whose slot names no type has the blacksmith's, and a popup of that type could not be closed.
            ItemOptionType type = itemOptionType == ItemOptionType.Blacksmith ? ItemOptionType.Preview : itemOptionType;
            popup.ShowItemOption(item, this, type);
            return;
        }

        Source?.Activate();
    }

    bool IDragHandler.AcceptsDrag(PointerEvent pointer) => pointer.IsLeft && Source is not null;

    void IDragHandler.OnDragStart(PointerEvent pointer) => OnBeginDrag(pointer);

    void IDragHandler.OnDragEnd(PointerEvent pointer) => OnEndDrag(pointer);

    void IClickHandler.OnClick(PointerEvent pointer)
    {
        if (Link is null && (pointer.IsLeft || pointer.IsRight))
            OnPointerClick(pointer);
    }

    /// <summary>An NFT never leaves its slot, which hears every step of the attempt instead.</summary>
    bool DiscardIfNft()
    {
        if (IsNft)
            Source?.Discarded();
        return IsNft;
    }

    void MoveOn(UGUIDraggableSlot origin, UGUIDraggableSlot target)
    {
        switch (target.slotBehaviour)
        {
            case DraggableBehaviour.Reference:
                source = origin.slotBehaviour == DraggableBehaviour.Reference && Owner.Parent == target.Owner ? target : origin;
                SitIn(source);
                break;
            case DraggableBehaviour.Temporary:
                UGUIDraggableSlot home = origin.slotBehaviour == DraggableBehaviour.Temporary ? target : origin;
                source = releaseTarget = home;
                SitIn(home);
                break;
            default:
                source = target;
                SitIn(target);
                origin.ClearChildSlot();
                break;
        }
    }

    void ComeBack(UGUIDraggableSlot origin)
    {
        SitIn(origin);
        if (releaseTarget is null || WasThrownAway())
            origin.Discarded();
    }

    bool WasThrownAway()
    {
        // A drag also ends when the window loses the focus, and then the player has not let go of anything.
        if (preventDiscard || !Input.HasFocus || UiEvents.IsPointerOverUi)
            return false;
        return !HandToSmith() && !(IsOnActionBar && InputControllerExtension.Instance is { lockState: true });
    }

    /// <summary>True for an item that was let go on a blacksmith, whether or not it can be upgraded.</summary>
    bool HandToSmith()
    {
        if (Item is not { } item || ZuvanCursor.NodeUnderPointer(smithLayers, Physics.Unlimited) is not { } node
            || !node.Has("blacksmith"))
        {
            return false;
        }

        UGUICraftingPanelNew.Instance?.Show(item, this, node.Oid, CraftingSource.Blacksmith);
        return true;
    }

    void AbandonDrag()
    {
        if (!beingDragged)
            return;
        beingDragged = false;
        ZuvanCursor.Instance?.uguiIconBeingDragged = false;
        Get<CanvasGroup>()?.BlocksPointer = true;
    }

    void Fit() => Resize(sizeFromParent && Owner.Parent?.RectOrNone?.Size is { X: > 0, Y: > 0 } room ? room : defaultSlotSize);

    void Resize(Vector2 size)
    {
        if (IsCentred)
            Owner.Rect.Size = size;
        else
            Owner.Rect.SizeOffset = Vector2.Zero;
    }
}
