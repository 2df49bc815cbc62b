/*
 * Turns a deployment file into a Deployment that has passed its checks, or throws a
 * StartupException that names the file and the reason. Read deserializes the text, runs the
 * checks, and only then loads the public key, whose text it puts into a copy of the settings. The
 * checks throw through Require at the first rule that is broken, and Read alone turns that into
 * the refusal, so a check must run inside its try block.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Zuvan;

namespace Vorlesk;

/// <summary>
/// Reads a deployment file: JSON with comments, in which a misspelt name is an error rather than a silent default.
/// </summary>
public static class DeploymentFile
{
    /// <summary>
    /// An explicit null for a property that is not nullable is refused here, so the checks need not
    /// look for it. This does not reach the elements of collections, which are checked for null by
    /// hand below.
    /// </summary>
    static readonly JsonSerializerOptions format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        RespectNullableAnnotations = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    /// <exception cref="StartupException">The file, or the key file that it names, is unreadable or wrong.</exception>
    public static Deployment Read(string path)
    {
        try
        {
            // A file that holds just the word null gives no object. It then counts as one with all
            // defaults, which must pass the same checks.
            Deployment deployment = JsonSerializer.Deserialize<Deployment>(File.ReadAllText(path), format) ?? new();
            Check(deployment);
            string? key = ReadKey(path, deployment.Servers.PublicKeyFile);
            return deployment with { Servers = deployment.Servers with { PublicKey = key } };
        }
        catch (JsonException e)
        {
            // The path of a JSON error starts with "$.", which is cut off: "$.servers.host" is
            // told as "near servers.host". A bare "$" means the top level. The line number counts
            // from 0, hence the 1 added below.
            string near = e.Path is ['$', '.', .. var name] ? $"near {name}" : "at the top level";
            throw Refusal($"line {e.LineNumber + 1}, {near}, is malformed or holds an unknown name or a wrong value.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException)
        {
            // Faults of the key file end here as well, and are told under the deployment file's
            // path. InvalidDataException is no IOException, so it has to be listed by itself.
            throw Refusal(e.Message);
        }

        StartupException Refusal(string reason) => new($"Cannot use the deployment file {path}: {reason}");
    }

    static void Check(Deployment deployment)
    {
        var servers = deployment.Servers;
        var links = deployment.Links;
        Require(IsHost(servers.Host), "servers.host must be a host name or an IP address.");
        // An empty text is allowed here, unlike for servers.host, which IsHost refuses when empty.
        Require(servers.DefinitionsHost == "" || IsHost(servers.DefinitionsHost), "servers.definitionsHost is not a host.");
        Require(servers is { AccountPort: > 0, MasterPort: > 0, DefinitionsPort: > 0 }, "a port must be 1 to 65535.");
        Require(
            deployment.Services.GameServices == "" || GameServices.IsSafeAddress(deployment.Services.GameServices),
            "services.gameServices must be an https address, or an http address on this computer.");
        string[] pages =
        [
            links.Website, links.CreateAccount, links.ResetPassword, links.Shop, links.TokenShops, links.Discord, links.Telegram,
            links.Twitter,
        ];
        // A link may be left empty, but what is given must be a whole http or https address.
        foreach (string link in pages)
            Require(link == "" || WebAddress(link) is not null, $"the link \"{link}\" is not an http or https address.");
        if (deployment.Web3 is { } web3)
            Check(web3);
    }

    static void Check(Web3Settings web3)
    {
        // The three networks must all be filled in, whichever one is going to be used.
        foreach (int network in new[] { Networks.Main, Networks.Test, Networks.Development })
        {
            string name = Networks.NameOf(network);
            RequireSafe(web3.ApiOf(network), $"api.{name}");
            RequireSafe(web3.Explorer[network], $"explorer.{name}");
            RequireContract(web3.MainContract[network], $"mainContract.{name}");
        }

        // Unencrypted ws passes only for a loopback host. A query or a fragment is refused with
        // either scheme.
        Require(
            Uri.TryCreate(web3.Relay, UriKind.Absolute, out Uri? relay)
            && relay is { Query: "", Fragment: "" } and ({ Scheme: "wss" } or { Scheme: "ws", IsLoopback: true }),
            "web3.relay must be a wss address, or a ws address on this computer.");
        RequireText(web3.ProjectId, "projectId");
        RequireContract(web3.NftContractMainnet, "nftContractMainnet");
        RequireContract(web3.NftContractDevnet, "nftContractDevnet");
        RequireText(web3.TokenMainnet, "tokenMainnet");
        RequireText(web3.TokenTestnet, "tokenTestnet");
        RequireText(web3.OwnershipMessage, "ownershipMessage");
        RequireSafe(web3.InfoLink, "infoLink");
        foreach (string code in web3.ReferralCodes)
            RequireText(code, "referralCodes[]");
        // A collection that is itself null makes the left side null, which the comparison with
        // true counts as a failure.
        Require(
            web3.MintCollections.Values.All(collections => collections?.All(name => name is not null) == true),
            "web3.mintCollections holds a null.");
        Require(
            web3.MountCollections.Count <= NFTManager.NFT_ABILITIES.Count && web3.MountCollections.All(name => name is not null),
            $"web3.mountCollections must be at most {NFTManager.NFT_ABILITIES.Count} texts.");

        static void RequireText(string text, string name) =>
            Require(!string.IsNullOrWhiteSpace(text), $"web3.{name} is missing.");

        static void RequireContract(string address, string name) =>
            Require(ChainAddress.IsValid(address), $"web3.{name} must be a contract's address, as in erd1....");

        static void RequireSafe(string address, string name) => Require(
            GameServices.IsSafeAddress(address), $"web3.{name} must be an https address, or an http address on this computer.");
    }

    static string? ReadKey(string deploymentPath, string keyFile)
    {
        if (keyFile == "")
            return null;
        // A relative key file is sought beside the deployment file, not in the working directory;
        // an absolute path stays as it is.
        string folder = Path.GetDirectoryName(Path.GetFullPath(deploymentPath))!;
        string pem = File.ReadAllText(Path.GetFullPath(keyFile, folder));
        Require(PemKeyUtils.HoldsPublicKey(pem), $"{keyFile} is not an RSA public key in PEM form.");
        return pem;
    }

    static bool IsHost(string text) => Uri.CheckHostName(text) != UriHostNameType.Unknown;

    /// <summary>
    /// The scheme is tested because other absolute addresses, such as those of files, parse as
    /// well.
    /// </summary>
    static Uri? WebAddress(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out Uri? uri) && uri.Scheme is "http" or "https" ? uri : null;

    /// <summary>
    /// The exception type matters: Read catches it and words the refusal.
    /// </summary>
    static void Require(bool holds, string otherwise)
    {
        if (!holds)
            throw new InvalidDataException(otherwise);
    }
}
