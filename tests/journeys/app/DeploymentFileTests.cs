/*
 * Checks how DeploymentFile reads a deployment: the example shipped with the game, the server's
 * public key, the messages for faulty files and the web3 section. Most tests write their text into
 * DataFolder through Read, which parses it from there. A bad file must throw a StartupException
 * whose message names the faulty place, and the tests look for that name in it.
 */
using System.Security.Cryptography;
using System.Text.Json;

namespace Vorlesk.Journeys;

public sealed class DeploymentFileTests : GameTest
{
    [Fact]
    public void TheExampleIsValidAndShowsTheDefaults()
    {
        Deployment example = DeploymentFile.Read(Path.Combine(AppContext.BaseDirectory, "deployment.example.json"));

        // All values but the host must equal the defaults, or the example would show outdated
        // ones.
        Assert.Equal(new ServerSettings { Host = "play.example.com" }, example.Servers);
        Assert.Equal((new VersionSettings().Current, "ABCDE"), (example.Versions.Current, example.Services.TitleId));
    }

    [Fact]
    public void AKeyFileThatIsAcceptedEncryptsWhatTheServerCanRead()
    {
        using var key = RSA.Create(1024);
        string pem = key.ExportSubjectPublicKeyInfoPem();
        // The key must also be found between a comment and another PEM block.
        string[] good = [pem, $"# The account server's\n{pem}\n-----BEGIN CERTIFICATE-----\nAAAA\n-----END CERTIFICATE-----\n"];
        foreach (string text in good)
        {
            // EncryptString is given no key, so the import has to come first. Decrypting with the
            // private half then proves that the right key was taken.
            ZuvanEncryption.ImportPublicKey(ReadWithKey(text).Servers.PublicKey!);
            byte[] sent = Convert.FromBase64String(ZuvanEncryption.EncryptString("secret"));
            Assert.Equal("secret"u8, key.Decrypt(sent, RSAEncryptionPadding.Pkcs1));
        }

        using var other = ECDsa.Create();
        // Empty, cut short, the private half, and a public key of another kind: each must be
        // refused.
        foreach (string text in (string[])["", pem[..100], key.ExportRSAPrivateKeyPem(), other.ExportSubjectPublicKeyInfoPem()])
            Assert.Contains("not an RSA public key", Assert.Throws<StartupException>(() => ReadWithKey(text)).Message);

        Deployment ReadWithKey(string text)
        {
            // Written to the same folder as deployment.json, which names it without a path.
            File.WriteAllText(Path.Combine(DataFolder, "server.pem"), text);
            return Read("{ 'servers': { 'host': '::1', 'publicKeyFile': 'server.pem' } }");
        }
    }

    /// <summary>
    /// Each case pairs a faulty text with a piece of the message expected. The misspelt "hots"
    /// follows a line break to prove the line number, and 70000 and 0 lie on either side of the
    /// allowed ports.
    /// </summary>
    [Theory]
    [InlineData("", "line 1")]
    [InlineData("null", "servers.host")]
    [InlineData("{ 'servers': null }", "near servers")]
    [InlineData("{ 'servers': {\n'hots': 'a' } }", "line 2, near servers.hots")]
    [InlineData("{ 'servers': { 'host': 'a', 'masterPort': 70000 } }", "servers.masterPort")]
    [InlineData("{ 'servers': { 'host': 'a', 'masterPort': 0 } }", "1 to 65535")]
    [InlineData("{ 'servers': { 'host': 'a', 'publicKeyFile': 'missing.pem' } }", "missing.pem")]
    [InlineData("{ 'servers': { 'host': 'a', 'publicKeyFile': 'deployment.json' } }", "not an RSA public key")]
    [InlineData("{ 'servers': { 'host': 'a' }, 'services': { 'gameServices': 'http://example.com' } }", "https")]
    [InlineData("{ 'servers': { 'host': 'a' }, 'links': { 'website': 'file:///etc' } }", "file:///etc")]
    public void AWrongFileGetsOneLineThatNamesTheFault(string json, string named)
    {
        string message = Assert.Throws<StartupException>(() => Read(json)).Message;

        Assert.Contains(named, message);
        Assert.DoesNotContain('\n', message);
    }

    [Fact]
    public void TheWeb3SectionIsWholeAndSafeOrStopsTheStart()
    {
        Web3Settings standIn = Wiring.DeploymentFor(Wiring.StartStandIn(Wiring.StandInDefaults)).Web3!;
        string[] contacted = [standIn.ApiOf(0), standIn.ApiOf(1), standIn.ApiOf(2), standIn.Relay];
        // The addresses that the tests contact must all be on this machine.
        Assert.All(contacted, address => Assert.True(new Uri(address).IsLoopback));
        // Compared as text, because arrays and dictionaries inside a record are equal only if they
        // are the same object.
        Assert.Equal(JsonSerializer.Serialize(standIn), JsonSerializer.Serialize(ReadWeb3(standIn)));
        // With no addresses given, the public one is the default.
        Assert.Equal("https://devnet-api.multiversx.com", ReadWeb3(standIn with { Api = new() }).ApiOf(Networks.Development));

        (Web3Settings Wrong, string Named)[] cases =
        [
            (new(), "web3.explorer.mainnet"),
            (standIn with { Api = new(Testnet: "http://example.com") }, "web3.api.testnet"),
            (standIn with { Relay = "ws://example.com" }, "web3.relay"),
            (standIn with { ProjectId = "" }, "web3.projectId"),
            (standIn with { NftContractDevnet = standIn.NftContractDevnet[..^1] }, "web3.nftContractDevnet"),
            (standIn with { MintCollections = new Dictionary<Dornwix.Web3Category, string[]> { [default] = [null!] } }, "a null"),
            (standIn with { OwnershipMessage = " " }, "web3.ownershipMessage"),
            (standIn with { MountCollections = [.. standIn.MountCollections, "NINTH-000000"] }, "web3.mountCollections"),
        ];
        // Apart from the empty section, each case spoils one value of settings that were just
        // accepted, so the message can only be about that value. Cutting the last character, for
        // instance, leaves a contract address one too short.
        foreach ((Web3Settings wrong, string named) in cases)
            Assert.Contains(named, Assert.Throws<StartupException>(() => ReadWeb3(wrong)).Message);

        // The web options write names in camel case, as the file has them, and "a" is host enough
        // to get past the servers section.
        Web3Settings ReadWeb3(Web3Settings web3) =>
            Read(JsonSerializer.Serialize(new { servers = new { host = "a" }, web3 }, JsonSerializerOptions.Web)).Web3!;
    }

    Deployment Read(string json)
    {
        string path = Path.Combine(DataFolder, "deployment.json");
        // Single quotes keep the texts above readable. A bare apostrophe inside a value would be
        // turned too, but the serializer writes it as an escape.
        File.WriteAllText(path, json.Replace('\'', '"'));
        return DeploymentFile.Read(path);
    }
}
