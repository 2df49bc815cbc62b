namespace Quenmark.Zuvan;

public enum ReplacementItems
{
    None,
    Head,
    Torso,
    UpperArms,
    LowerArms,
    Hips,
    LowerLegs,
    Feet,
    Hands,
    FullBody,
}

/// <summary>A body, or parts of one, that a character can wear in place of its own.</summary>
public sealed class ModularReplacementItem : Asset
{
    /// <summary>The torso value that picks it. The creation screen reaches it only if this is also its name.</summary>
    public string ReplacementName = "";

    public List<ReplacementItems> replacementItems = [];

    /// <summary>The template that holds the objects named below.</summary>
    public SceneObject? fullModelReplacement;

    public string FullModelReplacement = "";
    public string HeadModelReplacement = "";
    public string TorsoModelReplacement = "";
    public string UpperArmsModelReplacement = "";
    public string LowerArmsModelReplacement = "";
    public string HipsModelReplacement = "";
    public string LowerLegsModelReplacement = "";
    public string FeetModelReplacement = "";
    public string HandsModelReplacement = "";
}

/// <summary>A mesh that stands in for one equipment model, found by that model's name.</summary>
public sealed class brimletReplacementItem : Asset
{
    public SceneObject? modelReplacement;
    public Material? modelMaterial;
}
