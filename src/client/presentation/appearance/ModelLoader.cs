namespace Zuvan;

/// <summary>On a template that does not carry its model, but fetches it once it has started.</summary>
public abstract class ModelLoader : Component
{
    public Vector3 ScaleForModel = Vector3.One;

    /// <summary>Hangs a model below this object, and hands its sockets to the appearance.</summary>
    protected void Adopt(SceneObject model)
    {
        model.SetParent(Owner);
        model.LocalPosition = Vector3.Zero;
        model.LocalRotation = Quaternion.Identity;
        model.LocalScale = ScaleForModel;
        if (model.Get<ZuvanMobSockets>() is { } sockets)
            Get<ZuvanMobAppearance>()?.SetupSockets(sockets);
    }
}
