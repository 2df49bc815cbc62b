/*
 * Checks how model bundles, which are zip archives of GLB files, are opened and searched. Bundle
 * writes small archives into the data folder, and a ZuvanAssetBundlesManager loads them on another
 * thread. The tests therefore step frames in a real-time wait until the errors or models they
 * expect have arrived.
 */
using System.IO.Compression;
using SharpGLTF.Schema2;

namespace Zuvan.Tests;

public sealed class BundleTests : GameTest
{
    [Fact]
    public void AMissingBundleIsSkippedAndADamagedOneEndsTheLoading()
    {
        string damaged = Path.Combine(DataFolder, "damaged");
        File.WriteAllText(damaged, "no archive");
        // The list is worked through in order. The empty name is passed over without an error, the
        // missing file is reported and skipped, and the damaged one stops everything after it.
        var bundles = Spawn<ZuvanAssetBundlesManager>(manager => manager.listBundlesNames =
            [Bundle("first", "Wolf"), "", "missing", Bundle("second", "Wolf", "Boar"), damaged, Bundle("third", "Horse")]);

        // The bundles open on another thread, in real time.
        Assert.True(SpinWait.SpinUntil(() => StepAndCountErrors() == 2, TimeSpan.FromMinutes(1)));

        // Both bundles hold a Wolf, and the node's name shows that the first one listed wins.
        Assert.NotNull(bundles.GetModel("Wolf")!.FindInTree("first"));
        Assert.Same(bundles.GetModel("Boar"), bundles.GetModel("boar"));
        Assert.True(bundles.GetModel("Boar")!.IsTemplate);
        // Horse is in the bundle behind the damaged one, so it was never loaded.
        Assert.Null(bundles.GetModel("Horse"));
        Logged.ExpectError("Asset Bundle File missing not exist");
        Logged.ExpectError($"Failed to load Asset {damaged}!");
    }

    [Fact]
    public void ALoaderKeepsAskingUntilItsModelHasArrivedAndShowsItOnce()
    {
        var loader = Spawn<ZuvanGetModel>(statue =>
        {
            statue.modelName = "Statue";
            statue.ScaleForModel = new(2);
        });
        // The loader runs for two seconds without any manager, so its first requests must fail
        // quietly and be repeated.
        StepSeconds(2);
        var bundles = Spawn<ZuvanAssetBundlesManager>(manager => manager.listBundlesNames = [Bundle("props", "Statue")]);
        Assert.True(SpinWait.SpinUntil(() =>
            StepAndCountErrors() == 0 && bundles.GetModel("Statue") is not null, TimeSpan.FromMinutes(1)));

        // Further requests in this time must not add a second copy.
        StepSeconds(2);
        Assert.Equal(new(2), Assert.Single(loader.Owner.Children).LocalScale);
    }

    [Fact]
    public void ABundleThatUnpacksToTooMuchInAllIsRefused()
    {
        string path = Path.Combine(DataFolder, "swollen");
        byte[] zeros = new byte[30 << 20];
        using (ZipArchive archive = ZipFile.Open(path, ZipArchiveMode.Create))
        {
            // Nine entries of 30 MiB unpack to 270 MiB, though the file stays small because zeros
            // compress well. It is the sum that is refused.
            for (int i = 0; i < 9; i++)
            {
                using Stream entry = archive.CreateEntry($"{i}.glb", CompressionLevel.Fastest).Open();
                entry.Write(zeros);
            }
        }

        Assert.Null(ModelBundle.Open(path));
    }

    int StepAndCountErrors()
    {
        Step();
        return Logged.Errors.Count;
    }

    /// <summary>Each model is one node, named after the bundle.</summary>
    string Bundle(string name, params string[] models)
    {
        string path = Path.Combine(DataFolder, name);
        var model = ModelRoot.CreateModel();
        model.UseScene(0).CreateNode(name);
        using ZipArchive archive = ZipFile.Open(path, ZipArchiveMode.Create);
        foreach (string modelName in models)
        {
            using Stream entry = archive.CreateEntry($"beasts/{modelName}.glb").Open();
            entry.Write(model.WriteGLB());
        }

        return path;
    }
}
