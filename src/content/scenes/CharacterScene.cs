/*
 * Puts the scene together as a sequence: the shrine with the place to stand, the camera, the
 * object with the managers, and the canvas. The managers share one object and are linked by hand
 * before anything is handed over, and the screens are built last, from managers that are already
 * complete.
 */
using Dornwix;

namespace Vorlesk.Content;

/// <summary>Where the player chooses or creates a character.</summary>
public static class CharacterScene
{
    public const string Name = "CharacterSelection";

    public static IEnumerable<SceneObject> Build()
    {
        var screens = new SceneObject("Character screens");
        // Made first, because the parts below are stored in it and find each other through it: the
        // editor needs the preview, and the rows need the editor.
        var manager = screens.Add<CharacterSelectionCreationManager>();
        var kingdoms = screens.Add<CharacterSelectionManager>(choice => choice.characterSelectionCreationManager = manager);
        manager.choice = screens.Add<CharacterChoice>();
        manager.view = screens.Add<PreviewCamera>();
        manager.preview = screens.Add<CharacterPreview>();
        manager.editor = screens.Add<AppearanceEditor>(editor => editor.preview = manager.preview);
        manager.rows = screens.Add<DnaRows>(rows => rows.editor = manager.editor);
        // At 180 degrees the figure would face the camera squarely; 190 turns it slightly aside.
        manager.preview.spawnPosition = new SceneObject("Stand").At(Shrine.Stand, yaw: 190);

        yield return Shrine.Build().With(manager.preview.spawnPosition);
        yield return CameraRig(manager.view);
        yield return screens;
        yield return Kit.ScreenCanvas("Canvas", [.. CharacterScreens.Build(manager, kingdoms)]);
    }

    /// <summary>A drag swings the camera round the figure, and with it a light for the side that the sun misses.</summary>
    static SceneObject CameraRig(PreviewCamera view)
    {
        // Both places are relative to the pivot, which stands where the figure does, so turning it
        // keeps the distance.
        view.cameraOutLoc = new(0, 1.2f, -4.7f);
        view.cameraInLoc = new(0, 1.78f, -2.1f);
        view.characterCamera = SceneParts.MainCamera(from: view.cameraOutLoc, towards: new(0, 0.95f, 0))
            .Set<Camera>(camera => camera.FieldOfView = 38);
        SceneObject fill = new SceneObject("Fill light").At(new(1.4f, 1.8f, -2.4f))
            .With<PointLight>(light =>
            {
                light.Color = Palette.Plaster;
                light.Intensity = 0.22f;
                light.Range = 7;
            });
        return new SceneObject("Camera pivot").At(Shrine.Stand).With(view.characterCamera, fill)
            .With<HoriPivot>(pivot => pivot.rotationSpeedx = 0.35f);
    }
}
