using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>Where a camera stands, and what it takes in.</summary>
readonly record struct Viewpoint(Vector3 Eye, Frustum Frustum);

/// <summary>Advances every running animator and clip player, once a frame.</summary>
sealed class AnimationSystem
{
    static readonly GameLocal<AnimationSystem> current = new(() => new());

    readonly List<Poser> running = [];
    readonly List<Poser> due = [];
    readonly List<Viewpoint> views = [];

    AnimationSystem() => Game.Current.Schedule(FramePhase.Animation, Run);

    public static AnimationSystem Current => current.Value;

    public PoseRoom Room { get; } = new();

    public void Add(Poser poser) => running.Add(poser);

    public void Remove(Poser poser) => running.Remove(poser);

    void Run()
    {
        views.Clear();
        foreach (Camera camera in Camera.Running)
            views.Add(new(camera.Owner.Position, new(camera.View * camera.Projection)));

        // A copy, since events may start and stop players.
        due.AddRange(running);
        float seconds = Clock.Delta;
        foreach (Poser poser in due)
        {
            try
            {
                if (poser.IsRunning)
                    poser.Animate(seconds, CollectionsMarshal.AsSpan(views));
            }
            catch (Exception e)
            {
                Log.Exception(e, poser);
            }
        }

        due.Clear();
    }
}
