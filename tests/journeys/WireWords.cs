using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;

namespace Vorlesk.Journeys;

/// <summary>
/// What the stand-in spells out, read from its code. A key that the client uses and that is not here is misspelt on one side, also
/// where both would make do without it.
/// </summary>
static partial class WireWords
{
    /// <summary>Begins the complaint about any other key. Either that is misspelt, or it belongs on the list.</summary>
    public const string Unknown = "Neither the stand-in nor the list in WireWords has";

    /// <summary>
    /// What the stand-in only keeps, as it does a character's looks, and what it has no use for or never sends. These names are
    /// spelt a second time here instead.
    /// </summary>
    static readonly string[] others =
    [
        "BeardModel", "EarModel", "EyeModel", "EyebrowModel", "FaceModel", "HairModel", "MouthModel", "TuskModel",
        "FeetModel", "HandsModel", "HeadModel", "HipsModel", "LowerArmsModel", "LowerLegsModel", "TorsoModel",
        "UpperArmsModel", "BeardColor", "BodyArtColor", "BodyColor", "EyeBrowColor", "EyeColor", "HairColor", "MouthColor",
        "ScarColor", "StubbleColor", "FeetColor", "HandsColor", "HeadColor", "HelmetColor", "HipsColor", "LowerArmsColor",
        "LowerLegsColor", "TorsoColor", "UpperArmsColor", "EyeMaterial", "HairMaterial", "MouthMaterial", "SkinMaterial",
        "FaithValue", "Hair",

        "appearanceType", "auctioneer_oid", "bitemCurr", "bought", "buildObjectTemplate", "buying",
        "cloudMaxHeight", "cloudMinHeight", "cloudPower", "cloudSpeed", "components", "display", "displayCount", "domeID",
        "equipCount", "expired", "expireTime", "ext_msg_subject_oid", "facing", "fogDistanceMax", "fogDistancePower",
        "fogHeightMax", "fogHeightPower", "follow_terrain", "gatherAll", "gridSize", "hailMaxHeight", "hailMinHeight",
        "hailPower", "hailPowerTerrain", "harvestType", "hasTarget", "interactiveObject", "itemavailable", "lootTableCount",
        "movement_speed_percentage", "parent", "parents", "playerOid", "portrait", "processing", "RaceToRemove",
        "rainMaxHeight", "rainMinHeight", "rainPower", "rainPowerTerrain", "remainingTime", "rotating", "schedule",
        "searchCat", "searchCatType", "searchQuality", "season", "sitemCurr", "snowAge", "snowMinHeight", "snowPower",
        "snowPowerTerrain", "sold", "sortName", "startbid", "stationType", "subspecies", "subtitle", "taxTimeSell",
        "thunderPower", "tool_exp_max", "tool_exp_min", "Usable", "weaponIsDrawing", "windDirection", "windTurbulence",
    ];

    static readonly HashSet<string> spelt = [.. Texts().SelectMany(text => text.Split('#', '*')), .. others];

    [GeneratedRegex(@"\d+")]
    private static partial Regex Index { get; }

    /// <summary>What stands before and after an index may be spelt apart, and so may a prefix or an ending.</summary>
    public static bool Knows(string key) => spelt.Contains(key) || Index.Split(key).All(part => spelt.Contains(part)
        || Enumerable.Range(1, part.Length - 1).Any(cut => spelt.Contains(part[..cut]) && spelt.Contains(part[cut..])));

    static IEnumerable<string> Texts()
    {
        using var file = new PEReader(File.OpenRead(typeof(StandInServers).Assembly.Location));
        MetadataReader code = file.GetMetadataReader();
        for (UserStringHandle at = code.GetNextHandle(default(UserStringHandle)); !at.IsNil; at = code.GetNextHandle(at))
            yield return code.GetUserString(at);
    }
}
