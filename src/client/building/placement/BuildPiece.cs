namespace Zuvan;

/// <summary>On the root of a model that can be built: which template it is for, and how it is tinted and falls.</summary>
public sealed class BuildPiece : Component
{
    public int BuildObjDefId;
    public Color refusalColor = Color.Red;

    [Transient]
    readonly Dictionary<Renderer, Material?[]> initialMaterials = [];

    public bool IsTinted => initialMaterials.Count > 0;

    public void Tint(Color color)
    {
        RestoreMaterials();
        foreach (Renderer renderer in Owner.GetAllInChildren<MeshRenderer>())
        {
            initialMaterials[renderer] = [.. renderer.Materials];
            foreach (Material material in renderer.OwnMaterials)
                material.Color = color;
        }
    }

    public void RestoreMaterials()
    {
        foreach ((Renderer renderer, Material?[] materials) in initialMaterials)
            renderer.Materials = materials;
        initialMaterials.Clear();
    }

    public void Fall()
    {
        // Wreckage is in nobody's way, and sinks out of sight rather than vanish.
        foreach (Collider collider in Owner.GetAllInChildren<Collider>())
            collider.Enabled = false;
        FallingBody body = Owner.GetOrAdd<FallingBody>();
        body.LandsOn = default;
        body.Push(Dice.InSphere);
    }
}
