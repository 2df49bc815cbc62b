using System.Buffers.Binary;
using System.Text.Json;

namespace Zuvan.Engine;

/// <summary>A first look at a file's table of contents, before the parser, whose checks recurse through the nodes.</summary>
static class GlbSurvey
{
    const int MostNodes = 2048;
    const int JsonLengthAt = 12, JsonAt = 20;

    static readonly (string Key, string Feature)[] unsupported =
    [
        ("targets", "morph targets"), ("KHR_texture_transform", "texture transforms"), ("EXT_mesh_gpu_instancing", "instancing"),
    ];

    /// <summary>Throws for a file that is too large to parse; otherwise names what it uses and the loader ignores.</summary>
    public static string[] Check(byte[] file)
    {
        int length = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(JsonLengthAt));
        using var json = JsonDocument.Parse(file.AsMemory(JsonAt, length).TrimEnd((byte)0));
        JsonElement root = json.RootElement;
        if (root.EnumerateObject().Where(list => list.NameEquals("nodes")).Sum(list => list.Value.GetArrayLength()) > MostNodes)
            throw new InvalidDataException($"It has more than {MostNodes} nodes.");
        return [.. unsupported.Where(each => Has(root, each.Key)).Select(each => each.Feature)];
    }

    static bool Has(JsonElement element, string key) => element.ValueKind switch
    {
        JsonValueKind.Object => element.EnumerateObject().Any(member => member.NameEquals(key) || Has(member.Value, key)),
        JsonValueKind.Array => element.EnumerateArray().Any(item => Has(item, key)),
        _ => false,
    };
}
