/*
 * Defines the JSON options with which SavedState restores stored objects, and two converters for
 * types that need a form of their own. A BigInteger becomes a string of digits, and Props become
 * base64 of the bytes that EncodedObjectIO writes. Both converters report unusable text as a
 * JsonException.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vorlesk.StandIn;

static class StoredJson
{
    /// <summary>
    /// Strict about shape: a null where the type forbids it, or a missing required constructor
    /// parameter, fails with a JsonException instead of yielding a half-filled object. NaN and the
    /// infinities are allowed as named strings, since writing them would otherwise throw.
    /// </summary>
    public static JsonSerializerOptions Options { get; } = new()
    {
        WriteIndented = true,
        IncludeFields = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new PropsConverter(), new BigIntegerConverter() },
    };

    sealed class BigIntegerConverter : JsonConverter<BigInteger>
    {
        public override BigInteger Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            BigInteger.TryParse(reader.GetString(), out BigInteger number) ? number : throw new JsonException();

        public override void Write(Utf8JsonWriter writer, BigInteger value, JsonSerializerOptions options) =>
            writer.WriteStringValue($"{value}");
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
                // SavedState.Restore catches JsonException alone, so decoding errors must be
                // turned into one for the owner to start afresh.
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
