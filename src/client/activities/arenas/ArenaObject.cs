namespace Zuvan;

/// <summary>A gate that rises, with a sound, when the match begins.</summary>
public sealed class ArenaObject : Component
{
    public float moveDistanceY = 4;

    /// <summary>The seconds of the whole rise, and between two of its steps.</summary>
    public float movetime = 3, timeStep = 0.1f;

    /// <summary>One of them plays.</summary>
    public List<SoundClip> soundClip = [];

    public bool soundClip3D = true;
    public float soundVolume = 1;

    float destinationPosition, moveStep;

    public void HandleArenaStart(Props props)
    {
        destinationPosition = Owner.LocalPosition.Y + moveDistanceY;
        moveStep = moveDistanceY / (movetime / timeStep);
        StartRoutine(MoveObject());
    }

    public void PlaySound()
    {
        if (soundClip.Count == 0)
            return;
        var sound = new EffectSound(soundClip3D, SoundSystem.SoundEffectVolume * soundVolume, Linear: true);
        sound.PlayOn(Owner, soundClip[Dice.Range(0, soundClip.Count)]);
    }

    protected override void OnStart() => this.ListenToServer("arena_started", HandleArenaStart);

    IEnumerator<Wait> MoveObject()
    {
        PlaySound();
        while (Owner.LocalPosition.Y < destinationPosition)
        {
            Owner.LocalPosition += Vector3.Up * moveStep;
            yield return Wait.Seconds(timeStep);
        }
    }
}
