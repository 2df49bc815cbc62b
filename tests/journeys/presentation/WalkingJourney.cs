namespace Vorlesk.Journeys;

/// <summary>A journey about what happens along the way, in which a script walks the player and places the camera.</summary>
public abstract class WalkingJourney : GameJourney
{
    const string PlayersModel = "Characters/Human_Male_Warrior";

    Guide? guide;

    protected static SceneObject Body => World.Player!.GameObject!;

    protected static MobController3D Legs => Body.Require<MobController3D>();

    /// <summary>Enters the valley at a place given as (X, Z).</summary>
    protected void EnterAt(float x, float z)
    {
        TheCharacter().Model = PlayersModel;
        TheCharacter().Position = Valley.On(new(x, z));
        EnterWorld();
        guide = Spawn<Guide>();
        guide.Owner.KeepAcrossScenes();
        ClientAPI.InputControllerActivated(guide);
        Step(5);
    }

    /// <summary>Sets the player off in a straight line, to stop at the place.</summary>
    protected void HeadFor(float x, float z)
    {
        ClientAPI.InputControllerActivated(guide!);
        guide!.Goal = new(x, 0, z);
    }

    protected void WalkTo(float x, float z)
    {
        HeadFor(x, z);
        StepUntil(() => guide!.Goal is null, 40, $"the player is at ({x}, {z})");
    }

    protected void Halt() => guide!.Goal = null;

    /// <summary>Keeps the camera at an offset from the object.</summary>
    protected void Film(SceneObject subject, Vector3 from)
    {
        guide!.Subject = subject;
        guide.Offset = from;
    }

    sealed class Guide : ZuvanInputController
    {
        const float NearEnough = 0.35f;

        public Vector3? Goal { get; set; }

        public SceneObject? Subject { get; set; }

        public Vector3 Offset { get; set; } = new(0, 3, -6);

        public override Vector3 GetPlayerMovement()
        {
            if (Target is not null && (Goal - Target.Position)?.Flat is { } way && way.Length() > NearEnough)
                return Target.Forward = way.Normalized;
            Goal = null;
            return Vector3.Zero;
        }

        public override void RunCameraUpdate()
        {
            if ((Subject.OrNone ?? Target) is not { } subject || Camera.Main?.Owner is not { } camera)
                return;
            camera.Position = subject.Position + Offset;
            camera.LookAt(subject.Position + Vector3.Up * 1.2f);
        }
    }
}
