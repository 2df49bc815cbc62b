namespace Zuvan;

/// <summary>The sound button of the sign-in and character screens. Each screen remembers its own choice.</summary>
public sealed class AmbientSound : Component
{
    public bool isLogin;
    public SoundSource? audioSource;
    public float volumeMax = 1;
    public Image icon = null!;
    public Sprite soundOn = null!, soundOff = null!;

    string PreferenceKey => isLogin ? "mute_login" : "mute_selection";

    bool IsMuted => Preferences.GetInt(PreferenceKey, 0) == 1;

    public void Toggle()
    {
        Preferences.SetInt(PreferenceKey, IsMuted ? 0 : 1);
        Apply();
    }

    protected override void OnStart() => Apply();

    void Apply()
    {
        icon.Sprite = IsMuted ? soundOff : soundOn;
        audioSource?.Volume = IsMuted ? 0 : volumeMax;
    }
}
