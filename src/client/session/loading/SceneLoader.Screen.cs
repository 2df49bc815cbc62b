/*
 * Draws the loading screen: pictures, tips, bar, circle, fades and sound. PrepareScreen runs at
 * creation and leaves the screen hidden; ResetScreen clears it for each new use, before SetupUI
 * fills it for a scene or SetupTeleportUI for a teleport. The fades are routines that move a value
 * by one frame's step until it equals its target, while the picture and tip cycles run until they
 * are stopped. LoadNextSceneIE and BeginScreen stop them through the routine handles or all at
 * once.
 */
using System.Runtime.InteropServices;

namespace Zuvan;

// What the loading screen shows and plays.
public sealed partial class SceneLoader
{
    const float PauseBetweenTips = 0.75f;
    /// <summary>
    /// With the default speed a picture comes in at 2 * 0.8 = 1.6 alpha a second, in 0.625 s, and
    /// leaves at 2, in 0.5 s.
    /// </summary>
    const float BackgroundFadeInShare = 0.8f;
    /// <summary>
    /// With the default speed the music rises at 0.5 a second, in 2 s, and falls at 0.5 * 3 = 1.5,
    /// in about 0.67 s.
    /// </summary>
    const float AudioFadeOutFactor = 3;

    // Speeds of fades are in alpha, or volume, a second.
    public float FadeInSpeed = 2;
    public float FadeOutSpeed = 2;
    public bool useBackgrounds = true;
    public bool ShowDescription = true;
    public float TimePerBackground = 5;
    public float FadeBackgroundSpeed = 2;
    public float TimeBetweenBackground = 0.5f;
    public bool RandomTips;
    public float TimePerTip = 5;
    public float FadeTipsSpeed = 2;
    public bool FadeLoadingBarOnFinish;

    /// <summary>Degrees a second.</summary>
    public float LoadingCircleSpeed = 300;

    /// <summary>{0} is the percentage.</summary>
    public string LoadingTextFormat = "{0}";
    public float AudioVolume = 1;
    public float FadeAudioSpeed = 0.5f;
    public float FinishSoundVolume = 0.5f;
    public SoundClip? FinishSound, BackgroundAudio;

    public SceneObject RootUI = null!;
    public CanvasGroup FadeImageCanvas = null!;
    public SoundSource Source = null!;

    /// <summary>Plays the finish sound, by when the music's source has faded to silence.</summary>
    public SoundSource FinishSource = null!;
    public Label SceneNameText = null!, DescriptionText = null!, ProgressText = null!, TipText = null!;
    public Image BackgroundImage = null!;
    public Image? FilledImage;
    public Slider LoadBarSlider = null!;
    public SceneObject ContinueUI = null!, SkipKeyText = null!, LoadingCircle = null!;
    public SceneObject? FlashImage;
    public CanvasGroup LoadingCircleCanvas = null!;

    /// <summary>The pictures of every scene so far that has several.</summary>
    readonly List<Sprite> cacheBackgrounds = [];
    int CurrentBackground;
    int CurrentTip;
    Routine? backgroundCycle, tipCycle, audioFade, fadeImageClearing;

    CanvasGroup RootAlpha => RootUI.GetOrAdd<CanvasGroup>();

    CanvasGroup BackgroundAlpha => BackgroundImage.Owner.GetOrAdd<CanvasGroup>();

    /// <summary>
    /// May be null, as no group is added here; the callers allow for that.
    /// </summary>
    CanvasGroup? LoadingBarAlpha => LoadBarSlider.Get<CanvasGroup>();

    /// <summary>
    /// Stops exactly on the target, so that callers can compare with ==. From 0.95 towards 1 with a
    /// step of 0.1 it gives 1, not 1.05.
    /// </summary>
    static float Towards(float value, float target, float step) =>
        value < target ? MathF.Min(value + step, target) : MathF.Max(value - step, target);

    void PrepareScreen()
    {
        Source.Volume = 0;
        Source.Loops = true;
        Source.Clip = BackgroundAudio;
        RootUI.Active = false;
        FadeImageCanvas.Alpha = 1;
        ResetScreen();
    }

    /// <summary>
    /// Starts fades of its own, so BeginScreen calls it after StopRoutines, which would end them.
    /// </summary>
    void ResetScreen()
    {
        foreach (SceneObject? prompt in (SceneObject?[])[ContinueUI, FlashImage, SkipKeyText])
            prompt?.Active = false;
        LoadingBarAlpha?.Alpha = 1;
        BackgroundAlpha.Alpha = 1;
        ShowProgress(0);
        // LoadNextSceneIE stops this fade before it moves the same canvas the other way.
        fadeImageClearing = FadeOutCanvas(FadeImageCanvas, delay: 0);
        FadeInCanvas(LoadingCircleCanvas, delay: 0.1f);
    }

    void SetupUI(SceneLoaderInfo scene)
    {
        if (useBackgrounds && scene.Backgrounds.Length > 0)
            ShowBackgrounds(BackgroundImage, scene.Backgrounds);
        SceneNameText.Text = scene.DisplayName.Translate();
        DescriptionText.Text = ShowDescription ? scene.Description.Translate() : "";
        StartTips();

        // A screen that follows straight on another does not let the scene between them show through.
        RootAlpha.Alpha = IsShowing ? RootAlpha.Alpha : 0;
        RootUI.Active = true;
        Source.Play();
        FadeAudio(fadeIn: true);
    }

    /// <summary>
    /// Goes to full alpha at once, as there is no load here that waits for a fade-in.
    /// </summary>
    void SetupTeleportUI()
    {
        if (useBackgrounds)
        {
            ShuffleBackgrounds();
            CurrentBackground = 0;
            BackgroundImage.Color = Color.White;
        }

        StartTips();
        RootAlpha.Alpha = 1;
        RootUI.Active = true;
    }

    /// <summary>
    /// Takes a fraction from 0 to 1: 0.5 fills half the bar and reads 50 in the default format.
    /// </summary>
    void ShowProgress(float fraction)
    {
        FilledImage?.FillAmount = fraction;
        LoadBarSlider.Value = fraction;
        ProgressText.Text = string.Format(LoadingTextFormat, $"{fraction * 100:F0}");
    }

    void LoadingRotator() => LoadingCircle.LocalRotation *= Quaternion.Euler(0, 0, -FrameTime * LoadingCircleSpeed);

    /// <summary>
    /// Runs when the bar is full and a key or button is awaited, and again from StreamerCheck once
    /// the scene has settled.
    /// </summary>
    void AnnounceFinish()
    {
        FinishSource.PlayOnce(FinishSound, FinishSoundVolume);
        FadeOutCanvas(LoadingCircleCanvas, delay: 0.5f);
        if (FadeLoadingBarOnFinish)
            FadeOutCanvas(LoadingBarAlpha, delay: 1);
    }

    /// <summary>
    /// A single picture just stays. Several join the cache, and the cycle then draws on the whole
    /// cache.
    /// </summary>
    void ShowBackgrounds(Image image, Sprite[] pictures)
    {
        image.Sprite = pictures[0];
        image.Color = Color.White;
        if (pictures.Length == 1)
            return;
        cacheBackgrounds.AddRange(pictures);
        ShuffleBackgrounds();
        backgroundCycle = StartRoutine(BackgroundTransition(image, BackgroundAlpha!));
    }

    /// <summary>
    /// Shuffles in place through a span over the list's own storage, so nothing may be added to the
    /// list meanwhile. Place i swaps with one from i to the end, itself included.
    /// </summary>
    void ShuffleBackgrounds()
    {
        Span<Sprite> pictures = CollectionsMarshal.AsSpan(cacheBackgrounds);
        for (int i = 0; i < pictures.Length; i++)
        {
            int j = Dice.Range(i, pictures.Length);
            (pictures[i], pictures[j]) = (pictures[j], pictures[i]);
        }
    }

    /// <summary>
    /// Has no end of its own; LoadNextSceneIE or BeginScreen stops it. The first fade-in is over at
    /// once, because ResetScreen has set the alpha to 1.
    /// </summary>
    IEnumerator<Wait> BackgroundTransition(Image image, CanvasGroup group)
    {
        while (true)
        {
            image.Sprite = cacheBackgrounds[CurrentBackground];
            while (!MoveAlpha(group, 1, FadeBackgroundSpeed * BackgroundFadeInShare))
                yield return Wait.EndOfFrame;
            yield return Wait.Seconds(TimePerBackground);
            while (!MoveAlpha(group, 0, FadeBackgroundSpeed))
                yield return Wait.EndOfFrame;
            CurrentBackground = (CurrentBackground + 1) % cacheBackgrounds.Count;
            yield return Wait.Seconds(TimeBetweenBackground);
        }
    }

    void StartTips()
    {
        // TipsLoop takes a remainder by the count, which must not be zero.
        if (!Manager.HasTips)
            return;
        if (RandomTips)
            CurrentTip = Dice.Range(0, Manager.TipList.Count);
        TipText.Text = Manager.TipList[RandomTips ? CurrentTip : 0].Translate();
        tipCycle = StartRoutine(TipsLoop(TipText, Manager.TipList));
    }

    /// <summary>
    /// The text changes only while the label is transparent. With four tips, at index 3, a step of
    /// 2 leads to (3 + 2) % 4 = 1.
    /// </summary>
    IEnumerator<Wait> TipsLoop(Label label, TheTipList tips)
    {
        while (true)
        {
            while (!MoveTipAlpha(label, 1))
                yield return Wait.Frame;
            yield return Wait.Seconds(TimePerTip);
            while (!MoveTipAlpha(label, 0))
                yield return Wait.Frame;

            // A random step of 1 to count - 1 reaches every tip but the one just shown.
            CurrentTip = (CurrentTip + (RandomTips ? Dice.Range(1, tips.Count) : 1)) % tips.Count;
            label.Text = tips[CurrentTip].Translate();
            yield return Wait.Seconds(PauseBetweenTips);
        }
    }

    bool MoveTipAlpha(Label label, float target)
    {
        label.Color = label.Color.WithAlpha(Towards(label.Color.A, target, FrameTime * FadeTipsSpeed));
        return label.Color.A == target;
    }

    /// <summary>One frame of a fade. True once it has arrived.</summary>
    bool MoveAlpha(CanvasGroup group, float target, float speed) =>
        (group.Alpha = Towards(group.Alpha, target, FrameTime * speed)) == target;

    void FadeInCanvas(CanvasGroup? group, float delay) => StartRoutine(Fade(group, 1, FadeInSpeed, delay));

    Routine FadeOutCanvas(CanvasGroup? group, float delay) => StartRoutine(Fade(group, 0, FadeOutSpeed, delay));

    /// <summary>
    /// A null group ends the routine after the delay, so callers can pass an optional group
    /// unchecked.
    /// </summary>
    IEnumerator<Wait> Fade(CanvasGroup? group, float target, float speed, float delay)
    {
        yield return Wait.Seconds(delay);
        while (group is not null && !MoveAlpha(group, target, speed))
            yield return Wait.Frame;
    }

    void FadeAudio(bool fadeIn)
    {
        // Two fades at once would pull the volume both ways.
        audioFade?.Stop();
        if (BackgroundAudio is not null)
            audioFade = StartRoutine(
                fadeIn ? FadeVolume(AudioVolume, FadeAudioSpeed) : FadeVolume(0, FadeAudioSpeed * AudioFadeOutFactor));
    }

    IEnumerator<Wait> FadeVolume(float target, float speed)
    {
        while ((Source.Volume = Towards(Source.Volume, target, FrameTime * speed)) != target)
            yield return Wait.EndOfFrame;
    }
}
