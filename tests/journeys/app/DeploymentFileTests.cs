using System.Security.Cryptography;

namespace Vorlesk.Journeys;

public sealed class DeploymentFileTests : GameTest
{
    [Fact]
    public void TheExampleIsValidAndShowsTheDefaults()
    {
        Deployment example = DeploymentFile.Read(Path.Combine(AppContext.BaseDirectory, "deployment.example.json"));

        Assert.Equal(new ServerSettings { Host = "play.example.com" }, example.Servers);
        Assert.Equal((new VersionSettings().Current, "ABCDE"), (example.Versions.Current, example.Services.TitleId));
    }

    [Fact]
    public void TheKeyIsReadFromBesideTheFile()
    {
        using var key = RSA.Create(1024);
        File.WriteAllText(Path.Combine(DataFolder, "server.pem"), key.ExportSubjectPublicKeyInfoPem());

        Deployment deployment = Read("{ 'servers': { 'host': '::1', 'publicKeyFile': 'server.pem' } }");

        Assert.Equal(key.ExportSubjectPublicKeyInfoPem(), deployment.Servers.PublicKey);
    }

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

    Deployment Read(string json)
    {
        string path = Path.Combine(DataFolder, "deployment.json");
        File.WriteAllText(path, json.Replace('\'', '"'));
        return DeploymentFile.Read(path);
    }
}
