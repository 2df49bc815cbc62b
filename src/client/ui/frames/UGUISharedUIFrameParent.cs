/*
 * Polls the tabs' target frames, so opening one needs no call here: its active flag alone shows
 * the window.
 */
namespace Zuvan;

/// <summary>A frame for several windows. The one opened last replaces the others, and with none open the frame hides.</summary>
public sealed class UGUISharedUIFrameParent : ZuvanWindow
{
    public List<UGUISharedParentButton> childFrameButtons = [];
    public int currentChild;

    protected override WindowTraits Traits => WindowTraits.None;

    protected override void OnCreate()
    {
        titleBar?.SetOnPanelClose(Hide);
        Hide();
    }

    /// <summary>
    /// Otherwise the next update would find a tab still active and show the window again.
    /// </summary>
    protected override void OnHide() => childFrameButtons.ForEach(static tab => tab.targetFrame.Active = false);

    protected override void OnUpdate()
    {
        bool anyOpen = childFrameButtons.Exists(static tab => tab.targetFrame.Active);
        if (anyOpen != showing)
            Toggle();
        for (int i = 0; i < childFrameButtons.Count; i++)
        {
            if (i == currentChild || !childFrameButtons[i].targetFrame.Active)
                continue;
            // Must come before currentChild moves, or the newly opened frame would be closed
            // instead.
            childFrameButtons[currentChild].targetFrame.Active = false;
            currentChild = i;
        }
    }
}
