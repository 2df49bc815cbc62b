/*
 * Handles the requests that concern objects on claims. OnPlot and OnPiece find the plot or the
 * piece, and Place, Edit and Improve then check the request, change the piece and tell the
 * viewers. Pieces are kept relative to the plot's centre and name a parent, so that moving or
 * removing one takes down what stands on it. Lacks holds what a second stage still wants, which
 * steers Improve and lowers a refund.
 */
using static Vorlesk.StandIn.PlotPermission;

namespace Vorlesk.StandIn;

/// <summary>The objects on claims: placing, moving and removing them, their stages and their doors.</summary>
public sealed partial class Buildings : LandFeature
{
    /// <summary>
    /// The tolerance absorbs small differences where pieces meet edge to edge.
    /// </summary>
    const float FoundationSide = 4, Tolerance = 0.05f;

    static readonly string[] doorStates = ["DoorClosed", "DoorOpen"];

    BuildingTable Rows => World.Feature<BuildingTable>();

    protected internal override void SetUp()
    {
        OnPlot("voxel.PLACE_CLAIM_OBJECT", Place, key: "claim");
        OnPiece("voxel.EDIT_CLAIM_OBJECT", Edit);
        OnPiece("voxel.UPGRADE_BUILDING_OBJECT", Improve);
        OnPiece("voxel.GET_CLAIM_OBJECT_INFO", (player, site, _) => SendDetails(player, site));
        OnPiece("voxel.ATTACK_BUILDING_OBJECT", (player, site, _) =>
        {
            if (MayStrike(player, site, ArmsReach))
                Strike(player, site);
        });
    }

    /// <summary>None when there is no such object.</summary>
    public Site? Find(int claimId, int objectId) =>
        Land.Plots.Find(plot => plot.Id == claimId) is { } found && found.Pieces.Find(piece => piece.Id == objectId) is { } built
            ? new(found, built)
            : null;

    /// <summary>Gives the owner of a plot that goes back to the village what its house is made of.</summary>
    public void GiveBack(Player owner, Plot plot) => Give(owner, plot.Pieces.SelectMany(SpentOn));

    /// <summary>
    /// The reach is a square on the ground, measured along X and Z, while the nearest is picked by
    /// full distance. The place is relative to the plot's centre. Null when no foundation lies in
    /// reach.
    /// </summary>
    static Piece? FoundationAt(Plot plot, Vector3 place, float reach, Piece? except) => plot.Pieces
        .Where(piece => piece.Template == BuildingTable.Foundation && piece != except)
        .Where(piece => Vector3.Abs(piece.Place - place) is var way && Math.Max(way.X, way.Z) <= reach)
        .MinBy(piece => Vector3.Distance(piece.Place, place));

    /// <summary>The parent that something would have there. None, and the player is told why, when it cannot stand.</summary>
    static int? Footing(Player player, Plot plot, BuildingRow row, Vector3 point, Piece? moved = null)
    {
        bool isFoundation = row.Id == BuildingTable.Foundation;
        // A foundation clashes with another whose centre is within 3.95, so one exactly 4 away
        // fits beside it. Other pieces look 2.05 around, so a wall on the foundation's edge, 2
        // from its centre, finds it.
        float reach = isFoundation ? FoundationSide - Tolerance : FoundationSide / 2 + Tolerance;
        Piece? below = FoundationAt(plot, point - plot.Centre, reach, moved);
        // The first objection that applies is the one the player hears.
        string? objection = !plot.Meets(point) ? "That is outside the claim"
            : isFoundation && below is not null ? "A foundation lies there already"
            : row.NeedsFloor && below is null ? "That needs a foundation to stand on"
            : null;
        // Zero means no parent and is still an answer: callers test for null. A piece more than
        // 0.05 above the foundation stands on it and goes when it goes; one level with it stays
        // independent.
        if (objection is null)
            return below is not null && point.Y - plot.Centre.Y > below.Place.Y + Tolerance ? below.Id : 0;
        player.Decline(objection);
        return null;
    }

    // A request may cross the object's removal, and is then of no interest.
    void OnPiece(string subtype, Action<Player, Site, Props> handle) => OnExtension(subtype, (player, request) =>
    {
        if (Find(request.Int("claimID"), request.Int("objectID")) is { } site)
            handle(player, site, request);
    });

    /// <summary>
    /// Remembered so that Advance can send the details again when the work is done.
    /// </summary>
    void SendDetails(Player player, Site site)
    {
        player.State<Inspector>().Inspected = site;
        player.Send("claim_object_info", Telling.Details(site.Plot, site.Piece));
    }

    void Describe(Site site) => Tell(site.Plot, "claim_object", Telling.Object(site.Plot, site.Piece));

    void AnnounceCounts(Plot plot) =>
        ViewersOf(plot).ForEach(viewer => viewer.Send("claim_updated", Telling.Standing(plot, viewer)));

    void Place(Player player, Plot plot, Props request)
    {
        Vector3 point = request.Vector("loc");
        if (Rows.Find(request.Int("buildObjectTemplateID")) is not { } row || !May(player, plot, Add))
            return;
        if (Telling.CountOf(plot, row.Category) >= LandMessages.LimitOf(plot, row.Category))
        {
            player.Decline("This claim has no room for more of those");
            return;
        }

        // Goods are checked last and taken right after, so a refusal costs the player nothing.
        if (Footing(player, plot, row, point) is not { } parent || !Has(player, row.Needs))
            return;
        Bags.Take(player, row.Needs);
        // Lacks starts with the whole second stage, for a well four timber and two stone, and is
        // empty for a row with one stage. A row without seconds gets no work.
        Describe(new(plot, plot.Add(new()
        {
            Template = row.Id,
            Place = point - plot.Centre,
            Rotation = request.Get<Quaternion>("orient").Normalized,
            Parent = parent,
            Lacks = (row.FirstStage?.NextNeeds ?? []).ToDictionary(),
            Work = row.Seconds > 0 ? new(row.Seconds) : null,
        })));
        AnnounceCounts(plot);
    }

    void Edit(Player player, Site site, Props request)
    {
        // An action without its permission matches no case and is dropped. Saving has its check in
        // Move, and helping needs no permission.
        switch (request.String("action"))
        {
            case "save":
                Move(player, site, request);
                break;
            case "convert" when May(player, site.Plot, AddAndDelete):
                if (!AsksFirst(player, site, request, "remove_claim_object_confirm"))
                    Demolish(site, refunded: player, withItself: true);
                break;
            case "state" when May(player, site.Plot, Interact):
                SetState(site, request.String("state"));
                break;
            case "use" or "useHelp":
                Help(player, site);
                break;
            case "useRepair" when May(player, site.Plot, Interact):
                Repair(player, site);
                break;
        }
    }

    void SetState(Site site, string state)
    {
        // Doorways alone have states, and the request's text must be one of the two known ones.
        if (site.Piece.Template != BuildingTable.Doorway || !doorStates.Contains(state))
            return;
        site.Piece.State = state;
        Tell(site.Plot, "update_claim_object_state", new(LandMessages.Naming(site.Plot, site.Piece)) { ["state"] = state });
    }

    // The client has moved its object already, so a refusal is answered with the old place.
    void Move(Player player, Site site, Props request)
    {
        (Plot plot, Piece piece) = site;
        Vector3 point = request.Vector("loc");
        // The piece itself is left out of the footing, or a foundation shifted by 1 would clash
        // with its own old place.
        if (May(player, plot, AddAndDelete) && Footing(player, plot, Rows[piece.Template], point, piece) is { } parent)
        {
            if (AsksFirst(player, site, request, "move_claim_object_confirm"))
                return;
            // What stood on it is removed and refunded, while the piece itself stays in the plot
            // with its damage and state.
            Demolish(site, refunded: player, withItself: false);
            piece.Place = point - plot.Centre;
            piece.Rotation = request.Get<Quaternion>("orient").Normalized;
            piece.Parent = parent;
        }

        Tell(plot, "move_claim_object", LandMessages.Pose(plot, piece));
    }

    /// <summary>True when the player has yet to agree to losing what stands on it, and has been asked.</summary>
    static bool AsksFirst(Player player, Site site, Props request, string question)
    {
        List<Piece> dependents = site.Plot.DependentsOf(site.Piece);
        if (dependents.Count == 0 || request.Bool("confirmed"))
            return false;
        // The wanted place and turn go back with the question, so the confirmed request can carry
        // them again.
        Props asked = LandMessages.Naming(site.Plot, site.Piece).SetAll(request.Where(entry => entry.Key is "loc" or "orient"));
        player.Send(question, asked.SetList("num", "chaildId", dependents.Select(piece => piece.Id)));
        return true;
    }

    /// <summary>Takes away what stands on an object, and perhaps the object.</summary>
    void Demolish(Site site, Player? refunded, bool withItself)
    {
        // Dependents go first and the object last. When the object stays and nothing stands on it,
        // nothing is sent.
        List<Piece> gone = site.Plot.DependentsOf(site.Piece);
        if (withItself)
            gone.Add(site.Piece);
        foreach (Piece piece in gone)
        {
            site.Plot.Pieces.Remove(piece);
            Tell(site.Plot, "remove_claim_object",
                new(LandMessages.Naming(site.Plot, piece)) { ["dependent"] = piece != site.Piece });
        }

        if (refunded is not null)
            Give(refunded, gone.SelectMany(SpentOn));
        if (gone.Count > 0)
            AnnounceCounts(site.Plot);
    }

    /// <summary>
    /// Counts the goods that went in: the first stage in full, the second less what is lacking. A
    /// well that got its four timber but no more stone yields 4 timber and 6 stone. Damage does not
    /// lower it.
    /// </summary>
    IEnumerable<(int Item, int Count)> SpentOn(Piece piece)
    {
        BuildingRow row = Rows[piece.Template];
        return (row.FirstStage?.NextNeeds ?? [])
            .Select(need => need with { Count = need.Count - piece.Lacks.GetValueOrDefault(need.Item) })
            .Concat(row.Needs)
            .Where(spent => spent.Count > 0);
    }

    // One item that was dropped on the object, or the stacks in the window's slots.
    void Improve(Player player, Site site, Props request)
    {
        Piece piece = site.Piece;
        // Without itemsCount there is one empty suffix, which reads the plain keys itemID and
        // count.
        IEnumerable<string> suffixes =
            request.ContainsKey("itemsCount") ? request.Rows("itemsCount", "*#").Select(row => $"{row.Index}") : [""];
        if (May(player, site.Plot, Add) && (piece.IsComplete || player.Decline("Finish building it first")))
        {
            bool took = false;
            // The compound operator does not short-circuit, so later stacks are delivered even
            // after one was taken.
            foreach (string suffix in suffixes)
                took |= Deliver(player, piece, request.Int($"itemID{suffix}"), request.Int($"count{suffix}"));
            if (!took)
            {
                player.RefuseWithCode("InvalidItem");
            }
            else if (piece.Lacks.Count == 0)
            {
                // The second stage starts once nothing is lacking, and takes as long as the first.
                piece.Work = new(Rows[piece.Template].Seconds);
                Describe(site);
                return;
            }
        }

        SendDetails(player, site);
    }

    /// <summary>
    /// Takes the least of offered, owned and lacking: offered 10, owning 6 and lacking 4 gives 4.
    /// An item that is not wanted counts as 0 and is turned down, as is a negative offer.
    /// </summary>
    bool Deliver(Player player, Piece piece, int item, int offered)
    {
        int available = Math.Min(offered, Owned(player).CountOf(item));
        int count = Math.Min(available, piece.Lacks.GetValueOrDefault(item));
        if (count < 1)
            return false;
        Bags.Take(player, (item, count));
        // Spent entries are removed because Improve reads an empty Lacks as ready to build.
        if ((piece.Lacks[item] -= count) == 0)
            piece.Lacks.Remove(item);
        return true;
    }

    /// <summary>
    /// Site is a record, so one made afresh for the same plot and piece equals the one kept here;
    /// Advance depends on that.
    /// </summary>
    sealed class Inspector
    {
        /// <summary>The object whose details the player asked for last.</summary>
        public Site? Inspected { get; set; }
    }
}

/// <summary>An object, and the claim that it stands on.</summary>
public sealed record Site(Plot Plot, Piece Piece)
{
    public Vector3 Position => Plot.Centre + Piece.Place;
}
