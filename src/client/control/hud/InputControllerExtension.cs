/*
 * Keeps the player's choices for click-to-move, auto-attack, auto-loot and the minimap. Each has
 * one setter that applies the value, stores it as 1 or 0 and updates what the HUD shows; the
 * toggles call the setters, and OnStart replays stored values through them before it restores the
 * bars and the mount button. Auto-run is not stored, as its flag lives in Zuvan3rdPersonInput.
 * LockMove passes a menu's lock on to the camera and the player, and lastStatus catches up at the
 * end of the frame.
 */
using Zuvan;

namespace Dornwix;

/// <summary>The HUD's switches, each kept in the preferences, and the lock that menus put on the player.</summary>
public sealed partial class InputControllerExtension : Component
{
    const string MinimapKey = "hiddenMinimap", ClickToMoveKey = "clickToMove";
    const string AutoLootKey = "autoLoot", AutoAttackKey = "autoAttack";

    public Zuvan3rdPersonInput? zuvan3rdPersonInput;

    /// <summary>The tint of a switch that is on. Off is white.</summary>
    public Color enabledColor;
    public Image clickToMoveON = null!, autoAttackON = null!, autoRunON1 = null!;
    public Image? autoRunON2, autoRunON3;

    /// <summary>Drawn only while auto-loot is on.</summary>
    public Image autoLootON = null!;
    public Image? secondAutoLootON;

    public CanvasGroup minimapCanvas = null!;
    public bool hiddenMinimap;

    /// <summary>The lock as the last frame left it, so that the click that closes a menu still finds it set.</summary>
    public bool lastStatus;

    /// <summary>
    /// The latest value asked of LockMove, ahead of lastStatus until the frame ends.
    /// </summary>
    bool requestedStatus;

    public static InputControllerExtension? Instance => Singleton<InputControllerExtension>.Instance;

    public bool AutoLoot { get; private set; }

    /// <summary>Never on without click-to-move.</summary>
    public bool AutoAttack { get; private set; }

    /// <summary>
    /// While the field holds none, each read searches this object and then the singleton. The
    /// result can still be null, hence the checks at its uses.
    /// </summary>
    Zuvan3rdPersonInput? Controller =>
        zuvan3rdPersonInput = zuvan3rdPersonInput.OrNone ?? Get<Zuvan3rdPersonInput>() ?? Zuvan3rdPersonInput.Instance;

    bool ClickToMove => Controller is { clickToMove: true };

    public void ToggleClickToMove()
    {
        SetClickToMove(!ClickToMove);
        if (AutoAttack)
            SetAutoAttack(false);
    }

    public void ToggleAutoAttack()
    {
        // Click-to-move goes on first, or auto-attack would be on without it. Switching
        // auto-attack off leaves click-to-move on.
        if (!AutoAttack && !ClickToMove)
            SetClickToMove(true);
        SetAutoAttack(!AutoAttack);
    }

    public void ToggleAutoLoot() => SetAutoLoot(!AutoLoot);

    public void ToggleAutoRun()
    {
        Controller?.ToggleAutorun();
        UpdateAutoRun();
    }

    public void UpdateAutoRun() => Tint(Controller is { autoRun: true }, autoRunON1, autoRunON2, autoRunON3);

    public void ToggleMinimap() => SetMinimapHidden(!hiddenMinimap);

    public void HideMinimap() => SetMinimapHidden(true);

    public void ShowMinimap() => SetMinimapHidden(false);

    public void LockMove(bool status)
    {
        // Both are compared because lastStatus lags: after a lock and an unlock in one frame it is
        // still false, and by itself would swallow the unlock.
        if (status == lastStatus && status == requestedStatus)
            return;
        requestedStatus = status;
        Camera.Main?.Owner.Send("NoMove", status);
        ClientAPI.GetPlayerObject()?.GameObject?.Send("NoMove", status);
        StartRoutine(SettleLock());
    }

    protected override void OnCreate() => Singleton<InputControllerExtension>.Instance = this;

    protected override void OnStart()
    {
        // Without a stored value the minimap shows, while the switches below stay as they are.
        SetMinimapHidden(Stored(MinimapKey) ?? false);
        if (Stored(ClickToMoveKey) is { } clickToMove)
            SetClickToMove(clickToMove);
        if (Stored(AutoLootKey) is { } autoLoot)
            SetAutoLoot(autoLoot);
        if (Stored(AutoAttackKey) is { } autoAttack)
            SetAutoAttack(autoAttack);
        RestoreBars();
        StartMountButton();
    }

    protected override void OnUpdate() => ReadEmojiKeys();

    // The player outlives the scene, but the menu that would have lifted the lock does not.
    protected override void OnDestroy()
    {
        if (requestedStatus)
            ClientAPI.GetPlayerObject()?.GameObject?.Send("NoMove", false);
    }

    /// <summary>
    /// Null tells a key never stored from one stored as off.
    /// </summary>
    static bool? Stored(string key) => Preferences.Has(key) ? Preferences.GetInt(key) != 0 : null;

    static void Store(string key, bool on) => Preferences.SetInt(key, on ? 1 : 0);

    IEnumerator<Wait> SettleLock()
    {
        yield return Wait.EndOfFrame;
        // Reads the field, not a value passed in, so several calls in one frame settle on the
        // last.
        lastStatus = requestedStatus;
    }

    void SetClickToMove(bool on)
    {
        Controller?.clickToMove = on;
        Store(ClickToMoveKey, on);
        Tint(on, clickToMoveON);
    }

    void SetAutoAttack(bool on)
    {
        Store(AutoAttackKey, AutoAttack = on);
        Tint(on, autoAttackON);
        // Switching on only records and shows the choice; switching off must also stop the combo
        // controller.
        if (!on)
            ComboController.Instance?.EndAutoAttack();
    }

    void SetAutoLoot(bool on)
    {
        Store(AutoLootKey, AutoLoot = on);
        autoLootON.Enabled = on;
        secondAutoLootON?.Enabled = on;
    }

    void SetMinimapHidden(bool hidden)
    {
        Store(MinimapKey, hiddenMinimap = hidden);
        minimapCanvas.SetVisible(!hidden);
    }

    void Tint(bool on, params ReadOnlySpan<Image?> images)
    {
        foreach (Image? image in images)
            image?.Color = on ? enabledColor : Color.White;
    }
}
