/*
 * Exercises the example and helper components one at a time by spawning them in the login scene of
 * ClientTest. Only the input controller needs a player in the world. The others are checked
 * through what they return: a loaded asset, an encrypted text, or a cloned object.
 */
using System.Security.Cryptography;
using System.Text;

namespace Zuvan.Tests;

/// <summary>The components that no shipped scene has.</summary>
public sealed class ExampleTests : ClientTest
{
    [Fact]
    public void TheExampleControllerTakesOverAndStandsStill()
    {
        EnterWorld();
        var controller = Spawn<ExampleInputController>();
        Step();
        Assert.Equal((controller, Vector3.Zero), (ClientAPI.GetInputController(), controller.GetPlayerMovement()));
    }

    /// <summary>
    /// The full path is cut down to the part after Resources/ and its file loses the extension. A
    /// short path is used as it stands, so there "Orc.prefab" finds nothing.
    /// </summary>
    [Theory]
    [InlineData("Assets/Resources/Mobs/", "Orc.prefab", true)]
    [InlineData("Mobs/", "Orc", true)]
    [InlineData("Mobs/", "Orc.prefab", false)]
    public void TheExampleManagerLoadsByTheSubPathAndOutlivesScenes(string path, string fileName, bool isFound)
    {
        Resources.Add("Mobs/Orc", () => new SceneObject("Orc"));
        var manager = Spawn<ExampleResourceManager>();
        Step();
        Assert.Equal((isFound, true), (manager.LoadAsset(new Props(), path, fileName) is not null, manager.Owner.IsPersistent));
    }

    /// <summary>
    /// UTF-32 takes 4 bytes a character, so 10 make one block of 40. 107 make 428, exactly two full
    /// blocks of 214, and then an empty block follows.
    /// </summary>
    [Theory]
    [InlineData(10)]
    [InlineData(107)]
    public void ATextIsEncryptedInReversedBlocks(int length)
    {
        var test = Spawn<TempKeyTest>();
        Assert.Throws<CryptographicException>(() => test.GetKeys("secret"));
        using var key = RSA.Create(2048);
        ZuvanEncryption.ImportPublicKey(key.ExportSubjectPublicKeyInfoPem());
        string text = new('ß', length);

        // Each RSA block of 256 bytes is 344 characters in Base64, and its bytes must be turned
        // round before decryption.
        byte[][] blocks =
        [
            .. test.EncryptString(text).Chunk(344).Select(block =>
                key.Decrypt([.. Enumerable.Reverse(Convert.FromBase64String(new(block)))], RSAEncryptionPadding.OaepSHA1)),
        ];

        Assert.Equal(length == 10 ? [40] : [214, 214, 0], blocks.Select(block => block.Length));
        Assert.Equal(text, Encoding.UTF32.GetString([.. blocks.SelectMany(block => block)]));
    }

    [Fact]
    public void AuthoredSpawnsAndPathsNeedNothingSetAndCloneApart()
    {
        SceneObject camp = new SceneObject("Camp").With<ZuvanMobSpawnMarkerGenerator>().With<PatrolPathMarker>();
        camp.Require<PatrolPathMarker>().nextPoint = camp;
        camp.Require<ZuvanMobSpawnMarkerGenerator>().mobs.Add(camp);

        // Both components refer to their own object, so a clone that kept the old references would
        // still point at the camp.
        SceneObject copy = camp.AsTemplate().Clone();

        Assert.Equal(copy, copy.Require<PatrolPathMarker>().nextPoint);
        Assert.Equal([copy], copy.Require<ZuvanMobSpawnMarkerGenerator>().mobs);
    }
}
