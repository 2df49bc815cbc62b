using Dornwix;

namespace Vorlesk.Journeys;

/// <summary>A hero who is played through the shipped camera rig, which looks north at first.</summary>
public abstract class ControlJourney : GameJourney
{
    protected ControlJourney() => PacketLoss = 0;

    protected static SceneObject Body => World.Player!.GetControllingTransform()!;

    protected static SceneObject Eye => Camera.Main!.Owner;

    protected static Zuvan3rdPersonInput Controller => Zuvan3rdPersonInput.Instance!;

    protected static InputControllerExtension Switches => InputControllerExtension.Instance!;

    /// <summary>A place on the screen where there is nothing but sky or landscape.</summary>
    protected static Vector2 OpenView => Screen.Size * new Vector2(0.4f, 0.6f);

    protected static Vector2 OnScreen(Vector3 point) => Camera.Main!.WorldToScreen(point).XY;

    protected static float DistanceTo(Vector3 point) => (point - Body.Position).Flat.Length();

    protected void EnterAt(Vector2 place, int aspect = Warrior)
    {
        PlayAs(aspect);
        TheCharacter().Position = Valley.On(place);
        EnterWorld();
        StepUntil(() => LoadingScreen.sceneReady);
        StepSeconds(1.5f);
        Player.Hover(OpenView);
    }

    /// <summary>A point on the ground, so far east and north of the hero.</summary>
    protected static Vector3 Near(float east, float north) => Valley.On(new(Body.Position.X + east, Body.Position.Z + north));

    protected Creature WolfAt(float east, float north) => ShowWolf(Near(east, north));

    /// <summary>How far over the ground the hero gets while something is done.</summary>
    protected static Vector3 WayDuring(Action play)
    {
        Vector3 start = Body.Position;
        play();
        return (Body.Position - start).Flat;
    }

    protected Vector3 Walk(Key key, float seconds) => WayDuring(() => Player.Hold(key, seconds));

    protected void TurnCameraTo(float yaw) =>
        Player.DragBy(OpenView, new(Maths.AngleBetween(Controller.CameraYaw, yaw) / 0.35f, 0), Key.Mouse1);
}
