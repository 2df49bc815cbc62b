namespace Zuvan;

/// <summary>Stands a line of light upright on its object, wherever that is put.</summary>
public sealed class LightShaft : Component
{
    public WorldLine line = null!;
    public float height = 40;

    protected override void OnLateUpdate()
    {
        Vector3 foot = Owner.Position;
        if (line.Points is not [var first, ..] || first != foot)
            line.Points = [foot, foot + Vector3.Up * (height / 2), foot + Vector3.Up * height];
    }
}
