using System.Diagnostics.CodeAnalysis;
using System.Text.Json;

namespace Zuvan;

/// <summary>Records whose public fields are named as their JSON keys. A missing key leaves its field as it was made.</summary>
public static class JsonText
{
    static readonly JsonSerializerOptions format = new() { IncludeFields = true, RespectNullableAnnotations = true };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, format);

    /// <summary>False for no text, and for one that is not such a record.</summary>
    public static bool TryRead<T>(string? text, [NotNullWhen(true)] out T? record)
        where T : class
    {
        try
        {
            record = JsonSerializer.Deserialize<T>(text ?? "null", format);
        }
        catch (JsonException)
        {
            record = null;
        }

        return record is not null;
    }
}
