namespace Zuvan;

/// <summary>Lifts the scene's fog while the camera on its object draws.</summary>
public sealed class NoFog : Component
{
    Camera? cameraWithoutFog;

    protected override void OnStart()
    {
        cameraWithoutFog = Get<Camera>();
        Camera.AboutToDraw.Add(SwitchFog);
    }

    void SwitchFog(Camera drawing) => Atmosphere.Current.Fog = drawing != cameraWithoutFog;
}
