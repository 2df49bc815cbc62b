/*
 * Checks that stored secrets survive a restart, that a protected text opens only while unchanged,
 * and that a damaged key file does not keep new secrets from being stored. RestartGame separates
 * writing from reading, so a value read afterwards must have come from the data folder.
 */
namespace Zuvan.Engine.Tests;

public sealed class SecretsTests : GameTest
{
    string KeyPath => Path.Combine(DataFolder, Secrets.KeyFileName);

    [Fact]
    public void ASecretOutlastsTheGameWithoutBeingStoredInTheClear()
    {
        Secrets.Set("kept", "open sesame");
        Secrets.Set("dropped", "x");
        Secrets.Delete("dropped");
        RestartGame();

        Assert.Equal(("open sesame", null), (Secrets.Get("kept"), Secrets.Get("dropped")));
        Assert.DoesNotContain("sesame", File.ReadAllText(Path.Combine(DataFolder, Secrets.FileName)));
        Assert.NotEqual(Secrets.Protect("same"), Secrets.Protect("same"));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(KeyPath));
    }

    [Fact]
    public void OnlyAnUnchangedTextOpens()
    {
        byte[] changed = Convert.FromBase64String(Secrets.Protect("secret"));
        // Flipping one bit of the last byte still encodes to valid Base64 of the same length, so
        // the refusal has to come from the content.
        changed[^1] ^= 1;
        string merelyEncoded = Convert.ToBase64String("a long password from an earlier version"u8);

        Assert.All(
            [Convert.ToBase64String(changed), merelyEncoded, "not base 64", "", null],
            text => Assert.False(Secrets.TryUnprotect(text, out _)));
        Assert.False(Secrets.IsProtected(merelyEncoded));
    }

    [Fact]
    public void ADamagedKeyForgetsOldSecretsAndKeepsNewOnes()
    {
        string old = Secrets.Protect("old");
        File.WriteAllBytes(KeyPath, [1, 2, 3]);
        RestartGame();
        // The old text is still recognised by its form, although the key that could open it is
        // gone.
        Assert.Equal((true, false), (Secrets.IsProtected(old), Secrets.TryUnprotect(old, out _)));
        Logged.ExpectError("is damaged");

        Secrets.Set("new", "value");
        RestartGame();
        Assert.Equal("value", Secrets.Get("new"));
    }
}
