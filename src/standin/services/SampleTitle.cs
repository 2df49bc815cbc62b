/*
 * Builds the title data as texts by key, some of them JSON: one version entry for each legal
 * document, then the entries for minting, collections and transaction costs.
 */
namespace Vorlesk.StandIn;

/// <summary>The title data that the stand-in's game services start with.</summary>
static class SampleTitle
{
    /// <summary>
    /// DemoAccount stores this same value under each legal key in its users' data, which marks the
    /// documents as accepted, so both sides change together.
    /// </summary>
    public const string LegalVersion = "1";

    public static readonly string[] LegalKeys = ["terms_conditions_version", "privacy_policy_version", "eula_version"];

    /// <param name="backEnd">The address that serves the pictures.</param>
    public static Dictionary<string, string> Data(string backEnd) => new(LegalKeys.ToDictionary(key => key, _ => LegalVersion))
    {
        ["mintable_collection"] = MintRows.Catalogue(backEnd),
        ["nft_collections"] = """{"collections":[{"identifier":"BLADES-4f1a2c","type":"Weapon","url":"","token_type":"NFT"}]}""",
        ["transactions_cost"] = """
            {"mint":20000000,"upgrade":15000000,"change_bonus":12000000,"change_crystal":12000000,"add_kvr":10000000,
            "add_storage":10000000,"add_refinements":12000000,"add_socket":12000000,"add_crystal":12000000,"add_bonus":12000000,
            "claim_lending":9000000,"equip":8000000,"unequip":8000000,"loan":9000000,"unloan":9000000}
            """,
    };
}
