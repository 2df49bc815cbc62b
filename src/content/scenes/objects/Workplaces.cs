/*
 * Builds the valley's ore veins, herbs, fallen star and anvil, and the cauldron of the hollow.
 * Vein and Herb are shorthands for Node, which makes a resource node, while Station makes a
 * crafting station. Both begin with Clickable for the pointer's box and the click-to-walk target,
 * and add their own component to it. Solid supplies the colliders that stop the player, apart from
 * that box.
 */
namespace Vorlesk.Content;

/// <summary>The resource nodes and the crafting stations. Their numbers and places are the server's too.</summary>
public static class Workplaces
{
    public static readonly Vector2 Anvil = new(-5, 4.6f), Cauldron = new(6, -15.5f);

    const int IronProfile = 1, MixedProfile = 200, HerbProfile = 201, StarProfile = 202;

    /// <summary>
    /// The same numbers as the highlight in InteractiveObjects.
    /// </summary>
    static readonly Color hovered = new(1.35f, 1.25f, 1, 1);
    /// <summary>
    /// Has to stay above the array below, because static fields are set in the order they are
    /// written and the array would otherwise take a null.
    /// </summary>
    static readonly Mesh iron = Workings.Vein(Workings.Rust);
    /// <summary>
    /// The order matters: a mesh's place here is the number of its setting, and setting 0, the
    /// silver, is the one shown at first.
    /// </summary>
    static readonly Mesh[] mixed = [Workings.Vein(Workings.Silver), iron, Workings.Vein(Workings.Ruby)];

    public static SceneObject OfValley() => new SceneObject("Workplaces").With(
        Vein(200, IronProfile, "Iron vein", iron).At(Valley.On(Valley.OreVeins + new Vector2(3, 2))),
        Vein(201, IronProfile, "Iron vein", iron).At(Valley.On(Valley.OreVeins + new Vector2(-3, 2)), yaw: 130),
        Vein(202, MixedProfile, "Rich vein", mixed).At(Valley.On(Valley.OreVeins + new Vector2(-1, -3.5f)), yaw: 250),
        Herb(210).At(Valley.On(Valley.Marshleaf + new Vector2(2, -2))),
        Herb(211).At(Valley.On(Valley.Marshleaf + new Vector2(-2.5f, -1)), yaw: 100),
        Herb(212).At(Valley.On(Valley.Marshleaf + new Vector2(0, 2.5f)), yaw: 200),
        Node(220, StarProfile, "Fallen star", "StarShard", new(2.4f, 1.8f, 2.4f), Landmarks.FallenStar())
            .At(Valley.On(Valley.FallenStar)),
        Station(Workings.Anvil, Cursors.Forge, WorkEffects.Hammering).At(Valley.On(Anvil), yaw: 20));

    public static SceneObject OfHollow() => Station(Workings.Cauldron, Cursors.Brew, WorkEffects.Stirring)
        .With(
            (Particles.Flames(Palette.Flame) with { Radius = 0.3f, Lifetime = 0.35f, Size = 0.45f })
                .Emitter().At(Vector3.Up * 0.1f),
            (Particles.Motes(Workings.Brew) with { Radius = 0.3f, Rate = 8 }).Emitter().At(Vector3.Up))
        .At(Hollow.On(Cauldron));

    /// <param name="settings">The look of each setting of its profile.</param>
    static SceneObject Vein(int id, int profile, string name, params Mesh[] settings) =>
        Node(id, profile, name, "Ore", new(2, 1.5f, 2), [.. settings.Select(mesh => Solid(mesh, radius: 0.75f))]);

    /// <summary>
    /// Drawn without Solid's sphere, so this code gives the plant nothing to block the way.
    /// </summary>
    static SceneObject Herb(int id) => Node(id, HerbProfile, "Marshleaf", "Herb", new(1.2f), Landscape.Drawn(Workings.Marshleaf));

    static SceneObject Node(int id, int profile, string name, string mark, Vector3 size, params SceneObject[] looks)
    {
        // Leaves the first look alone visible, in step with the settingId of 0 below. With a
        // single look the loop does nothing.
        foreach (SceneObject later in looks.Skip(1))
            later.Active = false;
        SceneObject node = Clickable(name, size).With(looks);
        node.Tag = DistanceChecker.ResourceTag;
        // subProfileObjects holds the very objects that were added as children above, so switching
        // one of them changes what is seen on the node.
        node.Add(new ResourceNode
        {
            id = id,
            profileId = profile,
            settingId = 0,
            subProfileObjects = [.. looks],
            highlightColour = hovered,
            cursorIcon = Cursors.Use,
        });
        // The prompt floats at the top of the pointer's box, 1.5 up for a vein.
        node.Add(new ContextInfo { contextNameString = name, targetPosition = Vector3.Up * size.Y });
        node.Add(new MiniMapItem { Icon = Icons.Named(mark), Size = 16, InfoText = name });
        return node;
    }

    /// <summary>Its type is the name of its model.</summary>
    static SceneObject Station(Mesh model, Texture cursor, string effect)
    {
        // The mesh's name becomes the object's name, the caption and the stationType, so renaming
        // the mesh changes the type as well.
        SceneObject station = Clickable(model.Name, new(1.4f, 1.2f, 1.4f)).With(Solid(model, radius: 0.45f));
        // The lookup may give null, which is handed on as it is.
        SceneObject? work = WorkEffects.Named(effect);
        station.Add(new CraftingStation { stationType = model.Name, cursorIcon = cursor, coordEffect = work });
        return station.Captioned(model.Name, height: 1.5f);
    }

    /// <summary>A box that takes the pointer and stops nobody. A click that walks ends a step away from it.</summary>
    static SceneObject Clickable(string name, Vector3 size)
    {
        var thing = new SceneObject(name) { Layer = GameLayers.Targetable };
        thing.Add(new BoxCollider { Center = Vector3.Up * size.Y / 2, Size = size, IsTrigger = true });
        // Half the box's width plus 0.8: a vein 2 wide stops the walk at 1.8, a herb 1.2 wide at
        // 1.4. The vein's sphere has a radius of 0.75, so the walk ends before the player runs
        // into it.
        thing.Add(new ClickToMoveTargetableObject { activateTarget = thing, distanceToStopAt = size.X / 2 + 0.8f });
        return thing;
    }

    static SceneObject Solid(Mesh mesh, float radius)
    {
        SceneObject solid = Landscape.Prop(mesh);
        // The centre is half a unit up, so a radius of 0.75 reaches from 0.25 below the ground to
        // 1.25 above it.
        solid.Add(new SphereCollider { Center = Vector3.Up / 2, Radius = radius });
        return solid;
    }
}
