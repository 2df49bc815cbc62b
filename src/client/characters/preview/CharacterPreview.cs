/*
 * Clones a character template at the spawn position and dresses it from the entry's properties.
 * Both Show overloads meet in the one that takes a path, which clears the stage before it loads
 * anything. The overload for an entry then works on the new Character: body look first, then
 * equipment, then hair, each step skipped when the figure lacks the component for it.
 */
using Quenmark.Zuvan;

namespace Zuvan;

/// <summary>The one figure that stands on the character scene's stage.</summary>
public sealed class CharacterPreview : Component
{
    const string FallbackModel = "ExampleCharacter";

    public SceneObject spawnPosition = null!;

    public SceneObject? Character { get => field.OrNone; private set; }

    /// <summary>What the figure looks like; none if it is not put together from parts.</summary>
    public ModularCustomizationManager? Look => Character?.Get<ModularCustomizationManager>();

    /// <summary>Shows a character as it looks, in what it wears.</summary>
    public void Show(CharacterEntry entry)
    {
        Show(entry.Usable("model", ""));
        ModularCustomizationManagerCheck(entry);
        if (Character?.Get<ZuvanMobAppearance>() is { } appearance)
            ShowEquipment(appearance, entry);
        if (Character?.Get<CustomisedHair>() is { } hair && entry.TryGet(hair.hairPropertyName, out string? style))
            hair.UpdateHairModel(style);
    }

    /// <summary>Shows a template as it was made.</summary>
    public void Show(string path)
    {
        Clear();
        string key = TemplateName.AsKey(path);
        SceneObject? template = Resources.Load<SceneObject>(key);
        if (template is null)
        {
            Log.Error($"prefab = null model: {key} Loading {FallbackModel}");
            template = Resources.Load<SceneObject>(FallbackModel);
        }

        // With neither template found, Character stays null from Clear, and the later steps of
        // Show do nothing.
        Character = template?.Clone(spawnPosition.Position, spawnPosition.Rotation);
    }

    public void Clear()
    {
        Character?.Destroy();
        Character = null;
    }

    public void ModularCustomizationManagerCheck(CharacterEntry entry) => Look?.ApplyAppearance(entry.GetValueOrDefault);

    public void ToggleAnim()
    {
        // A stopped figure resumes at speed 1, whatever it ran at before.
        if (Character?.GetInChildren<Animator>() is { } animator)
            animator.Speed = animator.Speed == 0 ? 1 : 0;
    }

    static void ShowEquipment(ZuvanMobAppearance appearance, CharacterEntry entry)
    {
        appearance.aspect = entry.AspectId;
        appearance.gender = entry.GenderId;
        appearance.race = entry.RaceId;
        foreach (var (key, display) in entry.Where(property => property.Key.EndsWith(ZuvanMobAppearance.DisplaySuffix)))
        {
            // A key of "x" plus the display suffix gives the slot "x", whose value is then sought
            // under "x" plus the value suffix.
            string slot = key[..key.IndexOf(ZuvanMobAppearance.DisplaySuffix)];
            // Assigned even when null, so that the value of the slot before does not linger into
            // this update.
            appearance.displayVal = entry.GetValueOrDefault(slot + ZuvanMobAppearance.ValueSuffix) as string;
            appearance.UpdateEquipDisplay(key, display as string);
        }
    }
}
