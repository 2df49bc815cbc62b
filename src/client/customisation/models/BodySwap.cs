namespace Quenmark.Zuvan;

/// <summary>Changes a part's look without showing another of its models: one object takes on a source's mesh.</summary>
public sealed class BodySwap(Component figure, BodyModels body)
{
    /// <summary>Torso values name <see cref="replacementItems"/> instead of torso models.</summary>
    public bool modularModelSwapping;

    public List<ModularReplacementItem> replacementItems = [];

    /// <summary>Wears a swapped torso or whole body.</summary>
    public SceneObject? replacementObject;

    // These wear the single parts of a replacement item.
    public SceneObject? headReplacementObject, torsoReplacementObject, upperArmsReplacementObject, lowerArmsReplacementObject;
    public SceneObject? hipsReplacementObject, lowerLegsReplacementObject, feetReplacementObject, handsReplacementObject;

    readonly SkinGraft graft = new(figure);

    // The lists that the last swap started from: the same lists, not copies.
    public List<SceneObject>? DefaultHead { get; set; }
    public List<SceneObject>? DefaultHands { get; set; }
    public List<SceneObject>? DefaultLowerArms { get; set; }
    public List<SceneObject>? DefaultUpperArms { get; set; }
    public List<SceneObject>? DefaultTorso { get; set; }
    public List<SceneObject>? DefaultHips { get; set; }
    public List<SceneObject>? DefaultLowerLegs { get; set; }
    public List<SceneObject>? DefaultFeet { get; set; }

    /// <summary>The first descendant of that name, depth first. The parent itself is never found.</summary>
    public static SceneObject? FindDeepChild(SceneObject aParent, string aName) =>
        aParent.Children.Select(child => child.FindInTree(aName)).FirstOrDefault(found => found is not null);

    /// <summary>Whether a torso value of that name picks a replacement item.</summary>
    public bool Offers(string name) => replacementItems.Exists(item => item.ReplacementName == name);

    // Without an object to wear it, a torso model is shown like any other part: a swap would overwrite the one it leaves.
    public void SwapTorso(string[] names)
    {
        foreach (string name in names)
        {
            if (modularModelSwapping)
                ChangeBody(replacementItems.Find(item => item.ReplacementName == name));
            else if (replacementObject is not null)
                ChangeBody(body.torsoModels.Find(model => model?.Name == name));
        }
    }

    public void ChangeBody(SceneObject? targetBody)
    {
        if (targetBody is null)
            return;
        DefaultTorso = body.ActiveTorso;
        if (replacementObject is not null)
        {
            body.Substitute(BodyType.Torso, targetBody, replacementObject);
            replacementObject.Active = true;
            graft.ChangeRenderer(replacementObject, targetBody);
        }
        else
        {
            body.ActiveTorso.ForEach(model => graft.ChangeRenderer(model, targetBody));
            body.ActiveTorso.Refill(targetBody);
        }
    }

    public void ChangeBody(ModularReplacementItem? targetBody)
    {
        if (targetBody is null)
            return;
        DefaultHead = Uncover(headReplacementObject, body.ActiveHead) ?? DefaultHead;
        DefaultTorso = Uncover(torsoReplacementObject, body.ActiveTorso) ?? DefaultTorso;
        DefaultUpperArms = Uncover(upperArmsReplacementObject, body.ActiveUpperArms) ?? DefaultUpperArms;
        DefaultLowerArms = Uncover(lowerArmsReplacementObject, body.ActiveLowerArms) ?? DefaultLowerArms;
        DefaultHips = Uncover(hipsReplacementObject, body.ActiveHips) ?? DefaultHips;
        DefaultLowerLegs = Uncover(lowerLegsReplacementObject, body.ActiveLowerLegs) ?? DefaultLowerLegs;
        DefaultFeet = Uncover(feetReplacementObject, body.ActiveFeet) ?? DefaultFeet;
        DefaultHands = Uncover(handsReplacementObject, body.ActiveHands) ?? DefaultHands;

        if (targetBody.fullModelReplacement is not { } model)
            return;
        foreach (ReplacementItems entry in targetBody.replacementItems)
        {
            if (entry == ReplacementItems.FullBody)
                SwapFullBody(model, targetBody.FullModelReplacement);
            else if (SwapFor(entry, targetBody) is var (part, wearer, name) && FindDeepChild(model, name) is { } source)
                SwapPart(part, wearer, source);
        }
    }

    /// <summary>
    /// Shows the object that wears a part in place of the part's models, and gives their list; none without such an object.
    /// </summary>
    List<SceneObject>? Uncover(SceneObject? wearer, List<SceneObject> models)
    {
        if (wearer is null)
            return null;
        body.SetActive(models, false);
        wearer.Active = true;
        return models;
    }

    (BodyType Part, SceneObject? Wearer, string SourceName)? SwapFor(
        ReplacementItems entry, ModularReplacementItem item) => entry switch
        {
            ReplacementItems.Head => (BodyType.Head, headReplacementObject, item.HeadModelReplacement),
            ReplacementItems.Torso => (BodyType.Torso, torsoReplacementObject, item.TorsoModelReplacement),
            ReplacementItems.UpperArms => (BodyType.Upperarms, upperArmsReplacementObject, item.UpperArmsModelReplacement),
            ReplacementItems.LowerArms => (BodyType.LowerArms, lowerArmsReplacementObject, item.LowerArmsModelReplacement),
            ReplacementItems.Hips => (BodyType.Hips, hipsReplacementObject, item.HipsModelReplacement),
            ReplacementItems.LowerLegs => (BodyType.LowerLegs, lowerLegsReplacementObject, item.LowerLegsModelReplacement),
            ReplacementItems.Feet => (BodyType.Feet, feetReplacementObject, item.FeetModelReplacement),
            ReplacementItems.Hands => (BodyType.Hands, handsReplacementObject, item.HandsModelReplacement),
            _ => null,
        };

    void SwapPart(BodyType part, SceneObject? wearer, SceneObject source)
    {
        graft.ChangeRenderer(wearer, source);
        body.Substitute(part, source, wearer);
    }

    void SwapFullBody(SceneObject model, string bodyName)
    {
        SceneObject? source = FindDeepChild(model, model.Name)
            ?? (bodyName == "" ? null : FindDeepChild(model, bodyName))
            ?? body.FindDeepChild(model.Name);
        if (source is null || replacementObject is null)
            return;
        graft.ChangeRenderer(replacementObject, source);
        body.Substitute(BodyType.Torso, replacementObject, replacementObject);
        replacementObject.Active = true;
    }
}
