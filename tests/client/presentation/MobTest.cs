/*
 * Sets up the scene shared by the movement and animation tests. The constructor defines the
 * layers, registers the two figures and lays the floor before entering the world, since the player
 * is built from the Person resource and needs ground. It then installs Stick as input and steps a
 * few frames to let everything settle.
 */
using Vorlesk.Content;

namespace Zuvan.Tests;

/// <summary>The player as a person on a level floor, steered by <see cref="Stick"/>.</summary>
public abstract class MobTest : ClientTest
{
    /// <summary>
    /// Mob always spawns under this id, so a test can address its mob through Set without asking
    /// for it.
    /// </summary>
    protected const long MobOid = 8;

    protected MobTest()
    {
        GameLayers.Define();
        Resources.Add("Person", () => new PersonLook(Physique.Male, Outfit.Tunic).Figure("Person").Enliven(Breed.Person));
        Resources.Add("Hog", () => Beast.Boar.Figure().Enliven(Breed.Hog));
        SceneObject.Create("Floor").Add<BoxCollider>(floor =>
        {
            // Half a unit down with a height of 1 puts the surface at exactly 0, so heights in
            // tests are measured from zero.
            floor.Center = Vector3.Down / 2;
            floor.Size = new(100, 1, 100);
        });
        EnterWorld("Person");
        Stick = Spawn<FixedInput>();
        ClientAPI.InputControllerActivated(Stick);
        Step(3);
    }

    /// <summary>
    /// Read afresh each time, as the player's object can be replaced.
    /// </summary>
    protected static SceneObject Body => Player.GameObject!;

    protected static ZuvanMecanimMobController3D Legs => Body.Require<ZuvanMecanimMobController3D>();

    protected FixedInput Stick { get; }

    protected MobController3D Mob(string template = "Person", Vector3 at = default) =>
        (MobController3D)SpawnMob(MobOid, at, template).MobController!;

    protected static void Set(long oid, string property, object? value) => Receive(Properties(oid, new() { [property] = value }));

    protected sealed class FixedInput : ZuvanInputController
    {
        public Vector3 Movement { get; set; }

        public override Vector3 GetPlayerMovement() => Movement;

        public override void RunCameraUpdate()
        {
        }
    }
}
