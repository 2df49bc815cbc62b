/*
 * Gives an item its behaviour: use, cooldown, tooltip and sounds. Effects lie in three parallel
 * lists, so a position found in itemEffectTypes also selects the name and value. Activate plays
 * the sound, then starts a claim placement or sends the item to the server, while PlaySound goes
 * from the template to its audio profile through ZuvanPrefabManager.
 */
using Dornwix;

namespace Zuvan;

/// <summary>One item as the client holds it: an instance joined with the values of its definition.</summary>
public sealed partial class ZuvanInventoryItem : Activatable
{
    /// <summary>
    /// The parentheses end the null-conditional chain, so OrDefaultIcon still runs and supplies the
    /// default when there is no manager.
    /// </summary>
    public override Sprite? Icon => (ZuvanPrefabManager.Instance?.GetItemIconByID(templateId)).OrDefaultIcon;

    /// <summary>
    /// With a maxDurability of 0 the item never counts as damaged, whatever its durability.
    /// </summary>
    public bool IsDamaged => maxDurability > 0 && durability < maxDurability;

    /// <summary>With the count of more than one, for a question about the whole stack.</summary>
    public string NameOfStack => count > 1 ? $"{name} (x{count})" : name;

    /// <summary>
    /// Changes the first character alone: "iron ORE" becomes "Iron ORE".
    /// </summary>
    public static string FirstCharToUpper(string? text) =>
        string.IsNullOrEmpty(text) ? "" : char.ToUpperInvariant(text[0]) + text[1..];

    public static byte ToByte(float f) => ColorTypeConverter.ToByte(f);

    /// <summary>
    /// Returns true on every path, so the result does not tell whether a message was sent.
    /// </summary>
    public override bool Activate()
    {
        PlaySound(sounds => sounds.use);

        if (itemId is null)
            return true;

        // Such an item is placed on a claim, not used.
        if (itemEffectTypes.Contains("ClaimObject"))
        {
            WorldBuilder.Instance?.StartPlaceClaimObject(this);
            return true;
        }

        // A mount is known only by this word in its tooltip, with a space on both sides, so
        // rewording the text can change how the item is used.
        bool isMount = tooltip.Contains(" Mount ");
        if (isMount)
        {
            // While an earlier mount is settling, nothing is sent and the remembered mount stays
            // as it was.
            if (InputControllerExtension.Instance is { IsMountSettling: true })
                return true;
            InputControllerExtension.AwaitMount();
            Preferences.SetText("last_mount", itemId.ToLong().ToString());
            Preferences.SetInt("last_mount_nft", 0);
            Preferences.Flush();
        }

        NetworkAPI.SendActivateItemMessage(itemId, TargetOrPlayer, isMount);
        return true;
    }

    /// <summary>An item cools down with the first known ability that it uses.</summary>
    public override Cooldown? GetLongestActiveCooldown()
    {
        // Effects of other types, values that are not numbers and unknown abilities are passed
        // over. The first known ability decides, even if it has no active cooldown.
        for (int i = 0; i < itemEffectTypes.Count; i++)
        {
            if (itemEffectTypes[i] == "UseAbility" && int.TryParse(itemEffectValues[i], out int abilityId)
                && Abilities.Instance?.GetAbility(abilityId) is { } ability)
            {
                return ability.GetLongestActiveCooldown();
            }
        }

        return null;
    }

    public override void DrawTooltip(float x, float y) =>
        DrawTooltipBox(x, y, itemType, GetEffectPositionsOfTypes("Stat").ConvertAll(StatLine));

    /// <summary>Plays one of the sounds of the item's audio profile, if it has one, by default at the player.</summary>
    public void PlaySound(Func<ItemAudioProfileData, string?> pick, SceneObject? at = null)
    {
        // Each step needs the one before it, and the first that yields nothing ends the call
        // without a sound.
        if (ZuvanPrefabManager.Instance is { } cache
            && cache.GetItemTemplateByID(templateId) is { audioProfile: > 0 } definition
            && cache.GetItemAudioProfileByID(definition.audioProfile) is { } sounds
            && (at ?? ClientAPI.GetPlayerObject()?.GameObject) is { } place)
        {
            ZuvanInventoryAudioManager.Instance?.PlayAudio(pick(sounds) ?? "", place);
        }
    }

    /// <summary>
    /// Gives positions, not values, so that callers can read all three lists: "Stat", "UseAbility",
    /// "Stat" yields 0 and 2 for "Stat".
    /// </summary>
    public List<int> GetEffectPositionsOfTypes(string effectType) =>
        [.. Enumerable.Range(0, itemEffectTypes.Count).Where(i => itemEffectTypes[i] == effectType)];

    /// <summary>
    /// All three lists grow together to stay aligned. After Join they are the definition's own, so
    /// the addition also reaches other items joined with it.
    /// </summary>
    public void AddItemEffect(string type, string name, string value)
    {
        itemEffectTypes.Add(type);
        itemEffectNames.Add(name);
        itemEffectValues.Add(value);
    }

    public void ClearEffects()
    {
        itemEffectTypes.Clear();
        itemEffectNames.Clear();
        itemEffectValues.Clear();
    }

    public void AddItemRequirement(string type, string name, string value)
    {
        itemReqTypes.Add(type);
        itemReqNames.Add(name);
        itemReqValues.Add(value);
    }

    /// <summary>
    /// Empties the lists in place, so after Join the definition loses its requirements too.
    /// </summary>
    public void ClearRequirements()
    {
        itemReqTypes.Clear();
        itemReqNames.Clear();
        itemReqValues.Clear();
    }

    /// <summary>
    /// A negative delta takes some back. The sum is not limited here, so callers have to keep it
    /// between 0 and count.
    /// </summary>
    public void AlterUseCount(int delta) => usedCount += delta;

    public void ResetUseCount() => usedCount = 0;

    /// <summary>
    /// Values are text, and a plus is added unless they contain a minus: "5" gives "+5 Strength",
    /// "-3" gives "-3 Strength".
    /// </summary>
    string StatLine(int effect) =>
        $"{(itemEffectValues[effect].Contains('-') ? "" : "+")}{itemEffectValues[effect]} {itemEffectNames[effect]}";
}
