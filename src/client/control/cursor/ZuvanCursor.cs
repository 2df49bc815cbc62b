namespace Zuvan;

public enum ItemPickupButton
{
    Left,
    Right,
}

/// <summary>Owns the pointer in the world: its image, what a click on an object does, and what it carries.</summary>
public sealed partial class ZuvanCursor : Component
{
    /// <summary>What the pointer can be over.</summary>
    public LayerMask layerMask;

    /// <summary>The layer of name plates and captions.</summary>
    public string layerForTexts = "UI";

    public ItemPickupButton itemPickupButton = ItemPickupButton.Right;

    /// <summary>Set by an icon for as long as it is dragged.</summary>
    public bool uguiIconBeingDragged;

    public ZuvanCursor()
    {
        Carried = new(this);
        Clicks = new(Carried);
    }

    public static ZuvanCursor? Instance => Singleton<ZuvanCursor>.Instance;

    public CursorLoad Carried { get; }

    public WorldClicks Clicks { get; }

    public int ActivateButton => itemPickupButton == ItemPickupButton.Left ? 1 : 0;

    public int PickupButton => 1 - ActivateButton;

    protected override void OnCreate()
    {
        Instance?.DestroyNow();
        Singleton<ZuvanCursor>.Instance = this;
        this.Listen(ClientEvents.InventoryUpdate, Carried.DropLostItem);
        Mouse.Visible = true;
        image.Show(defaultCursor);
    }

    protected override void OnUpdate()
    {
        FollowReach();
        if (Input.WasPressed(Key.Mouse0))
            Clicks.ForgetPress();
        if (isOverObject() || Camera.Main is null)
            return;

        ZuvanNode? node = NodeUnderPointer(layerMask, Physics.Unlimited);
        UpdateContextCursor(node);
        if (Input.WasPressed(Key.Mouse0) && !IsMouseOverUI() && !IsTapOverUI() && !ClickWalking.IsPressTaken)
            Clicks.OnRightClick(down: true, node);
        if (Input.WasReleased(Key.Mouse0) && !IsMouseOverUI() && !IsTapOverUI())
            Clicks.OnRightClick(down: false, node);
    }

    protected override void OnDestroy()
    {
        Mouse.Visible = true;
        image.Show(defaultCursor);
    }

    internal static ZuvanNode? NodeUnderPointer(LayerMask layers, float length) =>
        AbilityCommand.UnderPointer(layers, length)?.Object.Get<ZuvanNode>();
}
