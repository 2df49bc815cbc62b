namespace Zuvan.Engine;

/// <summary>
/// Solid things and figures without size, in every mix of shadow, lamplight and fading. A renderer that has drawn them meets no
/// new shader as the player walks about.
/// </summary>
public static class Specks
{
    static readonly Material[] things = [Solid(Shader.Lit), Faded(Shader.Lit)];
    static readonly Material[] figures = [.. things, Solid(Shader.Character), Faded(Shader.Character)];

    public static DrawSequence All { get; } = Collect();

    static Material Solid(Shader shader) => new(shader);

    static Material Faded(Shader shader) => new(shader) { Color = Color.White.WithAlpha(0.5f) };

    static Mesh MovedBy(params BoneWeights[] weights) => new()
    {
        Positions = new Vector3[3],
        Indices = [0, 1, 2],
        Weights = weights,
        BindPoses = weights.Length > 0 ? [Matrix4x4.Identity, Matrix4x4.Identity] : [],
    };

    static DrawSequence Collect()
    {
        Mesh thing = MovedBy();
        BoneWeights rigid = BoneWeights.Rigid(0), bent = BoneWeights.Between(0, 1, 0.5f);
        Mesh[] skinned = [MovedBy(rigid, rigid, rigid), MovedBy(bent, bent, bent)];
        var all = new DrawSequence();
        foreach (DrawTraits light in (DrawTraits[])
            [DrawTraits.Shadowed, DrawTraits.None, DrawTraits.Shadowed | DrawTraits.Lamplit, DrawTraits.Lamplit])
        {
            foreach (Material material in things)
                Add(thing, material, light);
            foreach (Mesh figure in skinned)
            {
                foreach (Material material in figures)
                    Add(figure, material, light, firstBone: 0);
            }
        }

        // The lit windows of a house that fades.
        Add(thing, Faded(Shader.Unlit), DrawTraits.None);
        return all;

        void Add(Mesh mesh, Material material, DrawTraits traits, int firstBone = -1) =>
            all.Add(new(mesh, mesh.Sections[0], material, Placement.Identity, traits, firstBone), key: 0);
    }
}
