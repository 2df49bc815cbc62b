namespace Zuvan;

/// <summary>The chain's three networks, each known by an index, a chain id and a name.</summary>
public static class Networks
{
    public const int Main = 0, Test = 1, Development = 2;

    public static string IdOf(int network) => network switch { Main => "1", Test => "T", _ => "D" };

    public static string NameOf(int network) => network switch { Main => "mainnet", Test => "testnet", _ => "devnet" };

    public static int WithId(string chainId) => chainId switch { "1" => Main, "T" => Test, _ => Development };

    public static int Named(string name) => name switch { "devnet" => Development, "testnet" => Test, _ => Main };
}
