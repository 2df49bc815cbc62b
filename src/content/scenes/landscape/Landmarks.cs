/*
 * Meshes and the shake animation are static and built once, and the methods wrap them in new scene
 * objects at each call. OfValley and OfHollow place fixed landmarks at ground height, AddResources
 * registers props to be made by path, and FallenStar assembles a rock that can be struck.
 * Captioned is the shared last step for whatever carries a floating name.
 */
namespace Vorlesk.Content;

/// <summary>The things in the landscape that have a script of their own.</summary>
static class Landmarks
{
    /// <summary>
    /// Drawn names an object after its mesh, and the shake's keys look the rock up by this name, so
    /// the mesh and the clip must go on sharing it.
    /// </summary>
    const string RockName = "Rock";

    static readonly Color starlight = Color.Hex(0x6FE0FF);

    static readonly Mesh crate = MeshBuilder.Build("Supplies", Furniture.Crate);

    static readonly Mesh surveyStake = MeshBuilder.Build("Survey stake", m => m
        .Paint(Palette.Iron).Rod(default, new(0, 1.4f, 0), 0.04f, 0.03f)
        .Paint(starlight).Ball(new(0, 1.5f, 0), new(0.12f)));

    /// <summary>
    /// Even shards end low and far out, at height 1.2 and 1.15 from the middle; odd ones end
    /// steeper, at 1.6 and 0.75.
    /// </summary>
    static readonly Mesh fallenStar = MeshBuilder.Build(RockName, m => m
        .Paint(Palette.Iron.Shaded(1.5f), mottle: 0.1f).Ball(new(0, 0.45f, 0), new(1.1f, 0.9f, 1), sides: 7, roughness: 0.18f)
        .Paint(starlight).Around(5, i =>
            m.Rod(new(0, 0.5f, 0.3f), new(0, 1.2f + 0.4f * (i % 2), 1.15f - 0.4f * (i % 2)), 0.3f, 0.01f)));

    static readonly Mesh graves = MeshBuilder.Build("Graves", m =>
    {
        // The turn follows from the place: about -10, 0 and 10 for the three graves, so the outer
        // two are angled opposite ways.
        foreach (Vector3 place in (Vector3[])[new(-1.7f, 0, 0.2f), new(0, 0, 0.6f), new(1.7f, 0, 0.1f)])
            m.At(place, place.X * 6, () => Grave(m));
    });

    static readonly Mesh grave = MeshBuilder.Build("Grave", Grave);

    /// <summary>
    /// The swings shrink from 4 to -3 to 1, so the shake dies away. Only the rock is keyed; the
    /// spark emitters beside it stay still.
    /// </summary>
    static readonly AnimatorGraph tremor = new GraphBuilder("Fallen star")
        .State(ClipBuilder.Loop("Still", 1))
        .Once(When.Fired("shake"), ClipBuilder.Once("Shake", 0.3f)
            .Key(0.2f, (RockName, 0, 0, 4)).Key(0.5f, (RockName, 2, 0, -3)).Key(0.8f, (RockName, 0, 0, 1)));

    /// <summary>
    /// Registers factories, not objects: nothing is built here, and each run of a factory makes a
    /// new object around the shared mesh.
    /// </summary>
    public static void AddResources()
    {
        Resources.Add("Props/Supplies", () => Landscape.Drawn(crate).With<ZuvanMobDespawn>());
        // A broad flame-coloured shaft around a narrow white one marks the spot, and the caption
        // shows from 150 instead of the usual 25, so that a grave can be found from far off.
        Resources.Add("Props/Grave", () => Landscape.Drawn(grave).Captioned("Your grave", height: 1.6f, seenFrom: 150)
            .With(
                Shaft(Palette.Flame.WithAlpha(0.4f), width: 2.4f), Shaft(Color.White.WithAlpha(0.45f), width: 0.7f),
                Particles.Motes(Palette.Flame).Emitter(EffectTextures.Star)));
        Resources.Add("Content/BuildingGridProbe", () => Landscape.Drawn(surveyStake));
    }

    public static SceneObject OfValley() => new SceneObject("Landmarks").With(
        Landscape.Drawn(graves).At(Valley.On(new(-20, -17)), yaw: 240).Captioned("Graveyard", height: 1.6f)
            .With<ZuvanGraveyard>(graveyard => graveyard.id = 1),
        Statues.Knight().At(Valley.On(new(-4.3f, 17.8f)), yaw: 145).Captioned("The First Warden", height: 4));

    /// <summary>
    /// The plinth is about 12 from the centre, on the flat part of the clearing.
    /// </summary>
    public static SceneObject OfHollow() =>
        new SceneObject("Landmarks").With(Statues.VacantPlinth().At(Hollow.On(new(5.5f, -10.5f)), yaw: 240));

    /// <summary>
    /// The star has two spheres: a solid one on the rock, raised by half a unit, and a wider
    /// trigger on the root, which blocks nobody. The root ignores raycasts, so the trigger does not
    /// catch them in the rock's place.
    /// </summary>
    public static SceneObject FallenStar()
    {
        ParticleSettings spray = Particles.Sparks(starlight) with { Burst = 36, Size = (0.18f, 0.32f), Lifetime = (0.5f, 0.9f) };
        // Three emitters in a row above the rock, at X -0.6, 0 and 0.6.
        SceneObject[] chips = Kit.Repeat(3, i => spray.Emitter().At(new(0.6f * (i - 1), 1.4f, 0)));
        SceneObject rock = Landscape.Prop(fallenStar).With<SphereCollider>(solid => solid.Center = Vector3.Up / 2);

        SceneObject star = new SceneObject("Fallen star") { Layer = Layers.IgnoreRaycast }.With([rock, .. chips])
            .With<SphereCollider>(reach =>
            {
                reach.Radius = 1.5f;
                reach.IsTrigger = true;
            });
        AsteroidManager strikes = star.Add<AsteroidManager>();
        strikes.animator = star.Add<Animator>(animator => animator.Graph = tremor);
        strikes.particle = [.. chips.Select(chip => chip.Require<ParticleEmitter>())];
        // Without this the sparks would burst as soon as the star appears, before anyone has
        // struck it.
        Array.ForEach(strikes.particle, emitter => emitter.PlaysOnEnable = false);
        return star;
    }

    /// <summary>Tall enough to be seen over roofs and trees, and fading into the sky.</summary>
    static SceneObject Shaft(Color color, float width) => new SceneObject("Shaft of light").With<LightShaft>(shaft =>
        shaft.line = shaft.Owner!.Add<WorldLine>(line =>
        {
            // Fog sets in 45 from the camera, so a fogged shaft would fade at the distances from
            // which it is meant to be seen.
            line.Material = new(Shader.Additive) { Name = "Light", Texture = EffectTextures.Band, Fogged = false };
            (line.StartWidth, line.EndWidth) = (width, width);
            (line.StartColor, line.EndColor) = (color, color.WithAlpha(0));
        }));

    /// <summary>
    /// The cap starts at 0.8 with the very section in which the slab ends, so the two join without
    /// a step. The mound lies on the -Z side.
    /// </summary>
    static void Grave(MeshBuilder m) => m
        .Paint(Palette.Rock.Shaded(1.25f), mottle: 0.06f).Taper(default, 0.8f, new(0.7f, 0.2f), new(0.7f, 0.18f))
        .Taper(new(0, 0.8f, 0), 0.2f, new(0.7f, 0.18f), new(0.35f, 0.16f))
        .Paint(Palette.Path.Shaded(0.75f)).Ball(new(0, 0, -0.95f), new(0.45f, 0.18f, 0.85f));

    public static SceneObject Captioned(this SceneObject landmark, string caption, float height, float seenFrom = 25) =>
        landmark.With<ZuvanObjectText>(text =>
        {
            text.textfield = caption;
            text.height = height;
            text.textColour = Theme.Text;
            text.renderDistance = seenFrom;
        });
}
