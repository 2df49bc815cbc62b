/*
 * Holds six volume levels, which reach a mixer only when ApplyTo is called with it.
 */
namespace Zuvan;

/// <summary>Volumes in decibels.</summary>
public sealed class ZuvanAudioSettings
{
    public float masterLevel = -20;
    public float sfxLevel = -20;
    public float musicLevel = -15;
    public float uiLevel = -20;
    public float ambientLevel = -20;
    public float footstepsLevel = -20;

    public void ApplyTo(Mixer mixer)
    {
        // The capitals in these names are uneven, "uiVol" but "AmbientVol", so keep each one
        // exactly as written.
        mixer.SetLevel("masterVol", masterLevel);
        mixer.SetLevel("musicVol", musicLevel);
        mixer.SetLevel("sfxVol", sfxLevel);
        mixer.SetLevel("uiVol", uiLevel);
        mixer.SetLevel("AmbientVol", ambientLevel);
        mixer.SetLevel("FootstepsVol", footstepsLevel);
    }
}
