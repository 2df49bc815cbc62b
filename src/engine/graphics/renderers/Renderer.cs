namespace Zuvan.Engine;

/// <summary>Anything that is drawn in the world. Disable it to hide it.</summary>
public abstract class Renderer : Staged<Renderer>
{
    HashSet<Material>? ownCopies;

    /// <summary>False in a fresh clone, whose copies are still those of its original.</summary>
    [Transient]
    bool madeTheCopies;

    private protected Renderer()
    {
    }

    /// <summary>
    /// One slot for each section of the mesh. Others may use these too: change <see cref="OwnMaterials"/> instead.
    /// </summary>
    public Material?[] Materials
    {
        get;
        set => field = [.. value];
    } = [];

    /// <summary>The first slot.</summary>
    public Material? Material
    {
        get => Materials.Length > 0 ? Materials[0] : null;
        set => Materials = [value, .. Materials.Skip(1)];
    }

    /// <summary>The slots' materials, each first replaced by a copy for this renderer alone, unless it is one already.</summary>
    public Material[] OwnMaterials => [.. Enumerable.Range(0, Materials.Length).Select(Own).OfType<Material>()];

    /// <summary>As <see cref="OwnMaterials"/>, for the first slot.</summary>
    public Material? OwnMaterial => Materials.Length > 0 ? Own(0) : null;

    public bool CastsShadows { get; set; } = true;

    /// <summary>
    /// How much of it there is for a camera with a <see cref="Camera.Subject"/>, from 0 to 1. Its shadow stays whole. Skins and
    /// effects are there until it is 0.
    /// </summary>
    [field: Transient]
    public float Presence { get; set; } = 1;

    /// <summary>
    /// What it fades as a part of. While that is half there, only its front surface shows, and none of its parts through another.
    /// </summary>
    public SceneObject? Whole { get; set; }

    /// <summary>A box in the world around all that it draws, as things stand now.</summary>
    public abstract Bounds Bounds { get; }

    internal abstract void Submit(DrawList list);

    private protected float PresenceIn(DrawList list) => list.HasSubject ? Presence : 1;

    protected override void OnCreate() => PartFromOriginal();

    void PartFromOriginal()
    {
        if (madeTheCopies)
            return;
        madeTheCopies = true;
        for (int slot = 0; ownCopies is not null && slot < Materials.Length; slot++)
        {
            if (Materials[slot] is { } inherited && ownCopies.Remove(inherited))
                ownCopies.Add(Materials[slot] = inherited.Duplicate());
        }
    }

    Material? Own(int slot)
    {
        PartFromOriginal();
        if (Materials[slot] is not { IsExclusive: false } shared || ownCopies?.Contains(shared) == true)
            return Materials[slot];
        if (Owner is { IsTemplate: true })
            throw new InvalidOperationException($"{this} belongs to a template, whose materials every clone shares.");

        Material copy = shared.Duplicate();
        copy.Name += " (Instance)";
        Materials[slot] = copy;
        (ownCopies ??= []).IntersectWith(Materials.OfType<Material>());
        ownCopies.Add(copy);
        return copy;
    }
}
