namespace Zuvan;

/// <summary>Gestures, which the server plays on the player. Their keys repeat in every frame that they are held.</summary>
public sealed class AnimationCommands : Component
{
    public static AnimationCommands? Instance => Singleton<AnimationCommands>.Instance;

    public static void PlayPoint() => PlayEffect("PlayPointAnimation");

    public static void PlayWave() => PlayEffect("PlayWaveAnimation");

    /// <summary>Lies down, or gets up again.</summary>
    public static void PlayLieDown()
    {
        bool lying = ClientAPI.GetPlayerObject()?.Properties.GetValueOrDefault("currentAnim") is "lie";
        NetworkAPI.SendCommand($"/setStringProperty currentAnim {(lying ? "null" : "lie")}");
    }

    protected override void OnCreate() => Singleton<AnimationCommands>.Claim(this);

    protected override void OnUpdate()
    {
        if (ClientAPI.UIHasFocus())
            return;
        if (Input.IsHeld(Key.P))
            PlayPoint();
        if (Input.IsHeld(Key.Z))
            PlayLieDown();
    }

    static void PlayEffect(string name) =>
        NetworkAPI.SendForPlayer("zv.PLAY_COORD_EFFECT", ("coordEffect", name), ("hasTarget", false));
}
