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
                (cursor.layerMask, cursor.CallbackOrder) = (things, CursorOrder);
                (cursor.defaultCursor, cursor.attackCursor, cursor.lootCursor) = (Cursors.Default, Cursors.Attack, Cursors.Loot);
                (cursor.speakCursor, cursor.skinCursor, cursor.socketCursor) = (Cursors.Speak, Cursors.Skin, Cursors.Socket);
            })
            .With<ContextManager>(prompts =>
            {
                (prompts.contextPrefab, prompts.targetLayers) = (Prompts.Template(), things);
                (prompts.maxRadiusSensor, prompts.maxDistanceNearby, prompts.secondsToCheck) = (12, 3.5f, 0.2f);
            });
    }
}
