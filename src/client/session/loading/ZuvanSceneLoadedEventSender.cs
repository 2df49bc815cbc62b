namespace Zuvan;

/// <summary>Tells the client that its scene is ready.</summary>
public sealed class ZuvanSceneLoadedEventSender : Component
{
    protected override void OnStart() => ZuvanClient.Instance?.SceneReady();
}
