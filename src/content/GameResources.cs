/*
 * Fills the game's table of keyed resources in one pass: it adds two entries itself and leaves the
 * rest to the content classes, and GameContent.Register runs it after the layers and terms are set
 * up.
 */
namespace Vorlesk.Content;

/// <summary>Everything that the game or a server asks for by key: templates, effects, icons, sounds and texts.</summary>
static class GameResources
{
    public static void Register()
    {
        // A deployment without a public key gets no entry at all, rather than one that yields
        // null.
        if (Deployment.Current.Servers.PublicKey is { } pem)
            Resources.Add(ClientAPI.PublicKeyResource, () => pem);
        Resources.Add(SceneLoaderManager.ResourceKey, LoadingScreens.List);
        Icons.AddResources();
        ControlOverlays.AddResources();
        CombatResources.Register();
        GroundItems.AddResources();
        CoordinatedEffects.AddResources();
        Creatures.Register();
        Landmarks.AddResources();
        ObjectEffects.AddResources();
        Pieces.AddResources();
        PlayerTemplates.AddResources();
        EquipmentDisplays.AddResources();
        Stalls.AddResources();
        Statues.AddResources();
        WaterVolume.AddResources();
        WorkEffects.AddResources();
        Portraits.AddResources();
        Avatars.AddResources();
    }
}
