/*
 * Builds a "Regions" group for each of four scenes: named places, background sound and, where a
 * world has them, portals, a campfire and the jetty's link. Place puts a Region on a Volume, an
 * unseen trigger sphere, and further components such as music, duelling or water are chained onto
 * that same object to share its sphere. The campfire uses a Volume without a Region, so it
 * announces no name.
 */
namespace Vorlesk.Content;

/// <summary>The places in each world that notice the player, and what is heard there.</summary>
static class WorldRegions
{
    // The server's numbers for the two worlds.
    const int ValleyInstance = 1;
    /// <summary>
    /// A portal is given the number of the world it leads to, not of the one it stands in: the
    /// valley's gate takes this one, and the hollow's gate takes ValleyInstance.
    /// </summary>
    const int HollowInstance = 2;

    /// <summary>
    /// The pond is centred on the water's surface instead of the ground, and reaches 2 past its
    /// radius. The plots are two spheres under one name, one round each plot. Ground outside the
    /// named places is left to RegionWatch and its "elsewhere" name.
    /// </summary>
    public static SceneObject OfValley() => new SceneObject("Regions").With(
        Place("Thornwick", Vector3.Zero, radius: 28).WithMusic(WorldMusic.Thornwick, WorldMusic.Homeward),
        Place(Valley.MeadowName, Valley.On(Valley.Meadow), Valley.MeadowRadius),
        Place("Duelling Stones", Valley.On(Valley.Hill), radius: 13).With<PvPRegion>(),
        Place("Still Pond", new(Valley.Pond.X, Valley.WaterLevel, Valley.Pond.Y), Valley.PondRadius + 2)
            .With<DismountRegion>()
            .With<ZuvanRegion>(region => region.regionType = ZuvanRegionType.Water),
        Place(Valley.GateName, Valley.On(Valley.Gate), radius: 16),
        Place(Valley.MarketGreenName, Valley.On(Valley.MarketGreen), radius: 14),
        Place(Valley.PlotsName, Valley.On(Valley.WestPlot), radius: 15.5f),
        Place(Valley.PlotsName, Valley.On(Valley.EastPlot), radius: 15.5f),
        Place(Valley.OreVeinsName, Valley.On(Valley.OreVeins), radius: 8),
        Place(Valley.MarshleafName, Valley.On(Valley.Marshleaf), Valley.ClearingRadius),
        Place(Valley.FallenStarName, Valley.On(Valley.FallenStar), radius: 9),
        new SceneObject("Open country").With<RegionWatch>(watch => watch.elsewhere = "Thornwick Vale"),
        Portal.Build(Valley.On(Valley.Gate), HollowInstance),
        JettySteps(),
        Ambience(WorldMusic.Birdsong));

    public static SceneObject OfHollow() => new SceneObject("Regions").With(
        Place("Pine Hollow", Vector3.Zero, radius: 50).WithMusic(WorldMusic.AmongThePines),
        Portal.Build(Hollow.On(Hollow.Gate), ValleyInstance),
        Campfire(Hollow.On(new(0, 2))),
        Ambience(WorldMusic.Wind));

    /// <summary>
    /// One place and a loop of wind, with no music track and no portal.
    /// </summary>
    public static SceneObject OfArena() =>
        new SceneObject("Regions").With(Place("The Proving Ring", Vector3.Zero, radius: 30), Ambience(WorldMusic.Wind));

    public static SceneObject OfWorkshop() =>
        new SceneObject("Regions").With(Place("The Workshop", Vector3.Zero, radius: 40), Ambience(WorldMusic.Birdsong));

    /// <summary>
    /// The radius counts upwards too, since the volume is a sphere. One of radius 8 is only about
    /// 6.2 wide from its middle at a height of 5, so a place on steep ground needs a larger radius
    /// than its plan suggests.
    /// </summary>
    static SceneObject Place(string name, Vector3 centre, float radius) =>
        Volume(name, centre, radius).With<Region>(region => region.regionName = name);

    // On this layer no ray finds it, neither the pointer's nor gravity's.
    public static SceneObject Volume(string name, Vector3 centre, float radius) =>
        new SceneObject(name) { Layer = Layers.IgnoreRaycast }
        .At(centre)
        .With<SphereCollider>(volume =>
        {
            // As a trigger it notices whoever enters without standing in the way.
            volume.Radius = radius;
            volume.IsTrigger = true;
        });

    /// <summary>It flares up for whoever steps among the columns.</summary>
    static SceneObject Campfire(Vector3 pit)
    {
        // The light sits on the same object as the flames, so switching that object shows or hides
        // both.
        SceneObject flames = Particles.Flames(Color.Hex(0xFF8A30)).Emitter().At(Vector3.Up * 0.35f)
            .With<PointLight>(light =>
            {
                light.Color = Palette.Flame;
                light.Range = 9;
            }).With<Lamplight>();
        // Starts unlit. Without this the fire would burn before anyone had stepped into the
        // volume.
        flames.Active = false;
        // The flames are a child of the volume and not the volume itself, so the trigger stays
        // active while they are off.
        return Volume("Campfire", pit, radius: 11).With(flames)
            .With<ObjectCollisionTrigger>(trigger => trigger.objects = [flames]);
    }

    /// <summary>Tells the server's navigation that the jetty's end leads into the water.</summary>
    static SceneObject JettySteps() => new SceneObject("Jetty steps").At(new(-36.7f, 0.06f, 17.3f))
        .With<OffMeshConnector>(link => link.EndPosition = new(-38.5f, Valley.WaterLevel, 18.3f));

    /// <summary>
    /// The sound source gets its mixer group but no clip; the tracks go to the MusicAreaTrigger
    /// beside it. Sending it through the Music group puts it under the player's music slider.
    /// </summary>
    static SceneObject WithMusic(this SceneObject place, params SoundClip[] tracks) => place
        .With<SoundSource>(source => source.Group = GameMixer.Current.Music)
        .With<MusicAreaTrigger>(area =>
        {
            area.clips = [.. tracks];
            area.maxVolume = 0.55f;
            area.fadeSpeed = 2;
        });

    /// <summary>
    /// Needs no trigger: the loop starts once the object is enabled and has no place of its own,
    /// unlike the music of a region.
    /// </summary>
    static SceneObject Ambience(SoundClip loop) => new SceneObject("Ambience").With<SoundSource>(source =>
    {
        source.Clip = loop;
        source.Group = GameMixer.Current.Ambient;
        source.Loops = true;
        source.PlaysWhenEnabled = true;
    });
}
