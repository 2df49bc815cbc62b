/*
 * Build sets two booths side by side under one root, each pairing a stand that has a capsule
 * collider with a camera that looks back at it. Film leaves both cameras disabled and gives each a
 * picture of its own to draw into.
 */
namespace Vorlesk.Content;

/// <summary>Two booths far below the world, in which the character panels' models stand and are filmed.</summary>
static class Wardrobe
{
    const int PictureWidth = 560;
    const int PictureHeight = 504;

    public static SceneObject Build() => new SceneObject(ZuvanSettings.WardrobeName) { Position = new(0, -500, 0) }.With(
        Booth(ZuvanSettings.PanelStandName, ZuvanSettings.PanelCameraName, x: 0),
        Booth("OtherCharacterCapsulePoint", "CameraOtherCharacterPanel", x: 40));

    static SceneObject Booth(string standName, string cameraName, float x) =>
        new SceneObject("Booth") { LocalPosition = new(x, 0, 0) }.With(
            new SceneObject(standName) { Layer = Layers.IgnoreRaycast }.With<CapsuleCollider>(),
            new SceneObject(cameraName) { LocalPosition = new(0, 1.15f, 4.1f), LocalAngles = new(2, 180, 0) }
                .With<Camera>(Film));

    static void Film(Camera camera)
    {
        camera.Enabled = false;
        camera.FieldOfView = 30;
        // The booths stand 40 apart, so a reach of 10 takes in the stand 4.1 away and never the
        // other booth's model.
        camera.Far = 10;
        camera.ShowsAtmosphere = false;
        camera.HasStudioLight = true;
        camera.Background = Theme.Well;
        camera.Target = new CameraTexture(PictureWidth, PictureHeight);
    }
}
