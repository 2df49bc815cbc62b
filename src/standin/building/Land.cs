using System.Text.Json.Serialization;

namespace Vorlesk.StandIn;

/// <summary>All the claims of the world, as they are saved.</summary>
public sealed class Land
{
    public int LastId { get; set; }

    public List<Plot> Plots { get; init; } = [];
}

/// <summary>One claim, and what stands on it.</summary>
public sealed class Plot
{
    /// <summary>The owner of a plot that belongs to a make-believe player. One that the village sells has 0.</summary>
    public const long Villager = -1;

    public int Id { get; set; }

    public string Name { get; set; } = "";

    public string Scene { get; init; } = WorldScene.Valley.Name;

    public Vector3 Centre { get; init; }

    public int Size { get; set; }

    public int Type { get; init; } = BuildingTable.Homestead;

    public bool IsEnlarged { get; set; }

    /// <summary>A character's identifier.</summary>
    public long Owner { get; set; }

    public string OwnerName { get; set; } = "";

    public bool ForSale { get; set; }

    public long Cost { get; set; }

    public int Currency { get; set; } = CurrencyTable.Copper;

    public Tax Tax { get; init; } = new(0, CurrencyTable.Copper, 0, 0);

    public DateTimeOffset PaidUntil { get; set; }

    /// <summary>The levels, by the characters' names.</summary>
    public Dictionary<string, int> Permissions { get; init; } = [];

    public int LastPieceId { get; set; }

    public List<Piece> Pieces { get; init; } = [];

    public int LevelOf(Player player) => Owner == player.Oid
        ? PlotPermission.Owner
        : Permissions.GetValueOrDefault(Listed(player.Name) ?? "");

    /// <summary>The name as the permissions have it, which may be in another letter case.</summary>
    public string? Listed(string name) =>
        Permissions.Keys.FirstOrDefault(key => key.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Whether a square of that size there would reach into the plot.</summary>
    public bool Meets(Vector3 point, float size = 0) =>
        Math.Abs(point.X - Centre.X) <= (Size + size) / 2 && Math.Abs(point.Z - Centre.Z) <= (Size + size) / 2;

    public Piece Add(Piece piece)
    {
        piece.Id = ++LastPieceId;
        Pieces.Add(piece);
        return piece;
    }

    public List<Piece> DependentsOf(Piece piece) => Pieces.FindAll(other => other.Parent == piece.Id);
}

/// <param name="Hours">How long a payment lasts.</param>
/// <param name="HoursAhead">How long before the end the next can be made.</param>
public sealed record Tax(long Amount, int Currency, long Hours, long HoursAhead);

/// <summary>One object on a claim.</summary>
public sealed class Piece
{
    public int Id { get; set; }

    public int Template { get; init; }

    /// <summary>From the plot's centre.</summary>
    public Vector3 Place { get; set; }

    public Quaternion Rotation { get; set; } = Quaternion.Identity;

    /// <summary>The foundation that it stands on; 0 for none.</summary>
    public int Parent { get; set; }

    public string State { get; set; } = "";

    public int Damage { get; set; }

    /// <summary>What its second stage still needs, by item. It is at its last stage when that is nothing.</summary>
    public Dictionary<int, int> Lacks { get; init; } = [];

    public Work? Work { get; set; }

    [JsonIgnore]
    public bool IsComplete => Work is not { IsRepair: false };
}

/// <summary>Building or repairing, in seconds.</summary>
public sealed record Work(float Needed, bool IsRepair = false)
{
    public float Done { get; set; }

    /// <summary>It goes on only while somebody helps.</summary>
    public bool NeedsHelp { get; init; }

    [JsonIgnore]
    public Player? Helper { get; set; }

    [JsonIgnore]
    public bool IsRunning => !NeedsHelp || Helper is not null;
}
