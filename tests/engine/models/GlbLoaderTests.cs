/*
 * Checks that binary glTF models load into templates, and that damaged ones are refused with one
 * logged error. Nearly every test starts from the JSON in Model, often altered by a text
 * replacement, and passes it to Glb, which fills in the placeholders VIEWS, LENGTH and IMAGE and
 * packs it with the numbers in Views. The loader mirrors X, so expected positions have the
 * opposite sign from the file. A replacement has to match the layout of Model exactly, or it
 * changes nothing.
 */
using System.Text;

namespace Zuvan.Engine.Tests;

public sealed class GlbLoaderTests : GameTest
{
    // A bone one metre along the file's +X, an unnamed bone above it, and a triangle skinned to the first, used by two nodes.
    // The clip turns the first bone a quarter about +Y, and moves the second in one step.
    const string Model = """
        {
          "asset": { "version": "2.0" }, "scene": 0, "scenes": [{ "nodes": [0, 2, 3] }],
          "nodes": [
            { "name": "Arm", "translation": [1, 0, 0], "children": [1] }, { "translation": [0, 2, 0] },
            { "name": "Body", "mesh": 0, "skin": 0 }, { "name": "Body", "mesh": 0, "skin": 0 }],
          "skins": [{ "joints": [0, 1], "inverseBindMatrices": 4 }],
          "meshes": [{ "primitives": [
            { "attributes": { "POSITION": 0, "TEXCOORD_0": 1, "JOINTS_0": 2, "WEIGHTS_0": 3 }, "material": 0 },
            { "attributes": { "POSITION": 0, "JOINTS_0": 2, "WEIGHTS_0": 3 } }] }],
          "materials": [{ "name": "Cloth", "alphaMode": "MASK",
            "pbrMetallicRoughness": { "baseColorFactor": [1, 0.214, 0, 0.5], "baseColorTexture": { "index": 0 } } }],
          "textures": [{ "source": 0 }], "images": [{ "uri": "IMAGE" }],
          "animations": [{ "name": "Wave",
            "samplers": [{ "input": 5, "output": 6 }, { "input": 5, "output": 7, "interpolation": "STEP" }],
            "channels": [
              { "sampler": 0, "target": { "node": 0, "path": "rotation" } },
              { "sampler": 1, "target": { "node": 1, "path": "translation" } }] }],
          "accessors": [
            { "bufferView": 0, "componentType": 5126, "count": 3, "type": "VEC3", "min": [1, 0, 0], "max": [3, 1, 0] },
            { "bufferView": 1, "componentType": 5126, "count": 3, "type": "VEC2" },
            { "bufferView": 2, "componentType": 5121, "count": 3, "type": "VEC4" },
            { "bufferView": 3, "componentType": 5126, "count": 3, "type": "VEC4" },
            { "bufferView": 4, "componentType": 5126, "count": 2, "type": "MAT4" },
            { "bufferView": 5, "componentType": 5126, "count": 2, "type": "SCALAR", "min": [0], "max": [1] },
            { "bufferView": 6, "componentType": 5126, "count": 2, "type": "VEC4" },
            { "bufferView": 7, "componentType": 5126, "count": 2, "type": "VEC3" }],
          "bufferViews": [VIEWS], "buffers": [{ "byteLength": LENGTH }]
        }
        """;

    /// <summary>
    /// Entry i holds the data of buffer view i, so the order must match the accessors. The third is
    /// read as twelve bytes, four joint indices for each of three corners, which is why three zero
    /// floats serve. The fifth holds the inverse bind matrices by columns, undoing the bones'
    /// places at (1, 0, 0) and (1, 2, 0).
    /// </summary>
    static readonly float[][] Views =
    [
        [1, 0, 0, 3, 0, 0, 1, 1, 0],
        [0, 0, 1, 0, 0, 1],
        [0, 0, 0],
        [1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0],
        [1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, -1, 0, 0, 1, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, -1, -2, 0, 1],
        [0, 1],
        [0, 0, 0, 1, 0, 0.70710678f, 0, 0.70710678f],
        [0, 2, 0, 0, 5, 0],
    ];

    [Fact]
    public void AModelArrivesMirroredIntoOurHandednessWithItsFacesOutward()
    {
        SceneObject template = GlbLoader.Load(Glb(Model), "Figure")!;

        Assert.True(template.IsTemplate);
        // An unnamed node is named by its index, and so is the second "Body", at index 3, to keep
        // names distinct.
        Assert.Equal(["Figure", "Arm", "Node 1", "Body", "Body 3"], template.Tree().Select(node => node.Name));
        Assert.Equal(new(-1, 2, 0), template.FindInTree("Node 1")!.Position);
        List<SkinnedRenderer> bodies = template.GetAllInChildren<SkinnedRenderer>();
        Mesh mesh = bodies[0].Mesh!;
        Assert.Same(mesh, bodies[1].Mesh);
        // The two primitives become sections of one mesh, three indices each.
        Assert.Equal([new(0, 3), new(3, 3)], mesh.Sections);
        // Six texture coordinates for six corners: the second primitive has none in the file, yet
        // the array still covers its corners.
        Assert.Equal((new Vector3(-3, 0, 0), Vector2.UnitX, 6), (mesh.Positions[1], mesh.Uvs[1], mesh.Uvs.Length));
        // The file has no normals, so they come from the faces. Mirroring X reverses the winding,
        // and the triangle faces forward only if the loader turns it back.
        Assert.All(mesh.Normals, normal => Assert.Equal(Vector3.Forward, normal));

        Material cloth = bodies[0].Material!;
        Assert.Equal(("Cloth", Blending.Cutout, false), (cloth.Name, cloth.Blending, cloth.IsSeeThrough));
        // The file's factors are linear: 0.214 becomes about 0.5 in sRGB.
        Assert.Equal(0.5f, cloth.Color.G, 0.01f);
        Assert.Equal(new(2, 1), cloth.Texture!.Size);
    }

    [Fact]
    public void AClonesClipBendsItsOwnSkinTheWayTheFileMeant()
    {
        SceneObject figure = GlbLoader.Load(Glb(Model), "Figure")!.Clone();
        ClipPlayer player = figure.Require<ClipPlayer>();

        player.Play("Wave");
        StepSeconds(0.9f);
        // The stepped channel holds its first key, 2, until the second key at one second, where a
        // linear one would be near 4.7 by now.
        Assert.Equal(2, figure.FindInTree("Node 1")!.Position.Y, 1e-4f);
        StepSeconds(0.5f);

        // In the file, a quarter turn about +Y takes +X to -Z, and mirroring leaves Z alone.
        Bounds skin = figure.GetInChildren<SkinnedRenderer>()!.Bounds;
        // The bone stays at x -1 in our space. The corner two metres along it swings to z -2, and
        // the one a metre above it stays, which gives these bounds.
        Assert.Equal(0, Vector3.Distance(new(-1, 0, -2), skin.Min) + Vector3.Distance(new(-1, 1, 0), skin.Max), 1e-3f);
        Assert.Equal(5, figure.FindInTree("Node 1")!.Position.Y, 1e-4f);
        Assert.False(player.IsPlaying);
    }

    [Theory]
    [InlineData("\"mesh\": 0", "\"mesh\": 7")]
    [InlineData("\"count\": 3", "\"count\": 2000000000")]
    [InlineData("{ \"translation\": [0, 2, 0] }", "{ \"children\": [0] }")]
    [InlineData("\"asset\": {", "\"asset\": [")]
    [InlineData("IMAGE", "data:image/png;base64,iVBORw0KGgoAAAAAAAAAAAAAAAAAAAAA")]
    public void ADamagedFileGivesNoneAndALineInTheLog(string sound, string damaged) =>
        AssertRefused(Glb(Model.Replace(sound, damaged)));

    [Fact]
    public void AFileCannotBeCutShortOrReachForAnother()
    {
        AssertRefused([]);
        // The header still states the full length, so the missing 40 bytes must be noticed.
        AssertRefused(Glb(Model)[..^40]);

        string picture = Path.Combine(DataFolder, "private.png");
        // The picture exists and is valid, so the refusal comes from naming an outside file and
        // not from failing to read it.
        File.WriteAllBytes(picture, Texture.White.EncodePng());
        // Backslashes would start escapes in the JSON, which would then be refused for the wrong
        // reason.
        AssertRefused(Glb(Model.Replace("IMAGE", picture.Replace('\\', '/'))));
    }

    [Theory]
    [InlineData(2_000)]
    [InlineData(100_000)]
    public void ALongChainOfNodesIsRefusedWithoutOverflowingTheStack(int length)
    {
        // Node n has node n + 1 as its only child, and the empty node at the end closes the chain.
        // A stack overflow cannot be caught in .NET, so a loader that recursed too deep would end
        // the whole test run.
        string links = string.Concat(Enumerable.Range(1, length).Select(next => $$"""{ "children": [{{next}}] },"""));
        AssertRefused(Glb($$"""{ "asset": { "version": "2.0" }, "scenes": [{ "nodes": [0] }], "nodes": [{{links}} {}] }"""));
    }

    [Fact]
    public void APictureThatTwoTexturesNameIsDecodedOnce()
    {
        // Adds a second texture with the same source, a second material that uses it, and gives
        // that material to the second primitive.
        string twice = Model.Replace("[{ \"source\": 0 }]", "[{ \"source\": 0 }, { \"source\": 0 }]")
            .Replace("\"index\": 0 } } }",
                "\"index\": 0 } } }, { \"pbrMetallicRoughness\": { \"baseColorTexture\": { \"index\": 1 } } }")
            .Replace("3 } }] }]", "3 }, \"material\": 1 }] }]");
        SkinnedRenderer body = GlbLoader.Load(Glb(twice), "Figure")!.GetAllInChildren<SkinnedRenderer>()[0];
        Assert.Same(body.Materials[0]!.Texture, body.Materials[1]!.Texture);
    }

    [Fact]
    public void WhatIsIgnoredIsNamedOnceAndTheModelStillLoads()
    {
        // Both primitives get morph targets, yet one warning is expected.
        string morphing = Model.Replace("{ \"attributes\"", "{ \"targets\": [{ \"POSITION\": 0 }], \"attributes\"");
        Assert.NotNull(GlbLoader.Load(Glb(morphing), "Figure"));
        Assert.Equal(["The model \"Figure\" is shown without its morph targets."], Logged.Warnings);
    }

    [Fact]
    public void AClipThatDoesNotEndWhereItBeganLoopsIfTheCallerSaysSo()
    {
        ClipPlayer player = GlbLoader.Load(Glb(Model), "Figure")!.Clone().Require<ClipPlayer>();
        player.Loop(player.Clips[0]);
        // The clip lasts one second, so it must have started over twice by now.
        StepSeconds(2.5f);
        Assert.True(player.IsPlaying);
    }

    /// <summary>
    /// Builds a file of a 12-byte header, a JSON chunk and a binary chunk, each chunk led by its
    /// length and kind.
    /// </summary>
    static byte[] Glb(string json)
    {
        byte[] data = [.. Views.SelectMany(view => view).SelectMany(BitConverter.GetBytes)];
        // Offsets count four bytes for each float in the views before.
        var views = Views.Select((view, i) =>
            $$"""{ "buffer": 0, "byteOffset": {{4 * Views[..i].Sum(v => v.Length)}}, "byteLength": {{4 * view.Length}} }""");
        json = json.Replace("VIEWS", string.Join(", ", views)).Replace("LENGTH", $"{data.Length}")
            .Replace("IMAGE", "data:image/png;base64," + Convert.ToBase64String(Texture.Paint(2, 1, _ => Color.Red).EncodePng()));
        // Chunks must end on a multiple of four bytes, so the JSON is padded with spaces: 10
        // characters become 12. ASCII keeps one byte per character; the binary data is whole
        // floats and needs no padding.
        byte[] chunks =
            [.. Chunk("JSON"u8, Encoding.ASCII.GetBytes(json.PadRight((json.Length + 3) / 4 * 4))), .. Chunk("BIN\0"u8, data)];
        return [.. "glTF"u8, .. BitConverter.GetBytes(2), .. BitConverter.GetBytes(12 + chunks.Length), .. chunks];

        static byte[] Chunk(ReadOnlySpan<byte> kind, byte[] body) => [.. BitConverter.GetBytes(body.Length), .. kind, .. body];
    }

    void AssertRefused(byte[] file)
    {
        // Counted before loading, so that a test can call this repeatedly and still demand exactly
        // one new error each time.
        int errors = Logged.Errors.Count;
        Assert.Null(GlbLoader.Load(file, "Figure"));
        Assert.Equal(errors + 1, Logged.Errors.Count);
        Logged.ExpectError("The model \"Figure\" cannot be read");
    }
}
