using Zuvan;

namespace Dornwix;

// Which of the two action bars shows, and their lock.
public sealed partial class InputControllerExtension
{
    const string SecondBarKey = "isSecondBar", LockKey = "actionBarLock";

    /// <summary>What is hidden when windows need the room.</summary>
    public CanvasGroup actionBar = null!;

    /// <summary>The windows that hide the bars when they are open together with <see cref="inventoryWindow"/>.</summary>
    public List<CanvasGroup> hideActionBarList = [];
    public ZuvanWindow inventoryWindow = null!;

    public CanvasGroup actionBarCanvas = null!, secondActionBarCanvas = null!;
    public UiRect actionBarLayout = null!, secondActionBarLayout = null!;
    public bool isSecondBar;

    public Image lockStateImage = null!;
    public Image? secondLockStateImage;
    public Sprite lockStateOn = null!, lockStateOff = null!;

    /// <summary>Nothing can be thrown off the action bars.</summary>
    public bool lockState;

    // Not by the second bar's alpha, which ToggleActionBar also sets while that bar is put away.
    public void ToggleAction() => ShowBar(second: !isSecondBar);

    public void ShowMainActionBar() => ShowBar(second: false);

    public void ShowSecondActionBar() => ShowBar(second: true);

    /// <summary>Decides again whether the bars show. Windows call it as they open and close.</summary>
    public void ToggleActionBar()
    {
        bool covered = inventoryWindow is { showing: true } && hideActionBarList.Exists(window => window.OrNone?.Alpha > 0);
        actionBar.SetVisible(!covered);
        secondActionBarCanvas.SetVisible(!covered);
    }

    public void LockState()
    {
        Store(LockKey, lockState = !lockState);
        ShowLock();
    }

    static void SetInUse(CanvasGroup? bar, bool inUse)
    {
        bar?.Owner.Active = inUse;
        bar?.SetVisible(inUse);
    }

    void RestoreBars()
    {
        if (Stored(SecondBarKey) is { } second)
            ShowBar(second);
        lockState = Stored(LockKey) ?? false;
        ShowLock();
    }

    void ShowBar(bool second)
    {
        SetInUse(actionBarCanvas, !second);
        SetInUse(secondActionBarCanvas, second);
        var (shown, hidden) = second ? (secondActionBarLayout, actionBarLayout) : (actionBarLayout, secondActionBarLayout);
        if (hidden is not null)
            shown?.IgnoreLayout = hidden.IgnoreLayout;
        Store(SecondBarKey, isSecondBar = second);
        Actions.Instance?.MainActionBar = second ? 1 : 0;
    }

    void ShowLock()
    {
        lockStateImage.Sprite = lockState ? lockStateOn : lockStateOff;
        secondLockStateImage?.Sprite = lockState ? lockStateOn : lockStateOff;
    }
}
