using System.Globalization;

namespace Zuvan;

/// <summary>The identifier of a world object. "No object" is null, and 0 on the wire.</summary>
[Shared]
public sealed record OID
{
    readonly long data;

    /// <summary>An identifier that holds 0, for the few messages that must send one.</summary>
    public OID()
    {
    }

    OID(long value) => data = value;

    public static OID? fromLong(long value) => value == 0 ? null : new OID(value);

    /// <summary>From hexadecimal text, as <see cref="ToString"/> writes it.</summary>
    public static OID? fromString(string text) => fromLong(long.Parse(text, NumberStyles.HexNumber));

    /// <summary>The number in hexadecimal text, such as an event's argument; none for any other text.</summary>
    public static long? NumberIn(string? text) => long.TryParse(text, NumberStyles.HexNumber, null, out long oid) ? oid : null;

    /// <summary>From decimal text.</summary>
    public static OID? parseLong(string text) => fromLong(long.Parse(text));

    public long ToLong() => data;

    public int compareTo(OID other) => Math.Sign(data.CompareTo(other.data));

    public int hashCode() => unchecked((int)data);

    public override int GetHashCode() => hashCode();

    public override string ToString() => data.ToString("x16");
}
