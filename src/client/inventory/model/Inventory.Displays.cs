namespace Zuvan;

public sealed partial class Inventory
{
    /// <summary>
    /// The displays on the template at a path such as "Assets/Resources/Equipment/Sword.prefab"; none without one.
    /// </summary>
    public static List<EquipmentDisplay>? LoadEquipmentDisplay(string path) =>
        Resources.Load<SceneObject>(TemplateName.KeyOf(path))?.GetAll<EquipmentDisplay>();
}
