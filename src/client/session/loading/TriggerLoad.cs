namespace Zuvan;

/// <summary>Loads a scene when anything enters its trigger.</summary>
public sealed class TriggerLoad : Component, ITriggerHandler
{
    public string SceneName = "";

    public void TriggerEntered(Collider other) => SceneLoaderUtils.GetLoader?.LoadLevel(SceneName);
}
