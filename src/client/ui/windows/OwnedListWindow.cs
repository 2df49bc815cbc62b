namespace Zuvan;

/// <summary>A list of what the player has in the world, such as claims or shops, as the server reports it.</summary>
public abstract class OwnedListWindow : ZuvanWindow
{
    /// <summary>It opens with every list that the server sends, and closes with an empty one.</summary>
    public bool autoShowHide;

    public void UpdateDisplay()
    {
        if (ShowRows() == 0 && autoShowHide)
            Hide();
    }

    /// <returns>How many there are.</returns>
    protected abstract int ShowRows();

    protected override void OnShow() => UpdateDisplay();

    protected void FollowList()
    {
        if (autoShowHide && !showing)
            Show();
        else
            UpdateDisplay();
    }
}
