namespace Vorlesk.Content;

/// <summary>What lies on the ground for any item: a small sack in a ring of light, with the item's picture over it.</summary>
static class GroundItems
{
    const string Key = "Ground/Item";

    /// <summary>The game puts an item's origin this far over the ground.</summary>
    const float Clearance = 0.2f;

    /// <summary>Of the ball that takes clicks, and that a player walks into.</summary>
    const float Reach = 0.4f;

    const float MapMarkSize = 14;

    static readonly Lazy<Mesh> sack = new(() => MeshBuilder.Build("Sack", m => m.At(new(0, -Clearance, 0), 0, () => m
        .Paint(Palette.Timber, 0.08f).Lathe(7, (0, 0.1f), (0.06f, 0.16f), (0.15f, 0.15f), (0.24f, 0.05f), (0.31f, 0.09f))
        .Paint(Palette.Brass).Lathe(7, (0.22f, 0.07f), (0.26f, 0.07f)))));

    public static void AddResources() => Resources.Add(Key, Template);

    public static void Configure(GroundLootManager manager)
    {
        manager.itemUiPrefab = LootWindow.GroundLabel();

        // Placed only now and then, the labels would jump after the camera.
        manager.useCoroutineToCheckLabels = false;
    }

    static SceneObject Template()
    {
        SceneObject model = Landscape.Drawn(sack.Value), ring = Ring(), picture = Picture();

        // The sack is thrown up out of the ball as it falls, and can be caught there.
        model.Layer = GameLayers.Targetable;
        model.Add<SphereCollider>(ball =>
        {
            ball.Radius = Clearance;
            ball.IsTrigger = true;
        });
        return new SceneObject("Ground item") { Layer = GameLayers.Targetable }
            .With<ContextInfo>(prompt => prompt.targetPosition = Vector3.Down * 0.5f)
            .With(model, ring, picture)
            .With<SphereCollider>(ball =>
            {
                ball.Center = Vector3.Up * Clearance;
                ball.Radius = Reach;
                ball.IsTrigger = true;
            })
            .With<GroundItemDisplay>(display =>
            {
                display.moveObject = model;
                display.marker = ring;
                display.dropEffectObject = picture;
                display.moveOffset = Vector3.Up * 0.6f;
                display.moveCurve = Curve.Eased((0, 0), (0.4f, 1), (1, 0));
                model.Add<GroundItemDisplayChild>().parent = display;
                display.rotationXCurve = Curve.Linear((0, 0), (1, 1));
                display.iconParticle = picture.Require<ParticleEmitter>();
                display.minimapItem = display.Owner.Add<MiniMapItem>(mark => mark.Size = MapMarkSize);
                display.lootEffectObject = Particles.Sparks(Palette.Brass).Emitter().AsTemplate();
            });
    }

    static SceneObject Ring() => new SceneObject("Ring") { Active = false }.With<Decal>(decal =>
    {
        decal.Size = new(0.8f);
        decal.Material = new(Shader.Blended) { Color = Palette.Snow, Texture = EffectTextures.Ring };
    });

    /// <summary>One particle that never dies, because a particle always faces the camera.</summary>
    static SceneObject Picture()
    {
        SceneObject picture =
            new ParticleSettings { Burst = 1, Lifetime = float.MaxValue, Speed = 0, Size = 0.4f, Follows = true }.Cloud();
        picture.LocalPosition = Vector3.Up * 0.35f;
        picture.Active = false;
        return picture;
    }
}
