namespace Vorlesk.Content;

/// <summary>Gives a tab's title the colour that goes with its mark, for a window that switches only the mark.</summary>
sealed class TabInk : Component
{
    public Label title = null!;
    public SceneObject mark = null!;

    bool IsOpen => mark.Active && mark.Get<CanvasGroup>() is not { Alpha: 0 };

    protected override void OnLateUpdate() => title.Color = IsOpen ? Theme.Accent : Theme.Muted;
}
