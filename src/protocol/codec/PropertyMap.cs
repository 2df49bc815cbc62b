/*
 * Holds a property dictionary and moves it to and from two wire forms. The tagged form is left to
 * EncodedObjectIO, while the old form is handled here: FromOldForm turns a letter and text into a
 * value, and ToOldForm does the reverse, so the two must change together. The typed getters then
 * look values up by exact type and report failure as a FormatException.
 */
using static System.Globalization.CultureInfo;

namespace Zuvan;

/// <summary>
/// The properties of a message, in either wire form: tagged values, or the old form of the world-login and definitions
/// servers, where each value is a text beside a type letter.
/// </summary>
public sealed class PropertyMap(Props properties)
{
    public PropertyMap()
        : this([])
    {
    }

    /// <summary>
    /// The dictionary given to the constructor is held, not copied, so OldParseMessage adds to the
    /// caller's own. ParseMessage instead puts a new one in its place, and only once the whole map
    /// has been read.
    /// </summary>
    public Props Properties { get; private set; } = properties;

    public static Vector3 ParseVector3(string text) => new(ParseNumbers(text, "Vector3(", 3));

    /// <summary>
    /// Vector4 takes the numbers as X, Y, Z, W, the order in which ToOldForm writes them.
    /// </summary>
    public static Quaternion ParseQuaternion(string text) => new Vector4(ParseNumbers(text, "Quaternion(", 4)).AsQuaternion();

    public void ParseMessage(ZuvanIncomingMessage reader) => Properties = new EncodedObjectIO(reader).ReadPropertyMap();

    public void WriteMessage(ZuvanOutgoingMessage writer) => new EncodedObjectIO(writer).WritePropertyMap(Properties);

    /// <summary>Adds to the entries already held.</summary>
    public void OldParseMessage(ZuvanIncomingMessage reader) =>
        reader.ReadPairs(Properties, () => FromOldForm(reader.ReadString(), reader.ReadString()));

    /// <summary>Leaves out absent values and those that have no type letter.</summary>
    public void OldWriteMessage(ZuvanOutgoingMessage writer)
    {
        // The count goes out before the entries, so those left out must be known first: three
        // properties, one of them null, are sent with a count of 2.
        List<(string Key, string Letter, string Text)> entries = [];
        foreach ((string key, object? value) in Properties)
        {
            // The pattern fails on a null result, which is how values without a letter are
            // dropped.
            if (ToOldForm(value) is var (letter, text))
                entries.Add((key, letter, text));
        }

        // Key, letter, text is the order in which OldParseMessage reads them back.
        writer.WriteList(entries, entry =>
        {
            writer.Write(entry.Key);
            writer.Write(entry.Letter);
            writer.Write(entry.Text);
        });
    }

    public int GetIntProperty(string key) => Get<int>(key, "GetIntProperty property missing or type wrone");

    public long GetLongProperty(string key) => Get<long>(key, "GetLongProperty property missing or type wrong");

    public float GetFloatProperty(string key) => Get<float>(key, "GetFloatProperty property missing or type wrong");

    public string GetStringProperty(string key) => Get<string>(key, "GetStringProperty property missing or type wrong");

    public Vector3 GetVector3Property(string key) => Get<Vector3>(key, "GetVector3Property property missing or type wrong");

    public Quaternion GetQuaternionProperty(string key) =>
        Get<Quaternion>(key, "GetQuaternionProperty property missing or type wrong");

    /// <summary>
    /// Unlike the typed getters, this accepts a key whose value is null; only a missing key throws.
    /// </summary>
    public object? GetObjectProperty(string key) => Properties.TryGetValue(key, out object? value)
        ? value
        : throw new FormatException("GetObjectProperty property missing or type wrong");

    /// <summary>
    /// An unknown letter or malformed text throws and ends the parse, leaving the entries read
    /// before it in Properties. An "O" of 0 gives null, meaning no object.
    /// </summary>
    static object? FromOldForm(string letter, string text) => letter switch
    {
        "S" => text,
        "B" => bool.Parse(text),
        "I" => int.TryParse(text, InvariantCulture, out int number) ? number : throw NotA("an int32"),
        "L" => ParseLong(text),
        "O" => OID.fromLong(ParseLong(text)),
        "F" => float.Parse(text, System.Globalization.NumberStyles.Float, InvariantCulture),
        "V" => ParseVector3(text),
        "Q" => ParseQuaternion(text),
        _ => throw new FormatException("unknown property type"),
    };

    /// <summary>
    /// The invariant culture keeps the decimal point a dot on every machine. This matters most in
    /// vectors, where a comma separates the numbers.
    /// </summary>
    static (string Letter, string Text)? ToOldForm(object? value) => value switch
    {
        string text => ("S", text),
        bool flag => ("B", flag.ToString()),
        int number => ("I", number.ToString(InvariantCulture)),
        long number => ("L", number.ToString(InvariantCulture)),
        OID oid => ("O", oid.ToLong().ToString(InvariantCulture)),
        float number => ("F", number.ToString(InvariantCulture)),
        Vector3 v => ("V", string.Create(InvariantCulture, $"Vector3({v.X}, {v.Y}, {v.Z})")),
        Quaternion q => ("Q", string.Create(InvariantCulture, $"Quaternion({q.X}, {q.Y}, {q.Z}, {q.W})")),
        _ => null,
    };

    static long ParseLong(string text) =>
        long.TryParse(text, InvariantCulture, out long number) ? number : throw NotA("an int64");

    /// <summary>
    /// For "Vector3(1, 2.5, -3)" the prefix and bracket are cut off and the split gives "1", " 2.5"
    /// and " -3", whose leading spaces float.Parse accepts. A wrong prefix gives no parts and so
    /// fails the count check; parts beyond the count are ignored.
    /// </summary>
    static float[] ParseNumbers(string text, string prefix, int count)
    {
        string[] parts = text.StartsWith(prefix, StringComparison.Ordinal) ? text[prefix.Length..].TrimEnd(')').Split(',') : [];
        if (parts.Length < count)
            throw NotA($"\"{prefix}\" followed by {count} numbers");
        return [.. parts.Take(count).Select(part => float.Parse(part, InvariantCulture))];
    }

    static FormatException NotA(string expected) => new($"A property's text is not {expected}.");

    /// <summary>
    /// A missing key, a null value and a value of another type all end in the same exception.
    /// Nothing is converted, so a stored int fails GetLongProperty.
    /// </summary>
    T Get<T>(string key, string error) => Properties.GetValueOrDefault(key) is T value ? value : throw new FormatException(error);
}
