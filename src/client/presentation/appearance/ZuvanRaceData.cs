namespace Zuvan;

/// <summary>A race as a scene describes it. The character screens take theirs from the definitions cache.</summary>
public sealed class ZuvanRaceData : Component
{
    public string raceName = "", description = "";
    public Sprite? raceIcon;
    public SceneObject? femaleCharacterPrefab, maleCharacterPrefab;
    public List<ZuvanClassData> availableClasses = [];
}

/// <summary>A class as a scene describes it.</summary>
public sealed class ZuvanClassData : Component
{
    public string className = "", description = "";
    public Sprite? maleClassIcon, femaleClassIcon;
}
