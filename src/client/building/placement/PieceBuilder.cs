namespace Zuvan;

public enum BuildMode
{
    None,
    Placement,
    Edit,
}

/// <summary>Leads from a chosen piece to the reticle that places it. Its placement mode and that reticle end together.</summary>
public sealed class PieceBuilder : Component
{
    public static PieceBuilder? Instance => Singleton<PieceBuilder>.Instance;

    public BuildMode Mode
    {
        get;
        set
        {
            if (field == value)
                return;
            if (field == BuildMode.Placement)
            {
                field = BuildMode.None;
                WorldBuilderInterface.Instance?.ClearCurrentReticle();
            }

            field = value;
        }
    }

    /// <summary>Starts placing the piece of a template, in place of whatever was under way.</summary>
    public static void Place(int templateID)
    {
        WorldBuilderInterface.Instance?.ClearCurrentReticle();
        WorldBuilder.Required.BuildingState = WorldBuildingState.SelectItem;
        if (BuildManager.Instance?.Pieces is not { Count: > 0 } pieces)
            return;
        if (Instance is not { } builder)
        {
            WorldBuilder.Required.StartPlaceBuildObject(templateID);
            return;
        }

        builder.Mode = BuildMode.Placement;
        BuildPiece? found = pieces.LastOrDefault(piece => piece.BuildObjDefId == templateID);
        if (found is not null)
        {
            ZuvanLogger.LogDebugMessage($"BuildObjectClicked found {templateID} {found.Owner.Name}");
            builder.Select(found);
        }

        ZuvanLogger.LogDebugMessage($"BuildObjectClicked {templateID} found={found is not null}");
    }

    public void Select(BuildPiece piece)
    {
        if (Mode != BuildMode.Placement)
            return;
        WorldBuilderInterface.Instance?.StartPlaceBuildObject(piece.BuildObjDefId);

        // The reticle that this one replaced has ended the mode.
        Mode = BuildMode.Placement;
    }

    public void EditIfIdle()
    {
        if (Mode == BuildMode.None)
            Mode = BuildMode.Edit;
    }

    protected override void OnCreate() => Singleton<PieceBuilder>.Claim(this);
}
