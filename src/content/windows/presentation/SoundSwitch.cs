using static Vorlesk.Content.Kit;

namespace Vorlesk.Content;

/// <summary>The music of the screens before the world, and the loudspeaker that mutes it.</summary>
static class SoundSwitch
{
    const float Volume = 0.5f;
    const string Speaker = "M2 6h2.5L8 3v10l-3.5-3H2z";

    static readonly Sprite on = Glyphs.Lines("Sound on", $"{Speaker}M10.5 6q1.4 2 0 4M12.5 4q3 4 0 8", width: 1.4f);
    static readonly Sprite off = Glyphs.Lines("Sound off", $"{Speaker}M10.5 6l4 4M14.5 6l-4 4", width: 1.4f);

    public static SceneObject Music() => new SceneObject("Music").With<SoundSource>(source =>
    {
        source.Clip = FrontMusic.Title;
        source.Loops = true;
        source.Group = GameMixer.Current.Music;
    });

    /// <param name="button">Makes the button, in its screen's style, from its picture and what a click does.</param>
    public static SceneObject For(SceneObject music, bool isLogin, Func<Sprite, Action, SceneObject> button) =>
        Bound<AmbientSound>(sound =>
        {
            SceneObject built = button(on, sound.Toggle).Named("Sound");
            sound.isLogin = isLogin;
            sound.audioSource = music.Require<SoundSource>();
            sound.volumeMax = Volume;
            sound.soundOn = on;
            sound.soundOff = off;
            sound.icon = built.GetAllInChildren<Image>().Single(image => image.Sprite == on);
            return built;
        });
}
