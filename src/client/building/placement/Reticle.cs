namespace Zuvan;

/// <summary>The object that follows the pointer: a fresh model that is placed, or a claim object that is moved.</summary>
sealed class Reticle
{
    bool? fits;

    public Reticle(SceneObject body, Claim? claim, bool isMove)
    {
        Body = body;
        Claim = claim;
        IsMove = isMove;
        Rules = body.GetInChildren<ClaimObject>() ?? body.Add<ClaimObject>();

        // It must not catch the ray that places it.
        SetSolid(false);

        // A new object stays out of sight until the pointer has left the window that it was chosen in.
        body.Active = isMove;
    }

    public SceneObject Body { get; }

    /// <summary>Where it is to stand.</summary>
    public Claim? Claim { get; }

    public ClaimObject Rules { get; }

    public bool IsMove { get; }

    /// <summary>The template of a new object.</summary>
    public ZuvanBuildObjectTemplate? Template { get; set; }

    /// <summary>The item that a new object is made from, if it is.</summary>
    public ZuvanInventoryItem? Item { get; set; }

    /// <summary>The builder's state for as long as it lasts.</summary>
    public WorldBuildingState State => IsMove ? WorldBuildingState.MoveItem : WorldBuildingState.PlaceItem;

    /// <summary>It is at the edge of a foundation, where it can face only out or in.</summary>
    public bool IsAtEdge { get; set; }

    public bool FacesIn { get; set; }

    public float Yaw
    {
        get => Body.Angles.Y;
        set => Body.Angles = Body.Angles with { Y = value };
    }

    /// <summary>Shows by its colour whether it may stand where it is.</summary>
    public void Judge(bool fits)
    {
        if (this.fits == fits || Body.Get<BuildPiece>() is not { } piece)
            return;
        this.fits = fits;
        piece.Tint(fits ? piece.approvalColor : piece.refusalColor);
    }

    /// <param name="sent">A moved object stays where it is now. Otherwise it goes back to where the server has it.</param>
    public void End(bool sent)
    {
        if (!Body.Alive)
            return;
        if (!IsMove)
        {
            Body.Destroy();
            return;
        }

        if (!sent)
            Rules.PutBack();

        Rules.ResetHighlight();
        Body.Get<BuildPiece>()?.RestoreMaterials();
        SetSolid(true);
    }

    void SetSolid(bool solid)
    {
        foreach (Collider collider in Body.GetAllInChildren<Collider>())
            collider.Enabled = solid;
    }
}
