namespace Zuvan;

/// <summary>The pieces that can be built, one for each template.</summary>
public sealed class BuildManager : Component
{
    /// <summary>The pieces are the resources whose keys begin so.</summary>
    public string folder = "";

    public static BuildManager? Instance => Singleton<BuildManager>.Instance;

    /// <summary>Their models are made when the first is wanted.</summary>
    [field: Transient]
    public IReadOnlyList<BuildPiece> Pieces =>
        field ??= [.. Resources.LoadAll<BuildPiece>(folder).DistinctBy(piece => piece.BuildObjDefId)];

    protected override void OnCreate() => Singleton<BuildManager>.Claim(this);
}
