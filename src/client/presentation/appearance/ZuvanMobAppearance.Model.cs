using Quenmark.Zuvan;

namespace Zuvan;

// Swapping the whole model. The first one is built by the world manager.
public sealed partial class ZuvanMobAppearance
{
    public void ModelHandler(ZuvanObjectNode sender, PropertyChangeEventArgs args)
    {
        ZuvanLogger.LogDebugMessage("Got model");

        // A model that has just been replaced still hears the node until the frame ends, and must not replace its successor.
        if (sender.GameObject == Owner && UpdateModel(sender.GetProperty(args.PropertyName) as string ?? ""))
            ReApplyEquipDisplay();
    }

    /// <summary>False, with nothing changed, when there is no such template.</summary>
    public bool UpdateModel(string path)
    {
        string key = TemplateName.AsKey(path);
        if (OwnNode is not { } own || Resources.Load<SceneObject>(key) is not { } template)
            return false;
        SceneObject model = template.Clone(Owner.Position, Owner.Rotation);
        model.Name = Owner.Name;
        own.ReplaceGameObject(model);

        object? ValueOf(string property) => own.GetProperty<object?>(property, null);

        model.Get<ModularCustomizationManager>()?.ApplyAppearance(ValueOf, withHair: false);
        if (own.Oid != ClientAPI.GetPlayerOid() && ValueOf("state") is "spirit")
            model.Active = false;
        return true;
    }
}
