namespace Vorlesk.Content;

/// <summary>The camera of the world scenes, with the player's input on it.</summary>
static class CameraRig
{
    const float RestingPitch = 16;

    /// <summary>25 degrees upwards. Any steeper, and the ground pushes the camera into the legs or the horse.</summary>
    const float LowestPitch = 335;
    const float DegreesPerPixel = 0.25f;

    /// <summary>Just at the eyes. From any nearer, the wheel would have to turn back a long way before anything moved.</summary>
    const float Nearest = 0.95f;

    /// <summary>The corners of the near plane stay within the ball that keeps the camera off the ground.</summary>
    const float NearPlane = 0.15f;

    public static SceneObject Build()
    {
        SceneObject camera = SceneParts.MainCamera(from: new(0, 1.8f, -5), towards: new(0, 1.8f, 0));
        SceneObject rig = new SceneObject("Camera rig").At(new(0, 0, -8)).With(
            new SceneObject("Yaw pivot")
                .With<HoriPivot>(pivot =>
                {
                    pivot.rotationSpeedx = DegreesPerPixel;
                    pivot.followsMouse = false;
                })
                .With(new SceneObject("Tilt pivot") { LocalAngles = new(RestingPitch, 0, 0) }
                    .With<VertPivot_Sphere>(pivot => pivot.rotationSpeed = DegreesPerPixel)
                    .With(camera)));

        camera.Set<Camera>(eye => eye.Near = NearPlane);
        camera.Add<CutawayView>();
        camera.Add<Zuvan3rdPersonInput>(input =>
        {
            input.cameraParent = rig;
            input.clickToMoveInputControllerNew = AddClickToMove(camera);
            input.minPitch = LowestPitch;
            input.cameraMinDist = Nearest;
            // Half of a turn in each frame at 30 a second; the default would snap round.
            input.rotationSpeed = 3;
            input.groundLayers = LayerMask.Of(Layers.Default);
        });
        camera.Add<CameraTargeting>(targeting =>
        {
            targeting.tabTargetKey = Key.Tab;
            targeting.cameraOffset = new(0.7f, 0.2f, 0);
            targeting.targetableMask = LayerMask.Of(GameLayers.Targetable);
            targeting.mask = LayerMask.Of(GameLayers.Boundary, Layers.UI);
        });
        camera.Add<ComboController>();
        camera.Add<ShopView>();
        return rig;
    }

    static ClickToMoveInputControllerNew AddClickToMove(SceneObject camera) => camera.Add<ClickToMoveInputControllerNew>(clicks =>
    {
        clicks.terrainLayerMask = LayerMask.Of(Layers.Default);
        // The dead lie on the second.
        clicks.targetLayerMask = LayerMask.Of(GameLayers.Targetable, Layers.UI);
        clicks.goal.ignoreLayers = LayerMask.Of(Layers.IgnoreRaycast, GameLayers.Boundary);
        clicks.goal.marker.markerIndicator = Marker();
    });

    static SceneObject Marker() => new SceneObject("Click marker").With(
        (Particles.Shockwave(Theme.Accent) with { Size = 1.5f, Lifetime = 0.8f }).Emitter(EffectTextures.Ring),
        (Particles.Shockwave(Theme.Accent) with { Size = 0.7f, Lifetime = 0.95f }).Emitter(),
        (Particles.Motes(Theme.Accent) with { Loops = false, Rate = 0, Burst = 8, Radius = 0.35f, Lifetime = (0.5f, 0.8f) })
            .Emitter(EffectTextures.Star)).AsTemplate();
}
