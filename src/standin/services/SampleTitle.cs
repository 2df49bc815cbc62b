namespace Vorlesk.StandIn;

/// <summary>The title data that the stand-in's game services start with.</summary>
static class SampleTitle
{
    public const string LegalVersion = "1";

    public static readonly string[] LegalKeys = ["terms_conditions_version", "privacy_policy_version", "eula_version"];

    const string Swords = """
        {"slots":[{"slot_name":"Weapon","races":[{"race":"Human","identifier":"BLADES-4f1a2c","price":500,"max_nfts_mint":200,
        "nfts":[{"name":"Rune Sword","nft_max":100,"can_mint":true},{"name":"Greatsword","nft_max":100}]}]}]}
        """;

    public static Dictionary<string, string> Data() => new(LegalKeys.Select(key => KeyValuePair.Create(key, LegalVersion)))
    {
        ["Version"] = new VersionSettings().Current,
        ["mintable_collection"] = $$"""{"chain":[{{Swords}},{{Swords}}]}""",
        ["nft_collections"] = """{"collections":[{"identifier":"BLADES-4f1a2c","type":"Weapon","url":"","token_type":"NFT"}]}""",
        ["transactions_cost"] = """
            {"mint":20000000,"upgrade":15000000,"change_bonus":12000000,"change_crystal":12000000,"add_kvr":10000000,
            "add_storage":10000000,"add_refinements":12000000,"add_socket":12000000,"add_crystal":12000000,"add_bonus":12000000,
            "claim_lending":9000000,"equip":8000000,"unequip":8000000,"loan":9000000,"unloan":9000000}
            """,
    };
}
