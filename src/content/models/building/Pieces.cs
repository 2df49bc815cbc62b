using static Vorlesk.Content.PieceMeshes;

namespace Vorlesk.Content;

/// <summary>
/// What players build, with the rules by which it fits together. Boxes that touch count as overlapping, so each piece keeps
/// others away with a volume that is a little smaller than itself.
/// </summary>
static class Pieces
{
    const string Folder = "Building/", PiecesFolder = Folder + "Pieces/";

    // The server's numbers for the templates.
    const int FoundationId = 750, WallId = 751, WindowWallId = 752, DoorwayId = 753, RoofId = 754;
    const int FenceId = 755, TableId = 756, WellId = 757;

    const float Grid = Bay / 2;

    /// <summary>How far a wall's volume ends short of each of its ends, where another wall may meet it.</summary>
    const float Joint = 0.3f;

    /// <summary>From corner to corner of the largest plot.</summary>
    const float AcrossPlot = 30;

    /// <summary>From how far a click targets a piece, which stays the target as far.</summary>
    const float TargetReach = 2 * AcrossPlot;

    static readonly LayerMask solid = LayerMask.Of(Layers.Default, GameLayers.Scenery, GameLayers.Props);

    public static void AddResources()
    {
        Resources.Add(PiecesFolder + "Foundation", Foundation);
        Resources.Add(PiecesFolder + "Wall", () => Walling(WallId, Wall).Boxed(Wall.Bounds));
        Resources.Add(PiecesFolder + "WindowWall", () => Walling(WindowWallId, WindowWall).Boxed(Wall.Bounds));
        Resources.Add(PiecesFolder + "Doorway", DoorwayPiece);
        Resources.Add(PiecesFolder + "Roof", RoofPiece);
        Resources.Add(PiecesFolder + "Fence", FencePiece);
        Resources.Add(PiecesFolder + "Table", () => Furnishing(TableId, Table, GameLayers.Scenery));
        Resources.Add(PiecesFolder + "Well", () => WellPiece(Well));
        Resources.Add(Folder + "WellRing", () => WellPiece(WellRing));
        Resources.Add(Folder + "Damage", () => Landscape.Drawn(Damage));
        Resources.Add(Folder + "Debris", () => Landscape.Drawn(Debris).With(Dust()));
        Resources.Add(Folder + "ClaimMarker", Marker);
    }

    public static void AddManagers(SceneObject scripts)
    {
        var factory = scripts.Add<ClaimObjectFactory>();
        factory.claimObjectDestroyDelay = 1;
        factory.claimObjectDestroyDependentDelay = 1.2f;
        factory.objectTimerPrefab = BuildingBars.Progress();
        factory.objectHealthPrefab = BuildingBars.Health();
        scripts.Add<WorldBuilder>(builder =>
        {
            builder.deselectDistance = AcrossPlot;
            builder.targetDistance = TargetReach;
            builder.factory = factory;
        });
        scripts.Add<WorldBuilderInterface>(input => input.collisionPlacementLayer = input.objectSelectLayers = solid);
        scripts.Add<BuildManager>(manager => manager.folder = PiecesFolder);
        scripts.Add<PieceBuilder>();
    }

    // On the ground's layer, so that people stand on it.
    static SceneObject Foundation()
    {
        SceneObject room = Landscape.Drawn(RoomForWalls);
        return Piece(FoundationId, "Foundation", Floor, Layers.Default, barHeight: 1.2f)
            .With(Landscape.Drawn(Footing), room)
            .Boxed(Standing(Bay, FloorHeight, Bay))
            .Blocking(Standing(Bay - Joint, FloorHeight - 0.1f, Bay - Joint))
            .Set<ClaimObject>(rules =>
            {
                rules.placementType = BuildObjectPlacementType.Terrain;
                rules.horizontalSnapDistance = Grid;
                rules.allowChildren = true;
                rules.placementMeshes.Add(room.Require<Renderer>());
            })
            .Joining(PieceJoint.Side);
    }

    static SceneObject Walling(int id, Mesh mesh) => Piece(id, mesh.Name, mesh, GameLayers.Scenery, barHeight: WallHeight + 0.4f)
        .Blocking(Standing(Bay - 2 * Joint, WallHeight - 0.1f, WallThickness))
        .With<Cutaway>(wall => (wall.room, wall.isWall) = (Wall.Bounds, true))
        .OnFloor()
        .Joining(PieceJoint.Edge);

    static SceneObject DoorwayPiece()
    {
        const float Jamb = (Bay - Fixtures.DoorWidth) / 2, Lintel = Fixtures.DoorHeight + 0.1f;
        List<SceneObject> states = [ObjectEffects.Named(ObjectEffects.DoorClosed)!, ObjectEffects.Named(ObjectEffects.DoorOpen)!];

        SceneObject leaf = Landscape.Drawn(Fixtures.DoorLeaf).At(Vector3.Left * Fixtures.DoorWidth / 2);
        leaf.Layer = GameLayers.Scenery;

        // Its box takes the pointer and stops nobody, so the open door can be both clicked and walked through.
        SceneObject door = new SceneObject("Door") { Layer = GameLayers.Targetable }
            .Boxed(Standing(Fixtures.DoorWidth, Fixtures.DoorHeight, 0.05f)).Set<BoxCollider>(box => box.IsTrigger = true)
            .With<ClaimInteractiveObjectChild>(part => part.coordEffects = states)
            .With<Animator>(animator =>
            {
                animator.Graph = InteractiveObjects.DoorSwing;
                animator.PosesUnseen = true;
            })
            .With(leaf.Boxed(Fixtures.DoorLeaf.Bounds));
        return Walling(DoorwayId, Doorway)
            .Boxed(new(new(-Bay / 2, Lintel, -WallThickness / 2), new(Bay / 2, WallHeight, WallThickness / 2)))
            .With(door, Side(-1), Side(1))
            .Set<ClaimObject>(rules =>
            {
                rules.coordEffects = states;
                rules.cursorIcon = Cursors.Use;
                rules.interactionDistance = 6;
            })
            .With<ContextInfo>(prompt =>
            {
                prompt.contextNameString = "Door";
                prompt.targetPosition = Vector3.Up * 1.5f;
            });

        static SceneObject Side(int sign) => new SceneObject("Jamb") { Layer = GameLayers.Scenery }
            .At(new(sign * (Bay - Jamb) / 2, 0, 0)).Boxed(Standing(Jamb, Lintel, WallThickness));
    }

    // It is placed by pointing at the floor. What is tested reaches down to there, and so must fit between the walls.
    static SceneObject RoofPiece() => Piece(RoofId, "Roof", Joists, GameLayers.Scenery, barHeight: 4.8f)
        .With(Landscape.Drawn(Roof), Lantern())
        .With<Cutaway>(roof => roof.room = Standing(Bay, Roof.Bounds.Max.Y, Bay))
        .Boxed(new(new(-Bay / 2, WallHeight + 0.02f, -Bay / 2), new(Bay / 2, WallHeight + 0.9f, Bay / 2)))
        .OnFloor()
        .Joining(PieceJoint.Middle);

    /// <summary>Hangs from the middle joist. No sun reaches a room.</summary>
    static SceneObject Lantern() => Landscape.Drawn(RoofLantern, castsShadows: false)
        .At(new(0, WallHeight - 0.5f, 0))
        .With(Landscape.Flame(reach: 9).Set<PointLight>(light => light.Intensity = 0.8f));

    static SceneObject FencePiece() => Furnishing(FenceId, Fence, GameLayers.Props)
        .Blocking(Standing(FenceLength - 2 * Joint, FenceHeight, 0.1f))
        .With<StepsAside>(part => part.shape = Fence)
        .Set<ClaimObject>(rules => rules.horizontalSnapDistance = FenceLength / 2);

    static SceneObject WellPiece(Mesh stage) => Piece(WellId, stage.Name, stage, GameLayers.Props, stage.Bounds.Max.Y + 0.5f)
        .Boxed(Standing(2.1f, 1, 2.1f))
        .With<StepsAside>(part => part.shape = stage)
        .Set<ClaimObject>(rules => rules.canHaveParent = rules.canBeMoved = false);

    static SceneObject Furnishing(int id, Mesh mesh, int layer) =>
        Piece(id, mesh.Name, mesh, layer, mesh.Bounds.Max.Y + 0.7f).Boxed(mesh.Bounds);

    /// <param name="measured">The part that gives its size while it is placed.</param>
    static SceneObject Piece(int id, string name, Mesh measured, int layer, float barHeight)
    {
        SceneObject part = Landscape.Drawn(measured);
        return new SceneObject(name) { Layer = layer }.With(part)
            .With<BuildPiece>(piece =>
            {
                piece.BuildObjDefId = id;
                piece.approvalColor = new(0.4f, 1.4f, 0.9f, 0.8f);
                piece.refusalColor = new(1.5f, 0.35f, 0.3f, 0.8f);
            })
            .With<ClaimObject>(rules =>
            {
                rules.placementType = BuildObjectPlacementType.TerrainOrFloor;
                rules.allowChildren = false;
                rules.placementMeshes = [part.Require<Renderer>()];
                rules.cursorIcon = Cursors.Build;
                rules.positionProgressBar = Vector3.Up * barHeight;
                rules.positionHealthBar = Vector3.Up * (barHeight - 0.35f);
                rules.destroySpawnPrefab = Resources.Load<SceneObject>(Folder + "Debris");
                rules.prefabDestroyDelay = 3;

                // A click on what has no use only targets it, and that may be done from afar.
                rules.interactionDistance = TargetReach;
            });
    }

    // Level grass faces up too, so it takes a parent as well.
    static SceneObject OnFloor(this SceneObject piece) => piece.Set<ClaimObject>(rules =>
    {
        rules.placementType = BuildObjectPlacementType.Floor;
        rules.requiresParent = true;
        rules.horizontalSnapDistance = Grid;
    });

    static SceneObject Joining(this SceneObject piece, PieceJoint joint) => piece.Set<BuildPiece>(part => part.joint = joint);

    /// <summary>The volume is only measured. It is inactive, so that nothing runs into it.</summary>
    static SceneObject Blocking(this SceneObject piece, Bounds volume)
    {
        SceneObject part = new SceneObject("Blocking volume") { Active = false }.Boxed(volume);
        return piece.With(part).Set<ClaimObject>(rules => rules.blockingCollisionVolumes = [part.Require<Collider>()]);
    }

    static SceneObject Boxed(this SceneObject part, Bounds box) =>
        part.With<BoxCollider>(collider =>
        {
            collider.Center = box.Center;
            collider.Size = box.Size;
        });

    static Bounds Standing(float width, float height, float depth) =>
        Bounds.Around(Vector3.Up * height / 2, new(width, height, depth));

    static SceneObject Dust() => (Particles.Shockwave(Palette.Path) with { Size = 3.5f }).Emitter().At(Vector3.Up * 0.1f);

    // It has no collider, and so is in the way of no ray.
    static SceneObject Marker()
    {
        var glow = new Material(Shader.Blended) { Name = "Claim boundary", Color = Palette.Brass.WithAlpha(0.45f) };
        return Landscape.Drawn(Boundary, glow, castsShadows: false).With<BuildArea>().With<ClaimScript>();
    }
}
