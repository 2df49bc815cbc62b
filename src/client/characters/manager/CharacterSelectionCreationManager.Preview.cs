/*
 * Shows the selected character as a figure on the stage and moves the camera between a far and a
 * near view. CharacterSelected stores the entry, replaces the figure through ShowPreview, then
 * dresses it with appearance, equipment and hair from that entry. The zoom methods only set flags;
 * OnUpdate does the moving, frame by frame.
 */
using Quenmark.Zuvan;

namespace Zuvan;

// The figure on the stage, and the camera that looks at it.
public sealed partial class CharacterSelectionCreationManager
{
    const string FallbackModel = "ExampleCharacter";
    /// <summary>
    /// Time for the whole way; a frame of 0.045 seconds moves zoom by 0.1.
    /// </summary>
    const float ZoomSeconds = 0.45f;

    public SceneObject spawnPosition = null!;

    // The camera's two places, within its parent.
    public Vector3 cameraInLoc = new(0.193684f, 2.4f, 4.743689f);
    public Vector3 cameraOutLoc = new(0.4418643f, 1.21f, 6.72f);

    public bool zoomingIn, zoomingOut;

    /// <summary>From 0 at the far place to 1 at the near one.</summary>
    float zoom;

    public SceneObject? Character { get => field.OrNone; private set; }

    /// <summary>What the figure looks like; none if it is not put together from parts.</summary>
    public ModularCustomizationManager? Look => Character?.Get<ModularCustomizationManager>();

    public void CharacterSelected(CharacterEntry entry)
    {
        // Stored first, because ModularCustomizationManagerCheck reads the appearance from this
        // field and not from the parameter.
        characterSelected = entry;
        characterSlots.ForEach(slot => slot.CharacterSelected(entry));
        // The label takes markup, so a tag typed into a name would otherwise be able to change how
        // the text is drawn.
        string name = RichText.Escape(entry.CharacterName);
        nameUI.Text = $"{name}<br><color=white>{entry.Int("playtime", 0):N0} Minutes Played</color>";
        if (ShowPreview(entry.String("model", "")) is not { } model)
            return;

        ModularCustomizationManagerCheck();
        if (model.Get<ZuvanMobAppearance>() is { } appearance)
            ShowEquipment(appearance, entry);
        if (model.Get<CustomisedHair>() is { } hair && entry.TryGet(hair.hairPropertyName, out string? style))
            hair.UpdateHairModel(style);
    }

    /// <summary>
    /// The figure asks for each property by name and gets null when no character is selected or the
    /// entry lacks it.
    /// </summary>
    public void ModularCustomizationManagerCheck() => Look?.ApplyAppearance(name => characterSelected?.GetValueOrDefault(name));

    public void ToggleAnim()
    {
        if (Character?.GetInChildren<Animator>() is { } animator)
            animator.Speed = animator.Speed == 0 ? 1 : 0;
    }

    public void ZoomCameraIn()
    {
        zoomingIn = true;
        zoomingOut = false;
    }

    public void ZoomCameraOut()
    {
        zoomingIn = false;
        zoomingOut = true;
    }

    protected override void OnUpdate()
    {
        if (Instance != this)
            return;
        // Only zoomingIn sets the target, so the camera drifts to the far place until it is asked
        // in. Turning round midway starts from the current zoom, without a jump.
        zoom = Maths.MoveTowards(zoom, zoomingIn ? 1 : 0, Clock.Delta / ZoomSeconds);
        characterCamera?.LocalPosition = Vector3.Lerp(cameraOutLoc, cameraInLoc, Maths.Ease(zoom));
    }

    static void ShowEquipment(ZuvanMobAppearance appearance, CharacterEntry entry)
    {
        appearance.aspect = entry.AspectId;
        appearance.gender = entry.GenderId;
        appearance.race = entry.RaceId;
        // The part of the key before the suffix is the slot, and it leads to the slot's value.
        // displayVal is set before UpdateEquipDisplay so that it belongs to the same slot during
        // that call.
        foreach (var (key, display) in entry.Where(property => property.Key.EndsWith(ZuvanMobAppearance.DisplaySuffix)))
        {
            string slot = key[..key.IndexOf(ZuvanMobAppearance.DisplaySuffix)];
            appearance.displayVal = entry.GetValueOrDefault(slot + ZuvanMobAppearance.ValueSuffix) as string;
            appearance.UpdateEquipDisplay(key, display as string);
        }
    }

    SceneObject? ShowPreview(string path)
    {
        // The old figure goes first, so it is not left standing if both the model and the fallback
        // fail to load; the result is then null.
        DestroyPreview();
        string key = TemplateName.IsFilePath(path) ? TemplateName.KeyOf(path) : path;
        SceneObject? template = Resources.Load<SceneObject>(key);
        if (template is null)
        {
            Log.Error($"prefab = null model: {key} Loading {FallbackModel}");
            template = Resources.Load<SceneObject>(FallbackModel);
        }

        return Character = template?.Clone(spawnPosition.Position, spawnPosition.Rotation);
    }

    void DestroyPreview()
    {
        Character?.Destroy();
        Character = null;
    }
}
