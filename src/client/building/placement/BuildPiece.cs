namespace Zuvan;

/// <summary>On the root of a model that can be built: which template it is for, and how it is tinted and falls.</summary>
public sealed class BuildPiece : Component
{
    const float Glow = 0.3f;

    public int BuildObjDefId;
    public Color approvalColor = Color.Green, refusalColor = Color.Red;

    /// <summary>Where it goes on a foundation.</summary>
    public PieceJoint joint;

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
            {
                material.Color = color;

                // The tint is seen at night too, and on a red roof as well as on white plaster.
                material.Emission = color.Shaded(Glow);
            }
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
