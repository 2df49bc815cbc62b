namespace Vorlesk.Content;

/// <summary>Stands at one corner of a plot, and moves out when the claim on that plot is enlarged.</summary>
sealed class CornerPost : Component
{
    const float SecondsBetweenLooks = 1, CentreTolerance = 0.5f;

    public Vector2 centre;

    /// <summary>From the centre, in sides of the plot.</summary>
    public Vector2 corner;

    protected override void OnStart() => StartRoutine(Routine.Every(SecondsBetweenLooks, FollowClaim));

    void FollowClaim()
    {
        if (WorldBuilder.Instance is not { } builder)
            return;
        foreach (Claim claim in builder.Known.claims)
        {
            if (Vector2.Distance(new(claim.loc.X, claim.loc.Z), centre) < CentreTolerance)
                Owner.Position = Valley.On(centre + corner * Math.Max(claim.sizeX, Valley.PlotSize));
        }
    }
}
