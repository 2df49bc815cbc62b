namespace Zuvan;

/// <summary>How a slot takes part in drag and drop.</summary>
public enum DraggableBehaviour
{
    /// <summary>Real storage: a dropped icon moves in, and its source forgets it.</summary>
    Standard,

    /// <summary>A list that icons are only dragged out of.</summary>
    SourceOnly,

    /// <summary>An action-bar slot: it points at something kept elsewhere, and the dragged icon goes back there.</summary>
    Reference,

    /// <summary>A staging slot that shows a linked copy. Between two of them the icon itself moves.</summary>
    Temporary,
}

/// <summary>
/// A place that an icon sits in or is dropped on. The icon carries the gesture; what it means is for the derived slot to say.
/// </summary>
public abstract class UGUIDraggableSlot : Component, IHoverHandler, IDropHandler
{
    const float SecondsBetweenChecks = 1;

    public DraggableBehaviour slotBehaviour;
    public UGUIZuvanActivatable? uguiActivatable, droppedActivatable;

    /// <summary>The icon elsewhere that this slot shows a copy of.</summary>
    public UGUIZuvanActivatable? backLink;

    /// <summary>A part of the slot that stays over its icon, such as a key label.</summary>
    public SceneObject? aboveIcon;

    public bool allowOverwrite = true;
    public int slotNum;
    public bool ammo;

    /// <summary>The icon was let go on the slot that holds it. It lasts until that drag has ended.</summary>
    public bool droppedOnSelf;

    [Transient]
    protected Routine? cor;

    /// <summary>The icon that the slot holds, unless it has been destroyed.</summary>
    public UGUIZuvanActivatable? UguiActivatable
    {
        get => uguiActivatable.OrNone;
        set => uguiActivatable = value;
    }

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
    }

    /// <summary>
    /// Comes before the end of the drag. Accept the icon with <see cref="UGUIZuvanActivatable.SetDropTarget"/>, or refuse it
    /// with <see cref="UGUIZuvanActivatable.PreventDiscard"/>; left alone, it goes back to its slot.
    /// </summary>
    public virtual void OnDrop(PointerEvent pointer)
    {
    }

    /// <summary>The slot's icon has moved into another slot.</summary>
    public virtual void ClearChildSlot()
    {
    }

    /// <param name="send">Whether the server is told.</param>
    public virtual void ClearChildSlot(bool send)
    {
    }

    /// <summary>The slot's icon was let go over the world.</summary>
    public virtual void Discarded()
    {
    }

    /// <summary>The slot's icon was clicked, and no popup took the click.</summary>
    public virtual void Activate()
    {
    }

    public virtual void ShowTooltip()
    {
    }

    /// <summary>The last word of every drag that began here, after any <see cref="Discarded"/>.</summary>
    public virtual void DragEnded() => droppedOnSelf = false;

    /// <summary>Releases the icon that this slot copied.</summary>
    public void ResetSlot() => backLink.OrNone?.SetLink(null);

    /// <summary>
    /// Shows an object in the slot's icon, which is made from the template, or the settings' item icon, if there is none yet.
    /// </summary>
    public UGUIZuvanActivatable ShowIcon(Activatable shown, ActivatableType type, UGUIZuvanActivatable? template = null)
    {
        UGUIZuvanActivatable icon = UguiActivatable ??= NewIcon(template);
        icon.SetActivatable(shown, type, this);
        return icon;
    }

    public void RemoveIcon()
    {
        UguiActivatable?.Owner.DestroyNow();
        uguiActivatable = null;
    }

    public void HideTooltip()
    {
        UGUITooltip.Instance?.Hide();
        cor?.Stop();
    }

    /// <summary>Hides the tooltip once the pointer is found on another element, in case its leaving was missed.</summary>
    public IEnumerator<Wait> CheckOver()
    {
        bool show = true;
        while (show)
        {
            if (UiEvents.IsPointerOverUi)
                show = IsUnderPointer();
            yield return Wait.Seconds(SecondsBetweenChecks);
        }

        HideTooltip();
    }

    /// <summary>The icon that a drop brings; none for any other drag, and for an icon that stayed in its slot.</summary>
    protected static UGUIZuvanActivatable? DroppedIcon(PointerEvent pointer) =>
        pointer.Dragged.OrNone?.Get<UGUIZuvanActivatable>() is { IsLifted: true } icon ? icon : null;

    /// <summary>Shows the tooltip of the slot's icon, if it has one, and watches for the pointer to leave.</summary>
    protected void ShowIconTooltip()
    {
        if (UguiActivatable is not { } icon)
            return;
        icon.ShowTooltip(Owner);
        cor?.Stop();
        cor = StartRoutine(CheckOver());
    }

    protected override void OnDisable() => ResetSlot();

    UGUIZuvanActivatable NewIcon(UGUIZuvanActivatable? template)
    {
        template ??= ZuvanSettings.Instance?.inventoryItemPrefab
            ?? throw new InvalidOperationException($"{this} has no icon template.");
        UGUIZuvanActivatable icon = template.Clone(Owner);
        icon.SitIn(this);
        return icon;
    }

    bool IsUnderPointer()
    {
        bool found = false;
        foreach (SceneObject hit in UiEvents.AllAt(Input.Pointer))
        {
            UGUIDraggableSlot? slot = hit.Get<UGUIDraggableSlot>();
            found |= slot == this;
            ZuvanLogger.LogDebugMessage(
                slot is null ? "UGUIDraggableSlot CheckOver dds null"
                : slot == this ? "UGUIDraggableSlot CheckOver dds is this"
                : "GUIDraggableSlot CheckOver dds not this");
        }

        return found;
    }
}
