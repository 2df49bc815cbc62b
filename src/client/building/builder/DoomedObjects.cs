namespace Zuvan;

/// <summary>What a question about a move or a removal is about: the object, and those that would be lost with it.</summary>
sealed record DoomedObjects(ClaimObject Subject, List<ClaimObject> Dependents)
{
    /// <summary>Where a move is to.</summary>
    public Vector3 moveloc;

    public Quaternion moveorient = Quaternion.Identity;

    IEnumerable<BuildPiece> Pieces => Dependents.Prepend(Subject).Select(built => built.Get<BuildPiece>()).OfType<BuildPiece>();

    public void Tint()
    {
        if (Subject.Get<BuildPiece>() is not { } subject)
            return;
        foreach (BuildPiece piece in Pieces)
            piece.Tint(subject.refusalColor);
    }

    /// <summary>The question is over.</summary>
    /// <param name="putBack">The object goes back to where the server has it.</param>
    public void Release(bool putBack)
    {
        foreach (BuildPiece piece in Pieces)
            piece.RestoreMaterials();
        if (putBack)
            Subject.OrNone?.PutBack();
    }
}
