/*
 * Puts a camera into the built valley and takes named screenshots, asserting nothing about what
 * they show, so a wrong picture is found by looking. One test moves a single camera through a
 * table of views, and the other checks left and right with two coloured figures.
 */
namespace Vorlesk.Journeys;

/// <summary>Pictures of the valley, for a person to look at.</summary>
public sealed class ValleyPictureTests : Journey
{
    static readonly (string Name, Vector3 From, Vector3 To)[] views =
    [
        ("village", new(3, 3, -15), new(0, 2, 0)),
        ("pond", new(-27, 4, 10), new(-46, 0, 22)),
        ("hill", new(-33, 14, -36), default),
        ("south", new(4, 22, -24), new(7, 0, -58)),
        ("edge", new(88, 5, -14), new(104, 4, -6)),
    ];

    [PictureFact]
    public void FromSeveralPlacesAtTheLowestAndHighestQuality()
    {
        Valley.Build().Spawn();
        SceneObject camera = Spawn<Camera>().Owner;
        foreach (var (name, from, to) in views)
        {
            camera.At(from).LookAt(to);
            Quality.Level = 0;
            Screenshot($"{name}-lowest");
            Quality.Level = Quality.LevelNames.Count - 1;
            Screenshot($"{name}-highest");
        }
    }

    [PictureFact]
    public void FacingNorthTheFigureInRedStandsEastAndOnTheRight()
    {
        Valley.Build().Spawn();
        Spawn<Camera>().Owner.At(new(0, 1.5f, -10));
        // The camera at z -10 looks along +Z, so red at x 1.5 belongs on the right; the yaw of 180
        // turns both figures towards it.
        new PersonLook(Physique.Male, Outfit.Robe) { Cloth = Color.Red }.Figure("East").At(new(1.5f, 0, -6), yaw: 180).Spawn();
        new PersonLook(Physique.Female, Outfit.Robe) { Cloth = Color.Blue }
            .Figure("West").At(new(-1.5f, 0, -6), yaw: 180).Spawn();
        Screenshot("handedness-red-at-plus-x");
    }
}
