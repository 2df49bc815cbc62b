namespace Vorlesk.Content;

/// <summary>
/// A four-legged creature facing +Z. All beasts name their bones alike, so that one set of clips moves any of them.
/// </summary>
public sealed partial class Beast
{
    public const string Root = "Root", Body = "Body", Neck = "Neck", Head = "Head", Tail = "Tail";
    public const string ForeR = "ForeR", ForeShinR = "ForeShinR", HindR = "HindR", HindShinR = "HindShinR";
    public const string ForeL = "ForeL", HindL = "HindL", HindShinL = "HindShinL";

    public static IReadOnlyList<string> LegBones { get; } = [ForeR, ForeL, HindR, HindL];

    readonly Lazy<Mesh> mesh;

    /// <param name="fore">The right shoulder; the knee is halfway down from it.</param>
    /// <param name="hind">The right hip.</param>
    Beast(string name, Vector3 fore, Vector3 hind, Vector3 neck, Vector3 head, Vector3 tail, Action<Beast, MeshBuilder> draw)
    {
        Name = name;
        Skeleton = new(
            (Root, null, default),
            (Body, Root, new(0, fore.Y, 0)),
            (Neck, Body, neck),
            (Head, Neck, head),
            (Tail, Body, tail),
            (ForeR, Body, fore),
            (ForeShinR, ForeR, fore with { Y = fore.Y / 2 }),
            (HindR, Body, hind),
            (HindShinR, HindR, hind with { Y = hind.Y / 2 }));
        mesh = new(() => Skeleton.Mesh(name, m => draw(this, m)));
    }

    public string Name { get; }

    public Skeleton Skeleton { get; }

    public BeastClips Clips => field ??= new(this);

    /// <summary>From the ground to the middle of the body.</summary>
    public float Height => Skeleton[Body].Y;

    /// <summary>Bones and one mesh, and no behaviour yet.</summary>
    public SceneObject Figure()
    {
        SceneObject bones = Skeleton.Build();
        return new SceneObject(Name).With(bones, Skeleton.Skinned(mesh.Value, new(Shader.Lit) { Name = Name }, bones, "Hide"));
    }

    /// <summary>
    /// A loft along Z, from back to front: each section has its place, its height above ground and its half sizes.
    /// </summary>
    static void Lengthwise(MeshBuilder m, int sides, params (float Z, float Y, float Width, float Height)[] sections) =>
        m.At(default, new Vector3(90, 0, 0), () =>
            m.Loft(sides, [.. sections.Select(s => new Ring(s.Z, s.Width, s.Height, Z: -s.Y))]));

    /// <summary>All four legs, thick at the top and ending in a paw or a hoof.</summary>
    void Legs(MeshBuilder m, Color coat, Color lower, Color foot, float thigh, float shin) => m.Mirrored(() =>
    {
        foreach (var (upperBone, lowerBone, hock) in ((string, string, float)[])[(ForeR, ForeShinR, 0),
            (HindR, HindShinR, -0.12f)])
        {
            Vector3 top = Skeleton[upperBone];
            Ring At(float share, float radius, float back = 0) =>
                new(top.Y * share, radius * 0.8f, radius, top.X, top.Z + back * top.Y);

            float haunch = hock == 0 ? thigh : thigh * 1.3f;
            m.Bind(Skeleton.Joint(upperBone, lowerBone, top.Y / 2));
            m.Paint(coat, 0.05f).Loft(5, At(0.5f, shin * 1.25f, hock), At(0.85f, haunch), At(1.15f, haunch * 0.7f));
            m.Paint(lower, 0.05f).Loft(5, At(0.1f, shin, hock / 2), At(0.5f, shin * 1.25f, hock));
            m.Paint(foot).Loft(5, At(0, shin * 1.55f, hock / 2 + 0.02f), At(0.11f, shin * 1.15f, hock / 2));
        }
    });
}
