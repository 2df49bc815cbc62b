/*
 * Builds the yard with its door and chest, the two waystones, and the valley's group that also
 * takes in the mailbox. Door, chest and waystones start in Usable, which adds the pointer's box,
 * the InteractiveObject with its number, and the prompt. Swinging then gives door and chest their
 * hinge animation. Swinging and Waystone both adjust the InteractiveObject through Set, so Usable
 * has to run before them. What stops the player is separate: solid boxes or a capsule on the child
 * parts.
 */
namespace Vorlesk.Content;

/// <summary>The things in the worlds whose state the server keeps.</summary>
static class InteractiveObjects
{
    // The server's numbers for them.
    const int DoorId = 1, ChestId = 2, ValleyWaystoneId = 3, HollowWaystoneId = 4;

    const float YardSize = 4.4f;
    const float SwingSeconds = 0.6f;

    /// <summary>
    /// Workplaces keeps a colour with the same numbers; change both together if the highlights are
    /// to stay alike.
    /// </summary>
    static readonly Color hovered = new(1.35f, 1.25f, 1, 1);
    static readonly AnimatorGraph lidSwing = Hinge((Fixtures.ChestLid.Name, -105));

    static readonly Mesh longWall = Fixtures.Wall(YardSize);
    /// <summary>
    /// Two of these and the doorway between them fill one side of the yard.
    /// </summary>
    static readonly Mesh shortWall = Fixtures.Wall((YardSize - Fixtures.DoorWidth) / 2);

    public static AnimatorGraph DoorSwing { get; } = Hinge((Fixtures.DoorLeaf.Name, 0, 100, 0));

    public static SceneObject OfValley() => new SceneObject("Interactive objects").With(
        VillageMailbox.Build(),
        Yard().At(Valley.On(new(-7.5f, -15.2f)), yaw: 90),
        Waystone(ValleyWaystoneId, "Waystone to Pine Hollow").At(Valley.On(new(5, 18))));

    public static SceneObject OfHollow() => Waystone(HollowWaystoneId, "Waystone to Thornwick").At(Hollow.On(new(-5, -13)));

    /// <summary>Four walls round the chest, with the door towards +Z.</summary>
    static SceneObject Yard()
    {
        // A short wall is (YardSize - DoorWidth) / 2 long and begins DoorWidth / 2 from the
        // middle, which puts its own middle at (YardSize + DoorWidth) / 4. With a door 1.2 wide,
        // the walls would be 1.6 long and stand at 1.4 either side, ending at 2.2, which is Half.
        const float Half = YardSize / 2, BesideDoor = (YardSize + Fixtures.DoorWidth) / 4;
        return new SceneObject("Yard").With(
            Solid(longWall).At(new(0, 0, -Half)),
            Solid(longWall).At(new(-Half, 0, 0), yaw: 90),
            Solid(longWall).At(new(Half, 0, 0), yaw: 90),
            Solid(shortWall).At(new(-BesideDoor, 0, Half)),
            Solid(shortWall).At(new(BesideDoor, 0, Half)),
            Door().At(new(0, 0, Half)),
            Chest().At(new(1.2f, 0, 0.8f - Half)));
    }

    /// <summary>
    /// The frame blocks by its separate parts, since one box round the whole frame would fill the
    /// doorway. The leaf carries its own box and is set half a door's width to the side, so that it
    /// turns about its edge and not its middle.
    /// </summary>
    static SceneObject Door() =>
        Usable(DoorId, "Yard door", Fixtures.DoorFrame.Bounds.Size with { Z = 0.4f }, promptHeight: 1.5f)
            .With(
                HidingNames(Fixtures.DoorFrame, Fixtures.DoorFrameParts),
                HidingNames(Fixtures.DoorLeaf, Fixtures.DoorLeaf.Bounds).At(Vector3.Left * Fixtures.DoorWidth / 2))
            .With<StepsAside>(whole => whole.shape = Fixtures.WholeDoor)
            .Swinging(DoorSwing, ObjectEffects.DoorClosed, ObjectEffects.DoorOpen);

    /// <summary>
    /// The lid sits at the top of the chest's back edge, which makes that edge the hinge.
    /// </summary>
    static SceneObject Chest() => Usable(ChestId, "Old chest", new(1.2f, 0.85f, 0.8f), promptHeight: 0.7f)
        .With(
            Solid(Fixtures.Chest),
            Landscape.Prop(Fixtures.ChestLid).At(new(0, Fixtures.ChestSize.Y, -Fixtures.ChestSize.Z / 2)))
        .Swinging(lidSwing, ObjectEffects.ChestClosed, ObjectEffects.ChestOpen);

    static SceneObject Waystone(int id, string name)
    {
        SceneObject sparkles = (Particles.Motes(Fixtures.Rune) with { Radius = 0.8f }).Emitter(EffectTextures.Star);
        // The capsule is centred 1 up and 2.4 high, so it runs from 0.2 below the foot to 2.2
        // above it. Its width of 1 stays inside the pointer's box, which is 1.2 wide.
        SceneObject stone = Landscape.Prop(Fixtures.Waystone).With(sparkles.At(Vector3.Up)).With<CapsuleCollider>(pillar =>
        {
            pillar.Center = Vector3.Up;
            pillar.Radius = 0.5f;
            pillar.Height = 2.4f;
        });
        return Usable(id, name, new(1.2f, 3.1f, 1.2f), promptHeight: 1.8f)
            .Set<InteractiveObject>(portal => portal.interactionType = InteractiveObject.InstancePortal)
            .With(stone);
    }

    /// <summary>The box takes the pointer and stops nobody, so an open door can be both clicked and walked through.</summary>
    static SceneObject Usable(int id, string name, Vector3 size, float promptHeight) =>
        new SceneObject(name) { Layer = GameLayers.Targetable }
            .With<BoxCollider>(box =>
            {
                // Raised by half its height so that the box stands on the object's origin: a
                // waystone's, 3.1 high, is centred at 1.55.
                box.Center = Vector3.Up * size.Y / 2;
                box.Size = size;
                box.IsTrigger = true;
            })
            .With<InteractiveObject>(usable =>
            {
                usable.id = id;
                usable.cursorIcon = Cursors.Use;
                usable.highlightColour = hovered;
            })
            .With<ContextInfo>(prompt =>
            {
                prompt.contextNameString = name;
                prompt.targetPosition = Vector3.Up * promptHeight;
            });

    /// <summary>
    /// The states are given closed first, then open, and their effects keep that order in
    /// activateCoordEffects.
    /// </summary>
    static SceneObject Swinging(this SceneObject usable, AnimatorGraph hinge, params string[] states) => usable
        .With<Animator>(animator =>
        {
            animator.Graph = hinge;
            animator.PosesUnseen = true;
        })
        .Set<InteractiveObject>(thing => thing.activateCoordEffects = [.. states.Select(ObjectEffects.Named)]);

    /// <summary>
    /// The closed clip has no keys, so the part rests as it was built. While the parameter is 1 the
    /// open pose holds, and the swing itself is just the fade of 0.6 seconds between the two. The
    /// pose finds its part by the mesh's name.
    /// </summary>
    static AnimatorGraph Hinge(BonePose open) => new GraphBuilder("Hinge")
        .State(ClipBuilder.Loop("Closed", 1))
        .While(When.Is(ObjectEffects.OpenParameter, 1), ClipBuilder.Loop("Open", 1).Key(0, open))
        .Fade(SwingSeconds, SwingSeconds);

    /// <summary>On so broad a thing, the name of what is behind it would seem to be its own.</summary>
    static SceneObject HidingNames(Mesh mesh, params Bounds[] solids)
    {
        // The Scenery layer is among those that Interaction lists in nameHiddenBy. Each box given
        // is added to this same part, and with none given the part would block nothing.
        SceneObject part = Landscape.Drawn(mesh);
        part.Layer = GameLayers.Scenery;
        foreach (Bounds solid in solids)
            part.Blocking(solid);
        return part;
    }

    /// <summary>
    /// One box round the whole mesh, so it suits closed shapes and not one with an opening.
    /// </summary>
    static SceneObject Solid(Mesh mesh) => Landscape.Prop(mesh).Blocking(mesh.Bounds);

    static SceneObject Blocking(this SceneObject part, Bounds solid) => part.With<BoxCollider>(box =>
    {
        box.Center = solid.Center;
        box.Size = solid.Size;
    });
}
