/*
 * Turns plots and their pieces into the property sets and strings that the client is sent, without
 * changing either. Standing is the core of a claim's description and Data extends it, both for one
 * particular viewer; Object is the core of a piece's, which Details extends and Record flattens
 * into a string for Bulk. Lists are written as numbered keys, mostly through Pair. Times leave
 * here in milliseconds, except the tax periods, which stay in hours.
 */
namespace Vorlesk.StandIn;

/// <summary>How claims and their objects are described to a client.</summary>
public sealed class LandMessages(SampleWorld world)
{
    const string DamageModel = "Building/Damage";

    BuildingTable Buildings => world.Feature<BuildingTable>();

    public static Props Settings() => new Props()
        .SetList("cTypeNum", BuildingTable.ClaimTypes, Pair<int, string>("cTId", "cTName"))
        .SetList("catNum", BuildingTable.Categories.Select(kind => (kind.Id, kind.Name)), Pair<int, string>("cId", "cName"));

    public static Props Naming(Plot plot, Piece piece) => new() { ["claimID"] = plot.Id, ["id"] = piece.Id };

    public static Props Pose(Plot plot, Piece piece) =>
        new(Naming(plot, piece)) { ["loc"] = piece.Place, ["orient"] = piece.Rotation };

    /// <summary>
    /// An enlarged claim may hold twice as many. Single throws for a category that the table does
    /// not have, so only known ones may be asked for.
    /// </summary>
    public static int LimitOf(Plot plot, int category) =>
        BuildingTable.Categories.Single(known => known.Id == category).Limit * (plot.IsEnlarged ? 2 : 1);

    /// <summary>
    /// Pieces still being built count as well, since neither Work nor Lacks is looked at.
    /// </summary>
    public int CountOf(Plot plot, int category) => plot.Pieces.Count(piece => Buildings[piece.Template].Category == category);

    /// <summary>What "claim_updated" carries.</summary>
    public Props Standing(Plot plot, Player viewer)
    {
        // Both lists below are made from this one array, so the same index means the same category
        // in each.
        int[] categories = [.. BuildingTable.Categories.Select(category => category.Id)];
        var standing = new Props
        {
            ["claimID"] = plot.Id,
            ["forSale"] = plot.ForSale,
            ["cost"] = plot.Cost,
            ["currency"] = plot.Currency,
            ["myClaim"] = plot.Owner == viewer.Oid,
            ["purchaseItemReq"] = -1,
            ["permissionLevel"] = plot.LevelOf(viewer),
        };
        return standing
            .SetList("limitnum", categories.Select(id => (id, LimitOf(plot, id))), Pair<int, int>("lId", "lc"))
            .SetList("climitnum", categories.Select(id => (id, CountOf(plot, id))), Pair<int, int>("clId", "clc"));
    }

    /// <summary>
    /// Must not be shared between viewers, because Standing puts "myClaim" and "permissionLevel" in
    /// it. A claim is square, so both sizes are the same number.
    /// </summary>
    public Props Data(Plot plot, Player viewer) => new Props(Standing(plot, viewer))
    {
        ["claimName"] = plot.Name,
        ["claimSizeX"] = plot.Size,
        ["claimSizeZ"] = plot.Size,
        ["claimLoc"] = plot.Centre,
        ["stance"] = 0,
        ["claimType"] = plot.Type,
        ["ownerName"] = plot.OwnerName,
        ["taxTime"] = PaidMilliseconds(plot),
        ["taxAmount"] = plot.Tax.Amount,
        ["taxInterval"] = plot.Tax.Hours,
        ["taxPeriodPay"] = plot.Tax.HoursAhead,
        ["taxCurrency"] = plot.Tax.Currency,
    }.SetList(
        "permissionCount",
        plot.Permissions.Select(right => (right.Key, right.Value)),
        Pair<string, int>("permission_", "permissionLevel_"));

    /// <summary>
    /// The time is what is left in milliseconds, while the interval and the period for paying are
    /// hours.
    /// </summary>
    public Props Own(IEnumerable<Plot> owned) => new Props().SetList("num", owned, (props, i, plot) =>
    {
        props[$"id{i}"] = plot.Id;
        props[$"name{i}"] = plot.Name;
        props[$"time{i}"] = PaidMilliseconds(plot);
        props[$"taxAmount{i}"] = plot.Tax.Amount;
        props[$"taxInterval{i}"] = plot.Tax.Hours;
        props[$"taxPeriodPay{i}"] = plot.Tax.HoursAhead;
        props[$"taxCurrency{i}"] = plot.Tax.Currency;
    });

    public Props Object(Plot plot, Piece piece)
    {
        BuildingRow row = Buildings[piece.Template];
        // Rounded to a tenth of a second, so 4.04 seconds done is sent as 4000. A piece without
        // work gives 0.
        long done = Milliseconds(MathF.Round(piece.Work?.Done ?? 0, 1));
        // The first stage's model shows while something is lacking and the row has such a stage. A
        // piece under repair still counts as complete. Work of 12 seconds with 4 done sends 12000
        // for "tTime" while it runs; waiting for a helper, it sends 4000 there, the same as
        // "dTime", with "sTime" 0.
        return new(Pose(plot, piece))
        {
            ["templateID"] = row.Id,
            ["gameObject"] = BuildingTable.PathOf(piece.Lacks.Count > 0 && row.FirstStage is { } first ? first.Model : row.Model),
            ["damage"] = piece.Damage > 0 ? BuildingTable.PathOf(DamageModel) : "",
            ["health"] = row.Health - piece.Damage,
            ["maxHealth"] = row.Health,
            ["complete"] = piece.IsComplete,
            ["fstage"] = piece.Lacks.Count == 0,
            ["solo"] = piece.Work is not { NeedsHelp: true },
            ["status"] = piece.Work is null ? "" : piece.Work.IsRepair ? "REPAIR" : "BUILD",
            ["dTime"] = done,
            ["cTime"] = 0L,

            // What waits for help has got as far as it can alone, and so shows no progress bar that stands still.
            ["tTime"] = piece.Work is { IsRunning: true } work ? Milliseconds(work.Needed) : done,
            ["sTime"] = piece.Work is { IsRunning: true } ? 1d : 0d,
            ["buildRun"] = piece.Work is { IsRunning: true },
            ["attackable"] = row.IsAttackable,
            ["repairable"] = row.IsAttackable,
        };
    }

    /// <summary>
    /// The subtraction comes before the ??, so a piece without work has 0 left; 12 seconds needed
    /// and 4 done leave 8000.
    /// </summary>
    public Props Details(Plot plot, Piece piece) => new Props(Object(plot, piece))
    {
        ["timeCompleted"] = Milliseconds(piece.Work?.Done ?? 0),
        ["timeLeft"] = Milliseconds(piece.Work?.Needed - piece.Work?.Done ?? 0),
    }.SetList("itemCount", piece.Lacks.Select(need => (need.Key, need.Value)), Pair<int, int>("item", "itemCount"));

    public Props Bulk(Plot plot) =>
        new Props { ["claimID"] = plot.Id }.SetList("numObjects", "object_", plot.Pieces.Select(piece => Record(plot, piece)));

    /// <summary>Writes an entry of two values, each under its prefix and the index.</summary>
    static Action<Props, int, (TFirst, TSecond)> Pair<TFirst, TSecond>(string first, string second) => (props, i, pair) =>
    {
        // The index is joined straight to the prefix: "lId" and 2 make "lId2".
        props[first + i] = pair.Item1;
        props[second + i] = pair.Item2;
    };

    /// <summary>
    /// Rounds before the cast, which would otherwise cut a value just under a whole millisecond
    /// down to the one below.
    /// </summary>
    static long Milliseconds(float seconds) => (long)MathF.Round(seconds * 1000);

    /// <summary>
    /// Stays at 0 once the paid time is over, and never goes negative.
    /// </summary>
    long PaidMilliseconds(Plot plot) => (long)Math.Max((plot.PaidUntil - world.WallClock).TotalMilliseconds, 0);

    string Record(Plot plot, Piece piece)
    {
        // Taken from Object, so that a piece in a bulk message has the same values as one sent
        // alone.
        Props one = Object(plot, piece);
        Vector3 at = piece.Place;
        Quaternion turn = piece.Rotation;
        // The values carry no keys, so each is known by its place among the 22. One added, dropped
        // or moved shifts the meaning of those after it.
        object?[] fields =
        [
            piece.Id, piece.Template, one["gameObject"], $"{at.X},{at.Y},{at.Z}", $"{turn.X},{turn.Y},{turn.Z},{turn.W}",
            piece.State,
            one["health"], one["maxHealth"], one["complete"], "", -1, 0, one["attackable"], one["repairable"], one["damage"],
            one["solo"], one["status"], one["tTime"], one["dTime"], one["sTime"], one["buildRun"], one["cTime"],
        ];
        // Place and rotation have commas inside them, so the fields are parted by semicolons. An
        // empty field still takes up its place.
        return string.Join(';', fields);
    }
}
