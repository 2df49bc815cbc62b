namespace Vorlesk.Content;

/// <summary>What lets the player point at things in a world scene and use them.</summary>
static class Interaction
{
    /// <summary>After the player's mob controller, whose click-to-move drops the target that the same click picks.</summary>
    const int CursorOrder = 100;

    public static SceneObject Build()
    {
        // The dead lie on the interface's layer.
        LayerMask things = LayerMask.Of(GameLayers.Targetable, Layers.UI);
        return new SceneObject("Interaction")
            .With<InteractiveObjectsManager>()
            .With<ZuvanCursor>(cursor =>
            {
                cursor.layerMask = things;
                cursor.CallbackOrder = CursorOrder;
                cursor.defaultCursor = Cursors.Default;
                cursor.attackCursor = Cursors.Attack;
                cursor.lootCursor = Cursors.Loot;
                cursor.speakCursor = Cursors.Speak;
                cursor.skinCursor = Cursors.Skin;
                cursor.socketCursor = Cursors.Socket;
            })
            .With<ContextManager>(prompts =>
            {
                prompts.contextPrefab = Prompts.Template();
                prompts.targetLayers = things;
                prompts.nameHiddenBy = LayerMask.Of(GameLayers.Scenery, GameLayers.Props);
                prompts.maxRadiusSensor = 12;
                prompts.maxDistanceNearby = 3.5f;
                prompts.secondsToCheck = 0.2f;
            });
    }
}
