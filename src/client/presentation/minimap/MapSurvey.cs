namespace Zuvan;

/// <summary>On a camera that looks straight down with north up: takes the picture that the scene's maps show.</summary>
public sealed class MapSurvey : Component
{
    const float SecondsForBuildings = 6;

    public Camera camera = null!;

    Routine? pending;

    public static MapSurvey? Instance => Singleton<MapSurvey>.Instance;

    public Texture? Picture => camera.Target;

    /// <summary>The point in the middle of the picture.</summary>
    public Vector3 Center => Owner.Position;

    /// <summary>Metres from one side of the picture to the other.</summary>
    public float Span => 2 * (camera.OrthographicSize ?? 1);

    /// <summary>The land never changes, so the picture is only taken again when the light or a building has.</summary>
    public void Retake() => camera.IsRedrawDue = true;

    /// <summary>One picture for all the buildings that come and go within a few seconds.</summary>
    public void RetakeSoon()
    {
        if (pending is null or { IsDone: true })
            pending = RunAfter(SecondsForBuildings, Retake);
    }

    protected override void OnStart()
    {
        Singleton<MapSurvey>.Claim(this);
        NightModeManager.Instance?.OnToggleNightMode.Add(Retake);
        camera.RedrawInterval = float.MaxValue;
        Retake();
    }
}
