/*
 * Times the decoding and encoding of one property message against JSON that holds the same values.
 * Run prepares the message, its wire bytes and its JSON once, and Time runs each side in equal
 * batches. A ratio below 1 means that the wire format is the faster.
 */
using System.Text.Json;

namespace Vorlesk.Bench;

/// <summary>A 50-key property message in the wire format, against System.Text.Json on the same data.</summary>
sealed class CodecBenchmark : Benchmark
{
    const int Keys = 50;
    const int Batch = 100;

    public override void Run()
    {
        var message = new ObjectPropertyMessage { Oid = 42 };
        for (int i = 0; i < Keys; i++)
            message.Properties[$"property_{i}"] = SampleValue(i);
        Dictionary<string, object?> plain = new(message.Properties);
        byte[] wire = message.CreateMessage().GetBytes();
        byte[] json = JsonSerializer.SerializeToUtf8Bytes(plain);

        Report(
            "decode_ratio",
            Time(() => WorldMessageFactory.ReadMessage(new ZuvanIncomingMessage(wire)))
            / Time(() => ReadTyped(json)));
        Report(
            "encode_ratio",
            Time(() => message.CreateMessage().GetBytes()) / Time(() => JsonSerializer.SerializeToUtf8Bytes(plain)));
    }

    /// <summary>Into values that are ready to use, as the codec's are.</summary>
    static Dictionary<string, object> ReadTyped(byte[] json)
    {
        // Deserializing into object values would leave JsonElements still to be converted, so the
        // reader picks the types itself. It first steps onto the opening brace, and the loop ends
        // at the closing one.
        Dictionary<string, object> values = [];
        var reader = new Utf8JsonReader(json);
        reader.Read();
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            string key = reader.GetString()!;
            reader.Read();
            // Narrow types are tried first: 1000 stays an int, 6,000,000,042 falls through to
            // long, and 2.5 fails both and becomes a float.
            values[key] = reader.TokenType switch
            {
                JsonTokenType.String => reader.GetString()!,
                JsonTokenType.Number when reader.TryGetInt32(out int small) => small,
                JsonTokenType.Number when reader.TryGetInt64(out long large) => large,
                JsonTokenType.Number => reader.GetSingle(),
                _ => reader.GetBoolean(),
            };
        }

        return values;
    }

    static object SampleValue(int i) => (i % 5) switch
    {
        0 => i * 1000,
        1 => i * 1_000_000_007L,
        2 => i * 1.25f,
        3 => i % 2 == 0,
        _ => $"A text of some length, number {i}",
    };

    /// <summary>
    /// The result covers 100 runs, not one, which cancels out in the ratios.
    /// </summary>
    static double Time(Func<object?> work) => Milliseconds(() =>
    {
        for (int i = 0; i < Batch; i++)
            work();
    });
}
