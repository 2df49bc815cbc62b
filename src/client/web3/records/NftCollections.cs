namespace Zuvan;

/// <summary>The game's collections on the chain, from the title data.</summary>
public sealed class NftCollections
{
    public NftCollection[] collections = [];
}

public sealed class NftCollection
{
    public string identifier = "";
    public string type = "";
    public string url = "";
    public string token_type = "";
}
