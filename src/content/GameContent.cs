namespace Vorlesk.Content;

/// <summary>
/// Makes the shipped layers, resources and scenes known to the running game. Each is built when it is first used.
/// </summary>
public static class GameContent
{
    public static void Register()
    {
        GameLayers.Define();
        Terms.Register();
        GameResources.Register();
        SpriteSheet.Default = InlineSprites.Common;
        Scenes.Register(LoginScene.Name, LoginScene.Build);
        Scenes.Register(CharacterScene.Name, CharacterScene.Build);
        Scenes.Register(WorldScenes.ValleyName, WorldScenes.BuildValley);
        Scenes.Register(WorldScenes.HollowName, WorldScenes.BuildHollow);
        Scenes.Register(WorldScenes.ArenaName, WorldScenes.BuildArena);
        Scenes.Register(WorldScenes.WorkshopName, WorldScenes.BuildWorkshop);
    }
}
