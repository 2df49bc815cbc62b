namespace Zuvan;

public enum PortraitType
{
    /// <summary>The race's icon on the character screens; the model's own portrait in the world.</summary>
    Prefab,

    /// <summary>The class's icon on the character screens; the "portrait" property in the world.</summary>
    Class,

    /// <summary>The portrait that the player chose.</summary>
    Custom,
}

/// <summary>Finds the picture of a character or creature.</summary>
public sealed class PortraitManager : Component
{
    public const string ResourceFolder = "Portraits/";

    public PortraitType portraitType;

    public static PortraitManager? Instance => Singleton<PortraitManager>.Instance;

    public static Sprite? GetCharacterSelectionPortrait(int genderId, int raceId, int classId, PortraitType portraitType) =>
        portraitType switch
        {
            PortraitType.Class => GetClassPortrait(genderId, raceId, classId),
            PortraitType.Prefab => GetRacePortrait(genderId, raceId, classId),
            _ => null,
        };

    public static Sprite? GetRacePortrait(int genderId, int raceId, int classId) =>
        ZuvanPrefabManager.Instance?.GetRaceIconByID(raceId);

    public static Sprite? GetClassPortrait(int genderId, int raceId, int classId) =>
        ZuvanPrefabManager.Instance?.GetClassIconByID(raceId, classId);

    public static Sprite? LoadPortrait(string? portraitName) =>
        ZuvanSettings.Instance?.Avatar(portraitName) ?? Resources.Load<Sprite>(ResourceFolder + portraitName);

    /// <summary>The manager's choice for an object in the world, or else the portrait that its properties name.</summary>
    public static Sprite? PortraitOf(ZuvanObjectNode node)
    {
        if (Instance?.LoadPortrait(node.GameObject?.Get<ZuvanNode>()) is { } chosen)
            return chosen;
        string? named = node.Properties.String("portrait", null) ?? node.Properties.String("custom:portrait", null);
        return named is null ? null : LoadPortrait(named);
    }

    public Sprite? LoadPortrait(ZuvanNode? node)
    {
        if (!node.Alive || !Enum.IsDefined(portraitType))
            return null;
        if (portraitType != PortraitType.Prefab && node.PropertyExists("portrait"))
            return Resources.Load<Sprite>(ResourceFolder + node.GetProperty("portrait"));
        return node.Get<ZuvanMobAppearance>()?.portraitIcon;
    }

    protected override void OnCreate() => Singleton<PortraitManager>.Claim(this);
}
