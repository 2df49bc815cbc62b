using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Zuvan.Engine;

/// <summary>Reads JSON from outside, in which anything may be missing or of another type: that reads as none.</summary>
public static class JsonNodes
{
    static readonly JsonDocumentOptions reading = new() { AllowDuplicateProperties = false };

    /// <summary>Leaves "+" and "/" as they are, which matters in what is signed.</summary>
    public static JsonSerializerOptions Unescaped { get; } = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static JsonObject? ReadObject(string text)
    {
        try
        {
            return JsonNode.Parse(text, documentOptions: reading) as JsonObject;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    public static JsonArray ArrayOf(params IEnumerable<string> texts) => [.. texts.Select(text => JsonValue.Create(text))];

    extension(JsonNode? node)
    {
        public JsonNode? At(string key) => (node as JsonObject)?[key];

        public string? Text(string key) => TextOf(node.At(key));

        public long? Number(string key) => node.At(key) is JsonValue value && value.TryGetValue(out long number) ? number : null;

        /// <summary>The texts of an array.</summary>
        public string[] Texts(string key) => [.. (node.At(key) as JsonArray ?? []).Select(TextOf).OfType<string>()];

        public string Write() => node?.ToJsonString(Unescaped) ?? "null";
    }

    static string? TextOf(JsonNode? node)
    {
        try
        {
            return node is JsonValue value && value.TryGetValue(out string? text) ? text : null;
        }
        catch (InvalidOperationException)
        {
            // Half a surrogate pair is noticed only now.
            return null;
        }
    }
}
