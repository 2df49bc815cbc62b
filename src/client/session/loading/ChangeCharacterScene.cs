namespace Zuvan;

/// <summary>For a button that switches the scene at once, with no loading screen and no word to the client.</summary>
public sealed class ChangeCharacterScene : Component
{
    public void ChangeScene(string sceneName) => Scenes.Load(sceneName);
}
