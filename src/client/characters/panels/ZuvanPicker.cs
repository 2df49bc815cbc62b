namespace Zuvan;

/// <summary>The window round a colour row's picker.</summary>
public sealed class ZuvanPicker : Component
{
    public HsvPicker picker = null!;
    public Label title = null!;
}
