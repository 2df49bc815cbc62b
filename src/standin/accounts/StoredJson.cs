using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vorlesk.StandIn;

static class StoredJson
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        WriteIndented = true,
        IncludeFields = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new PropsConverter() },
    };

    /// <summary>A missing file reads as new. So does a damaged one, which is put aside.</summary>
    public static T Load<T>(string path)
        where T : new()
    {
        if (!File.Exists(path))
            return new();
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllBytes(path), Options) ?? throw new JsonException();
        }
        catch (JsonException e)
        {
            string aside = path + ".damaged";
            File.Move(path, aside, overwrite: true);
            Log.Error($"The stand-in's accounts are damaged, and were moved to {aside}: {e.Message}");
            return new();
        }
    }

    public static void Save<T>(string path, T contents)
    {
        try
        {
            SafeFile.Write(path, stream => JsonSerializer.Serialize(stream, contents, Options), ownerOnly: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The stand-in cannot save its accounts to {path}: {e.Message}");
        }
    }

    /// <summary>JSON would forget which numbers are int32, int64 or float, so properties are stored in their wire form.</summary>
    sealed class PropsConverter : JsonConverter<Props>
    {
        public override Props Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            try
            {
                return new EncodedObjectIO(new ZuvanIncomingMessage(reader.GetBytesFromBase64())).ReadPropertyMap();
            }
            catch (Exception e) when (e is EndOfStreamException or FormatException or ArgumentOutOfRangeException)
            {
                throw new JsonException("Stored properties are damaged.", e);
            }
        }

        public override void Write(Utf8JsonWriter writer, Props value, JsonSerializerOptions options)
        {
            var bytes = new ZuvanOutgoingMessage();
            new EncodedObjectIO(bytes).WritePropertyMap(value);
            writer.WriteBase64StringValue(bytes.Written);
        }
    }
}
