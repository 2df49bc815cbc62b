namespace Zuvan;

/// <summary>Hair that is a model of its own, loaded by name and hung on a joint.</summary>
public sealed class CustomisedHair : Component
{
    public List<SceneObject> hairModels = [];
    public SceneObject parentJoint = null!;
    public string hairPropertyName = "HairTest";

    /// <summary>The resource folder of the models.</summary>
    public string hairDirectory = "";

    int switchHair;

    public SceneObject? ActiveHair { get => field.OrNone; private set; }

    public void ObjectNodeReady()
    {
        if (Get<ZuvanNode>() is not { } node)
            return;
        void Follow() => UpdateHairModel(node.GetProperty(hairPropertyName) as string);
        this.Watch(node.Node, hairPropertyName, Follow);
        if (node.PropertyExists(hairPropertyName))
            Follow();
    }

    /// <summary>No name, or an unknown one, leaves the head bare.</summary>
    public void UpdateHairModel(string? hairPrefabName)
    {
        ActiveHair?.Destroy();
        ActiveHair = null;
        if (string.IsNullOrEmpty(hairPrefabName))
            return;
        string key = hairDirectory == "" ? hairPrefabName : $"{hairDirectory}/{hairPrefabName}";
        if (Resources.Load<SceneObject>(key) is not { } template)
            return;
        ActiveHair = template.Clone(parentJoint.Position, parentJoint.Rotation, parentJoint);
        ActiveHair.Name = template.Name;
    }

    public void SwitchHairForward()
    {
        if (hairModels.Count == 0)
            return;
        switchHair = (switchHair + 1) % hairModels.Count;
        UpdateHairModel(hairModels[switchHair].Name);
    }
}
