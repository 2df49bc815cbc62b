/*
 * Finds or clones the avatar system, the wardrobe and the scene loader, and remembers the cameras
 * and stands of the character panels. CreateKeptObjects gets each object from FindOrCreate, then
 * lets FindPanelPlaces sort the wardrobe's cameras and colliders by name into four properties. The
 * property getters pass their references through OrNone.
 */
namespace Zuvan;

public sealed partial class ZuvanSettings
{
    public const string AvatarSystemName = "AvatarSystem";
    public const string WardrobeName = "Wardrobe";
    public const string PanelCameraName = "CameraCharacterPanel";
    public const string PanelStandName = "CharacterCapsulePoint";

    public SceneObject? avatarSystemTemplate;

    /// <summary>Holds the cameras and stands of the two character panels.</summary>
    public SceneObject? wardrobeTemplate;
    public SceneObject sceneLoaderPrefab = null!;

    public Camera? CharacterPanelCamera { get => field.OrNone; set; }

    public Camera? OtherCharacterPanelCamera { get => field.OrNone; set; }

    public SceneObject? CharacterPanelSpawn { get => field.OrNone; set; }

    public SceneObject? OtherCharacterPanelSpawn { get => field.OrNone; set; }

    /// <summary>The model that the character panel shows.</summary>
    public SceneObject? characterAvatar { get => field.OrNone; set; }

    public SceneObject? otherCharacterAvatar { get => field.OrNone; set; }

    void CreateKeptObjects()
    {
        FindOrCreate(AvatarSystemName, avatarSystemTemplate)?.KeepAcrossScenes();
        if (FindOrCreate(WardrobeName, wardrobeTemplate) is { } wardrobe)
        {
            wardrobe.KeepAcrossScenes();
            // A repeated call skips the search while the camera found earlier is still there.
            if (CharacterPanelCamera is null)
                FindPanelPlaces(wardrobe);
        }

        if (sceneLoaderPrefab is not null)
            FindOrCreate(sceneLoaderPrefab.Name, sceneLoaderPrefab)?.MakeLastSibling();
    }

    void FindPanelPlaces(SceneObject wardrobe)
    {
        foreach (Camera camera in wardrobe.GetAllInChildren<Camera>(includeInactive: true))
        {
            // Each camera found is switched off here. One without the expected name counts as the
            // other panel's, and if several do, the last found wins.
            camera.Enabled = false;
            if (camera.Owner.Name == PanelCameraName)
                CharacterPanelCamera = camera;
            else
                OtherCharacterPanelCamera = camera;
        }

        foreach (CapsuleCollider stand in wardrobe.GetAllInChildren<CapsuleCollider>(includeInactive: true))
        {
            if (stand.Owner.Name == PanelStandName)
                CharacterPanelSpawn = stand.Owner;
            else
                OtherCharacterPanelSpawn = stand.Owner;
        }
    }

    static SceneObject? FindOrCreate(string name, SceneObject? template)
    {
        // An object already in the scene is preferred to a clone. Giving the clone this exact name
        // lets the next call find it instead of cloning again; with neither object nor template
        // the result is null.
        SceneObject? root = Scenes.Find("/" + name) ?? template?.Clone();
        root?.Name = name;
        return root;
    }
}
