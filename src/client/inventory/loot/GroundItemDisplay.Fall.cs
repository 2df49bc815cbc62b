namespace Zuvan;

public sealed partial class GroundItemDisplay
{
    const float LandingDistance = 0.019f;
    const float Turn = 360;

    /// <summary>The model that falls.</summary>
    public SceneObject? moveObject;

    /// <summary>Shown once the item has landed, the first in place of the falling model.</summary>
    public SceneObject? finalObject, marker, dropEffectObject;

    /// <summary>The share of <see cref="moveOffset"/> over the fall. It must end at 0, or the item never lands.</summary>
    public Curve? moveCurve;

    public Vector3 moveOffset;

    /// <summary>In whole turns.</summary>
    public Curve? rotationXCurve, rotationYCurve, rotationZCurve;

    public float speedFactor = 2;
    public Vector3 startLoc, destLoc, startRotation;
    public bool dropAudioPlayed;

    /// <summary>Set it to see the fall again.</summary>
    public bool test;

    float animationTimePosition;

    protected override void OnUpdate()
    {
        if (test)
            StartFall();
        if (moveObject is null || dropAudioPlayed)
            return;
        if (moveObject.Position.Near(destLoc))
            Land();
        else
            Fall(moveObject);
    }

    void StartFall()
    {
        test = false;
        dropAudioPlayed = false;
        animationTimePosition = 0;
        ShowLanded(false);
        if (moveObject is not null)
        {
            moveObject.Position = startLoc;
            moveObject.Rotation = Quaternion.Euler(startRotation);
        }
    }

    void Fall(SceneObject model)
    {
        float t = animationTimePosition += Clock.Delta * speedFactor;
        Vector3 position = Vector3.Lerp(startLoc, destLoc, Math.Clamp(t, 0, 1)) + moveOffset * (moveCurve?.At(t) ?? 0);
        var turns = new Vector3(rotationXCurve?.At(t) ?? 0, rotationYCurve?.At(t) ?? 0, rotationZCurve?.At(t) ?? 0);
        model.Position = Vector3.Distance(position, destLoc) < LandingDistance ? destLoc : position;
        model.Rotation = Quaternion.Euler(startRotation + turns * Turn);
    }

    void Land()
    {
        dropAudioPlayed = true;
        Template?.PlaySound(static sounds => sounds.drop, Owner);
        ShowLanded(true);
    }

    void ShowLanded(bool landed)
    {
        moveObject?.Active = !landed || finalObject is null;
        finalObject?.Active = landed;
        marker?.Active = landed;
        dropEffectObject?.Active = landed;
    }
}
