/*
 * Hangs a holder object at a height over its owner and, under that, a second one that carries the
 * text. Two paths then keep the caption current: the frame update copies the offsets and the
 * colour, while a routine that runs from enabling to disabling sets visibility and font size from
 * the camera's distance.
 */
namespace Zuvan;

/// <summary>A fixed caption over an object. Its place and colour follow the fields as they change.</summary>
public sealed class ZuvanObjectText : Component
{
    const float Interval = 0.02f;
    const float OutlineWidth = 0.2f;

    public float height = 2;
    public string textfield = "";
    public float renderDistance = 50;
    public float minFontSize = 1;
    public float maxFontSize = 5;
    public Color textColour = Color.Green;
    public Vector3 textPosition;

    [Transient]
    SceneObject? obj;

    [field: Transient]
    public WorldText? objectText { get; private set; }

    protected override void OnStart()
    {
        obj = Overhead.Holder("obj", Owner, Vector3.Up * height);
        objectText = Overhead.Holder("ObjectText", obj, textPosition).Add<WorldText>(text =>
        {
            // Read once, here. OnUpdate carries over only the place and the colour, so a later
            // change to textfield does not show.
            text.Text = textfield;
            text.Color = textColour;
            text.Weight = FontWeight.Bold;
            text.OutlineWidth = OutlineWidth * Overhead.OutlineShare;
            text.GivesWay = true;
            text.Bearer = Get<Collider>();
            text.HiddenBy = ZuvanSettings.Instance?.mobNameHiddenBy;
            text.SmallestOnScreen = Overhead.SmallestText;
            text.LargestOnScreen = Overhead.LargestText;
            text.Enabled = Overhead.ShowsNames;
        });
    }

    protected override void OnEnable() => StartRoutine(Overhead.WithCamera(Interval, UpdateTimer));

    protected override void OnDisable() => StopRoutines();

    protected override void OnUpdate()
    {
        obj.OrNone?.LocalPosition = Vector3.Up * height;
        if (objectText.Alive)
        {
            objectText.Owner.LocalPosition = textPosition;
            objectText.Color = textColour;
        }
    }

    void UpdateTimer(SceneObject camera)
    {
        // There is no text until OnStart has built it, nor after it is destroyed.
        if (!objectText.Alive)
            return;
        float distance = Vector3.Distance(objectText.Owner.Position, camera.Position);
        // The limit itself is outside: with a renderDistance of 50, a caption 50 away is hidden
        // and one at 49.9 may show.
        objectText.Enabled = distance < renderDistance && Overhead.ShowsNames;
        objectText.FontSize = Overhead.FontSize(distance, minFontSize, maxFontSize, renderDistance);
    }
}
