namespace Vorlesk.Content;

/// <summary>The places in each world that notice the player, and what is heard there.</summary>
static class WorldRegions
{
    // The server's numbers for the two worlds.
    const int ValleyInstance = 1;
    const int HollowInstance = 2;

    public static SceneObject OfValley() => new SceneObject("Regions").With(
        Place("Thornwick", Vector3.Zero, radius: 28).WithMusic(WorldMusic.Thornwick, WorldMusic.Homeward),
        Place("Wolf Meadow", Valley.On(Valley.Meadow), Valley.MeadowRadius),
        Place("Duelling Stones", Valley.On(Valley.Hill), radius: 13).With<PvPRegion>(),
        Place("Still Pond", new(Valley.Pond.X, Valley.WaterLevel, Valley.Pond.Y), Valley.PondRadius + 2)
            .With<DismountRegion>()
            .With<ZuvanRegion>(region => region.regionType = ZuvanRegionType.Water),
        Place("The Old Gate", Valley.On(Valley.Gate), radius: 16),
        Portal.Build(Valley.On(Valley.Gate), HollowInstance),
        Ambience(WorldMusic.Birdsong));

    public static SceneObject OfHollow() => new SceneObject("Regions").With(
        Place("Pine Hollow", Vector3.Zero, radius: 50).WithMusic(WorldMusic.AmongThePines),
        Portal.Build(Hollow.On(Hollow.Gate), ValleyInstance),
        Ambience(WorldMusic.Wind));

    // On this layer no ray finds it, neither the pointer's nor gravity's.
    static SceneObject Place(string name, Vector3 centre, float radius) => new SceneObject(name) { Layer = Layers.IgnoreRaycast }
        .At(centre)
        .With<SphereCollider>(volume => (volume.Radius, volume.IsTrigger) = (radius, true))
        .With<Region>(region => region.regionName = name);

    static SceneObject WithMusic(this SceneObject place, params SoundClip[] tracks) => place
        .With<SoundSource>(source => source.Group = GameMixer.Current.Music)
        .With<MusicAreaTrigger>(area => (area.clips, area.maxVolume, area.fadeSpeed) = ([.. tracks], 0.55f, 2));

    static SceneObject Ambience(SoundClip loop) => new SceneObject("Ambience").With<SoundSource>(source =>
        (source.Clip, source.Group, source.Loops, source.PlaysWhenEnabled) = (loop, GameMixer.Current.Ambient, true, true));
}
