namespace Zuvan;

/// <summary>Adapts parts of the interface to small screens.</summary>
public sealed class UGUIUiPresets : Component
{
    const int NarrowestLargeScreen = 1360;
    const int LowestLargeScreen = 720;

    static readonly Vector2 smallScreenDesign = new(1366, 768);

    public List<UiRect> UIScaledElements = [];
    public Vector3 UIScale = new(0.6f);
    public List<UiRect> UIWidthResizeElements = [];

    /// <summary>How much narrower than authored they are on a small screen, and how much wider on a large one.</summary>
    public int UiWidthDeltaSize;

    /// <summary>Scales the canvas on this object instead of single elements.</summary>
    public bool scaleCanvas;

    readonly Dictionary<UiRect, float> authoredWidths = [];
    int screenWidth, screenHeight;

    public void UpdateUiSacle()
    {
        (screenWidth, screenHeight) = (Screen.Width, Screen.Height);
        bool small = screenWidth < NarrowestLargeScreen || screenHeight < LowestLargeScreen;
        if (scaleCanvas)
        {
            Owner.Require<Canvas>().DesignSize = small ? smallScreenDesign : null;
            return;
        }

        foreach (UiRect element in UIScaledElements)
            element.Owner.LocalScale = small ? UIScale : Vector3.One;
        foreach (UiRect element in UIWidthResizeElements)
        {
            authoredWidths.TryAdd(element, element.FixedWidth ?? element.Width);
            element.Width = authoredWidths[element] + (small ? -UiWidthDeltaSize : UiWidthDeltaSize);
        }
    }

    protected override void OnStart() => UpdateUiSacle();

    protected override void OnUpdate()
    {
        if (Screen.Width != screenWidth || Screen.Height != screenHeight)
            UpdateUiSacle();
    }
}
