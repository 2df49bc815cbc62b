/*
 * Keeps the values that decide how items, name plates, NPC marks and portraits look, and offers
 * lookups over them. ItemQualityColor picks from itemQualityColor, while Avatars and Avatar walk
 * the nested races list, one by race, gender and class and the other by portrait name.
 */
namespace Zuvan;

public sealed partial class ZuvanSettings
{
    // Icons and slots.
    public UGUIZuvanActivatable actionBarPrefab = null!, inventoryItemPrefab = null!, abilitySlotPrefab = null!;
    public Sprite expIcon = null!;
    public Sprite defaultBagIcon = null!;
    public Sprite defaultItemIcon = null!;
    /// <summary>
    /// Index 0 holds quality 1. With three colours, quality 2 takes index 1 and quality 5 is
    /// clamped to index 2; an empty list gives white.
    /// </summary>
    public List<Color> itemQualityColor = [];
    public Color itemDropColorTrue = new(0, 0, 1);
    public Color itemDropColorFalse = new(1, 0, 0);

    // Name plates.
    public bool visibleMobsName = true;
    public bool visibleShopMessageOnSelf = true;

    /// <summary>The game has one typeface, so a font is a weight of it.</summary>
    public FontWeight mobNameFont = FontWeight.Regular;
    public Vector3 mobNamePosition = new(0, 0.5f, 0);
    public int mobNameFontSize = 2;
    public Color mobNameDefaultColor = Color.White;
    public TextAlign mobNameAlignment = TextAlign.Center;
    public float mobNameOutlineWidth = 0.2f;
    public LayerMask? mobNameHiddenBy;

    // The marks over an NPC's head.
    public string questNewText = "!";
    public string questConcludableText = "*";
    public string questProgressText = "?";
    public string shopText = "";
    public string bankText = "bank";
    public string blacksmithText = "";
    public string craftingText = "";
    public int npcInfoTextSize = 10;
    public Color npcInfoTextColor = Color.White;
    public Vector3 npcInfoTextPosition = new(0, 0.5f, 0);
    public SpriteSheet? npcInfoSpriteAsset;

    public List<RaceAvatar> races = [];
    public TkMiniMapSettings minimapSettings = new();
    public Lazy<SceneObject>? levelUpPrefab;
    public float levelUpPrefabDuration = 2;

    /// <summary>Qualities count from 1. One outside the list gets the colour at the nearer end.</summary>
    public Color ItemQualityColor(int quality) =>
        itemQualityColor.Count == 0 ? Color.White : itemQualityColor[Math.Clamp(quality, 1, itemQualityColor.Count) - 1];

    /// <summary>
    /// Races or genders that share a name are searched together, and the first class of that name
    /// decides. The result is null when nothing matches or when that class has null avatars.
    /// </summary>
    public Sprite[]? Avatars(string Race, string Gender, string Class) => races
        .Where(race => race.name == Race)
        .SelectMany(race => race.genders)
        .Where(gender => gender.name == Gender)
        .SelectMany(gender => gender.classes)
        .FirstOrDefault(calling => calling.name == Class)?.avatars;

    /// <summary>
    /// Alive is tested before Name, so a portrait that is no longer alive is passed over; classes
    /// whose avatars are null count as empty.
    /// </summary>
    public Sprite? Avatar(string? name) => races
        .SelectMany(race => race.genders)
        .SelectMany(gender => gender.classes)
        .SelectMany(calling => calling.avatars ?? [])
        .FirstOrDefault(portrait => portrait.Alive && portrait.Name == name);
}
